import { clearSharedPayloads, getResolvedSharedPayloadsAsync, getSharedPayloads } from 'expo-sharing'
import { appState } from '../app/appState'

/** A photo or video that another app hands over. */
export interface SharedFile {
  /** Lent: it holds until the share was taken. */
  address: string
  name: string
  /** The media type, such as "image/png". */
  type: string
  /** When it was last changed, in milliseconds, where the address does not tell. */
  modified?: number
}

/** Told of each share from other apps, also of the one that has started this one. */
export function listenToSharedFiles(take: (files: SharedFile[]) => Promise<unknown>): () => void {
  let isTaking = false

  const look = async () => {
    if (isTaking || appState.current() !== 'active' || !getSharedPayloads().length) return
    isTaking = true
    try {
      const payloads = await getResolvedSharedPayloadsAsync()
      await take(
        payloads.flatMap(({ contentUri, originalName, contentMimeType, mimeType }) => {
          const type = contentMimeType ?? mimeType ?? ''
          const name = originalName ?? contentUri?.split('/').pop() ?? ''
          return contentUri && /^(image|video)\//.test(type) ? { address: contentUri, name, type } : []
        }),
      )
    } finally {
      clearSharedPayloads() // or the same files would be offered again
      isTaking = false
    }
  }
  look()
  return appState.listen(look)
}
