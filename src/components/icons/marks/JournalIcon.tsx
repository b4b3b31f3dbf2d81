import Svg, { G, Path } from 'react-native-svg'
import { heart } from '@/assets/outlines'
import { amber, ink, rose, white } from '@/assets/palette'

/** An open diary with a pencil, as high as its place allows. */
export const JournalIcon = () => (
  <Svg height="65%" viewBox="0 0 100 80" aria-hidden>
    <G stroke={ink} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M50 20C40 11 24 9 10 12V66C24 63 40 65 50 73C60 65 76 63 90 66V12C76 9 60 11 50 20Z" fill={white} />
      <Path d="M50 20V73M19 25C26 24 34 25 41 28M19 37C26 36 34 37 41 40M19 49C25 48 30 48.5 35 50" fill="none" />
      <Path d={heart} transform="translate(69 35) scale(0.26)" fill={rose} strokeWidth={10} />
      <Path d="M66 62L70 51L89 32L96 39L77 58Z" fill={amber} />
    </G>
  </Svg>
)
