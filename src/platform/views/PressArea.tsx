import type { ReactNode } from 'react'
import { Pressable } from 'react-native'

export interface PressAreaProps {
  /** What a screen reader calls it. */
  label: string
  disabled?: boolean
  onPress?: () => void
  /** With a mouse, the right button does it too; with a keyboard, the menu key. */
  onLongPress?: () => void
  style: {
    width: number
    height: number
    borderWidth: number
    borderColor: string
    backgroundColor?: string
    opacity: number
  }
  children: ReactNode
}

/** Something to press of which there are thousands. */
export const PressArea = ({ label, style, ...press }: PressAreaProps) => (
  <Pressable role="button" aria-label={label} style={[{ overflow: 'hidden' }, style]} {...press} />
)
