import { Circle, Path } from 'react-native-svg'
import { txtDisabled } from '../../tokens/colors'
import { Placeholder, type PlaceholderProps } from './Placeholder'

/** The baby's round head with its curl and ears. */
export const PlaceholderChild = ({ style }: PlaceholderProps) => (
  <Placeholder color={txtDisabled} style={style}>
    <Circle cx={-45} cy={6} r={9} />
    <Circle cx={45} cy={6} r={9} />
    <Circle r={43} />
    <Path d="M-6 -43C-12 -56 -2 -64 5 -59C9 -55 6 -50 2 -52" fill="none" strokeWidth={6} strokeLinecap="round" />
  </Placeholder>
)
