/*
 * Paints settings as strings of SVG: skies, hills, meadows, water, rooms and blankets, with what
 * falls or glows in them. The scene painters work in the units of a Frame and draw from its one
 * random source, so the order of the calls decides which numbers a detail gets. Later markup
 * covers earlier, which is why backgrounds come first in the returned strings. The strings are not
 * complete alone: fills such as url(#glow) and url(#shaded) need the gradients of sharedLight in
 * the same document, and drawings placed by emoji are mere names until withSprites replaces them.
 */
import { emoji } from './emoji.ts'
import type { Random } from './random.ts'
import { ball, ellipse, limb, shadow, soft } from './shapes.ts'

/** What a place is painted into: the shorter side measures 1000. */
export interface Frame {
  width: number
  height: number
  /**
   * Shared by everything painted into this frame. An extra draw anywhere shifts all the numbers
   * that follow, and with them the rest of the picture.
   */
  random: Random
}

/**
 * Counts on for as long as the module is loaded, so that no two planes in one document share a
 * gradient id. The ids therefore depend on what was painted before, though the look does not.
 */
let gradients = 0

/** A plane whose colour runs from top to bottom. */
export function plane(path: string, colours: readonly string[], slanted = false) {
  const id = `g${gradients++}`
  // Spreads the colours evenly: three of them land at 0, 0.5 and 1. It takes at least two, because
  // one alone would divide 0 by 0, so a flat plane is asked for by giving the same colour twice.
  const stops = colours
    .map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')
  return `<linearGradient id="${id}" x1="0" y1="0" x2="${slanted ? 0.6 : 0}" y2="1">${stops}</linearGradient>
    <path d="${path}" fill="url(#${id})"/>`
}

const box = (x: number, y: number, width: number, height: number) => `M${x} ${y}h${width}v${height}h${-width}z`

/**
 * Colours from the top of the sky to the horizon. Lists may differ in length, since plane spaces
 * them evenly: the four of sunset stop at 0, 1/3, 2/3 and 1.
 */
const skies = {
  morning: ['#8ec9f2', '#cfe8f5', '#ffe9cf'],
  noon: ['#3f9fea', '#8fcdf6', '#d8f0fb'],
  golden: ['#7ea6d8', '#ffd29b', '#ffb37a'],
  sunset: ['#5a4a9c', '#e0709a', '#ffb067', '#ffe09a'],
  dusk: ['#2c2a6b', '#6b4f9e', '#e58ba5'],
  night: ['#0d1138', '#1e2461', '#3d3b86'],
  grey: ['#a9b7c8', '#c9d2dc', '#e3e7ea'],
  winter: ['#9cc3e6', '#d6e6f4', '#fbf3ee'],
}
export type Sky = keyof typeof skies

export function sky({ width, height, random }: Frame, kind: Sky) {
  const isDark = kind === 'night' || kind === 'dusk'
  // Places the moon as well as the sun. It is drawn for a grey sky too, where neither appears, so
  // the numbers after it do not shift between grey and the other daytime skies.
  const sunX = random.between(0.15, 0.85) * width
  const stars = Array.from({ length: isDark ? 70 : 0 }, () => {
    const size = random.between(0.8, 3)
    return `<circle cx="${random() * width}" cy="${random() * height * 0.6}" r="${size}" fill="#fff" opacity="${random.between(0.3, 1)}"/>`
  }).join('')
  // The moon and the high sun sit near the top, while golden and sunset lower the sun to 0.42 of
  // the height. The sun is only a glow without a disc, and grey leaves it out.
  const light = isDark
    ? emoji('crescent-moon', sunX, height * 0.14, 90)
    : kind === 'grey'
      ? ''
      : `<circle cx="${sunX}" cy="${height * (kind === 'golden' || kind === 'sunset' ? 0.42 : 0.12)}" r="${height * 0.3}" fill="url(#glow)"/>`
  // The clouds are joined last, so they pass in front of the sun, the moon and the stars. In the
  // dark they are fewer and nearly transparent, and their opacity uses up no random number.
  const clouds = Array.from({ length: isDark ? 2 : 5 }, () =>
    emoji('cloud', random() * width, random.between(0.04, 0.34) * height, random.between(130, 330), {
      opacity: isDark ? 0.16 : random.between(0.6, 0.95),
      flip: random() < 0.5,
    }),
  ).join('')
  return plane(box(0, 0, width, height), skies[kind]) + stars + light + clouds
}

