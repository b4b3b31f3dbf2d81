/*
 * Draws a heart with a face and optional limbs. The limbs come first so that the body covers where
 * they start, and the outline comes after the fill, shade and gleam so that it stays whole. The
 * face sits in a group raised by 6, which moves cheeks, eyes and mouth together.
 */
import { heart, heartShade } from '@/assets/outlines'
import { ink, lilac, rose, white } from '@/assets/palette'
import { G, Path } from '@/platform/views/svg'
import { Cheeks, Eyes, type Look, type Mood, Mouth } from './Face'

interface HeartProps {
  mood?: Mood
  look?: Look
  color?: string
  arms?: keyof typeof arms
  legs?: boolean
  transform?: string
}

/**
 * Each pose holds the left arm and then the right. 'wave' joins the resting left arm to a raised
 * right one.
 */
const arms = {
  none: '',
  rest: 'M-37 6C-46 9 -48 17 -43 22M37 6C46 9 48 17 43 22',
  up: 'M-38 2C-48 -1 -53 -9 -52 -18M38 2C48 -1 53 -9 52 -18',
  wave: 'M-37 6C-46 9 -48 17 -43 22M38 2C48 -1 54 -9 53 -19',
  hips: 'M-37 4C-52 8 -48 20 -29 17M37 4C52 8 48 20 29 17',
}

/**
 * The prop is renamed to pose because its own name would hide the table of arms. Legs are added to
 * the same path, while the feet are a filled shape of their own.
 */
export function Heart({ mood, look, color = rose, arms: pose = 'rest', legs = true, transform }: HeartProps) {
  return (
    <G transform={transform}>
      <Path
        d={arms[pose] + (legs ? 'M-11 27L-12 43M11 27L12 43' : '')}
        fill="none"
        stroke={ink}
        strokeWidth={3.6}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      {legs && (
        <Path
          d="M-20 46C-20 40 -9 40 -9 46ZM20 46C20 40 9 40 9 46Z"
          fill={ink}
          stroke={ink}
          strokeWidth={2}
          strokeLinejoin="round"
        />
      )}
      <Path d={heart} fill={color} />
      <Path d={heartShade} fill={lilac} opacity={0.3} />
      <Path
        d="M-34 -15C-33 -23 -28 -28.5 -21 -29.5M-34 -7.5V-7"
        fill="none"
        stroke={white}
        strokeOpacity={0.7}
        strokeWidth={4}
        strokeLinecap="round"
      />
      <Path d={heart} fill="none" stroke={ink} strokeWidth={3} strokeLinejoin="round" />
      <G transform="translate(0 -6)">
        <Cheeks reach={25} y={14} />
        <Eyes mood={mood} look={look} reach={14} />
        <Mouth mood={mood} y={10} />
      </G>
    </G>
  )
}
