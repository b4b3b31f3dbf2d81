import { answerWithin } from '../answerWithin'

/** Milliseconds. */
const patience = 3000

/**
 * A part of the script that a photo or a recording can do without. Nothing comes of one that fails, or that takes long:
 * until they are kept, they lie only in the page's memory.
 */
export const inTime = <T>(loading: Promise<T>): Promise<T | undefined> =>
  answerWithin(patience, loading).catch(() => undefined)