/** A wavy horizon from edge to edge, filled to the bottom. */
function ridge({ width, height, random }: Frame, y: number, swing: number, wave = 520) {
  const phase = random() * 6.28
  // One point every 40 units, plus one so that the line reaches the right edge: a width of 1000
  // gives 26 points, the last at x = 1000. Other widths may overshoot a little, which the
  // picture's edge cuts off.
  const points = Array.from({ length: Math.ceil(width / 40) + 1 }, (_, i) => {
    const x = i * 40
    // Two sine waves, the second a quarter as strong, keep the line from looking regular. It
    // strays at most 1.25 times the swing from y. As 3.14 is about half a turn, wave is the length
    // of one hump, not of a full cycle.
    return `L${x} ${(y + Math.sin((x / wave) * 3.14 + phase) * swing + Math.sin((x / wave) * 7 + phase * 2) * swing * 0.25).toFixed(1)}`
  })
  return `M0 ${height}${points.join('')}L${width} ${height}z`
}

/**
 * The far colours and trees serve hills, the near colours and flowers serve ground. A repeated
 * name is a weight: in spring a tulip is picked two times in five. Winter's flowers are empty, so
 * they must be checked before picking.
 */
const seasons = {
  spring: {
    far: ['#a9d6b0', '#8fc89a'],
    near: ['#a5d86e', '#6fb552'],
    trees: ['cherry-blossom-tree', 'deciduous-tree'],
    flowers: ['tulip', 'blossom', 'tulip', 'blossom', 'sunflower'],
  },
  summer: {
    far: ['#97cfa6', '#6db98a'],
    near: ['#8fce5a', '#4f9d49'],
    trees: ['deciduous-tree', 'deciduous-tree', 'evergreen-tree'],
    flowers: ['blossom', 'sunflower', 'hibiscus'],
  },
  autumn: {
    far: ['#d8b98a', '#c79a67'],
    near: ['#e0b35a', '#b27b3a'],
    trees: ['autumn-tree', 'autumn-tree', 'evergreen-tree'],
    flowers: ['fallen-leaf', 'maple-leaf', 'mushroom'],
  },
  winter: { far: ['#dfeaf6', '#c3d6ec'], near: ['#ffffff', '#d3e2f4'], trees: ['evergreen-tree'], flowers: [] },
} as const
export type Season = keyof typeof seasons

/**
 * Stands a tree with its foot at the given y. Kinds listed under crown are built from a trunk and
 * balls of leaves, and other kinds fall back to the ready drawing of that name.
 */
const tree = (kind: string, x: number, foot: number, size: number, random: Random) => {
  const crown = {
    'autumn-tree': ['#f0912f', '#e2632f', '#f4b73c'],
    'cherry-blossom-tree': ['#ffc1d6', '#ffabc8', '#ffd7e4'],
  }[kind]
  // A drawing is placed by its middle, so it is raised by a little under half its size to bring
  // its lower edge down to the foot.
  if (!crown) return emoji(kind, x, foot - size * 0.46, size, { flip: random() < 0.5 })
  const colour = random.pick(crown)
  const unit = size / 100
  // Offsets and radii are hundredths of the tree's size, measured from its foot. For a size of 200
  // the unit is 2, so the top ball sits 136 above the foot with a radius of 48.
  const leaf = (dx: number, dy: number, r: number) =>
    ball(x + dx * unit, foot + dy * unit, r * unit, r * unit * 0.95, colour)
  return `${limb(`M${x} ${foot - 4 * unit}L${x} ${foot - 40 * unit}`, 10 * unit, '#8a5a44')}${leaf(-18, -48, 19)}${leaf(19, -50, 20)}${leaf(0, -68, 24)}${leaf(0, -46, 17)}`
}

