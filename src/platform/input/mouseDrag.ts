import type { ComponentRef, RefObject } from 'react'
import type { ScrollView } from 'react-native'

/**
 * Lets a mouse pull a row as a finger does. It comes to rest on a page, as wide as the row or narrower, or 'free' where
 * it is let go. A phone has no mouse.
 */
export function useMouseDrag(_row: RefObject<ComponentRef<typeof ScrollView> | null>, _pageWidth?: number | 'free') {}
