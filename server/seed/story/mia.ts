import { baby } from './baby.ts'
import { lately } from './lately.ts'
import type { Moment } from './moment.ts'
import { newborn } from './newborn.ts'
import { seasons } from './seasons.ts'
import { toddler } from './toddler.ts'

/** Two years with Mia. */
export const mia: Moment[] = [...newborn, ...baby, ...toddler, ...lately, ...seasons]
