/*
 * Builds a Lottie document, as a plain object ready for JSON, in which pictures bob and tilt over
 * a coloured disc. The sprites are fetched first and embedded as PNG data, and each layer then
 * finds its picture through the id made from its index in the list. All layers share one span of
 * 120 frames, and every swing ends on the value it began with, so the loop shows no jump.
 */
import { spriteOf } from '../../drawing/emoji.ts'

/**
 * Position and size are in units of the 400 by 500 canvas, and x and y name the middle of the
 * thing, because its layer is anchored at the centre of its picture.
 */
export interface Moving {
  /**
   * Passed to spriteOf to fetch the picture.
   */
  name: string
  x: number
  y: number
  size: number
  /** Where in the common movement it begins, from 0 to 1. */
  phase: number
}

const side = 400
const height = 500
/**
 * At 30 frames a second one round lasts 4 seconds. Both the layer spans and the keyframe times
 * derive from this number.
 */
const frames = 120

/** A vector animation in the Lottie format: things that float before a round ground, over and over. */
export async function animation(colour: string, things: Moving[]) {
  // Sprites are made at one and a half times their shown size for sharpness, and floating scales
  // them back. Promise.all keeps the order, so pictures[i] belongs to things[i].
  const pictures = await Promise.all(things.map(({ name, size }) => spriteOf(name, Math.round(size * 1.5))))
  return {
    v: '5.7.0',
    fr: 30,
    ip: 0,
    op: frames,
    w: side,
    h: height,
    assets: things.map(({ size }, i) => {
      // Must be the same sum as in the spriteOf call above, since it states the real pixel size of
      // the embedded picture: size 92 gives 138.
      const pixels = Math.round(size * 1.5)
      const address = `data:image/png;base64,${pictures[i]?.toString('base64')}`
      // The id has to match the refId in floating. The flag e: 1 tells the player that p holds the
      // picture itself rather than a file name.
      return { id: `thing${i}`, w: pixels, h: pixels, u: '', p: address, e: 1 }
    }),
    // The first layer lies on top.
    layers: [...things.map(floating).reverse(), ground(colour)].map((layer, i) => ({ ind: i + 1, ...layer })),
  }
}

/**
 * Spread into each layer. With ip 0 and op at the full length, no layer appears late or vanishes
 * before the round is over.
 */
const common = { ddd: 0, sr: 1, ao: 0, ip: 0, op: frames, st: 0, bm: 0 }
/**
 * Lottie's form for a property without animation: a is 0 and k is the value itself, whereas swing
 * sets a to 1 and gives keyframes.
 */
const still = (k: number | number[]) => ({ a: 0, k })

/** Swings around a value, and is back in time for the next round. */
function swing(middle: number[], reach: number[], phase: number) {
  // Sixteen straight pieces come close enough to a sine curve; with 120 frames the keyframes lie
  // 7.5 frames apart.
  const steps = 16
  // Handles at the two corners of the easing square make the passage between keyframes linear. The
  // curve comes from the sampled values alone.
  const linear = { i: { x: [1], y: [1] }, o: { x: [0], y: [0] } }
  // One more keyframe than steps, because the last falls on the closing frame and repeats the
  // first value.
  const k = Array.from({ length: steps + 1 }, (_, i) => {
    // Runs from -1 to 1. A phase of 0 starts in the middle, 0.25 at the full reach; whole numbers
    // added to the phase change nothing.
    const way = Math.sin((i / steps + phase) * 2 * Math.PI)
    return { t: (i * frames) / steps, s: middle.map((value, axis) => value + (reach[axis] ?? 0) * way), ...linear }
  })
  return { a: 1, k }
}

/**
 * The index is taken before the layers are reversed, so refId still points at the right asset.
 * Rotation swings 5 degrees each way and runs a fifth of a round ahead of the 9 unit rise and
 * fall, so that the two don't move in step. For size 92 the picture is 138 pixels, its anchor 69
 * and its scale 66.7 percent, which shows it at 92 again.
 */
const floating = ({ x, y, size, phase }: Moving, i: number) => ({
  ...common,
  ty: 2,
  nm: `thing ${i}`,
  refId: `thing${i}`,
  ks: {
    o: still(100),
    r: swing([0], [5], phase + 0.2),
    p: swing([x, y, 0], [0, 9, 0], phase),
    a: still([size * 0.75, size * 0.75, 0]),
    s: still([100 / 1.5, 100 / 1.5, 100]),
  },
})

/**
 * An ellipse of 380 by 380 in the middle of the canvas leaves 10 units free at the sides and 60
 * above and below. The colour must be written as # and six hex digits, since pairs are cut out at
 * 1, 3 and 5 and divided by 255: #ffc145 becomes about 1, 0.757, 0.271, followed by an alpha of 1.
 */
const ground = (colour: string) => ({
  ...common,
  ty: 4,
  nm: 'ground',
  ks: {
    o: still(100),
    r: still(0),
    p: still([side / 2, height / 2, 0]),
    a: still([0, 0, 0]),
    s: still([100, 100, 100]),
  },
  shapes: [
    {
      ty: 'gr',
      it: [
        { ty: 'el', p: still([0, 0]), s: still([380, 380]) },
        {
          ty: 'fl',
          c: still([...[1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16) / 255), 1]),
          o: still(100),
        },
        { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
      ],
    },
  ],
})
