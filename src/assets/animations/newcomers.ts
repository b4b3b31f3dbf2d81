/*
 * Assembles two drawings of one size and length from pieces that other modules make: a baby
 * between two balloons, and a paw that hops among twinkles. Both spread the same falling hearts
 * and stars, so a change to that list shows in both. Pieces listed later lie on top of earlier
 * ones.
 */
import { heart, star } from '../outlines'
import { amber, blush, cream, ink, rose, white } from '../palette'
import { balloon, celebratingBaby, falling } from './birthdayBorn'
import { hoppingPaw, hoppingShadow } from './birthdayPet'
import { animation, ellipse, group } from './lottie'
import { twinkle } from './sparkles'

/**
 * The last twinkle starts at frame 104 and takes 39, so it has vanished at 143; fewer frames than
 * that would cut it off.
 */
const size = { width: 556, height: 556, frames: 149 }

const rain = [
  falling(0, 120, 0.34, blush, heart),
  falling(18, 418, 0.3, amber, star),
  falling(34, 214, 0.26, cream, heart),
  falling(52, 470, 0.34, rose, heart),
  falling(70, 84, 0.28, amber, star),
  falling(88, 356, 0.3, blush, heart),
]

/** For a baby who was expected and is there. */
export const BabyBornAnimation = animation(
  size,
  balloon([86, 208], amber, 5, 1.05, 150),
  balloon([470, 190], rose, -5, 1.1, 150),
  ...rain,
  ellipse([150, 18], { fill: ink, opacity: 0.16 }, { at: [278, 512] }),
  celebratingBaby([278, 330], 150),
)

/** For a pet that has come home. */
export const PetArrivedAnimation = animation(
  size,
  ...rain,
  twinkle(6, [92, 210], 1.8, white),
  twinkle(40, [470, 176], 1.6, white),
  twinkle(74, [440, 330], 1.9, white),
  twinkle(104, [110, 366], 1.7, white),
  group({ at: [28, 84] }, hoppingShadow, hoppingPaw),
)
