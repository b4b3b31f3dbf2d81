import { randomId } from '../randomId'

const day = 24 * 60 * 60 * 1000

/** A name, without its ending, for a copy of a photo or video that the device has anyway. */
export const nameOfCopy = () => `library-${Date.now()}-${randomId()}`

/** Whether a kept file is such a copy, and not from today: then it may belong to what nobody has saved yet. */
export const isOlderCopy = (name: string) => Number(/^library-(\d+)-/.exec(name)?.[1] ?? Number.NaN) < Date.now() - day
