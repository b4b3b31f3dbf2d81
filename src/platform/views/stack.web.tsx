import { getHeaderTitle, Header, SafeAreaProviderCompat, Screen } from '@react-navigation/elements'
import {
  createNavigatorFactory,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native'
import type { createNativeStackNavigator, NativeStackNavigationOptions } from '@react-navigation/native-stack'
import {
  type ComponentProps,
  type ComponentRef,
  type Ref,
  useCallback,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { StyleSheet, View } from 'react-native'
import { arriveAt } from '../browser/arrival'
import { holdBack } from '../browser/coveredPictures'
import { elementOf } from '../browser/elementOf'
import { takeSecondTap } from '../browser/secondTap'
import { standAsBefore } from '../browser/standAsBefore'
import { coveredScreen } from './coveredScreen.web'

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

/** What brings the top card: it comes over the others, takes the place of one that is gone, or was beneath it. */
interface Movement {
  kind: 'in' | 'instead' | 'out'
  now: string
  before: string
  options: NativeStackNavigationOptions
}

interface Shown {
  routes: Route[]
  descriptors: Record<string, Descriptor>
  movement?: Movement
}

function Cards({ state, descriptors }: { state: State; descriptors: Record<string, Descriptor> }) {
  const [shown, setShown] = useState<Shown>({ routes: state.routes, descriptors })
  const elements = useRef(new Map<string, HTMLElement>()).current
  const focusOf = useLastFocus(elements)
  const { movement } = shown

  if (shown.routes !== state.routes) {
    setShown({ routes: state.routes, descriptors, movement: movementTo(state.routes, descriptors, shown) })
  }

  const top = state.routes.at(-1)?.key ?? ''
  // What is covered has no focus, and gets none: a menu that has led here would give it back.
  useLayoutEffect(() => {
    for (const [key, card] of elements) card.inert = key !== top
  }, [top, elements])

  useLayoutEffect(() => {
    if (!movement) return
    const picture = movement.kind === 'in' ? undefined : elements.get(movement.before)
    const endMovement = () => setShown((latest) => ({ ...latest, movement: undefined }))
    const end = move(movement, endMovement, elements.get(movement.now), picture)
    if (picture) standAsBefore(picture)
    return end
  }, [movement, elements])

  /** The screen that the app begins with, until another one comes. Nobody has to be told of it. */
  const beginning = useRef(top)
  const arrive = useEffectEvent((key: string) => {
    const card = elements.get(key)
    if (!card || beginning.current === key) return
    beginning.current = ''
    focusOf(key)?.focus({ preventScroll: true })
    return arriveAt(card, state.routes.length === 1)
  })
  useEffect(() => arrive(top), [top])

  useLayoutEffect(() => {
    for (const key of elements.keys()) if (state.routes.every((route) => route.key !== key)) elements.delete(key)
  }, [state.routes, elements])

  const isOpaque = ({ key }: Route) => !descriptors[key]?.options.presentation?.includes('ransparent')
  const covered = movement?.kind === 'in' ? state.routes.slice(0, -1) : state.routes
  const lowest = covered.findLastIndex(isOpaque)
  useEffect(() => {
    const cards = state.routes.slice(0, Math.max(lowest, 0)).flatMap(({ key }) => elements.get(key) ?? [])
    if (cards.length) return holdBack(cards)
  }, [state.routes, lowest, elements])

  return (
    <>
      {state.routes.map((route, i) => (
        <Card
          key={route.key}
          ref={(view) => void (view && elements.set(route.key, elementOf(view)))}
          route={route}
          descriptor={descriptors[route.key] as Descriptor}
          isFocused={i === state.index}
          isVisible={i >= lowest}
          isTransparent={!isOpaque(route)}
        />
      ))}
      {/* Nothing is pressed while it moves: that would be the second half of a double tap. */}
      {movement && <View style={StyleSheet.absoluteFill} />}
    </>
  )
}

/** Tells what last had the keyboard's focus on a card, to focus it again once nothing covers the card. */
function useLastFocus(cards: Map<string, HTMLElement>) {
  const [focused] = useState(() => new WeakMap<HTMLElement, HTMLElement>())
  useEffect(() => {
    const note = ({ target }: FocusEvent) => {
      for (const card of cards.values()) if (card.contains(target as Node)) focused.set(card, target as HTMLElement)
    }
    addEventListener('focusin', note)
    return () => removeEventListener('focusin', note)
  }, [cards, focused])
  return useCallback((key: string) => focused.get(cards.get(key) as HTMLElement), [cards, focused])
}

function movementTo(routes: Route[], descriptors: Shown['descriptors'], shown: Shown): Movement | undefined {
  const [before, now] = [shown.routes.at(-1)?.key, routes.at(-1)?.key]
  if (!before || !now || before === now) return shown.movement

  const isNew = shown.routes.every(({ key }) => key !== now)
  const isGone = routes.every(({ key }) => key !== before)
  if (!isNew && !isGone) return
  const kind = !isNew ? 'out' : isGone ? 'instead' : 'in'
  const { options = {} } = (isNew ? descriptors[now] : shown.descriptors[before]) ?? {}
  return { kind, now, before, options: kind === 'instead' ? { animation: 'fade' } : options }
}

const distances: Partial<Record<NonNullable<NativeStackNavigationOptions['animation']>, Keyframe>> = {
  fade: { opacity: 0 },
  slide_from_bottom: { transform: 'translateY(100%)' },
  none: {},
}
const fromTheRight: Keyframe = { transform: 'translateX(100%)' }

/** A card that is gone is only a picture by now: what it was made of has ended, as it would on a phone. */
function move({ kind, options }: Movement, onMoved: () => void, card?: HTMLElement, picture?: HTMLElement) {
  if (picture) {
    if (kind === 'out') card?.after(picture)
    else card?.before(picture)
  }

  const away = distances[options.animation ?? 'default'] ?? fromTheRight
  const isCalm = options.animation === 'none' || matchMedia('(prefers-reduced-motion: reduce)').matches
  const moved = kind === 'out' ? picture : card
  if (isCalm && card && kind !== 'out') takeSecondTap(card)
  const isVeil = options.animation === 'fade' && options.presentation?.includes('ransparent')
  const [animation] = (moved && isVeil ? partsOf(moved) : [moved]).map((part) =>
    part?.animate(kind === 'out' ? [{}, away] : [away, {}], {
      duration: isCalm ? 0 : (options.animationDuration ?? 350),
      easing: options.animation === 'fade' ? 'ease' : 'cubic-bezier(0.2, 0.8, 0.2, 1)',
      fill: kind === 'out' ? 'forwards' : 'none',
    }),
  )
  if (animation) animation.onfinish = onMoved
  return () => {
    if (animation) animation.onfinish = null
    picture?.remove()
  }
}

/** What lies side by side on a card. Each fades by itself, since a browser blurs nothing within something that fades. */
function partsOf(whole: Element): Element[] {
  const [first, ...others] = whole.children
  if (!first || getComputedStyle(whole).backdropFilter !== 'none') return [whole]
  return others.length ? [first, ...others] : partsOf(first)
}

interface CardProps {
  ref: Ref<ComponentRef<typeof View>>
  route: Route
  descriptor: Descriptor
  isFocused: boolean
  isVisible: boolean
  isTransparent: boolean
}

function Card({ ref, route, descriptor, isFocused, isVisible, isTransparent }: CardProps) {
  const { options, navigation, render } = descriptor
  const back = navigation.canGoBack() ? { title: undefined, href: undefined } : undefined

  return (
    <View ref={ref} style={[StyleSheet.absoluteFill, !isVisible && coveredScreen]}>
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
  screen: { flex: 1, backgroundColor: 'white' },
  transparent: { backgroundColor: 'transparent' },
})
