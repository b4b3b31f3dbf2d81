/*
 * Builds SVG strings out of limbs, balls and soft paths, painted from back to front because later
 * markup covers earlier. Pieces that hold somebody take that figure's markup as an argument and
 * splice it between their back and front parts, which makes the figure look as if it were inside.
 * The sofa takes none, so a person on it has to be painted afterwards. The fills refer to the
 * gradients of sharedLight by id, and the cat's faces also need withSprites before they show.
 */
import { emoji } from './emoji.ts'
import { at, ball, ellipse, limb, shadow, soft } from './shapes.ts'

/** Furniture and toys. Each stands with its middle on 0, 0, in the units of the people: a small child is 130 high. */

const wood = '#d99a5b'
const legs = (spread: number, height: number, colour = wood) =>
  [-1, 1].map((side) => limb(`M${side * spread * 0.7} ${-height}L${side * spread} -4`, 9, colour)).join('')

/** The child sits in it by being drawn between the back and the tray. */
export const highChair = (child: string, meal: string, colour = '#f3f0ff') => `
  ${legs(50, 80)}${soft('M-38 -176Q-42 -196 0 -196Q42 -196 38 -176L44 -76L-44 -76z', colour)}
  ${at(0, -74, 1, child)}
  ${soft('M-66 -104Q-70 -88 -56 -82L56 -82Q70 -88 66 -104Q0 -114 -66 -104z', '#fffaf2')}${meal}`

export const sofa = (colour = '#7fb8ad') => `
  ${shadow(0, 0, 250, 30)}${[-190, 190].map((x) => limb(`M${x} -14L${x} -3`, 12, '#8a5a3a')).join('')}
  ${soft('M-190 -190Q-196 -216 -160 -216L160 -216Q196 -216 190 -190L196 -40L-196 -40z', colour)}
  ${soft('M-168 -96Q-168 -110 -150 -110L-8 -110Q2 -110 2 -96L2 -54L-168 -54z', colour)}${soft('M-2 -96Q-2 -110 8 -110L150 -110Q168 -110 168 -96L168 -54L-2 -54z', colour)}
  ${soft('M-196 -62L196 -62L196 -16L-196 -16z', colour)}
  ${[-1, 1].map((side) => soft(`M${side * 160} -126Q${side * 160} -146 ${side * 190} -146Q${side * 224} -146 ${side * 222} -120L${side * 218} -14L${side * 164} -14z`, colour)).join('')}`

/**
 * The top is at -96, but unlike the other furniture its legs run down to 60, below the zero line.
 * Allow for that when it is lined up with things that stand on 0.
 */
export const table = (width: number, colour = '#e9b27c', cloth?: string) => `
  ${[-1, 1].map((side) => limb(`M${side * width * 0.42} -70L${side * width * 0.44} 60`, 16, colour)).join('')}
  ${soft(`M${-width / 2} -86Q${-width / 2} -96 ${-width / 2 + 14} -96L${width / 2 - 14} -96Q${width / 2} -96 ${width / 2} -86L${width / 2} -68L${-width / 2} -68z`, colour)}
  ${cloth ? soft(`M${-width / 2 + 10} -96L${width / 2 - 10} -96L${width / 2 + 6} -26Q${width / 4} -42 0 -26Q${-width / 4} -10 ${-width / 2 - 6} -26z`, cloth) : ''}`

/** Whoever bathes is drawn behind its edge. */
export const tub = (bather: string, colour = '#f6f4ff') => `
  ${shadow(0, 2, 170, 22)}${soft('M-150 -96Q0 -122 150 -96L148 -80Q0 -104 -148 -80z', '#dcd5f0')}${at(0, -70, 1, bather)}
  ${Array.from({ length: 17 }, (_, i) => ball(-128 + i * 16, -92 - Math.sin(i * 2.4) * 7, 13 + (i % 3) * 4, 12 + (i % 3) * 3, '#ffffff')).join('')}
  ${soft('M-160 -96Q-160 -84 -154 -84Q-142 -8 -104 -6L104 -6Q142 -8 154 -84Q160 -84 160 -96Q156 -88 0 -82Q-156 -88 -160 -96z', colour)}`

/**
 * The sleeper lies over the mattress and behind the bars. It goes in without any shift, so it must
 * already be placed in the crib's own units, with the mattress around -62.
 */
export const crib = (sleeper: string, colour = '#fdf6ee') => `
  ${shadow(0, 2, 190, 24)}${soft('M-170 -150L170 -150L170 -40L-170 -40z', '#e8e0f4')}
  ${soft('M-160 -62Q0 -78 160 -62L160 -34L-160 -34z', '#ffffff')}${sleeper}
  ${Array.from({ length: 13 }, (_, i) => limb(`M${-156 + i * 26} -136L${-156 + i * 26} -26`, 7, colour)).join('')}
  ${limb('M-172 -142L172 -142', 15, colour)}${limb('M-172 -24L172 -24', 15, colour)}${[-174, 174].map((x) => limb(`M${x} -168L${x} -4`, 16, colour)).join('')}`

