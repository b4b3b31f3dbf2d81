/*
 * Draws a family member's head from one shared shape, so that only skin, hair and extras differ.
 * Ears come first, then what lies behind, the head, the cheeks, what lies over, and at last eyes
 * and mouth, which hair therefore cannot cover. Hair behind the head is painted after the ears and
 * can hide them, as the long hair of 'mommy' does. Both layers inherit a dark line of 3 unless a
 * shape sets its own, as the curl of 'baby' does.
 */
import { childHead } from '@/assets/outlines'
import { ink, lilac } from '@/assets/palette'
import { Circle, G, Path } from '@/platform/views/svg'
import { Cheeks, Eyes, type Look, type Mood, Mouth } from './Face'

interface PersonProps {
  /**
   * A new entry in the table becomes a valid name here, but Child lists the ones it accepts
   * itself.
   */
  who?: keyof typeof people
  mood?: Mood
  look?: Look
  transform?: string
}

/** What lies behind the head, and what lies over it. */
export const people = {
  baby: {
    skin: '#FCDCC8',
    behind: null,
    over: <Path d="M-4 -38C-10 -46 -2 -54 4 -49C7 -46 4 -42 1 -44" fill="none" stroke="#8A5A44" strokeWidth={3.4} />,
  },
  girl: {
    skin: '#E8B694',
    behind: (
      <G fill="#4A2F3A">
        <Circle cx={-40} cy={-26} r={15} />
        <Circle cx={40} cy={-26} r={15} />
      </G>
    ),
    over: (
      <Path
        d="M-43 4C-46 -26 -24 -42 0 -42C24 -42 46 -26 43 4C40 -10 30 -20 16 -24C2 -14 -26 -12 -43 4Z"
        fill="#4A2F3A"
      />
    ),
  },
  mommy: {
    skin: '#F7CDB2',
    behind: (
      <Path
        d="M0 -36C30 -36 50 -18 51 8C52 26 56 40 48 50C30 57 -30 57 -48 50C-56 40 -52 26 -51 8C-50 -18 -30 -36 0 -36Z"
        fill="#7A4A3A"
      />
    ),
    over: (
      <Path
        d="M-45 8C-54 -26 -28 -46 2 -46C32 -46 54 -26 45 8C42 -8 34 -20 20 -27C6 -12 -26 -8 -45 8Z"
        fill="#7A4A3A"
      />
    ),
  },
  daddy: {
    skin: '#E9BE9C',
    behind: null,
    over: (
      <>
        <Path
          d="M-43 6C-46 26 -28 40 0 40C28 40 46 26 43 6C40 18 30 27 14 27C6 27 -6 27 -14 27C-30 27 -40 18 -43 6Z"
          fill="#5C4048"
        />
        <Path
          d="M-44 -4C-52 -34 -26 -50 0 -48C30 -50 50 -32 44 -4C42 -14 38 -20 32 -24C12 -20 -14 -22 -30 -26C-38 -20 -42 -14 -44 -4Z"
          fill="#5C4048"
        />
      </>
    ),
  },
  grandma: {
    skin: '#FAD8C4',
    behind: <Circle cy={-48} r={17} fill="#D8D2E0" />,
    over: (
      <>
        <Path
          d="M-44 4C-50 -28 -26 -46 0 -46C26 -46 50 -28 44 4C42 -10 34 -22 18 -28C8 -22 -8 -22 -18 -28C-34 -22 -42 -10 -44 4Z"
          fill="#D8D2E0"
        />
        <G fill="none" stroke={lilac} strokeWidth={3}>
          <Circle cx={-15} cy={2} r={12} />
          <Circle cx={15} cy={2} r={12} />
          <Path d="M-3 0C-1 -2 1 -2 3 0" />
        </G>
      </>
    ),
  },
}

/** Someone of the family: the head around its middle. */
export function Person({ who = 'baby', mood, look, transform }: PersonProps) {
  // A null layer draws nothing. The face is lowered by 2 with a reach of 15, which centres the
  // eyes at (-15, 2) and (15, 2), just where the glasses of 'grandma' have their middles; move
  // them together.
  const { skin, behind, over } = people[who]
  return (
    <G transform={transform} strokeLinecap="round" strokeLinejoin="round">
      <G stroke={ink} strokeWidth={3}>
        <Circle cx={-43} cy={6} r={8} fill={skin} />
        <Circle cx={43} cy={6} r={8} fill={skin} />
        {behind}
        <Path d={childHead} fill={skin} />
      </G>
      <Cheeks reach={27} y={15} />
      <G stroke={ink} strokeWidth={3}>
        {over}
      </G>
      <G transform="translate(0 2)">
        <Eyes mood={mood} look={look} reach={15} />
        <Mouth mood={mood} y={13} />
      </G>
    </G>
  )
}
