import type { ViewStyle } from 'react-native'

/** For a screen or a tab that another one covers. Phones take it off the screen by themselves. */
export const coveredScreen: ViewStyle | undefined = undefined
