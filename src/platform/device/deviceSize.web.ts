import { useWindowDimensions } from 'react-native'
import type { DeviceSize } from './deviceSize'

const heightAtStart = innerHeight

/** The page, or the phone-shaped frame in it, is the whole device. */
export function deviceSize(): DeviceSize {
  const size = {
    width: innerWidth,
    /** A computer's window can be made lower. On a phone only the keyboard does that, and it goes again. */
    get height() {
      return frameElement ? innerHeight : heightAtStart
    },
  }
  return { window: size, screen: size, topInset: 0, statusBar: 0 }
}

const widthAtStart = innerWidth
/** The app grows no wider than it has started, whether somebody turns the phone or enlarges the window. */
export const useWindowWidth = () => Math.min(useWindowDimensions().width, widthAtStart)
