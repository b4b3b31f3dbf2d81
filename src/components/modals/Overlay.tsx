import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { Fragment, type PropsWithChildren, type ReactNode, use, useId, useLayoutEffect } from 'react'
import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'
import { TapGuard } from '../TapGuard'

interface Layer {
  id: string
  content: ReactNode
  isUnderSheets: boolean
}

const layers = createStore<Layer[]>(() => [])
/** How many dialogs have closed. */
const closings = createStore(() => 0)

interface OverlayProps extends PropsWithChildren {
  /** Above every screen, but not above the sheets. Only there can it have sheets of its own. */
  isUnderSheets?: boolean
  /** When it has closed, the second half of a double tap on its buttons does not reach what is behind them. */
  guardsAfter?: boolean
}

/**
 * Shows its children above every screen and sheet, in the order in which they came. They can navigate as the screen
 * that they belong to, but lie outside it: other contexts, such as a form's, do not reach them.
 */
export function Overlay({ isUnderSheets = false, guardsAfter = false, children }: OverlayProps) {
  const id = useId()
  const navigation = use(NavigationContext)
  const route = use(NavigationRouteContext)

  useLayoutEffect(() => {
    const content = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>{children}</NavigationRouteContext>
      </NavigationContext>
    )
    const layer = { id, content, isUnderSheets }
    const before = layers.getState()
    const isNew = !before.some((other) => other.id === id)
    layers.setState(isNew ? [...before, layer] : before.map((other) => (other.id === id ? layer : other)), true)
  }, [id, children, navigation, route, isUnderSheets])

  useLayoutEffect(
    () => () => {
      layers.setState(
        layers.getState().filter((layer) => layer.id !== id),
        true,
      )
      if (guardsAfter) closings.setState((count) => count + 1, true)
    },
    [id, guardsAfter],
  )

  return null
}

/** Where the overlays appear: those under the sheets after the screens, the others at the end of the app. */
export function Overlays({ underSheets = false }) {
  const shown = useStore(layers).filter(({ isUnderSheets }) => isUnderSheets === underSheets)
  const closed = useStore(closings)
  return (
    <>
      {shown.map(({ id, content }) => (
        <Fragment key={id}>{content}</Fragment>
      ))}
      {!underSheets && closed > 0 && <TapGuard key={closed} />}
    </>
  )
}
