import { Circle, G, Path } from '@/platform/views/svg'
import { btnDisabled, txtDisabled } from '../../tokens/colors'
import { Placeholder, type PlaceholderProps } from './Placeholder'

/** The round head of a sleeping baby. */
export const PlaceholderChild = ({ style }: PlaceholderProps) => (
  <Placeholder color={txtDisabled} style={style}>
    <Circle cx={-43} cy={8} r={7} />
    <Circle cx={43} cy={8} r={7} />
    <Circle r={44} />
    <G fill="none" strokeLinecap="round">
      <Path d="M-6 -43C-12 -56 -2 -64 5 -59C9 -55 6 -50 2 -52" strokeWidth={6} />
      <Path
        d="M-24 -12C-22 -8 -16 -8 -14 -12M24 -12C22 -8 16 -8 14 -12M-7 27C-4 32 4 32 7 27"
        stroke={btnDisabled}
        strokeWidth={5}
      />
    </G>
  </Placeholder>
)