/** Hills with trees, far enough to be out of focus. */
export function hills(frame: Frame, season: Season, horizon: number) {
  const { far, trees } = seasons[season]
  const { width, random } = frame
  // All positions are drawn before the first tree is made. A width of 1000 gives 8 trees. Their
  // feet lie at least 30 below the horizon, and the nearer ridge with its swing of 24 strays at
  // most 30, so none of them floats.
  const wood = Array.from({ length: Math.round(width / 130) }, () => random() * width)
    .map((x) => tree(random.pick(trees), x, horizon + random.between(30, 70), random.between(150, 330), random))
    .join('')
  return plane(ridge(frame, horizon - 60, 50, 700), far) + plane(ridge(frame, horizon, 24), [far[1], far[0]]) + wood
}

/** The meadow, the snow or the leaves that people sit in. */
export function ground(frame: Frame, season: Season, horizon: number) {
  const { near, flowers } = seasons[season]
  const { width, height, random } = frame
  // The power pushes depth towards 0, so more spots lie far away, as perspective would have it.
  // Sorting puts the far ones first, and the near ones are then painted over them.
  const spots = Array.from({ length: 46 }, () => ({ x: random() * width, depth: random() ** 1.5 }))
    .sort((a, b) => a.depth - b.depth)
    .map(({ x, depth }) => {
      // Depth 0 lies 50 below the horizon and depth 1 just past the bottom edge. The ground's own
      // ridge reaches at most 49 below the horizon, so every spot starts on the ground.
      const y = horizon + 50 + depth * (height - horizon - 40)
      const size = 10 + depth * 34
      // The length is tested first because pick has nothing to return from an empty list. In
      // winter the test stops there, without using up a random number.
      if (flowers.length && random() < 0.4) return emoji(random.pick(flowers), x, y - size * 0.6, size * 1.5)
      if (season === 'winter')
        return `<ellipse cx="${x}" cy="${y}" rx="${size * 3}" ry="${size * 0.4}" fill="#fff" opacity=".7"/>`
      return `<path d="M${x} ${y}q${-size * 0.3} ${-size * 0.6} ${-size * 0.5} ${-size}M${x} ${y}q0 ${-size * 0.7} ${size * 0.1} ${-size * 1.2}M${x} ${y}q${size * 0.3} ${-size * 0.6} ${size * 0.6} ${-size * 0.9}"
        stroke="${near[1]}" stroke-width="${1.5 + depth * 3}" stroke-linecap="round" fill="none" opacity=".7"/>`
    })
    .join('')
  return plane(ridge(frame, horizon + 34, 12, 900), near) + spots
}

/**
 * Horizon and shore are both heights in the frame, with the shore the larger. The sand is filled
 * down to the bottom edge, so what stands on the beach has to be painted after it.
 */
export function sea({ width, height, random }: Frame, horizon: number, shore: number, kind: Sky) {
  const isWarm = kind === 'golden' || kind === 'sunset' || kind === 'dusk'
  const water = isWarm ? ['#f0a58c', '#8f7fb5', '#6f86bd'] : ['#3d9bd3', '#5fc3dd', '#a8ead9']
  const glints = Array.from({ length: 90 }, () => {
    // One number sets the place, length and thickness together, so glints grow from 14 long at the
    // horizon to nearly 84 at the shore.
    const depth = random()
    const length = 14 + depth * 70
    return `<rect x="${random() * width}" y="${horizon + depth * (shore - horizon)}" width="${length}" height="${1.5 + depth * 4}" rx="3" fill="#fff" opacity="${random.between(0.15, 0.5)}"/>`
  }).join('')
  // A waterline in steps of 100. In each step T mirrors the control point of the Q before it, so a
  // crest is followed by a trough or the reverse, and odd steps begin the other way round.
  const edge = (y: number, swing: number) =>
    `M0 ${y}${Array.from({ length: Math.ceil(width / 100) + 1 }, (_, i) => `Q${i * 100 + 25} ${y + (i % 2 ? swing : -swing)} ${i * 100 + 50} ${y}T${i * 100 + 100} ${y}`).join('')}V${height}H0z`
  // The water runs 30 past the shore so that no gap opens under the waves. The white edge starts
  // 16 higher than the sand and is then covered by it, which leaves only a narrow strip of foam.
  return `${plane(box(0, horizon, width, shore - horizon + 30), water)}${glints}
    <path d="${edge(shore - 16, 10)}" fill="#fff" opacity=".75"/>${plane(edge(shore, 12), isWarm ? ['#d9a680', '#c08a6c'] : ['#e6cf9f', '#f2dcae', '#e2c389'])}`
}

