import { randomId } from './randomId'

const day = 24 * 60 * 60 * 1000

/**
 * A name, without its ending, for a file that is kept only until the service has it or nobody wants it any more: a copy
 * of a photo in the device's library, or a recording.
 */
export const passingName = (kind: 'library' | 'note') => `${kind}-${Date.now()}-${randomId()}`

/** Whether a kept file is such a one, and not from today: then it may belong to what nobody has saved yet. */
export const hasPassed = (name: string) =>
  Number(/^(?:library|note)-(\d+)-/.exec(name)?.[1] ?? Number.NaN) < Date.now() - day
