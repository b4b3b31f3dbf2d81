/*
 * Builds children, babies and grown-ups as strings of SVG, put together from shapes and from ready
 * drawings fetched by name. Bodies that show a face hand it to `head`, which lays closed eyes or
 * another mouth over the drawing where `faces` tells their place. Nothing is stored between calls.
 * Later markup covers earlier markup, so the order within each template decides what lies in
 * front.
 */
import { emoji } from '../../drawing/emoji.ts'
import { ball, ellipse, limb, soft } from '../../drawing/shapes.ts'

export type Eyes = 'open' | 'closed' | 'happy'
export type Mouth = 'smile' | 'laugh' | 'oh' | 'cry' | 'tongue' | 'tooth'

/**
 * The x of `eyes` is midway between the two, and `apart` is the way from there to either of them,
 * half of their distance: those of the baby sit at 10.85 and 20.85.
 */
interface Face {
  /** Where the drawing has its eyes and mouth, in its 32 units. */
  eyes: [x: number, y: number, apart: number]
  mouth: [x: number, y: number]
  /** How large the eyes are, against those of a baby. */
  size: number
}

/**
 * A name that is absent here still gives a head, but the `eyes` and `mouth` of its look then
 * change nothing.
 */
const faces: Record<string, Face> = {
  'baby-light': { eyes: [15.85, 19.3, 5], mouth: [16.3, 24.6], size: 1 },
  'girl-light': { eyes: [16, 17.8, 4.7], mouth: [16, 24], size: 0.95 },
  'woman-light': { eyes: [16, 16.8, 4.4], mouth: [16, 23.4], size: 0.82 },
  'man-beard-light': { eyes: [15.95, 17.3, 4.4], mouth: [16, 24.6], size: 0.82 },
  'old-woman-light': { eyes: [15.95, 18.5, 4.4], mouth: [16, 24], size: 0.82 },
  'man-curly-hair-light': { eyes: [15.85, 16.8, 4.4], mouth: [16, 23.6], size: 0.82 },
}

export interface Look {
  eyes?: Eyes
  mouth?: Mouth
  turn?: number
  flip?: boolean
}

/** A face whose middle is at x, y. */
export function head(name: string, x: number, y: number, size: number, { eyes, mouth, turn = 0, flip }: Look = {}) {
  const face = faces[name]
  const drawn = emoji(name, 0, 0, size, { flip })
  // Faces are measured in a square of 32 whose middle is 16, 16, so they are shifted first and
  // scaled after. At size 80 the scale is 2.5, and the baby's mouth at 16.3, 24.6 lands 0.75 to
  // the right of the middle and 21.5 below it.
  const changes = face
    ? `<g transform="scale(${size / 32}) translate(-16 -16)">${expression(face, eyes, mouth)}</g>`
    : ''
  return `<g transform="translate(${x} ${y}) rotate(${turn})">${drawn}${changes}</g>`
}

function expression({ eyes: [x, y, apart], mouth: [mx, my], size }: Face, eyes?: Eyes, mouth?: Mouth) {
  // The ellipse hides the drawn eye and the arc takes its place, bulging upwards when happy and
  // sagging when closed. Its fill is the gradient `lid`, which the surrounding SVG has to define.
  const lid = (at: number) => {
    const arc = eyes === 'happy' ? 'M-2.2 .9q2.2 -2.9 4.4 0' : 'M-2.2 .3q2.2 2.1 4.4 0'
    return `<g transform="translate(${at} ${y}) scale(${size})"><ellipse rx="4.1" ry="3.1" fill="url(#lid)"/>
      <path d="${arc}" fill="none" stroke="#4a2b2b" stroke-width=".75" stroke-linecap="round"/></g>`
  }
  const cover = `<ellipse cx="${mx}" cy="${my}" rx="5" ry="2.6" fill="url(#lid)"/>`
  // An empty string leaves the mouth of the drawing as it is. `oh` and `cry` hide it under `cover`
  // first; the others are painted straight upon it.
  const mouths: Record<Mouth, string> = {
    smile: '',
    laugh: `<path d="M${mx - 4} ${my - 1.2}q4 1.3 8 0q-.3 5 -4 5q-3.7 0 -4 -5z" fill="#7d0d3f"/>
      <path d="M${mx - 2.3} ${my + 2.7}q2.3 -1.8 4.6 0q-1 1.1 -2.3 1.1q-1.300 0 -2.3 -1.1z" fill="#ff7f95"/>`,
    tooth: `<path d="M${mx - 4} ${my - 1.2}q4 1.3 8 0q-.3 5 -4 5q-3.7 0 -4 -5z" fill="#7d0d3f"/>
      <rect x="${mx - 0.9}" y="${my + 1.6}" width="1.700" height="2" rx=".5" fill="#fff"/>`,
    oh: `${cover}<ellipse cx="${mx}" cy="${my + 0.5}" rx="1.5" ry="1.8" fill="#7d0d3f"/>`,
    cry: `${cover}<path d="M${mx - 3.4} ${my + 2}q3.4 -5.4 6.8 0q-3.4 1.3 -6.8 0z" fill="#7d0d3f"/>`,
    tongue: `<path d="M${mx - 1.7} ${my + 0.4}h3.4v1.8a1.7 1.7 0 0 1 -3.4 0z" fill="#ff7f95"/>`,
  }
  return `${eyes && eyes !== 'open' ? lid(x - apart) + lid(x + apart) : ''}${mouths[mouth ?? 'smile']}`
}

