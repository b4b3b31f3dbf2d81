import { originOf } from '../browser/fileOrigin'
import type { listenToSharedFiles as listenOnPhone, SharedFile } from './sharedFiles'

/** Photos and videos that are dropped on the page, unless a picker is open and brings them into its library. */
export const listenToSharedFiles: typeof listenOnPhone = (take) => {
  const listening = new AbortController()
  const { signal } = listening
  addEventListener('dragover', (event) => event.preventDefault(), { signal })
  addEventListener(
    'drop',
    async (event) => {
      if (event.defaultPrevented) return
      event.preventDefault() // the browser would leave the app to show the file
      const dropped = [...(event.dataTransfer?.files ?? [])].filter(({ type }) => /^(image|video)\//.test(type))
      const files: SharedFile[] = []
      for (const file of dropped) {
        const { taken: modified = file.lastModified } = await originOf(file)
        files.push({ address: URL.createObjectURL(file), name: file.name, type: file.type, modified })
      }
      try {
        if (files.length) await take(files)
      } finally {
        for (const { address } of files) URL.revokeObjectURL(address)
      }
    },
    { signal },
  )
  return () => listening.abort()
}
