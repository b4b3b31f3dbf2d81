import { ink, lilac, sky } from '@/assets/palette'
import { Ellipse, Svg, type SvgProps } from '@/platform/views/svg'
import { Panda } from '../characters/Panda'
import { Gem } from '../things/Gem'
import { Sparks } from '../things/Sparks'

/** The panda holds a gem that is larger than its head, in a heap of others. */
export const ShinePandaWithGems = (surface: SvgProps) => (
  <Svg viewBox="-100 -74 200 190" aria-hidden {...surface}>
    <Ellipse cy={96} rx={84} ry={10} fill={ink} opacity={0.14} />
    <Gem at={[-62, 78]} size={1.25} turn={-14} color={sky} />
    <Gem at={[64, 76]} size={1.35} turn={12} color={lilac} />
    <Panda arms="up" mood="joyful" />
    <Gem at={[-44, 90]} size={0.9} turn={10} />
    <Gem at={[42, 92]} size={0.85} turn={-8} color={sky} />
    <Gem at={[0, 74]} size={1.6} />
    <Gem at={[-62, 20]} size={0.95} turn={-18} />
    <Gem at={[62, 18]} size={0.95} turn={18} color={lilac} />
    <Sparks
      at={[
        ['star', -80, -34, 0.22],
        ['star', 82, -38, 0.26],
        ['heart', 88, 44, 0.2],
        ['heart', -90, 50, 0.18],
      ]}
    />
  </Svg>
)
