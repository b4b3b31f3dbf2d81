import { getHeaderTitle, Header, Screen } from '@react-navigation/elements'
import {
  createNavigatorFactory,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native'
import type { createNativeStackNavigator, NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { type ComponentProps, type ComponentRef, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

type Navigator = ReturnType<typeof createNativeStackNavigator>['Navigator']
type State = StackNavigationState<ParamListBase>
type Route = State['routes'][number]
type Descriptor = {
  options: NativeStackNavigationOptions
  navigation: any
  render(): React.JSX.Element
}

/**
 * The browser's stack: cards that come and go as on a phone. The movements are left to the compositor, so that
 * they stay smooth while a new screen is busy with itself.
 */
function StackNavigator(props: ComponentProps<Navigator>) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props as never)
  return render(<Cards state={state as State} descriptors={descriptors as never} />)
}

export const createStackNavigator = createNavigatorFactory(
  StackNavigator,
) as unknown as typeof createNativeStackNavigator

interface Shown {
  routes: Route[]
  descriptors: Record<string, Descriptor>
  /** The card that is on its way out. */
  leaving?: { route: Route; descriptor: Descriptor }
  /** The card that is on its way in, over the one it will cover. */
  entering?: string
}

function Cards({ state, descriptors }: { state: State; descriptors: Record<string, Descriptor> }) {
  const [shown, setShown] = useState<Shown>({ routes: state.routes, descriptors })

  if (shown.routes !== state.routes) {
    const has = (routes: Route[], route?: Route) => routes.some(({ key }) => key === route?.key)
    const before = shown.routes.at(-1)
    const now = state.routes.at(-1)
    const descriptor = before && shown.descriptors[before.key]
    setShown({
      routes: state.routes,
      descriptors,
      leaving: descriptor && !has(state.routes, before) ? { route: before, descriptor } : undefined,
      entering: has(state.routes, before) && !has(shown.routes, now) ? now?.key : undefined,
    })
  }

  const settle = () => setShown((latest) => ({ ...latest, leaving: undefined, entering: undefined }))
  const { leaving } = shown
  const cards = leaving ? [...state.routes, leaving.route] : state.routes
  const describe = (route: Route) => (descriptors[route.key] ?? leaving?.descriptor) as Descriptor
  const isOpaque = (route: Route) => !describe(route).options.presentation?.includes('ransparent')
  const settled = state.routes.filter(({ key }) => key !== shown.entering)
  const lowest = state.routes.indexOf(settled.findLast(isOpaque) as Route)

  return cards.map((route, i) => (
    <Card
      key={route.key}
      route={route}
      descriptor={describe(route)}
      isFocused={i === state.index}
      isVisible={i >= lowest}
      isTransparent={!isOpaque(route)}
      movement={route === leaving?.route ? 'out' : route.key === shown.entering ? 'in' : undefined}
      onMoved={settle}
    />
  ))
}

const movements: Partial<Record<NonNullable<NativeStackNavigationOptions['animation']>, Keyframe>> = {
  fade: { opacity: 0 },
  slide_from_bottom: { transform: 'translateY(100%)' },
  none: {},
}
const fromTheRight: Keyframe = { transform: 'translateX(100%)' }

interface CardProps {
  route: Route
  descriptor: Descriptor
  isFocused: boolean
  isVisible: boolean
  isTransparent: boolean
  movement?: 'in' | 'out'
  onMoved: () => void
}

function Card({ route, descriptor, isFocused, isVisible, isTransparent, movement, onMoved }: CardProps) {
  const { options, navigation, render } = descriptor
  const card = useRef<ComponentRef<typeof View>>(null)

  // biome-ignore lint/correctness/useExhaustiveDependencies: a movement is started once, when it is asked for
  useLayoutEffect(() => {
    if (!movement) return
    const away = movements[options.animation ?? 'default'] ?? fromTheRight
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
    const animation = (card.current as unknown as HTMLElement).animate(movement === 'in' ? [away, {}] : [{}, away], {
      duration: isCalm || options.animation === 'none' ? 0 : (options.animationDuration ?? 350),
      easing: options.animation === 'fade' ? 'ease' : 'cubic-bezier(0.2, 0.8, 0.2, 1)',
      fill: 'both',
    })
    animation.onfinish = () => {
      onMoved()
      if (movement === 'in') animation.cancel()
    }
  }, [movement])

  const back = navigation.canGoBack() ? { title: undefined, href: undefined } : undefined

  return (
    <View
      ref={card}
      style={[StyleSheet.absoluteFill, !isVisible && styles.hidden]}
      pointerEvents={movement === 'out' ? 'none' : 'auto'}
    >
      <Screen
        focused={isFocused}
        route={route}
        navigation={navigation}
        headerShown={options.headerShown}
        header={
          options.header?.({ back, options, route, navigation }) ?? (
            <Header title={getHeaderTitle(options as never, route.name)} />
          )
        }
        style={[styles.screen, isTransparent && styles.transparent, options.contentStyle]}
      >
        {render()}
      </Screen>
    </View>
  )
}

const styles = StyleSheet.create({
  hidden: { display: 'none' },
  screen: { flex: 1, backgroundColor: 'white' },
  transparent: { backgroundColor: 'transparent' },
})
