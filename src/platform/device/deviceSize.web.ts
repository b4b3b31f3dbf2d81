import type { DeviceSize } from './deviceSize'

/** The page, or the phone-shaped frame in it, is the whole device. */
export function deviceSize(): DeviceSize {
  const window = { width: innerWidth, height: innerHeight }
  return { window, screen: window, topInset: 0, statusBar: 0 }
}
