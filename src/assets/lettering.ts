/**
 * Letters as the strokes of a pen, for names that are drawn: each stands on its base line, a capital 40 high,
 * and says how far it is to the next.
 */
const letters: Record<string, readonly [strokes: string, advance: number]> = {
  a: ['M40 -40V0M40 -20C40 -31 31 -40 20 -40C9 -40 0 -31 0 -20C0 -9 9 0 20 0C31 0 40 -9 40 -20', 56],
  b: ['M0 -64V0M0 -20C0 -31 9 -40 20 -40C31 -40 40 -31 40 -20C40 -9 31 0 20 0C9 0 0 -9 0 -20', 53],
  e: ['M0.5 -21.5H39.5C39.5 -32 31 -40 20 -40C9 -40 0 -31 0 -20C0 -9 9 0 20 0C27.5 0 33.5 -3.5 37 -9.5', 53],
  i: ['M0 -40V0M0 -57V-56.9', 16],
  /** Without its dot. */
  ı: ['M0 -40V0', 16],
  l: ['M0 -64V0', 16],
  n: ['M0 -40V0M0 -22C0 -33 7 -40 17.5 -40C28 -40 35 -33 35 -22V0', 51],
  o: ['M20 -40C31 -40 40 -31 40 -20C40 -9 31 0 20 0C9 0 0 -9 0 -20C0 -31 9 -40 20 -40Z', 54],
  q: ['M40 -40V20M40 -20C40 -31 31 -40 20 -40C9 -40 0 -31 0 -20C0 -9 9 0 20 0C31 0 40 -9 40 -20', 56],
  r: ['M0 -40V0M0 -21C0 -32 8 -40 19 -40', 32],
  s: [
    'M26 -33C22.5 -38 18 -40 13.5 -40C6 -40 1 -36 1 -30C1 -17 28 -24 28 -10.5C28 -4 22 0 14.5 0C8 0 3 -2.5 0 -7.5',
    38,
  ],
  t: ['M9 -56V-13C9 -4 13 0 21 0M0 -40H21', 40],
  u: ['M35 -40V0M0 -40V-18C0 -7 7 0 17.5 0C28 0 35 -7 35 -18', 51],
  v: ['M0 -40L17 0L34 -40', 45],
  y: ['M0 -40L17.5 -1M35 -40L13 12C11 17 7 19 2 19', 46],
  z: ['M1 -40H30L0 0H31', 44],
  A: ['M0 0L17 -40L34 0M6 -14H28', 46],
  D: ['M0 -40V0H12C26 0 34 -8 34 -20C34 -32 26 -40 12 -40Z', 48],
  E: ['M25 -40H0V0H25M0 -20H21', 38],
  I: ['M0 -40V0', 16],
  L: ['M0 -40V0H23', 34],
  M: ['M0 0V-40L19 -12L38 -40V0', 54],
  N: ['M0 0V-40L31 0V-40', 47],
  O: ['M22 -41C34 -41 43 -32 43 -20C43 -8 34 1 22 1C10 1 1 -8 1 -20C1 -32 10 -41 22 -41Z', 58],
  P: ['M0 0V-40H15C24 -40 30 -35 30 -27C30 -19 24 -14 15 -14H0', 42],
  R: ['M0 0V-40H15C24 -40 30 -35 30 -27.5C30 -20 24 -15 15 -15H0M16 -15L30 0', 44],
  V: ['M0 -40L17 0L34 -40', 46],
  X: ['M0 -40L31 0M31 -40L0 0', 47],
}

/** The strokes of each letter with their places, and the width of the whole. */
export function lettering(text: string, spacing = 0) {
  let width = 0
  const strokes = [...text].map((letter) => {
    const [d, advance] = letters[letter] ?? ['', 20]
    const x = width
    width += advance + spacing
    return { d, x }
  })
  return { strokes, width: width - 16 - spacing }
}
