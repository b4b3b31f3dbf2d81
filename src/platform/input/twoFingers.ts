import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

/** Leaves two fingers on a view to its gestures, and one to the pages around it. A phone does so by itself. */
export function useTwoFingers(_view: RefObject<ComponentRef<typeof View> | null>) {}
