/*
 * Draws the panda's head alone or on a body, both around the same origin, so the head needs no
 * shift when the body is added. The body is layered as trunk, shade, shoulders, feet, held thing,
 * arms and head. That order lets the arms close over what the panda holds, while the head covers
 * the arms.
 */
import { pandaBody, pandaCurl, pandaHead, pandaHeadShade } from '@/assets/outlines'
import { ink, lilac, pale, plum, white } from '@/assets/palette'
import { Circle, Ellipse, G, Path } from '@/platform/views/svg'
import { type ArmPose, arms } from './arms'
import { Cheeks, Eyes, type Look, type Mood, Mouth } from './Face'

interface PandaHeadProps {
  mood?: Mood
  look?: Look
  transform?: string
}

/**
 * Without a mood the face falls back to 'happy'. The eyes lie on dark patches, so closed lids are
 * drawn in white; open eyes show there by their glints. Their reach of 18, scaled by 1.15, puts
 * them at 20.7 from the middle.
 */
export function PandaHead({ mood, look, transform }: PandaHeadProps) {
  return (
    <G transform={transform}>
      <Path d={pandaCurl} fill="none" stroke={ink} strokeWidth={2.8} strokeLinecap="round" />
      <G fill={ink}>
        <Circle cx={-36} cy={-28} r={15} />
        <Circle cx={36} cy={-28} r={15} />
      </G>
      <G fill={plum}>
        <Ellipse rx={6} ry={7} transform="translate(-38 -30.5) rotate(-40)" />
        <Ellipse rx={6} ry={7} transform="translate(38 -30.5) rotate(40)" />
      </G>
      <Path d={pandaHead} fill={white} />
      <Path d={pandaHeadShade} fill={lilac} opacity={0.16} />
      <Cheeks reach={38} y={23} />
      <Path d={pandaHead} fill="none" stroke={ink} strokeWidth={2.8} />
      <G fill={ink}>
        <Ellipse rx={12} ry={14.5} transform="translate(-22.5 6) rotate(32)" />
        <Ellipse rx={12} ry={14.5} transform="translate(22.5 6) rotate(-32)" />
      </G>
      <G transform="translate(0 4.5) scale(1.15)">
        <Eyes mood={mood} look={look} reach={18} color={white} />
      </G>
      <Path d="M-5.4 13.6C-5.4 10.4 5.4 10.4 5.4 13.6C5.4 16 2 18 0 18C-2 18 -5.4 16 -5.4 13.6Z" fill={ink} />
      <Mouth mood={mood} y={22} />
    </G>
  )
}

interface PandaProps extends PandaHeadProps {
  arms?: ArmPose
  /** What it holds. */
  children?: React.ReactNode
}

export function Panda({ mood, look, arms: pose = 'rest', children, transform }: PandaProps) {
  // Painted in one of two places: before the head in most poses, but after it for 'cheeks', where
  // the paws would otherwise vanish behind the face.
  const limbs = <Path d={arms[pose]} fill="none" stroke={ink} strokeWidth={12} strokeLinecap="round" />
  return (
    <G transform={transform}>
      <Path d={pandaBody} fill={white} stroke={ink} strokeWidth={2.8} />
      <Path d="M30 52C34 60 35 70 33 78C30 86 20 88 8 88C22 84 28 72 26 54Z" fill={lilac} opacity={0.16} />
      <Path d="M-29 51C-18 56 18 56 29 51C26 42 14 34 0 34C-14 34 -26 42 -29 51Z" fill={ink} />
      <Paw x={-23} />
      <Paw x={23} />
      {children}
      {pose !== 'cheeks' && limbs}
      <PandaHead mood={mood} look={look} />
      {pose === 'cheeks' && limbs}
    </G>
  )
}

/**
 * The sole of a foot, with one large pad and three toes above it.
 */
function Paw({ x }: { x: number }) {
  return (
    <G transform={`translate(${x} 82)`}>
      <Ellipse rx={13} ry={12} fill={ink} />
      <G fill={pale}>
        <Ellipse cy={3} rx={5.6} ry={4.6} />
        <Circle cx={-6.5} cy={-3.6} r={1.9} />
        <Circle cy={-6} r={1.9} />
        <Circle cx={6.5} cy={-3.6} r={1.9} />
      </G>
    </G>
  )
}
