import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

interface WheelTurn {
  /** Above 0 when it leads nearer. */
  nearer: number
  /** Where in the view the pointer is. */
  x: number
  y: number
}

/** Hears of the mouse wheel over a view, and of two fingers on a touch pad. A phone has neither. */
export function useWheel(_view: RefObject<ComponentRef<typeof View> | null>, _onTurn: (turn: WheelTurn) => void) {}
