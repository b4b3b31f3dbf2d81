import { useWindowDimensions } from 'react-native'
import type { DeviceSize } from './deviceSize'

/** The page, or the phone-shaped frame in it, is the whole device. */
export function deviceSize(): DeviceSize {
  const window = { width: innerWidth, height: innerHeight }
  return { window, screen: window, topInset: 0, statusBar: 0 }
}

const widthAtStart = innerWidth
/** The app grows no wider than it has started, whether somebody turns the phone or enlarges the window. */
export const useWindowWidth = () => Math.min(useWindowDimensions().width, widthAtStart)
