import { View } from 'react-native'
import type { TouchArea as PhoneTouchArea } from './TouchArea'

/** Lies around the control it belongs to and lends it its presses: a browser knows no wider touch area. */
export function TouchArea({
  reach: { left = 0, top = 0, right = 0, bottom = 0 },
}: Parameters<typeof PhoneTouchArea>[0]) {
  return <View style={{ position: 'absolute', left: -left, top: -top, right: -right, bottom: -bottom }} />
}
