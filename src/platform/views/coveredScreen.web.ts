import type { ViewStyle } from 'react-native'

/**
 * Beside the window, where a browser draws nothing, and what moves there rests. A screen that is taken off the page would
 * begin its animations anew, and Safari leaves lists empty when they come back from behind a transform, or after they
 * were hidden.
 */
export const coveredScreen: ViewStyle | undefined = { left: '-200vw', right: '200vw' } as object
