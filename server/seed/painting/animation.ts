import { spriteOf } from './emoji.ts'

export interface Moving {
  name: string
  x: number
  y: number
  size: number
  /** Where in the common movement it begins, from 0 to 1. */
  phase: number
}

const side = 400
const height = 500
const frames = 120

/** A vector animation in the Lottie format: things that float before a round ground, over and over. */
export async function animation(colour: string, things: Moving[]) {
  const pictures = await Promise.all(things.map(({ name, size }) => spriteOf(name, Math.round(size * 1.5))))
  return {
    v: '5.7.0',
    fr: 30,
    ip: 0,
    op: frames,
    w: side,
    h: height,
    assets: things.map(({ size }, i) => {
      const pixels = Math.round(size * 1.5)
      const address = `data:image/png;base64,${pictures[i]?.toString('base64')}`
      return { id: `thing${i}`, w: pixels, h: pixels, u: '', p: address, e: 1 }
    }),
    // The first layer lies on top.
    layers: [...things.map(floating).reverse(), ground(colour)].map((layer, i) => ({ ind: i + 1, ...layer })),
  }
}

const common = { ddd: 0, sr: 1, ao: 0, ip: 0, op: frames, st: 0, bm: 0 }
const still = (k: number | number[]) => ({ a: 0, k })

/** Swings between two values and is back at the end. */
function swing(from: number[], to: number[], phase: number) {
  const ease = { i: { x: [0.6], y: [1] }, o: { x: [0.4], y: [0] } }
  const between = (t: number) => from.map((value, i) => value + ((to[i] as number) - value) * t)
  const start = (1 - Math.cos(phase * 2 * Math.PI)) / 2
  const turns = [0.5, 1].map((turn) => (turn - phase / 1 + 1) % 1 || 1).sort()
  const isRising = phase < 0.5
  return {
    a: 1,
    k: [
      { t: 0, s: between(start), ...ease },
      ...turns.filter((t) => t < 1).map((t, i) => ({ t: t * frames, s: (i === 0) === isRising ? to : from, ...ease })),
      { t: frames, s: between(start) },
    ],
  }
}

const floating = ({ x, y, size, phase }: Moving, i: number) => ({
  ...common,
  ty: 2,
  nm: `thing ${i}`,
  refId: `thing${i}`,
  ks: {
    o: still(100),
    r: swing([-5], [5], phase),
    p: swing([x, y + 9, 0], [x, y - 9, 0], phase),
    a: still([size * 0.75, size * 0.75, 0]),
    s: still([100 / 1.5, 100 / 1.5, 100]),
  },
})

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
