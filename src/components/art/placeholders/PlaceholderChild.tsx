import { Circle, Path } from 'react-native-svg'
import { pandaCurl, pandaHead } from '@/assets/outlines'
import { txtDisabled } from '../../tokens/colors'
import { Placeholder, type PlaceholderProps } from './Placeholder'

export const PlaceholderChild = ({ style }: PlaceholderProps) => (
  <Placeholder color={txtDisabled} style={style}>
    <Path d={pandaCurl} fill="none" strokeWidth={5} strokeLinecap="round" />
    <Circle cx={-49} cy={6} r={8} />
    <Circle cx={49} cy={6} r={8} />
    <Path d={pandaHead} />
  </Placeholder>
)
