import { heart } from '@/assets/outlines'
import { amber, cream, ink, lavender, leaf, peach, rose, sky, white } from '@/assets/palette'
import { Circle, G, Path, Rect, Svg, type SvgProps } from '@/platform/views/svg'

const kinds = {
  media: {
    ground: sky,
    sign: (
      <>
        <Rect x={-11} y={-12} width={24} height={21} rx={4} fill={lavender} transform="rotate(9)" />
        <Rect x={-14} y={-9} width={26} height={21} rx={4} fill={white} />
        <Path
          d="M-12 9L-5 1.5C-4 0.5 -2.5 0.5 -1.5 1.5L2 5L4 3C5 2 6.5 2 7.5 3L12 8V9C12 11 11 12 9 12H-11Z"
          fill={leaf}
        />
        <Circle cx={5.5} cy={-3.5} r={2.4} fill={amber} strokeWidth={1.6} />
      </>
    ),
  },
  audio: {
    ground: lavender,
    sign: (
      <>
        <Rect x={-6} y={-16} width={12} height={20} rx={6} fill={white} />
        <Path d="M-11 -3C-11 11 11 11 11 -3M0 8V14M-6 14H6" fill="none" />
      </>
    ),
  },
  journal: {
    ground: peach,
    sign: (
      <>
        <Path d="M-10 -14H8C10.5 -14 12 -12.5 12 -10V11C12 13.5 10.5 15 8 15H-10Z" fill={white} />
        <Path d="M-10 -14H-6V15H-10C-12 15 -13 14 -13 12V-11C-13 -13 -12 -14 -10 -14Z" fill={rose} />
        <Path d={heart} transform="translate(3 0) scale(0.13)" fill={rose} strokeWidth={14} />
      </>
    ),
  },
  measurement: {
    ground: leaf,
    sign: (
      <G transform="rotate(45)">
        <Rect x={-6.5} y={-18} width={13} height={36} rx={3.5} fill={cream} />
        <Path d="M-6.5 -11H-1M-6.5 -5H-3M-6.5 1H-1M-6.5 7H-3M-6.5 13H-1" fill="none" strokeWidth={2} />
      </G>
    ),
  },
}

/** What can be added to a Timeline or an album: a sign on its round ground. */
export const AddContentIcon = ({ kind, ...surface }: SvgProps & { kind: keyof typeof kinds }) => (
  <Svg width={60} height={60} viewBox="-30 -30 60 60" aria-hidden {...surface}>
    <Circle r={30} fill={kinds[kind].ground} />
    <G stroke={ink} strokeWidth={2.4} strokeLinecap="round" strokeLinejoin="round">
      {kinds[kind].sign}
    </G>
  </Svg>
)
