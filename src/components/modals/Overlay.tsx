import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { Fragment, type PropsWithChildren, type ReactNode, use, useId, useLayoutEffect } from 'react'
import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'

const layers = createStore<{ id: string; content: ReactNode }[]>(() => [])

/**
 * Shows its children above every screen and sheet, in the order in which they came. They can navigate as the screen
 * that they belong to, but lie outside it: other contexts, such as a form's, do not reach them.
 */
export function Overlay({ children }: PropsWithChildren) {
  const id = useId()
  const navigation = use(NavigationContext)
  const route = use(NavigationRouteContext)

  useLayoutEffect(() => {
    const content = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>{children}</NavigationRouteContext>
      </NavigationContext>
    )
    const layer = { id, content }
    const before = layers.getState()
    const isNew = !before.some((other) => other.id === id)
    layers.setState(isNew ? [...before, layer] : before.map((other) => (other.id === id ? layer : other)), true)
  }, [id, children, navigation, route])

  useLayoutEffect(
    () => () =>
      layers.setState(
        layers.getState().filter((layer) => layer.id !== id),
        true,
      ),
    [id],
  )

  return null
}

/** Where the overlays appear: once, at the end of the app. */
export function Overlays() {
  return useStore(layers).map(({ id, content }) => <Fragment key={id}>{content}</Fragment>)
}
