import type { ComponentRef } from 'react'
import { type ScrollView, TextInput } from 'react-native'

/** The next field, or the button after the last one. */
const roomBelow = 90

/** Shows the field that somebody types into when the keyboard has taken a part of the screen from it. */
export function keepFieldInSight(screen: ComponentRef<typeof ScrollView> | null, height: number) {
  const content = screen?.getInnerViewRef()
  const field = TextInput.State.currentlyFocusedInput()
  if (!content || !field) return
  field.measureLayout(content, (_left, top, _width, fieldHeight) =>
    screen?.scrollTo({ y: Math.max(0, top + fieldHeight + roomBelow - height) }),
  )
}
