import type { TextProps } from 'react-native'

/** Gives the lines of a text about the same length. */
export const balancedText: Pick<TextProps, 'textBreakStrategy' | 'style'> = { textBreakStrategy: 'balanced' }
