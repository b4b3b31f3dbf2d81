/*
 * Builds the love stickers from shared characters and a few local shapes, as animation data that
 * scripts/draw.ts writes out. `sticker` gives each the same square of 300 and the same 90 frames,
 * so positions and key frames below are counted in those. Movements that run through the whole
 * loop have the same value at frames 0 and 90, or the picture would jump when it starts again.
 */
import { eyes, laugh, line } from '@/assets/animations/characters/face'
import { heartCharacter, starCharacter } from '@/assets/animations/characters/heart'
import { pandaHead, paw } from '@/assets/animations/characters/panda'
import { animation, ellipse, group, keys, overshoot, path, slowIn, slowOut } from '@/assets/animations/lottie'
import { twinkle } from '@/assets/animations/sparkles'
import { heart } from '@/assets/outlines'
import { amber, cream, ink, leaf, lilac, rose, white } from '@/assets/palette'

/** What followers send with their love: one loop each, on the colour that the server names. */
const sticker = (...shapes: object[]) => animation({ width: 300, height: 300, frames: 90 }, ...shapes)

/**
 * Each entry is a frame and a scale. Two beats end by frame 38, and the heart rests at 1 until the
 * loop closes at 90.
 */
const beat = keys([0, 1], [8, 1.12, overshoot], [18, 1], [26, 1.12, overshoot], [38, 1], [90, 1])

/**
 * A heart that pops up, rises by 90 and fades out within 45 frames, drifting away from the middle:
 * right if x is over 150, else left. The scale also applies to the outline, so its width is
 * divided by the size: 2.8 / 0.34 is about 8.2, which is drawn as 2.8 again. A start after 45
 * would cut the fade off at the end of the loop; the latest here, 44, is gone at 89.
 */
const rising = (start: number, [x, y]: readonly [number, number], size: number, fill: string) =>
  path(
    heart,
    { fill, stroke: ink, width: 2.8 / size },
    {
      at: keys([start, [x, y]], [start + 45, [x + (x > 150 ? 16 : -16), y - 90], slowOut]),
      scale: keys([start, 0], [start + 10, size, overshoot], [start + 45, size * 0.8]),
      opacity: keys([start + 28, 1], [start + 45, 0, slowIn]),
    },
  )

/**
 * Each petal is turned 60 degrees further, from 0 to 300, which closes the circle. The two colours
 * take turns all the way round because the number of petals is even.
 */
const petals = () =>
  Array.from({ length: 6 }, (_, index) =>
    ellipse(
      [15, 21],
      { fill: index % 2 ? rose : '#F6B9C4', ...line },
      { at: [0, 0], around: [0, 27], rotate: index * 60 },
    ),
  )

/** On its stem, whose foot is at `at`. */
const flower = (at: readonly [number, number], size: number, sway: number) =>
  group(
    { at, scale: size, rotate: keys([0, -sway], [45, sway], [90, -sway]) },
    path('M0 0C-6 -30 6 -60 0 -96', { stroke: ink, width: 8 }),
    path('M0 0C-6 -30 6 -60 0 -96', { stroke: leaf, width: 3.4 }),
    path('M0 -30C14 -50 34 -48 38 -40C30 -26 12 -22 0 -30Z', { fill: leaf, ...line }),
    group(
      { at: [0, -112] },
      ...petals(),
      ellipse(17, { fill: amber, ...line }),
      group({ at: [0, -3], scale: 0.62 }, eyes({ reach: 11 }), laugh({ at: [0, 7], scale: 0.7 })),
    ),
  )

/**
 * Some timings belong together. In `hug`, `side` mirrors one paw into two, at x 94 and 206, which
 * close in to 100 and 200 at frame 45. In `kiss`, the head tilts and the mouth is widest at frames
 * 10 and 34, just when the first two hearts set off. In `flowers`, the negative sway makes one
 * flower lean against the other two.
 */
export const loveStickers = {
  heartbeat: sticker(
    rising(6, [82, 130], 0.34, white),
    rising(30, [222, 120], 0.3, white),
    group({ at: [150, 160], scale: beat }, heartCharacter({ scale: 2 }, { mood: 'laughing' })),
  ),
  hug: sticker(
    pandaHead(
      {
        at: keys([0, [150, 128]], [45, [150, 122]], [90, [150, 128]]),
        scale: 1.7,
        rotate: keys([0, -4], [45, 4], [90, -4]),
      },
      { laughs: true },
    ),
    heartCharacter({ at: [150, 214], scale: keys([0, 1.2], [24, 1.3], [45, 1.2], [69, 1.3], [90, 1.2]) }),
    ...[-1, 1].map((side) =>
      paw({
        at: keys([0, [150 + 56 * side, 216]], [45, [150 + 50 * side, 212]], [90, [150 + 56 * side, 216]]),
        scale: 1.7,
        rotate: 30 * side,
      }),
    ),
  ),
  star: sticker(
    twinkle(0, [64, 92], 1.3),
    twinkle(18, [240, 74], 1.5),
    twinkle(34, [246, 214], 1.2),
    twinkle(48, [60, 224], 1.4),
    starCharacter(
      {
        at: keys([0, [150, 162]], [22, [150, 146]], [45, [150, 162]], [67, [150, 146]], [90, [150, 162]]),
        scale: 2.2,
        rotate: keys([0, -8], [45, 8], [90, -8]),
      },
      { mood: 'laughing' },
    ),
  ),
  flowers: sticker(flower([72, 270], 0.95, 5), flower([232, 274], 0.9, -6), flower([152, 282], 1.25, 4)),
  goodNight: sticker(
    twinkle(4, [222, 84], 1.3, cream),
    twinkle(30, [248, 150], 1, cream),
    twinkle(50, [196, 50], 0.9, cream),
    group(
      { at: [140, 156], rotate: keys([0, -5], [45, 5], [90, -5]) },
      path(
        'M34 -92C-28 -104 -92 -60 -92 4C-92 62 -44 98 8 92C44 88 70 68 82 40C40 58 -8 34 -8 -18C-8 -50 8 -78 34 -92Z',
        { fill: amber, stroke: ink, width: 5 },
      ),
      group(
        { at: [-46, 10], scale: 1.4 },
        eyes({ reach: 12, closed: 'asleep' }),
        path('M-3 11C-1.5 13 1.5 13 3 11', line),
      ),
    ),
  ),
  kiss: sticker(
    rising(10, [210, 150], 0.5, rose),
    rising(34, [232, 138], 0.4, white),
    rising(44, [204, 120], 0.32, lilac),
    pandaHead(
      { at: [136, 166], scale: 1.9, rotate: keys([0, 0], [10, 6], [30, 0], [34, 6], [54, 0], [90, 0]) },
      {
        look: [2, -1],
        mouth: ellipse([4, 3.4], { fill: ink }, { scale: keys([0, 0.8], [10, 1.5], [20, 0.8], [34, 1.5], [46, 0.8]) }),
      },
    ),
  ),
}
