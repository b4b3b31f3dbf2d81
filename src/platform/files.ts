import { Directory, File, Paths, UploadType } from 'expo-file-system'
import { isOnDevice } from './isOnDevice'
import { bringTo, keepNew, keptFolder, localFile, mayHaveMoved, setCopies } from './localFile'
import { isForFewDevices, toJpeg } from './media/toJpeg'
import { randomId } from './randomId'

interface UploadRequest {
  headers: Record<string, string>
  onProgress?(sent: number, total: number): void
  signal?: AbortSignal
}

let outbox: Directory | undefined

/** Holds what is being sent. An app that was stopped in the middle has left its copy there, which can be a whole film. */
function outgoing() {
  if (outbox) return outbox
  outbox = new Directory(Paths.cache, 'outgoing')
  if (outbox.exists) outbox.delete()
  outbox.create()
  return outbox
}

/** The files of this device, by their address. */
export const files = {
  isOnDevice,

  /** Where a file can be seen now. That of a kept file changes when an update of the app moves its folder. */
  currentAddress: (address: string): string =>
    files.isOnDevice(address) && mayHaveMoved(address) ? localFile(address).uri : address,

  /** Takes copies by the addresses of their originals. Where an original is gone, its copy is shown and sent. */
  setCopies,

  /** Where a file can be read by what stands on no screen, such as a player of sound, until it is released. */
  readable: async (address: string): Promise<{ uri: string; release(): void }> => ({
    uri: files.currentAddress(address),
    release() {},
  }),

  /**
   * Copies a picked, recorded or remote file to an address that holds across restarts. The name, with its
   * extension, is part of that address; a file kept under the same name before is replaced.
   */
  keep: (source: string, name: string): Promise<string> => bringTo(new File(Paths.document, keptFolder, name), source),

  /** Keeps a photo that another app has given, in a format that everybody can see. */
  async keepPhoto(source: string, name: string): Promise<string> {
    const kept = await files.keep(source, name)
    if (!isForFewDevices(kept)) return kept
    return keepNew(await toJpeg(kept), name)
  },

  /** Writes a new file of this name, which holds as if it was kept. */
  async keepBytes(content: Uint8Array, name: string): Promise<string> {
    const target = new File(Paths.document, keptFolder, name)
    target.create({ intermediates: true, overwrite: true })
    try {
      await target.write(content) // a full device says so only now
    } catch (error) {
      target.delete()
      throw error
    }
    return target.uri
  },

  /** Bytes and the time of the last change in milliseconds, or `undefined` for a file that cannot be read. */
  async info(address: string): Promise<{ size: number; modified: number } | undefined> {
    try {
      const { exists, size = 0, modificationTime = 0 } = localFile(address).info()
      return exists ? { size, modified: modificationTime } : undefined
    } catch {
      return undefined
    }
  },

  /** The content of a file, also of a remote one. Throws when there is none. */
  async read(address: string): Promise<Blob> {
    if (files.isOnDevice(address)) {
      const file = localFile(address)
      if (!file.exists) throw new Error('Error file not exist')
      return file
    }
    const response = await fetch(address)
    if (!response.ok) throw new Error(`${response.status} for ${address.split('?')[0]}`)
    return response.blob()
  },

  async remove(address: string): Promise<void> {
    const file = localFile(address)
    if (file.exists) file.delete()
  },

  /** Removes every kept file, but for those whose last part of the address is still needed. */
  async removeOthers(isNeeded: (ending: string) => boolean): Promise<void> {
    const kept = new Directory(Paths.document, keptFolder)
    if (!kept.exists) return
    for (const entry of kept.list()) if (!isNeeded(entry.uri.split('/').pop() ?? '')) entry.delete()
  },

  /**
   * PUTs the bytes of a file as they are now, whatever happens to it meanwhile. Answers with the status whatever
   * it is, and throws when there is no file or no answer.
   */
  async upload(
    address: string,
    url: string,
    { headers, onProgress, signal }: UploadRequest,
  ): Promise<{ status: number }> {
    const source = localFile(address)
    const copy = new File(outgoing(), randomId())
    try {
      // A full phone has no room for a copy, and is the one whose photos have to leave it.
      const isCopied = await source.copy(copy).then(
        () => true,
        () => false,
      )
      return await (isCopied ? copy : source).upload(url, {
        httpMethod: 'PUT',
        uploadType: UploadType.BINARY_CONTENT,
        sessionType: 'foreground',
        headers,
        signal,
        onProgress: ({ bytesSent, totalBytes }) => onProgress?.(bytesSent, totalBytes),
      })
    } finally {
      if (copy.exists) copy.delete()
    }
  },
}
