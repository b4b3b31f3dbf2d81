import type { TextStyle } from 'react-native'

/** Lets a mouse mark the words that people have written. Nothing where there is none: a finger scrolls and swipes there. */
export const markableText: TextStyle | undefined = undefined
