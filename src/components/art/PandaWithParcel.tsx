import { heart } from '@/assets/outlines'
import { amber, cream, ink, rose } from '@/assets/palette'
import { G, Path, Rect, Svg, type SvgProps } from '@/platform/views/svg'
import { Panda } from './characters/Panda'
import { Sparks } from './things/Sparks'

/** Holds a parcel for somebody who has not come yet. */
export const PandaWithParcel = (surface: SvgProps) => (
  <Svg width={190} height={170} viewBox="-95 -66 190 170" aria-hidden {...surface}>
    <Sparks
      at={[
        ['star', -74, -20, 0.24],
        ['heart', 74, -30, 0.24],
        ['star', 80, 28, 0.18],
        ['heart', -80, 40, 0.16],
      ]}
    />
    <Panda arms="hug" mood="happy" look={[0, 1]}>
      <G transform="translate(0 66)" stroke={ink} strokeWidth={2.8} strokeLinejoin="round">
        <Rect x={-26} y={-18} width={52} height={36} rx={5} fill={amber} />
        <Rect x={-5} y={-18} width={10} height={36} fill={cream} />
        <Path d={heart} transform="scale(0.2)" fill={rose} strokeWidth={12} />
      </G>
    </Panda>
  </Svg>
)
