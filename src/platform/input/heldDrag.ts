import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

/** What lets a pan begin: a finger has to hold still for a while first, so that it can scroll, too. */
export const dragAfterHold = (delay: number): { activateAfterLongPress?: number; minDistance?: number } => ({
  activateAfterLongPress: delay,
})

/** Leaves a finger to the drag that it has begun. A phone does so by itself. */
export function useHeldDrag(_view: RefObject<ComponentRef<typeof View> | null>, _isDragging: () => boolean) {}
