import { randomId } from './randomId'

const day = 24 * 60 * 60 * 1000

/**
 * How long the files of each kind are kept at least, although nothing that the device remembers names them: copies of
 * photos in its library, recordings, what another app has shared, photos that were taken, and edited ones.
 */
const lifetimes = { library: day, note: day, shared: 7 * day, photo: 7 * day, imgly: 7 * day }

type PassingKind = keyof typeof lifetimes

/** A name, without its ending, for a file that is kept only until the service has it or nobody wants it any more. */
export const passingName = (kind: PassingKind) => `${kind}-${Date.now()}-${randomId()}`

/** Some made by former versions have no time in their names. Files that people have brought can begin alike. */
const form = /^(library|note|shared|photo|imgly)-(?:(\d{13})-|[\da-f]{8}(?:-[\da-f]{4}){3}-)/

/** Whether a kept file is such a one, and old enough: a younger one may belong to what nobody has saved yet. */
export function hasPassed(name: string) {
  const [, kind, time = 0] = form.exec(name) ?? []
  return !!kind && Number(time) < Date.now() - lifetimes[kind as PassingKind]
}
