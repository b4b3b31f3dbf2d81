/*
 * Paints a star with a face in layers: the amber fill, a pale highlight, the ink outline and then
 * the face. The outline is a separate path after the highlight, so the highlight can't cover it.
 */
import { star } from '@/assets/outlines'
import { amber, ink, white } from '@/assets/palette'
import { G, Path } from '@/platform/views/svg'
import { Cheeks, Eyes, type Look, type Mood, Mouth } from './Face'

interface StarProps {
  mood?: Mood
  look?: Look
  transform?: string
}

export function Star({ mood, look, transform }: StarProps) {
  // The face is scaled as one group, so a cheek reach of 21 becomes about 18 in the star's own
  // units.
  return (
    <G transform={transform}>
      <Path d={star} fill={amber} />
      <Path
        d="M-30 -10.5L-12.5 -13L-5 -28"
        fill="none"
        stroke={white}
        strokeOpacity={0.7}
        strokeWidth={4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Path d={star} fill="none" stroke={ink} strokeWidth={3} strokeLinejoin="round" />
      <G transform="translate(0 -2) scale(.86)">
        <Cheeks reach={21} y={12} />
        <Eyes mood={mood} look={look} reach={11.5} />
        <Mouth mood={mood} y={9} />
      </G>
    </G>
  )
}
