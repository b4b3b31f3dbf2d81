/*
 * Lays out the screens with a layer over them, and hands the element of that layer down by
 * context.
 */
import { createContext, type PropsWithChildren, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { elementRef } from '../browser/elementOf'

/** The element that holds the open sheets. Before it come the screens. */
export const SheetLayer = createContext<HTMLElement | null>(null)

export function SheetHost({ children }: PropsWithChildren) {
  // Null in the first render, before the element exists; setting it renders whoever reads the
  // context again.
  const [layer, setLayer] = useState<HTMLElement | null>(null)

  return (
    <SheetLayer value={layer}>
      <View style={styles.screens}>{children}</View>
      <View ref={elementRef(setLayer)} style={StyleSheet.absoluteFill} pointerEvents="box-none" />
    </SheetLayer>
  )
}

const styles = StyleSheet.create({ screens: { flex: 1 } })
