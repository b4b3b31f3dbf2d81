import { File, Paths } from 'expo-file-system'

/** Holds what the app keeps for good. */
export const keptFolder = 'kept'

/**
 * A file of this phone by its address. An update of the app moves its folder, so that the start of an address kept from
 * before may be out of date.
 */
export function localFile(address: string) {
  const name = address.split(`/${keptFolder}/`)[1]
  return name ? new File(Paths.document, keptFolder, decodeURIComponent(name)) : new File(address)
}

/** Copies or downloads a file to another place, and replaces what lies there. Gives its new address. */
export async function bringTo(target: File, source: string): Promise<string> {
  target.parentDirectory.create({ intermediates: true, idempotent: true })
  if (/^https?:/i.test(source)) await File.downloadFileAsync(source, target, { idempotent: true })
  else await localFile(source).copy(target, { overwrite: true })
  return target.uri
}
