import { File, Paths } from 'expo-file-system'

/** Holds what the app keeps for good. */
export const keptFolder = 'kept'

/** Copies of photos and films of the phone's library, by the addresses of the originals. */
let copies: ReadonlyMap<string, string> = new Map()

export function setCopies(all: typeof copies) {
  copies = all
}

/** Whether a file may be elsewhere than its address says. */
export const mayHaveMoved = (address: string) => address.includes(`/${keptFolder}/`) || copies.has(address)

/**
 * A file of this phone by its address. An update of the app moves its folder, so that the start of an address kept from
 * before may be out of date. An original that is gone is read from its copy.
 */
export function localFile(address: string): File {
  const name = address.split(`/${keptFolder}/`)[1]
  if (name) return new File(Paths.document, keptFolder, decodeURIComponent(name))
  const file = new File(address)
  const copy = copies.get(address)
  return copy && !file.exists ? localFile(copy) : file
}

/** Keeps a file that was only just made. It is moved there: a full phone has no room for a copy. Gives its new address. */
export async function keepNew(address: string, name: string): Promise<string> {
  const target = new File(Paths.document, keptFolder, name)
  target.parentDirectory.create({ intermediates: true, idempotent: true })
  await new File(address).move(target, { overwrite: true })
  return target.uri
}

/** Copies or downloads a file to another place, and replaces what lies there. Gives its new address. */
export async function bringTo(target: File, source: string): Promise<string> {
  target.parentDirectory.create({ intermediates: true, idempotent: true })
  if (/^https?:/i.test(source)) await File.downloadFileAsync(source, target, { idempotent: true })
  else await localFile(source).copy(target, { overwrite: true })
  return target.uri
}
