import { Path } from 'react-native-svg'
import { LineDrawing } from '../LineDrawing'

export function EyeClosedIcon() {
  return (
    <LineDrawing>
      <Path d="M9.2 8.1C5 10 3.5 14 3.5 14c2.5 4.8 6.2 7.25 10.5 7.25 1.7 0 3.3-.4 4.8-1.15M12.2 6.9A10 10 0 0 1 14 6.75c4.3 0 8 2.45 10.5 7.25a15 15 0 0 1-2.6 3.6" />
      <Path d="M11.7 11.7a3.25 3.25 0 0 0 4.6 4.6M6 6l16 16" />
    </LineDrawing>
  )
}