export const sandGrains = ({ width, height, random }: Frame, shore: number) =>
  Array.from({ length: 160 }, () => {
    // Starting 24 below the shore keeps the grains clear of the wavy waterline. The shore must be
    // more than 24 above the bottom edge, or the range turns round.
    const y = random.between(shore + 24, height)
    return `<ellipse cx="${random() * width}" cy="${y}" rx="${random.between(1, 4)}" ry="1.6" fill="#a87f4d" opacity="${random.between(0.12, 0.4)}"/>`
  }).join('')

/** What falls from the sky, some of it close to the lens. */
export const falling = (
  { width, height, random }: Frame,
  what: 'snow' | 'leaves' | 'petals' | 'confetti' | 'bubbles',
  count = 60,
) =>
  Array.from({ length: count }, () => {
    const x = random() * width
    const y = random() * height
    // The cube makes most pieces small: sizes run from 4 to 26, and only about 18 in 100 exceed
    // 16. Snowflakes above that are fainter, as if too close to the lens to be sharp.
    const size = 4 + random() ** 3 * 22
    if (what === 'snow')
      return `<circle cx="${x}" cy="${y}" r="${size * 0.6}" fill="#fff" opacity="${size > 16 ? 0.45 : 0.9}"/>`
    if (what === 'bubbles') {
      return `<circle cx="${x}" cy="${y}" r="${size * 1.4}" fill="#fff" fill-opacity=".16" stroke="#fff" stroke-opacity=".75" stroke-width="2"/>
        <ellipse cx="${x - size * 0.5}" cy="${y - size * 0.5}" rx="${size * 0.34}" ry="${size * 0.22}" fill="#fff" opacity=".85"/>`
    }
    if (what === 'leaves')
      return emoji(random.pick(['fallen-leaf', 'maple-leaf']), x, y, size * 2.6, { turn: random() * 360 })
    const colour =
      what === 'petals'
        ? random.pick(['#ffc4d8', '#ffdbe6', '#ffb0ca'])
        : random.pick(['#ff6b81', '#ffd54d', '#5bc0eb', '#9b7bea', '#7bd389'])
    // Both shapes are centred on 0, 0, so that the rotation turns them on the spot before the
    // translation carries them to x, y.
    const shape =
      what === 'petals' ? ellipse(0, 0, size * 0.8, size * 0.45) : box(-size * 0.5, -size * 0.25, size, size * 0.5)
    return `<path d="${shape}" fill="${colour}" transform="translate(${x} ${y}) rotate(${random() * 360})" opacity=".92"/>`
  }).join('')

/** Lights far behind, as a lens draws them. */
export const lights = ({ width, height, random }: Frame, colours: readonly string[], count = 34) =>
  Array.from({ length: count }, () => {
    const size = random.between(12, 52)
    return `<circle cx="${random() * width}" cy="${random() * height * 0.75}" r="${size}" fill="${random.pick(colours)}" opacity="${random.between(0.18, 0.6)}"/>`
  }).join('')

interface Room {
  wall: string
  floor?: string
  pattern?: 'dots' | 'stripes' | 'stars' | 'clouds'
  /** What the window shows, if there is one. */
  window?: Sky
}

