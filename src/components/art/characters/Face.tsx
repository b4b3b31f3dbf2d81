/*
 * Turns a mood into a face, in pieces that each character places for itself. One table gives a lid
 * for each eye, another gives the mouth, and both must have an entry for each mood or the types
 * fail. Eyes and mouth read the mood separately, so a character passes the same one to both.
 */
import { blush, ink, white } from '@/assets/palette'
import { Circle, Ellipse, G, Path } from '@/platform/views/svg'

export type Mood = 'happy' | 'joyful' | 'winking' | 'asleep' | 'sad' | 'shocked'

/** Right and down, from -1 to 1. */
export type Look = readonly [number, number]

type Lid = 'open' | 'worried' | 'wide' | 'smiling' | 'shut'

/**
 * Left and right are the viewer's: a wink shuts the eye at positive x.
 */
const lids: Record<Mood, [left: Lid, right: Lid]> = {
  happy: ['open', 'open'],
  joyful: ['smiling', 'smiling'],
  winking: ['open', 'smiling'],
  asleep: ['shut', 'shut'],
  sad: ['worried', 'worried'],
  shocked: ['wide', 'wide'],
}

interface EyesProps {
  mood?: Mood
  look?: Look
  /** From the middle of the face to each eye. */
  reach: number
  /** What closed eyes are drawn in. */
  color?: string
}

/**
 * The worried brow is drawn here and not with the eye, because its slant is mirrored between the
 * sides.
 */
export function Eyes({ mood = 'happy', look, reach, color }: EyesProps) {
  const [left, right] = lids[mood]
  return (
    <>
      <G transform={`translate(${-reach} 0)`}>
        <Eye lid={left} look={look} color={color} />
        {left === 'worried' && <Path d="M-7 -12L2 -15.5" {...line} />}
      </G>
      <G transform={`translate(${reach} 0)`}>
        <Eye lid={right} look={look} color={color} />
        {right === 'worried' && <Path d="M7 -12L-2 -15.5" {...line} />}
      </G>
    </>
  )
}

/**
 * Closed lids ignore the look, and open ones ignore the colour. 'worried' has no branch and ends
 * as an open eye.
 */
function Eye({ lid, look: [right, down] = [0, 0], color = ink }: { lid: Lid; look?: Look; color?: string }) {
  if (lid === 'smiling') return <Path d="M-6 2.5C-4.5 -4 4.5 -4 6 2.5" {...line} stroke={color} />
  if (lid === 'shut') return <Path d="M-6 -1C-4.5 5 4.5 5 6 -1" {...line} stroke={color} />
  // The pupil moves up to 3 each way; even at [1, 1] it stays within the white circle.
  if (lid === 'wide') {
    return (
      <>
        <Circle r={8.4} fill={white} stroke={ink} strokeWidth={2} />
        <Circle cx={right * 3} cy={down * 3} r={3.6} fill={ink} />
      </>
    )
  }
  // Only the glints move, not the eye: a look of [-1, 0] shifts them 1.8 to the left.
  return (
    <>
      <Ellipse rx={5.8} ry={6.8} fill={ink} />
      <G fill={white} transform={`translate(${right * 1.8} ${down * 1.8})`}>
        <Circle cx={1.6} cy={-2.4} r={2.6} />
        <Circle cx={-1.8} cy={2.6} r={1.3} />
      </G>
    </>
  )
}

export function Cheeks({ reach, y }: { reach: number; y: number }) {
  return (
    <G fill={blush}>
      <Ellipse cx={-reach} cy={y} rx={6} ry={3.8} />
      <Ellipse cx={reach} cy={y} rx={6} ry={3.8} />
    </G>
  )
}

/**
 * Must stand above the smile and the mouths, which read it as the module loads. A stroke given
 * after the spread replaces this one.
 */
const line = { fill: 'none', stroke: ink, strokeWidth: 2.8, strokeLinecap: 'round' as const }
const smile = <Path d="M-5 0C-3.5 5 3.5 5 5 0" {...line} />

const mouths: Record<Mood, React.ReactNode> = {
  happy: smile,
  winking: smile,
  joyful: (
    <>
      <Path
        d="M-7 -1C-7 12 7 12 7 -1C3 0.4 -3 0.4 -7 -1Z"
        fill={ink}
        stroke={ink}
        strokeWidth={2}
        strokeLinejoin="round"
      />
      <Path d="M-4 7C-2 4.4 2 4.4 4 7C2 9.4 -2 9.4 -4 7Z" fill={blush} />
    </>
  ),
  asleep: <Path d="M-3 1.5C-1.5 3.5 1.5 3.5 3 1.5" {...line} />,
  sad: <Path d="M-5 4C-3.5 -0.5 3.5 -0.5 5 4" {...line} />,
  shocked: <Ellipse cy={5} rx={4} ry={5} fill={ink} />,
}

export function Mouth({ mood = 'happy', y }: { mood?: Mood; y: number }) {
  return <G transform={`translate(0 ${y})`}>{mouths[mood]}</G>
}
