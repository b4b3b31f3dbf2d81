import type { ComponentRef, RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** Lets a mouse pull a row of pages, as wide as the row or narrower, as a finger does. A phone has none. */
export function useMouseDrag(_pages: RefObject<ComponentRef<typeof ScrollView> | null>, _pageWidth?: number) {}
