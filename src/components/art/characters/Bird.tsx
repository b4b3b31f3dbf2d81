/*
 * Draws a bird around its own origin, from the legs and tail up to the wings. The body's outline
 * is used twice, first as a fill and last as a line, so that the belly, shade and gleam between
 * them cannot cover the line. Mood and look reach only the eyes, because the beak stands in for a
 * mouth and follows its own flag.
 */
import { birdBody } from '@/assets/outlines'
import { amber, cream, ink, lilac, sky, white } from '@/assets/palette'
import { G, Path } from '@/platform/views/svg'
import { Cheeks, Eyes, type Look, type Mood } from './Face'

interface BirdProps {
  mood?: Mood
  look?: Look
  flies?: boolean
  /** With an open beak. */
  sings?: boolean
  /**
   * Takes its names from the table below, so a new entry there is allowed here at once.
   */
  plumage?: keyof typeof plumages
  transform?: string
}

/**
 * The wings are painted last, over body and face, and both poses use the same colour and line.
 */
export function Bird({ mood, look, flies = false, sings = false, plumage = 'sky', transform }: BirdProps) {
  const { feathers, wings, belly } = plumages[plumage]
  return (
    <G transform={transform} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M-9 32V42M9 32V42M-14 43H-4M4 43H14" fill="none" stroke={ink} strokeWidth={3} />
      <Path d="M28 20C38 18 46 10 50 4C52 16 46 30 30 32Z" fill={wings} stroke={ink} strokeWidth={3} />
      <Path d="M-3 -35C-8 -42 -4 -47 0 -44C2 -48 8 -46 4 -36" fill={wings} stroke={ink} strokeWidth={3} />
      <Path d={birdBody} fill={feathers} />
      <Path d="M0 10C14 6 27 12 27 20C27 30 14 34 0 34C-14 34 -27 30 -27 20C-27 12 -14 6 0 10Z" fill={belly} />
      <Path
        d="M22 -29C32 -22 37 -10 36 2C35 24 20 34.5 0 34.5C18 30 28 18 28 -2C28 -13 26 -22 22 -29Z"
        fill={lilac}
        opacity={0.25}
      />
      <Path d="M-25 -15C-22 -23 -17 -27 -11 -28.5" fill="none" stroke={white} strokeOpacity={0.7} strokeWidth={4} />
      <Path d={birdBody} fill="none" stroke={ink} strokeWidth={3} />
      <G transform="translate(0 -7)">
        <Cheeks reach={24} y={10} />
        <Eyes mood={mood} look={look} reach={14} />
        {sings ? (
          <>
            <Path d="M-6 6C-6 18 6 18 6 6Z" fill="#C65D88" stroke={ink} strokeWidth={2.4} />
            <Path d="M-8 6C-4 -2 4 -2 8 6C3 8 -3 8 -8 6Z" fill={amber} stroke={ink} strokeWidth={2.4} />
          </>
        ) : (
          <Path
            d="M-6 4C-3 0 3 0 6 4C4 10 1.5 12 0 12C-1.5 12 -4 10 -6 4Z"
            fill={amber}
            stroke={ink}
            strokeWidth={2.4}
          />
        )}
      </G>
      <Path d={flies ? raisedWings : restingWings} fill={wings} stroke={ink} strokeWidth={3} />
    </G>
  )
}

const plumages = {
  sky: { feathers: sky, wings: sky, belly: cream },
  cream: { feathers: '#FFEED3', wings: '#E1A592', belly: white },
}
/**
 * Both wings in one path, mirrored at x 0: a change to one half needs the same change with the
 * opposite sign in the other.
 */
const restingWings = 'M-34 8C-42 10 -46 18 -44 25C-36 26 -29 22 -27 14M34 8C42 10 46 18 44 25C36 26 29 22 27 14'
/**
 * The tips reach 58 to each side, against 44 at rest, so a flying bird needs a wider viewBox.
 */
const raisedWings = 'M-27 12C-40 10 -58 -6 -58 -26C-46 -28 -34 -20 -30 -4M27 12C40 10 58 -6 58 -26C46 -28 34 -20 30 -4'
