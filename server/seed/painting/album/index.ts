import { biscuit } from './biscuit.ts'
import { newborn } from './newborn.ts'
import { peanut } from './peanut.ts'

import { portraits } from './portraits.ts'
import { seasons } from './seasons.ts'
import { toddler } from './toddler.ts'

export { films } from './films.ts'

/** The photos of the sample family. */
export const photos = { ...newborn, ...toddler, ...seasons, ...biscuit, ...peanut, ...portraits }
