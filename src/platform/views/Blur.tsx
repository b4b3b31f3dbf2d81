import { BlurView, type BlurViewProps } from 'expo-blur'
import { Platform } from 'react-native'

/**
 * Android blurs nothing by itself: the library would have to draw all that lies behind a second time, which would be the
 * whole app. There a veil takes its place, dense enough to read what lies on it.
 */
const least = Platform.OS === 'android' ? 80 : 0

/** Blurs what lies behind it, by 1 to 100. */
export const Blur = ({ intensity = 50, ...props }: BlurViewProps) => (
  <BlurView {...props} intensity={Math.max(least, intensity)} />
)