/**
 * The skirting is the height in the frame at which the board between wall and floor begins. Wall,
 * figures, shade, window, floor and board are laid over each other in that order.
 */
export function room(frame: Frame, { wall, floor = '#d9a774', pattern, window }: Room, skirting: number) {
  const { width, height, random } = frame
  const figures: string[] = []
  if (pattern === 'stripes') {
    for (let x = 30; x < width; x += 90)
      figures.push(`<rect x="${x}" width="34" height="${skirting}" fill="#fff" opacity=".26"/>`)
  } else if (pattern) {
    // Odd rows shift by 60, half the spacing, like bricks. With a skirting at 600 there are 7
    // rows, the last at y = 554. What hangs lower than the wall is covered by the floor and the
    // board.
    for (let row = 0; row * 84 < skirting - 30; row++) {
      for (let x = (row % 2) * 60 + 20; x < width; x += 120) {
        const y = row * 84 + 50
        figures.push(
          pattern === 'dots'
            ? `<circle cx="${x}" cy="${y}" r="9" fill="#fff" opacity=".5"/>`
            : pattern === 'stars'
              ? `<path d="M${x} ${y - 13}l4 9 9 1-7 6 2 10-8-5-8 5 2-10-7-6 9-1z" fill="#fff" opacity=".5"/>`
              : `<path d="M${x - 20} ${y}a9 9 0 0 1 9-12a12 12 0 0 1 22 0a9 9 0 0 1 7 12z" fill="#fff" opacity=".5"/>`,
        )
      }
    }
  }
  // Fifteen lines fan out from the middle, from 0.55 of the width at the wall to 1.25 at the
  // bottom edge, which makes the floor seem to come forward. The outer ones leave the picture.
  const boards = Array.from({ length: 15 }, (_, i) => {
    const x = (i - 7) / 7
    return `<path d="M${width / 2 + x * width * 0.55} ${skirting + 26}L${width / 2 + x * width * 1.25} ${height}" stroke="#5c3416" stroke-opacity=".22" stroke-width="3"/>`
  }).join('')
  // Left or right, which keeps the middle free for people. It is picked even without a window, so
  // adding one does not change the random numbers that follow.
  const windowX = random.pick([0.2, 0.78]) * width
  const view = window
    ? `<g transform="translate(${windowX - 150} ${skirting * 0.12})">
        <path d="${box(-16, -16, 332, 412)}" fill="#fff"/>${plane(box(0, 0, 300, 380), skies[window])}
        ${window === 'night' ? '<circle cx="210" cy="90" r="34" fill="#fff4c9"/>' : emoji('cloud', 90, 110, 170, { opacity: 0.9 }) + emoji('deciduous-tree', 215, 300, 230)}
        <path d="M150 0V380M0 170H300" stroke="#fff" stroke-width="14"/><path d="${box(-34, 394, 368, 22)}" fill="#f4ece4"/>
        ${soft('M-60 -40Q-20 180 -56 440L-4 440Q16 180 30 -40z', '#fbe3d6')}${soft('M360 -40Q320 180 356 440L304 440Q284 180 270 -40z', '#fbe3d6')}
      </g>`
    : ''
  const beam =
    window && window !== 'night'
      ? `<path d="M${windowX - 130} ${skirting + 40}L${windowX + 130} ${skirting + 40}L${windowX + 330} ${height}L${windowX - 60} ${height}z" fill="#fff3cf" opacity=".28"/>`
      : ''
  return `${plane(box(0, 0, width, skirting + 20), [wall, wall])}${figures.join('')}
    <rect width="${width}" height="${skirting + 20}" fill="url(#shaded)" opacity=".6"/>${view}
    ${plane(box(0, skirting + 20, width, height - skirting), [floor, floor])}${boards}
    <rect y="${skirting}" width="${width}" height="26" fill="#fffaf4"/><rect y="${skirting + 26}" width="${width}" height="10" fill="#2a1140" opacity=".14"/>${beam}`
}

