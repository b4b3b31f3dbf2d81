import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

/** A phone's screen reader finds by itself what has come in the place of a step. */
export function useStepFocus(_view: RefObject<ComponentRef<typeof View> | null>, _step?: unknown) {}
