import {
  clearSharedPayloads,
  getResolvedSharedPayloadsAsync,
  getSharedPayloads,
  type ResolvedSharePayload,
} from 'expo-sharing'
import { appState } from '../app/appState'
import { loadScript } from '../app/loadScript'

/** A photo or video that another app hands over. */
export interface SharedFile {
  /** Lent: it holds until the share was taken. */
  address: string
  name: string
  /** By which the pickers know it, where the system tells. */
  originalFilename?: string
  /** The media type, such as "image/png". */
  type: string
  /** When it was made or last changed, in milliseconds, where the address does not tell. */
  modified?: number
}

/** Told of each share from other apps, also of the one that has started this one. */
export function listenToSharedFiles(take: (files: SharedFile[]) => Promise<unknown>): () => void {
  let isTaking = false

  const look = async () => {
    let shared = latestShare()
    if (isTaking || appState.current() !== 'active' || !shared) return
    isTaking = true
    try {
      // Something else can be shared while a long film is still being copied. Clearing removes the files of both.
      for (let taken = ''; shared !== taken; shared = latestShare()) {
        taken = shared
        await take(await describe(await getResolvedSharedPayloadsAsync()))
      }
    } finally {
      clearSharedPayloads() // or the same files would be offered again
      isTaking = false
    }
  }
  look()
  return appState.listen(look)
}

/** Which files the system holds for the app: those that were shared last. */
const latestShare = () =>
  getSharedPayloads()
    .map(({ value }) => value)
    .join()

async function describe(payloads: ResolvedSharePayload[]) {
  const { whenMade } = await loadScript(() => import('../media/whenMade'))
  const files: SharedFile[] = []
  for (const { contentUri: address, originalName, contentMimeType, mimeType } of payloads) {
    const type = contentMimeType ?? mimeType ?? ''
    if (!address || !/^(image|video)\//.test(type)) continue
    const name = originalName ?? address.split('/').pop() ?? ''
    // Android hands over a copy, which is as old as the share.
    const modified = await whenMade(address, type.startsWith('video/')).catch(() => undefined)
    files.push({ address, name, type, modified })
  }
  return files
}
