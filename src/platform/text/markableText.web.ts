/*
 * Lets text be selected if `hasRealKeyboard` says so as the module loads.
 */
import type { TextStyle } from 'react-native'
import { hasRealKeyboard } from '../input/keyboard.web'

export const markableText: TextStyle | undefined = hasRealKeyboard()
  ? ({ userSelect: 'text', cursor: 'text' } as object)
  : undefined
