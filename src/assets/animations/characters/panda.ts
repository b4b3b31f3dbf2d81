/*
 * Draws the panda in parts that other scenes combine: a head, a sitting body without arms, and a
 * loose paw. Head and body share coordinates, so one place fits both, while a paw lies around its
 * own middle. The head's eyes are white marks on dark patches, and switching from open to laughing
 * swaps those marks without touching the patches.
 */
import { pandaHead as outline, pandaBody, pandaCurl, pandaHeadShade } from '../../outlines'
import { blush, ink, lilac, pale, plum, white } from '../../palette'
import { ellipse, group, keys, type Moving, type Point, path, type Transform } from '../lottie'
import { both, line, smile } from './face'

interface Face {
  /** Where the eyes look, a few units off their middle. */
  look?: Moving<Point>
  /**
   * Scales just the highlights of the open eyes; the dark patches keep their size.
   */
  lids?: Transform['scale']
  /** Whether it laughs with closed eyes, or the frame in which it begins to. */
  laughs?: boolean | number
  /**
   * Drawn around its own origin, which the head puts at [0, 22].
   */
  mouth?: object
  /**
   * Turns in degrees around each ear's root, positive being clockwise for both, so mirrored ears
   * need opposite signs.
   */
  ears?: readonly [left: Moving<number>, right: Moving<number>]
}

/** The panda's head around its middle. */
export function pandaHead(
  place: Transform,
  { look = [0, 0], lids, laughs = false, mouth = smile(), ears = [0, 0] }: Face = {},
) {
  // With a frame number both kinds of eyes are drawn and crossfade: for 40, the laughing ones go
  // from 0 to 1 between frames 40 and 42. They then stay until the loop restarts. Frame 0 counts
  // as a number, not as false.
  const laughing = typeof laughs === 'number' ? keys([laughs, 0], [laughs + 2, 1]) : Number(laughs)
  // The exact counterpart for the open eyes, so the two opacities add up to 1.
  const watching = typeof laughs === 'number' ? keys([laughs, 1], [laughs + 2, 0]) : 1
  return group(
    place,
    path(pandaCurl, line),
    ear(-1, ears[0]),
    ear(1, ears[1]),
    path(outline, { fill: white }),
    path(pandaHeadShade, { fill: lilac, opacity: 0.16 }),
    ...both((side) => ellipse([6, 3.8], { fill: blush }, { at: [38 * side, 23] })),
    path(outline, line),
    ...both((side) => ellipse([12, 14.5], { fill: ink }, { at: [22.5 * side, 6], rotate: -32 * side })),
    ...(laughs === true ? [] : [group({ at: look, opacity: watching }, ...both((side) => eye(side, lids)))]),
    ...(laughs === false ? [] : both((side) => laughingEye(side, laughing))),
    path('M-5.4 13.6C-5.4 10.4 5.4 10.4 5.4 13.6C5.4 16 2 18 0 18C-2 18 -5.4 16 -5.4 13.6Z', { fill: ink }),
    group({ at: [0, 22] }, mouth),
  )
}

/**
 * Painted before the head's fill, which covers the root as the ear wiggles.
 */
const ear = (side: 1 | -1, rotate: Moving<number>) =>
  group(
    { at: [25 * side, -16], around: [25 * side, -16], rotate },
    ellipse(15, { fill: ink }, { at: [36 * side, -28] }),
    ellipse([6, 7], { fill: plum }, { at: [38 * side, -30.5], rotate: 40 * side }),
  )

/**
 * Scaling happens around the eye's own middle, so a blink flattens it in place.
 */
const eye = (side: 1 | -1, scale: Transform['scale']) =>
  group(
    { at: [20.7 * side, 4.5], scale },
    ellipse(3, { fill: white }, { at: [1.8, -2.8] }),
    ellipse(1.5, { fill: white }, { at: [-2, 3] }),
  )

/**
 * The stroke is white because it lies on the dark patch.
 */
const laughingEye = (side: 1 | -1, opacity: Moving<number>) =>
  path('M-6.5 3C-5 -4.5 5 -4.5 6.5 3', { stroke: white, width: 3.2 }, { at: [20.7 * side, 5], opacity })

export const paw = (place: Transform) =>
  group(place, ellipse([10.5, 12], { fill: ink }), path('M-4 4L-4 7.5M4 4L4 7.5', { stroke: plum, width: 2.2 }))

/** The panda's sitting body without arms, placed like its head. */
export const pandaSitting = (place: Transform = {}) =>
  group(
    place,
    path(pandaBody, { fill: white }),
    path('M-29 51C-18 56 18 56 29 51C26 42 14 34 0 34C-14 34 -26 42 -29 51Z', { fill: ink }),
    path(pandaBody, line),
    ...both((side) =>
      group(
        { at: [23 * side, 82] },
        ellipse([13, 12], { fill: ink }),
        ellipse([5.6, 4.6], { fill: pale }, { at: [0, 3] }),
        ellipse(1.9, { fill: pale }, { at: [-6.5, -3.6] }),
        ellipse(1.9, { fill: pale }, { at: [0, -6] }),
        ellipse(1.9, { fill: pale }, { at: [6.5, -3.6] }),
      ),
    ),
  )