export const pram = (rider: string, colour = '#6d86d8') => `
  ${shadow(0, 2, 120, 18)}${limb('M-70 -30L60 -92M70 -30L-50 -84', 7, '#a9a4b8')}${limb('M92 -122L150 -168', 8, '#a9a4b8')}
  ${soft('M-104 -126Q-112 -214 -16 -214L-2 -126z', colour)}${rider}
  ${soft('M-112 -128L110 -128Q108 -62 40 -60L-46 -60Q-106 -62 -112 -128z', colour)}${limb('M-112 -128L110 -128', 10, '#ffffff')}
  ${[-72, 72].map((x) => `${ball(x, -24, 25, 25, '#4b4560')}${ball(x, -24, 15, 15, '#f2eefb')}`).join('')}`

/**
 * Height is how far up the ropes run. The rider covers the ropes, and the seat in turn covers the
 * rider's lower edge.
 */
export const swing = (rider: string, height = 420) => `
  ${[-1, 1].map((side) => `<path d="M${side * 34} -10L${side * 26} ${-height}" stroke="#8c7a6b" stroke-width="5"/>`).join('')}${rider}
  ${soft('M-46 -36Q0 -22 46 -36L42 4Q0 20 -42 4z', '#ffb23e')}`

/**
 * The front wall begins at -88 and hides whatever of the content lies below that. The mark comes
 * last, on top of the front.
 */
export const cardboard = (inside: string, mark = '') => `
  ${shadow(0, 2, 130, 20)}${soft('M-96 -96L96 -96L84 -60L-84 -60z', '#a8744a')}${inside}
  ${soft('M-104 -88L104 -88L98 0L-98 0z', '#dba873')}${soft('M-104 -88L-150 -64L-140 -50L-100 -66z', '#e8bd8c')}${soft('M104 -88L150 -64L140 -50L100 -66z', '#e8bd8c')}${mark}`

/**
 * Open strokes in a cell about 10 wide and 15 high, without fill. A character that is not listed
 * gets an empty path, so it leaves a blank as wide as a letter.
 */
const strokes: Record<string, string> = {
  A: 'M1 14L5 1L9 14M3 9.5H7',
  B: 'M2 1V14H5.5A3 3 0 0 0 5.5 7H2H5A3 3 0 0 0 5 1z',
  C: 'M9 3A4.5 5.5 0 1 0 9 12',
  D: 'M2 1V14H4.5A4.5 6.5 0 0 0 4.5 1z',
  E: 'M8.5 1H2V14H8.5M2 7H7',
  G: 'M9 3A4.5 5.5 0 1 0 9 11V8H6',
  H: 'M2 1V14M8.5 1V14M2 7.5H8.5',
  I: 'M5 1V14',
  K: 'M2 1V14M8.5 1L2 8.5M4.5 6L9 14',
  L: 'M2 1V14H8.5',
  M: 'M1 14V1L5 8L9 1V14',
  N: 'M1.5 14V1L8.5 14V1',
  O: 'M5 1A4 6.5 0 1 0 5 14A4 6.5 0 1 0 5 1',
  P: 'M2 14V1H5.5A3.5 3.5 0 0 1 5.5 8H2',
  R: 'M2 14V1H5.5A3.3 3.3 0 0 1 5.5 7.5H2M5 7.5L9 14',
  S: 'M8.5 3.5A3.3 3 0 1 0 5 7.5A3.4 3.2 0 1 1 1.5 11.5',
  T: 'M1 1H9M5 1V14',
  U: 'M1.5 1V9A3.5 4.5 0 0 0 8.5 9V1',
  V: 'M1 1L5 14L9 1',
  W: 'M0 1L2.5 14L5 5L7.5 14L10 1',
  Y: 'M1 1L5 7.5L9 1M5 7.5V14',
  Z: 'M1.5 1H8.5L1.5 14H8.5',
  0: 'M5 1A4 6.5 0 1 0 5 14A4 6.5 0 1 0 5 1',
  1: 'M2.5 4L5.5 1V14',
  2: 'M1.5 4.5A3.5 3.5 0 1 1 7.8 7L1.5 14H9',
  3: 'M2 1H8.5L5 6A4 4 0 1 1 1.5 11.5',
  4: 'M7 14V1L1 10H9.5',
  5: 'M8.5 1H3L2 7A4 4 0 1 1 1.5 12',
  6: 'M8 1Q1.5 5 1.5 10A3.8 3.8 0 1 0 5 6.3',
  7: 'M1.5 1H9L4 14',
  8: 'M5 1A3 3 0 1 0 5 7A3.7 3.6 0 1 0 5 14A3.7 3.6 0 1 0 5 7A3 3 0 1 0 5 1',
  9: 'M8.5 5A3.7 3.7 0 1 0 8 6.5M8.7 4Q9 10 4 14',
}