export const rug = (x: number, y: number, rx: number, colour: string, ring = '#fff') =>
  `${shadow(x, y + 8, rx * 1.04, rx * 0.27)}${soft(ellipse(x, y, rx, rx * 0.24), colour)}
   <path d="${ellipse(x, y, rx * 0.84, rx * 0.195)}" fill="none" stroke="${ring}" stroke-width="7" opacity=".7"/>`

/** Little flags from wall to wall. */
export function bunting({ width }: Frame, y: number, sag = 90) {
  const colours = ['#ff7c93', '#ffd166', '#6ecbb8', '#8aa9f5', '#c59af2']
  const count = Math.round(width / 90)
  // The same curve as the Q of the string below, written as a function of t: at the middle 4 · t ·
  // (1 − t) is 1, so it hangs exactly sag below y. Change one without the other and the flags come
  // off the string.
  const height = (t: number) => y + sag * 4 * t * (1 - t)
  const flags = Array.from({ length: count }, (_, i) => {
    // A flag takes 0.8 of its share of the width, and the rest is the gap before the next.
    const [a, b] = [i / count, (i + 0.8) / count]
    return soft(
      `M${a * width} ${height(a)}L${b * width} ${height(b)}L${((a + b) / 2) * width} ${height((a + b) / 2) + 74}z`,
      colours[i % 5] as string,
    )
  }).join('')
  return `<path d="M0 ${y}Q${width / 2} ${y + sag * 2} ${width} ${y}" fill="none" stroke="#fff" stroke-width="5"/>${flags}`
}

/** A blanket seen from above, which fills the picture. */
export function blanket(
  { width, height, random }: Frame,
  colour: string,
  kind: 'knit' | 'patches' | 'check' | 'plain',
) {
  const parts = [plane(box(0, 0, width, height), [colour, colour])]
  if (kind === 'knit') {
    for (let y = 0; y < height; y += 26) {
      let row = ''
      // Each stitch is a V that is 30 wide and ends at the height where it began, so the next
      // joins on. The row runs past the right edge to leave no half stitch.
      for (let x = 0; x < width + 30; x += 30) row += `M${x} ${y}q7 15 15 18q8 -3 15 -18`
      parts.push(
        `<path d="${row}" fill="none" stroke="#fff" stroke-opacity=".42" stroke-width="8" stroke-linecap="round"/>`,
      )
    }
  } else if (kind === 'check') {
    for (let x = 0; x < width; x += 120)
      parts.push(`<rect x="${x}" width="60" height="${height}" fill="#fff" opacity=".38"/>`)
    for (let y = 0; y < height; y += 120)
      parts.push(`<rect y="${y}" width="${width}" height="60" fill="#fff" opacity=".38"/>`)
  } else if (kind === 'patches') {
    const colours = ['#ffd8c2', '#cfe8df', '#fff0c9', '#d9dcf8', '#f9d3de', '#e5efcf']
    for (let y = 0; y < height; y += 170) {
      for (let x = 0; x < width; x += 170) {
        parts.push(`<rect x="${x}" y="${y}" width="170" height="170" fill="${random.pick(colours)}"/>
          <rect x="${x + 9}" y="${y + 9}" width="152" height="152" fill="none" stroke="#fff" stroke-width="3" stroke-dasharray="11 8" opacity=".9"/>`)
      }
    }
  }
  // Soft folds over whichever pattern was chosen: a wide dark band, and a light one 50 to its
  // right with the same bend.
  for (let i = 0; i < 5; i++) {
    const x = random() * width
    const bend = random.between(-220, 220)
    parts.push(`<path d="M${x} -20Q${x + bend} ${height / 2} ${x + bend * 0.4} ${height + 20}" fill="none" stroke="#3d1450" stroke-opacity=".05" stroke-width="${random.between(30, 90)}"/>
      <path d="M${x + 50} -20Q${x + 50 + bend} ${height / 2} ${x + 50 + bend * 0.4} ${height + 20}" fill="none" stroke="#fff" stroke-opacity=".12" stroke-width="46"/>`)
  }
  return parts.join('')
}
