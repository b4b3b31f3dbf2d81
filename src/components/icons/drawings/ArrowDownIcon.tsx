import { Path } from 'react-native-svg'
import { txtMute } from '../../tokens'
import { LineDrawing } from '../LineDrawing'

export function ArrowDownIcon() {
  return (
    <LineDrawing stroke={txtMute}>
      <Path d="M14 6v16m-6.5-6.5L14 22l6.5-6.5" />
    </LineDrawing>
  )
}
