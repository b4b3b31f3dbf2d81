/*
 * Composes a looping party of 120 frames: a baby that throws up its arms, swaying balloons,
 * falling shapes and streamers. The baby's movements come from `swinging`, which alternates two
 * values and must end on the first one to loop smoothly. With 120 frames and steps of 15 there are
 * 9 keyframes, and the ninth is again the first value; the head, with steps of 30, has 5. The
 * baby, the balloon and the falling shape are exported with their place and timing as parameters,
 * so that other scenes can use them.
 */
import { heart, star } from '../outlines'
import { amber, blush, ink, lilac, rose, white } from '../palette'
import { babyHead, babySitting } from './characters/child'
import { line } from './characters/face'
import { animation, ellipse, group, keys, linear, type Point, path, slowOut } from './lottie'

/** There and back, again and again, until the last frame. */
const swinging = <Value>(frames: number, step: number, here: Value, there: Value) =>
  keys(...Array.from({ length: frames / step + 1 }, (_, i) => [i * step, i % 2 ? there : here] as const))

/**
 * Placed in the coordinates of the baby's head and put into the same turning group, so the hat
 * tilts with the head instead of needing keyframes of its own.
 */
const hat = group(
  { at: [6, -38], rotate: 10, scale: 0.62 },
  path('M-28 8L0 -56L28 8C12 16 -12 16 -28 8Z', { fill: lilac, stroke: ink, width: 4.4 }),
  path('M-21 -8C-8 -2 8 -2 21 -8M-12 -27C-4 -23 4 -23 12 -27', { stroke: white, width: 5 }),
  path(star, { fill: amber, stroke: ink, width: 10 }, { at: [0, -60], scale: 0.4 }),
)

/** A baby throws up its arms, in an animation of so many frames: an even number of times 15. */
export const celebratingBaby = ([x, y]: Point, frames: number) =>
  group(
    { at: swinging<Point>(frames, 15, [x, y], [x, y - 9]), scale: 2 },
    babySitting({}, { clothes: '#C1A9E2', arms: [swinging(frames, 15, -10, 14), swinging(frames, 15, 10, -14)] }),
    group({ rotate: swinging(frames, frames / 4, -4, 4) }, babyHead({}, { mood: 'laughing' }), hat),
  )

/** Sways on its string. */
export const balloon = ([x, y]: Point, fill: string, sway: number, size = 1, frames = 120) =>
  group(
    {
      at: [x, y + 170 * size],
      around: [0, 170],
      scale: size,
      rotate: keys([0, -sway], [frames / 2, sway], [frames, -sway]),
    },
    path('M0 46C-12 80 12 110 0 170', { stroke: ink, width: 2.8 }),
    path('M-7 52L0 42L7 52Z', { fill, ...line }),
    ellipse([36, 43], { fill, ...line }),
    path('M-22 -8C-21 -20 -15 -27 -8 -30', { stroke: white, width: 5, opacity: 0.7 }),
  )

/** A line that is drawn and wiped away again. */
const streamer = (start: number, d: string, stroke: string) =>
  path(d, {
    stroke,
    width: 6,
    drawn: [keys([start + 14, 0], [start + 30, 1, slowOut]), keys([start, 0], [start + 18, 1, slowOut])],
  })

/**
 * Falls 380 units in 55 frames and is invisible at both ends, so a start up to 65 fits into 120
 * frames. The outline is divided by the size because the group scales it too: at size 0.3 it is 8
 * wide and shows as 2.4.
 */
export const falling = (start: number, x: number, size: number, fill: string, shape: string) =>
  group(
    {
      at: keys([start, [x, 40]], [start + 55, [x + 14, 420], linear]),
      rotate: keys([start, -40], [start + 55, 120, linear]),
      scale: size,
      opacity: keys([start, 0], [start + 6, 1], [start + 45, 1], [start + 55, 0]),
    },
    path(shape, { fill, stroke: ink, width: 2.4 / size }),
  )

/** A baby celebrates between balloons. */
export const BirthdayBornAnimation = animation(
  { width: 500, height: 500, from: 1, frames: 120 },
  balloon([72, 168], '#FFC060', 5),
  balloon([432, 150], rose, -5, 1.05),
  balloon([404, 252], '#C1A9E2', 6, 0.8),
  falling(2, 140, 0.3, blush, heart),
  falling(40, 352, 0.3, '#E65E00', star),
  falling(62, 168, 0.28, amber, star),
  celebratingBaby([250, 292], 120),
  streamer(8, 'M112 60C140 40 150 90 176 66C194 50 200 72 206 60', '#E65E00'),
  streamer(46, 'M398 70C372 44 358 92 334 66C320 50 312 70 306 58', lilac),
  streamer(84, 'M70 330C100 312 104 356 130 336', '#E65E00'),
)
