import Svg, { Circle, Path, Rect, type SvgProps } from 'react-native-svg'
import { heart } from '@/assets/outlines'
import { ink, lilac, rose, white } from '@/assets/palette'
import { alertDefault } from '../tokens/colors'

/** The small signs on tiles: with their white rims they can be seen on every photo. */
const Mark = (surface: SvgProps) => (
  <Svg
    width={20}
    height={20}
    viewBox="0 0 40 40"
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden
    {...surface}
  />
)

export const LikeMark = (surface: SvgProps) => (
  <Mark {...surface}>
    <Path d={heart} transform="translate(20 21) scale(0.38)" fill={rose} stroke={white} strokeWidth={18} />
    <Path d={heart} transform="translate(20 21) scale(0.38)" fill={rose} />
  </Mark>
)

const bubble =
  'M20 6C29 6 35 11.5 35 18.5C35 25.5 29 31 20 31C18.4 31 17 30.8 15.6 30.5L8 34L9.6 27.5C6.7 25.2 5 22 5 18.5C5 11.5 11 6 20 6Z'

export const CommentMark = (surface: SvgProps) => (
  <Mark {...surface}>
    <Path d={bubble} fill={lilac} stroke={white} strokeWidth={5} />
    <Path d="M13 18.5H13.01M20 18.5H20.01M27 18.5H27.01" stroke={white} strokeWidth={4} />
  </Mark>
)

/** Something went wrong with what it stands on. */
export const AlertBadge = (surface: SvgProps) => (
  <Mark width={18} height={18} {...surface}>
    <Circle cx={20} cy={20} r={18} fill={alertDefault} stroke={white} strokeWidth={3.5} />
    <Path d="M20 11V21M20 28.5V28.6" stroke={white} strokeWidth={4.5} />
  </Mark>
)

/** Says that a cover plays when it is pressed. */
export const PlayMark = (surface: SvgProps) => (
  <Mark width={45} height={45} {...surface}>
    <Circle cx={20} cy={20} r={20} fill={white} opacity={0.92} />
    <Path d="M16 13V27L27.5 20Z" fill={ink} stroke={ink} strokeWidth={3} />
  </Mark>
)

/** More than one photo or video lie under this cover. */
export const MultipleMediaMark = (surface: SvgProps) => (
  <Mark {...surface}>
    <Rect x={11} y={5} width={24} height={24} rx={6} fill={lilac} stroke={white} strokeWidth={3} />
    <Rect x={5} y={11} width={24} height={24} rx={6} fill={white} stroke={lilac} strokeWidth={3} />
  </Mark>
)