/** Words by hand, because a machine may have no fonts. The middle is at x, y, and size is the height. */
export function lettering(text: string, x: number, y: number, size: number, colour: string, width = 2) {
  const unit = size / 15
  return [...text]
    .map((letter, i) => {
      // A letter takes 12.5 units of which about 10 are ink, and the 1.2 centres that ink. For
      // "12" at size 30 the unit is 2, so the letters start at x - 22.6 and x + 2.4. The stroke
      // width is scaled as well: 2 becomes 4.
      const left = x + (i - text.length / 2) * 12.5 * unit + 1.2 * unit
      return `<path d="${strokes[letter] ?? ''}" transform="translate(${left} ${y - size / 2}) scale(${unit})" fill="none" stroke="${colour}"
        stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`
    })
    .join('')
}

export const blocks = (word: string, firstColour = 0) =>
  [...word]
    .map((letter, i) => {
      // The five colours repeat, and firstColour shifts where they begin: with 3, the second
      // letter gets number 4, the violet. It must not be negative.
      const colour = ['#ff8fa3', '#ffc145', '#5b8def', '#6ecbb8', '#b88cf0'][(i + firstColour) % 5] as string
      // Blocks are 38 wide and 42 apart, and the word is centred: three letters stand at -42, 0
      // and 42.
      const x = (i - (word.length - 1) / 2) * 42
      return `${soft(`M${x - 19} -39Q${x - 19} -42 ${x - 16} -42L${x + 16} -42Q${x + 19} -42 ${x + 19} -39L${x + 19} -3Q${x + 19} 0 ${x + 16} 0L${x - 16} 0Q${x - 19} 0 ${x - 19} -3z`, colour)}
        ${lettering(letter, x, -21, 24, '#fff', 2.6)}`
    })
    .join('')

/** A round card that says how many months old somebody is. */
export const ageCard = (months: number, colour = '#a778ec') => `
  ${shadow(4, 6, 64, 64)}${soft(ellipse(0, 0, 58), '#fffdf8')}<circle r="49" fill="none" stroke="${colour}" stroke-width="4.5" stroke-dasharray="1 10" stroke-linecap="round"/>
  ${lettering(String(months), 0, 0, 46, colour, 2.6)}`

export const cushion = (colour: string) =>
  soft('M-60 -10Q-72 -56 -56 -70Q0 -60 56 -70Q72 -56 60 -10Q64 4 50 4Q0 -4 -50 4Q-64 4 -60 -10z', colour)

/** What a cat thinks, by the drawing of its face. */
type CatMood =
  | 'cat-face'
  | 'pouting-cat'
  | 'weary-cat'
  | 'cat-with-wry-smile'
  | 'smiling-cat-with-heart-eyes'
  | 'crying-cat'
  | 'grinning-cat-with-smiling-eyes'

const fur = '#fbb53c'

/**
 * The mood shows in every pose but sleep, which has a face of its own. To peek, only a face and
 * two paws are painted, so the zero line should lie on the edge the cat looks over.
 */
export function cat(pose: 'sit' | 'loaf' | 'sleep' | 'peek', mood: CatMood = 'cat-face') {
  const face = (x: number, y: number, turn = 0) => emoji(mood, x, y, 84, { turn })
  if (pose === 'peek') return `${face(0, -30)}${ball(-26, 2, 11, 9, fur)}${ball(26, 2, 11, 9, fur)}`
  if (pose === 'loaf') {
    return `${soft('M-78 -6Q-92 -70 -20 -74Q60 -80 84 -40Q96 0 70 0L-64 0Q-76 0 -78 -6z', fur)}${limb('M78 -14Q104 -8 92 -30', 15, fur)}${face(-34, -62)}`
  }
  if (pose === 'sleep') {
    return `${soft('M-86 -22Q-84 -66 0 -68Q84 -66 88 -24Q84 2 0 2Q-82 2 -86 -22z', fur)}${limb('M80 -18Q40 10 -24 -6', 17, '#f3a02c')}
      ${emoji('grinning-cat-with-smiling-eyes', -42, -30, 76, { turn: -14 })}`
  }
  // The tail comes first, to start behind the body, and the face last, to cover the neck.
  return `${limb('M34 -10Q84 -8 74 -54', 15, fur)}${soft('M-30 -76Q-50 -20 -42 0L42 0Q50 -20 30 -76z', fur)}${soft(ellipse(0, -36, 19, 28), '#ffe2a6')}
    ${ball(-17, -3, 15, 9, fur)}${ball(17, -3, 15, 9, fur)}${face(0, -100)}`
}
