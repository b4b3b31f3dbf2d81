import { Fragment, type PropsWithChildren, type ReactNode, useId, useLayoutEffect } from 'react'
import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'

const layers = createStore<{ id: string; content: ReactNode }[]>(() => [])

/**
 * Shows its children above every screen and sheet, in the order in which they came. They lie outside the screen that
 * they belong to, so what they read from a context has to be handed to them.
 */
export function Overlay({ children }: PropsWithChildren) {
  const id = useId()

  useLayoutEffect(() => {
    const layer = { id, content: children }
    const before = layers.getState()
    const isNew = !before.some((other) => other.id === id)
    layers.setState(isNew ? [...before, layer] : before.map((other) => (other.id === id ? layer : other)), true)
  }, [id, children])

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
