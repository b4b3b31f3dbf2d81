import { heart } from '@/assets/outlines'
import { amber, cream, ink, lavender, lilac, rose, white } from '@/assets/palette'
import { G, Path, Svg, type SvgProps } from '@/platform/views/svg'

/** A journal with its pencil. */
export const JournalArt = (surface: SvgProps) => (
  <Svg width={100} height={100} viewBox="0 0 100 100" aria-hidden {...surface}>
    <G stroke={ink} strokeWidth={2.8} strokeLinecap="round" strokeLinejoin="round">
      <Path
        d="M22 16H70C75 16 78 19 78 24V84C78 89 75 92 70 92H22C17 92 14 89 14 84V24C14 19 17 16 22 16Z"
        fill={cream}
      />
      <Path
        d="M20 10H68C73 10 76 13 76 18V76C76 81 73 84 68 84H20C15 84 12 81 12 76V18C12 13 15 10 20 10Z"
        fill={lavender}
      />
      <Path d="M12 18C12 13 15 10 20 10H26V84H20C15 84 12 81 12 76Z" fill={lilac} />
      <Path d="M38 24H64V42H38Z" fill={white} />
      <Path d="M44 33H58" strokeWidth={3.2} fill="none" />
    </G>
    <Path d={heart} fill={rose} stroke={ink} strokeWidth={9} transform="translate(51 62) scale(0.3)" />
    <G transform="translate(80 62) rotate(24)" stroke={ink} strokeWidth={2.8} strokeLinejoin="round">
      <Path d="M-6 -32C-6 -37 6 -37 6 -32V18L0 30L-6 18Z" fill={amber} />
      <Path d="M-6 -32C-6 -37 6 -37 6 -32V-25H-6Z" fill={rose} />
      <Path d="M-6 18H6L0 30Z" fill={cream} />
      <Path d="M-1.6 26.8H1.6L0 30Z" fill={ink} />
    </G>
  </Svg>
)
