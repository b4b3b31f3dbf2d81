import { getHeaderTitle, Header, SafeAreaProviderCompat, Screen } from '@react-navigation/elements'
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
  return render(
    <SafeAreaProviderCompat>
      <Cards state={state as State} descriptors={descriptors as never} />
    </SafeAreaProviderCompat>,
  )
}

export const createStackNavigator = createNavigatorFactory(
  StackNavigator,
) as unknown as typeof createNativeStackNavigator

interface Shown {
  routes: Route[]
  descriptors: Record<string, Descriptor>
  movement?: Movement
}

/** A card comes over the others, leaves them, or takes the place of one that is gone. */
interface Movement {
  kind: 'in' | 'out' | 'instead'
  key: string
  gone?: { route: Route; descriptor: Descriptor }
}

function Cards({ state, descriptors }: { state: State; descriptors: Record<string, Descriptor> }) {
  const [shown, setShown] = useState<Shown>({ routes: state.routes, descriptors })

  if (shown.routes !== state.routes) {
    setShown({ routes: state.routes, descriptors, movement: movementTo(state.routes, shown) })
  }

  const settle = () => setShown((latest) => ({ ...latest, movement: undefined }))
  const { movement } = shown
  const cards = [...state.routes]
  if (movement?.gone) cards.splice(movement.kind === 'out' ? cards.length : -1, 0, movement.gone.route)
  const describe = (route: Route) => (descriptors[route.key] ?? movement?.gone?.descriptor) as Descriptor
  const isOpaque = (route: Route) => !describe(route).options.presentation?.includes('ransparent')
  const lowest = cards.findLastIndex((route) => route.key !== movement?.key && isOpaque(route))

  return cards.map((route, i) => (
    <Card
      key={route.key}
      route={route}
      descriptor={describe(route)}
      isFocused={route === state.routes[state.index]}
      isVisible={i >= lowest}
      isTransparent={!isOpaque(route)}
      movement={route.key === movement?.key ? movement.kind : undefined}
      onMoved={settle}
    />
  ))
}

function movementTo(routes: Route[], { routes: former, descriptors, movement }: Shown): Movement | undefined {
  const [before, now] = [former.at(-1), routes.at(-1)]
  if (!before || !now || before.key === now.key) return movement

  const isKnown = former.some(({ key }) => key === now.key)
  if (routes.some(({ key }) => key === before.key)) return isKnown ? undefined : { kind: 'in', key: now.key }
  const gone = { route: before, descriptor: descriptors[before.key] as Descriptor }
  return isKnown ? { kind: 'out', key: before.key, gone } : { kind: 'instead', key: now.key, gone }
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
  movement?: Movement['kind']
  onMoved: () => void
}

function Card({ route, descriptor, isFocused, isVisible, isTransparent, movement, onMoved }: CardProps) {
  const { options, navigation, render } = descriptor
  const card = useRef<ComponentRef<typeof View>>(null)

  // biome-ignore lint/correctness/useExhaustiveDependencies: a movement is started once, when it is asked for
  useLayoutEffect(() => {
    if (!movement) return
    const kind = movement === 'instead' ? 'fade' : options.animation
    const away = movements[kind ?? 'default'] ?? fromTheRight
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
    const animation = (card.current as unknown as HTMLElement).animate(movement === 'out' ? [{}, away] : [away, {}], {
      duration: isCalm || kind === 'none' ? 0 : (options.animationDuration ?? 350),
      easing: kind === 'fade' ? 'ease' : 'cubic-bezier(0.2, 0.8, 0.2, 1)',
      fill: movement === 'out' ? 'forwards' : 'none',
    })
    animation.onfinish = onMoved
    return () => {
      animation.onfinish = null
    }
  }, [movement])

  const back = navigation.canGoBack() ? { title: undefined, href: undefined } : undefined

  return (
    // Nothing is pressed while it moves: that would be the second half of a double tap.
    <View
      ref={card}
      style={[StyleSheet.absoluteFill, !isVisible && styles.hidden]}
      pointerEvents={isFocused && !movement ? 'auto' : 'none'}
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
