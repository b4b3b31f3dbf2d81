/** The outlines of the characters, as SVG paths around their own centres: still and moving drawings share them. */
export const pandaHead = 'M0 -42C28 -42 49 -23 51 3C53 29 29 41 0 41C-29 41 -53 29 -51 3C-49 -23 -28 -42 0 -42Z'
/**
 * A crescent along the head's right side: its outer edge passes through the head's point at 51, 3.
 * Reshape both together, or the shade leaves the head.
 */
export const pandaHeadShade =
  'M24 -35C39 -27 49 -12 51 3C53 28 31 40.5 4 41C28 36 41.5 24 41.5 3C41.5 -13 35 -26 24 -35Z'
export const heart =
  'M0 35C-11 35 -44 11 -44 -12C-44 -28 -33 -37 -21 -37C-12 -37 -4 -33 0 -25C4 -33 12 -37 21 -37C33 -37 44 -28 44 -12C44 11 11 35 0 35Z'
/**
 * Its outer edge repeats the heart's lower right curve, from 44, -12 to 0, 35.
 */
export const heartShade = 'M30 -35C39 -31 44 -23 44 -12C44 11 11 35 0 35C15 27 35 8 35 -14C35 -22 33 -30 30 -35Z'
export const star =
  'M-8 -33C-2 -42.5 2 -42.5 8 -33L12.5 -25.5C15 -21.5 17.5 -19.5 22.5 -18.5L31 -16.5C41.5 -14 43 -9.5 35.5 -1L30 5C27 9 26 12 26 17L27 25.5C28 36.5 24.5 39 14 35L6 31.5C1.5 29.5 -1.5 29.5 -6 31.5L-14 35C-24.5 39 -28 36.5 -27 25.5L-26 17C-26 12 -27 9 -30 5L-35.5 -1C-43 -9.5 -41.5 -14 -31 -16.5L-22.5 -18.5C-17.5 -19.5 -15 -21.5 -12.5 -25.5Z'
/**
 * An open line, meant for a stroke: it starts at -2, -41, just inside the top of the head.
 */
export const pandaCurl = 'M-2 -41C-7 -49 0 -55.5 5 -51C8 -48 5 -44.5 2 -46.5'