export interface Outfit {
  colour: string
  /**
   * Falls back to `colour`, as if it were one suit.
   */
  legs?: string
  /**
   * Falls back to the skin, so that the child is barefoot.
   */
  shoes?: string
  /** A small drawing on the chest. */
  motif?: string
  hat?: 'wool' | 'sun' | 'party' | 'crown' | 'bow'
  scarf?: string
}

export type Arms = 'down' | 'up' | 'out' | 'front' | 'wave'

/**
 * The order counts, as the first tone that ends the name wins: `-medium-light` also ends in
 * `-light`, so `medium-light` must come before `light`, and `medium-dark` before `dark`. A name
 * without a tone gets `light`.
 */
const skins = {
  'medium-light': '#eebf9b',
  'medium-dark': '#a3694b',
  medium: '#c58e6a',
  light: '#f6cdbb',
  dark: '#6d4536',
}

/** The skin that goes with a face. */
const skinOf = (face: string) => Object.entries(skins).find(([tone]) => face.endsWith(`-${tone}`))?.[1] ?? skins.light

/** A small child whose seat or feet stand at 0, 0; about 130 units high. */
export function child(name: string, pose: 'sit' | 'stand', outfit: Outfit, arms: Arms = 'down', look: Look = {}) {
  const skin = skinOf(name)
  const { colour, legs = colour, shoes = skin, motif } = outfit
  const isSitting = pose === 'sit'
  // Standing lifts the body by 26 to make room for the legs: the shoulders are at -46 when sitting
  // and at -72 when standing, and the middle of the head is 32 above them.
  const rise = isSitting ? 0 : -26
  const shoulder = -46 + rise
  // Where the hands end up, the left one first; `arm` draws the way there from the shoulder.
  const reach: Record<Arms, [number, number][]> = {
    down: [
      [-33, shoulder + 30],
      [33, shoulder + 30],
    ],
    up: [
      [-42, shoulder - 26],
      [42, shoulder - 26],
    ],
    out: [
      [-52, shoulder + 2],
      [52, shoulder + 2],
    ],
    front: [
      [-13, shoulder + 26],
      [13, shoulder + 26],
    ],
    wave: [
      [-33, shoulder + 30],
      [44, shoulder - 24],
    ],
  }
  const arm = ([x, y]: [number, number], side: number) => {
    // The elbow is the control point of the curve, not a point upon it. Hands close to the body
    // push it further out, to 36. A standing child with its arms down has the right hand at 33,
    // -42 and this point at 33, -53.
    const elbow = `${side * (Math.abs(x) > 30 ? 33 : 36)} ${(shoulder + y) / 2 + 4}`
    return `${limb(`M${side * 17} ${shoulder + 4}Q${elbow} ${x} ${y}`, 15, colour)}${ball(x, y, 7.5, 7.5, skin)}`
  }
  const [left, right] = reach[arms] as [[number, number], [number, number]]
  const lower = isSitting
    ? [-1, 1]
        .map(
          (side) =>
            `${limb(`M${side * 14} -10Q${side * 30} -14 ${side * 40} -7`, 19, legs)}${ball(side * 46, -10, 9.5, 12.5, shoes)}`,
        )
        .join('')
    : [-1, 1]
        .map((side) => `${limb(`M${side * 11} -30L${side * 13} -11`, 18, legs)}${ball(side * 15, -5, 12, 7.5, shoes)}`)
        .join('')
  const torso = soft(
    `M-15 ${shoulder - 6}Q-25 ${shoulder - 2} -28 ${rise - 18}Q-30 ${rise} -14 ${rise + 1}L14 ${rise + 1}Q30 ${rise} 28 ${rise - 18}Q25 ${shoulder - 2} 15 ${shoulder - 6}z`,
    colour,
  )
  // Arms stretched to the front lie over the torso; in the other poses it hides where they begin.
  const behind = arms === 'front' ? '' : arm(left, -1) + arm(right, 1)
  const before = arms === 'front' ? arm(left, -1) + arm(right, 1) : ''
  // The legs of a sitting child come towards the viewer and go over the torso, those of a standing
  // one go under it. The scarf precedes the head, which overlaps it, and the hat comes last.
  return `${isSitting ? '' : lower}${behind}${torso}${motif ? emoji(motif, 0, rise - 22, 22) : ''}${isSitting ? lower : ''}${before}
    ${outfit.scarf ? limb(`M-17 ${shoulder - 5}Q0 ${shoulder + 4} 17 ${shoulder - 5}`, 11, outfit.scarf) + limb(`M13 ${shoulder}L16 ${shoulder + 20}`, 10, outfit.scarf) : ''}
    ${head(name, 0, shoulder - 32, 80, look)}${hat(outfit.hat, shoulder - 32, look.turn)}`
}

