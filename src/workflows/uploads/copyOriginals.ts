import { files } from '@/platform/files'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { store } from '@/store'
import { changeUpload, sourceOf } from './uploadQueue'

const queue = () => store.getState().timelineUploadingQueue ?? []

/** The media ids of uploads whose files were copied, or can't be. */
const tried = new Set<string>()
/** The copies that this run of the app knows of. What an earlier one has left goes with `dropPassingFiles`. */
const known = new Set<string>()
let isCopying = false

/**
 * Keeps a copy of each photo and film that waits to be sent and lies where people can delete it: it stands on the Timeline
 * already, and they make room on their phone. A copy goes as soon as nobody waits for it.
 *
 * To be called with each change of the queue. One after the other is copied, and nobody waits for that. The last one comes
 * first, because it is the last to be sent.
 */
export async function copyOriginals() {
  await followQueue()
  if (isCopying) return
  isCopying = true
  const next = () =>
    queue()
      .filter(({ mediaId, copy, storageLocation }) => !copy && !storageLocation && !tried.has(mediaId))
      .pop()
  try {
    for (let upload = next(); upload; upload = next()) {
      tried.add(upload.mediaId)
      const copy = await photoLibrary.copyOfOriginal(sourceOf(upload)).catch(() => undefined)
      if (!copy) continue
      known.add(copy)
      changeUpload(upload, (item) => ({ ...item, copy }))
      await followQueue() // it may have been sent meanwhile
    }
  } finally {
    isCopying = false
  }
}

/** Lets copies stand in for originals that are gone, and removes those that no upload needs any more. */
async function followQueue() {
  const { leftBehind } = store.getState()
  files.setCopies(new Map(queue().flatMap((upload) => (upload.copy ? [[sourceOf(upload), upload.copy]] : []))))
  const waiting = [...queue(), ...Object.values(leftBehind).flatMap(({ uploads }) => uploads)]
  const wanted = new Set(waiting.map(({ copy }) => copy))
  for (const copy of wanted) if (copy) known.add(copy)
  for (const copy of known) {
    if (wanted.has(copy)) continue
    known.delete(copy)
    await files.remove(copy).catch(() => {})
  }
}
