import { Keyboard } from 'react-native'

/** Hears when the keyboard has gone. */
export function onKeyboardGone(listener: () => void) {
  const subscription = Keyboard.addListener('keyboardDidHide', listener)
  return () => subscription.remove()
}

export const hideKeyboard = () => Keyboard.dismiss()
