import { join } from 'node:path'

/** Paints one sample, with everything derived from it, into a folder. */
export type Work = (folder: string) => Promise<unknown>

/** Where a sample lies, from its key in the storage. */
export const placeOf = (folder: string, key: string, ending = '') =>
  join(
    folder,
    key.replace('samples/', '').replace(/\.\w+$/, (type) => (ending ? ending : type)),
  )
