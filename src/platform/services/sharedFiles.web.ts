import { addressInLibrary, isPhotoOrVideo, modifiedTime } from '../browser/chosenFile'
import { droppedFiles } from '../browser/droppedFiles'
import { originOf } from '../browser/fileOrigin'
import type { listenToSharedFiles as listenOnPhone, SharedFile } from './sharedFiles'

/** Photos and videos that are dropped on the page, unless a picker is open and brings them into its library. */
export const listenToSharedFiles: typeof listenOnPhone = (take) => {
  const listening = new AbortController()
  const { signal } = listening
  /** Something can be dropped while a long film is still being copied. It is taken after that, not before. */
  let latest: Promise<unknown> = Promise.resolve()
  addEventListener('dragover', (event) => event.preventDefault(), { signal })
  addEventListener(
    'drop',
    async (event) => {
      if (event.defaultPrevented) return
      event.preventDefault() // the browser would leave the app to show the file
      const dropped = (await droppedFiles(event)).filter(isPhotoOrVideo)
      const files: SharedFile[] = []
      for (const file of dropped) {
        const { taken: modified = modifiedTime(file) } = await originOf(file)
        const { name, type } = file
        const address = URL.createObjectURL(file)
        files.push({ address, name, type, modified, originalFilename: addressInLibrary(file) })
      }
      if (!files.length) return
      latest = latest
        .catch(() => {})
        .then(() => take(files))
        .finally(() => {
          for (const { address } of files) URL.revokeObjectURL(address)
        })
    },
    { signal },
  )
  return () => listening.abort()
}
