import { Keyboard } from 'react-native'

/** Hears when the keyboard has gone. */
export function onKeyboardGone(listener: () => void) {
  const subscription = Keyboard.addListener('keyboardDidHide', listener)
  return () => subscription.remove()
}

/** Whether somebody writes on a keyboard beside the screen. A phone doesn't tell. */
export const hasRealKeyboard = () => false

export const hideKeyboard = () => Keyboard.dismiss()
