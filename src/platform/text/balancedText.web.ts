import type { TextStyle } from 'react-native'
import type { balancedText as phoneBalancedText } from './balancedText'

/** The browser knows more about texts than the types of React Native do. */
export const balancedText: typeof phoneBalancedText = { style: { textWrap: 'balance' } as TextStyle }
