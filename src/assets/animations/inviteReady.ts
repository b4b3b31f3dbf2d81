/*
 * Lets a heart rise out of an envelope and sink back. Paint order makes the illusion: the
 * envelope's back with its open flap, then the heart, then the front pocket that hides the heart's
 * lower part. Moving the heart before or after both would break it.
 */
import { cream, ink, lavender, lilac } from '../palette'
import { heartCharacter } from './characters/heart'
import { animation, ellipse, keys, overshoot, path, slowIn } from './lottie'

/**
 * At frames 1 and 90 it has the same place, size and turn, so the loop closes. A blink squeezes
 * the eyes to a tenth of their height.
 */
const letterHeart = heartCharacter(
  {
    at: keys(
      [1, [250, 330]],
      [10, [250, 330]],
      [26, [250, 178], overshoot],
      [70, [250, 182]],
      [84, [250, 330], slowIn],
      [90, [250, 330]],
    ),
    scale: keys([10, 1.7], [26, 2.1, overshoot], [70, 2.1], [84, 1.7]),
    rotate: keys([20, 0], [34, -6], [48, 6], [62, -3], [70, 0]),
  },
  {
    lids: keys([34, [1, 1]], [37, [1, 0.1]], [40, [1, 1]], [46, [1, 1]], [49, [1, 0.1]], [52, [1, 1]]),
  },
)

/** A heart looks out of its open envelope, blinks twice and hides again. */
export const InviteReadyAnimation = animation(
  { width: 500, height: 500, from: 1, frames: 90 },
  ellipse([150, 14], { fill: ink, opacity: 0.12 }, { at: [250, 452] }),
  path('M96 262L226 152C240 141 260 141 274 152L404 262L404 420L96 420Z', { fill: lavender, stroke: ink, width: 6 }),
  letterHeart,
  path(
    'M96 262L96 410C96 428 108 440 126 440L374 440C392 440 404 428 404 410L404 262L274 364C260 375 240 375 226 364Z',
    {
      fill: cream,
      stroke: ink,
      width: 6,
    },
  ),
  path('M404 262L404 410C404 428 392 440 374 440L300 440C356 432 386 400 388 276Z', { fill: lilac, opacity: 0.2 }),
  path('M108 432L208 352M392 432L292 352', { stroke: ink, width: 6 }),
)
