/*
 * Draws a sitting dog, cat or bunny from one shared body and head. The table holds what differs by
 * animal: a fur colour and ready-made elements for what lies behind the body, the ears and the
 * markings on the face. The component looks up one entry and paints it from back to front, so the
 * order of the elements decides what covers what. Mood and look pass straight through to the
 * shared face parts.
 */
import { petBody, petHead } from '@/assets/outlines'
import { blush, cream, ink, lilac, white } from '@/assets/palette'
import { Circle, Ellipse, G, Path } from '@/platform/views/svg'
import { Cheeks, Eyes, type Look, type Mood, Mouth } from './Face'

interface PetProps {
  /**
   * Follows the keys of the table, so a new animal there is accepted here at once.
   */
  kind: keyof typeof kinds
  mood?: Mood
  look?: Look
  transform?: string
}

/**
 * These elements are created once, when the module loads. Tail can stand further down only because
 * a function declaration is hoisted; as a const arrow it would not be ready yet.
 */
const kinds = {
  dog: {
    fur: '#F2C894',
    behind: <Tail d="M30 78C48 80 56 68 52 57" color="#C98B5B" />,
    ears: (
      <G fill="#C98B5B">
        <Path d="M-30 -34C-48 -40 -62 -24 -60 -2C-59 12 -48 16 -43 6C-40 -8 -36 -22 -30 -34Z" />
        <Path d="M30 -34C48 -40 62 -24 60 -2C59 12 48 16 43 6C40 -8 36 -22 30 -34Z" />
      </G>
    ),
    face: (
      <>
        <Ellipse rx={15} ry={17.5} transform="translate(21.5 2) rotate(-14)" fill="#E0A872" />
        <Ellipse cy={20} rx={20} ry={14} fill={cream} />
      </>
    ),
  },
  cat: {
    fur: '#F7B77C',
    behind: <Tail d="M30 80C54 82 62 64 53 50" color="#F7B77C" />,
    ears: (
      <>
        <Path
          d="M-46 -2L-42 -46C-41 -51 -36 -51 -32 -48L-8 -34ZM46 -2L42 -46C41 -51 36 -51 32 -48L8 -34Z"
          fill="#F7B77C"
        />
        <Path d="M-37 -22L-36 -39L-22 -30ZM37 -22L36 -39L22 -30Z" fill={blush} stroke={blush} />
      </>
    ),
    face: (
      <>
        <Path d="M0 -38V-26M-11 -37L-9 -28M11 -37L9 -28" fill="none" stroke="#D98B4A" strokeWidth={4} />
        <Ellipse cy={20} rx={17} ry={11} fill={cream} />
        <Path d="M-58 12L-44 14M-57 24L-44 22M58 12L44 14M57 24L44 22" fill="none" stroke={ink} strokeWidth={2.2} />
      </>
    ),
  },
  bunny: {
    fur: '#EFE7F3',
    behind: <Circle cx={36} cy={78} r={11} fill={white} />,
    ears: (
      <>
        <Path
          d="M-8 -34C-16 -56 -14 -88 -24 -88C-36 -88 -40 -58 -28 -30ZM8 -34C16 -56 20 -84 32 -84C44 -82 40 -54 28 -30Z"
          fill="#EFE7F3"
        />
        <Path
          d="M-17 -40C-22 -56 -20 -74 -25 -76C-31 -74 -30 -54 -24 -38ZM18 -42C23 -56 26 -70 32 -72C36 -70 33 -52 25 -40Z"
          fill={blush}
          stroke={blush}
          strokeWidth={1}
        />
      </>
    ),
    face: <Ellipse cy={20} rx={15} ry={10} fill={white} />,
  },
}

/**
 * Strokes the same curve twice: 14.6 of ink under 9 of colour leaves (14.6 - 9) / 2 = 2.8 of ink
 * on either side, the same width as the outline of the body.
 */
function Tail({ d, color }: { d: string; color: string }) {
  return (
    <G fill="none">
      <Path d={d} stroke={ink} strokeWidth={14.6} />
      <Path d={d} stroke={color} strokeWidth={9} />
    </G>
  )
}

/** Sits like the panda does. */
export function Pet({ kind, mood, look, transform }: PetProps) {
  const { fur, behind, ears, face } = kinds[kind]
  // Groups hand this down to children that set no stroke of their own. The face markings are
  // painted outside such a group, so they bring their own strokes.
  const outline = { stroke: ink, strokeWidth: 2.8 }
  // The ears come before the head, which hides their lower ends. The head's outline is drawn again
  // after the markings and the shading, so that neither covers the line.
  return (
    <G transform={transform} strokeLinecap="round" strokeLinejoin="round">
      <G {...outline}>{behind}</G>
      <Path d={petBody} fill={fur} {...outline} />
      <Path
        d="M0 40C13 44 20 56 20 70C20 82 12 88 0 88C-12 88 -20 82 -20 70C-20 56 -13 44 0 40Z"
        fill={white}
        opacity={0.6}
      />
      <G fill={fur} {...outline}>
        <Ellipse cx={-22} cy={84} rx={13} ry={9} />
        <Ellipse cx={22} cy={84} rx={13} ry={9} />
        <Path d="M-10 58V78M10 58V78" fill="none" />
        {ears}
        <Path d={petHead} />
      </G>
      {face}
      <Path
        d="M23 -34C38 -26 47 -12 49 3C51 27 30 39 4 40C28 35 40 24 40 3C40 -12 34 -25 23 -34Z"
        fill={lilac}
        opacity={0.18}
      />
      <Cheeks reach={34} y={21} />
      <Path d={petHead} fill="none" {...outline} />
      <G transform="translate(0 4)">
        <Eyes mood={mood} look={look} reach={20} />
        <Path d="M-5 8.6C-5 5.6 5 5.6 5 8.6C5 11 2 13 0 13C-2 13 -5 11 -5 8.6Z" fill={ink} />
        <Mouth mood={mood} y={16} />
      </G>
    </G>
  )
}