/**
 * Takes the middle and the turn of the head, so that both tilt about the same point. The shapes
 * are fitted to a head of size 80, as `child` draws it.
 */
function hat(kind: Outfit['hat'], y: number, turn = 0) {
  const hats = {
    wool: `${soft('M-31 -12Q-30 -44 0 -44Q30 -44 31 -12z', '#e8556d')}${limb('M-29 -12L29 -12', 13, '#fff0e2')}${ball(0, -45, 9, 9, '#fff0e2')}`,
    sun: `${soft('M-20 -20Q-20 -42 0 -42Q20 -42 20 -20z', '#ffd76a')}${soft(ellipse(0, -19, 38, 8), '#ffd76a')}${limb('M-19 -24Q0 -19 19 -24', 4, '#ff7c8a')}`,
    party: `${soft('M-17 -26L2 -68L19 -27Q0 -21 -17 -26z', '#7c6cf0')}${ball(2, -68, 6, 6, '#ffd54d')}${ball(-3, -38, 3, 3, '#fff')}${ball(7, -46, 3, 3, '#fff')}`,
    crown: emoji('crown', 0, -38, 40),
    bow: emoji('ribbon', 17, -30, 26),
  }
  return kind ? `<g transform="translate(0 ${y}) rotate(${turn})">${hats[kind]}</g>` : ''
}

/** A newborn in a blanket, lying; the head is at 0, 0 and the bundle runs down from it. */
export function bundle(colour: string, look: Look = { eyes: 'closed' }, motif?: string) {
  // From back to front: blanket, hood, head, and the fold across the front. A look handed in
  // replaces the default as a whole, so one with only a `turn` leaves the eyes as drawn.
  return `${soft('M-34 6Q-46 60 -26 104Q0 128 26 104Q46 60 34 6Q20 40 0 40Q-20 40 -34 6z', colour)}
    ${soft('M-38 -6Q-46 -46 0 -47Q46 -46 38 -6Q40 26 0 34Q-40 26 -38 -6z', colour)}
    ${head('baby-light', 0, -3, 72, look)}
    ${soft('M-37 8Q-30 36 10 50Q34 60 33 84Q12 62 -16 58Q-38 50 -41 34z', colour)}
    ${motif ? emoji(motif, 2, 84, 22) : ''}`
}

/** Lying on the tummy, towards the camera. */
export function tummy(name: string, { colour, legs = colour }: Outfit, look: Look = {}) {
  const skin = skinOf(name)
  // Painted from far to near: feet, lower body, arms, hands, and last the head. Of the outfit only
  // the colours of body and legs count here.
  return `
  ${ball(24, -34, 9, 12, skin)}${ball(44, -36, 9, 12, skin)}
  ${ball(8, -26, 40, 26, legs)}${limb('M-24 -20Q-40 -12 -40 -4', 17, colour)}${limb('M24 -16Q38 -12 38 -4', 17, colour)}
  ${ball(-41, -2, 9, 7, skin)}${ball(39, -2, 9, 7, skin)}
  ${head(name, -2, -34, 80, look)}`
}

export interface Grown {
  head: string
  colour: string
  /**
   * Tilts the head alone, in degrees.
   */
  turn?: number
}

/** A grown-up down to the waist, which is at 0, 0; about 190 units high. */
export const grown = ({ head: name, colour, turn }: Grown) => `
  ${soft('M-26 -78Q-62 -74 -68 -30L-72 6L72 6L68 -30Q62 -74 26 -78Q0 -66 -26 -78z', colour)}
  ${soft('M-15 -92L15 -92L17 -76Q0 -62 -17 -76z', skinOf(name))}
  ${head(name, 0, -126, 118, { turn })}`

/** Head and shoulders in a picture 100 wide and high. */
export const bust = (name: string, colour: string) =>
  `${soft('M14 104Q14 80 38 78L62 78Q86 80 86 104z', colour)}${head(name, 50, 49, 66)}`

/** Somebody with a bundle in the arms; the waist is at 0, 0. */
export function cradling(person: Grown, baby: string) {
  const skin = skinOf(person.head)
  // The bundle goes between the body and the arms, which then seem to hold it. Turned by -62
  // degrees and shrunk to .62, it runs to the right and a little down: its head lies at -28, -62,
  // and a point 100 further along it at about 27, -33.
  return `${grown(person)}<g transform="translate(-28 -62) rotate(-62) scale(.62)">${baby}</g>
    ${limb('M-62 -40Q-74 4 -20 2L34 -6', 27, person.colour)}${ball(44, -9, 12, 10, skin)}
    ${limb('M62 -42Q66 -14 34 -20', 25, person.colour)}${ball(24, -26, 11, 10, skin)}`
}

/** From behind: hair, shoulders and nothing else. */
export const fromBehind = (hair: string, colour: string, pigtails = false) => `
  ${soft('M-26 -52Q-40 -40 -38 0L38 0Q40 -40 26 -52Q0 -60 -26 -52z', colour)}
  ${pigtails ? ball(-36, -62, 12, 14, hair) + ball(36, -62, 12, 14, hair) : ''}${ball(0, -82, 33, 34, hair)}`
