import { animation, keys } from './lottie'
import { pandaHead } from './panda'

const greeting = animation(
  { width: 500, height: 500, frames: 119 },
  pandaHead({ at: [250, 250], scale: 3, rotate: keys([0, -4], [60, 4], [119, -4]) }, { laughs: true }),
)

/** A child is here. */
export const BirthdayBornAnimation = greeting
/** A child is expected. */
export const BirthdayNotBornAnimation = greeting
/** A pet has come into the house. */
export const BirthdayPetAnimation = greeting
