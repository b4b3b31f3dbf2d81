import { isUnanswered } from '@/api/failures'
import { inTurn } from '@/api/inTurn'
import { whileSignedIn } from '@/api/session/logout'
import { getMediaPermissionStatus } from '@/deviceAccess/photosCameraMicrophone'
import { appState } from '@/platform/app/appState'
import { store, type UploadQueueItem } from '@/store'
import { freshAddress } from '@/workflows/posts/mediaLinks'
import { learnWhatArrived, writableTimelines } from '@/workflows/uploads/arrivedFiles'
import { dropPassingFiles } from '@/workflows/uploads/dropPassingFiles'
import { queueUploads } from '@/workflows/uploads/queueUploads'
import { liesHere } from '@/workflows/uploads/unansweredFiles'
import { uploadOfFile } from '@/workflows/uploads/uploadOfFile'
import { whatShowsFiles } from '@/workflows/uploads/whatShowsFiles'

/**
 * Finds files of this device that are shown somewhere but never reached the storage, and queues them again: the app
 * was stopped, or somebody signed out, before they were sent. Tells whether the service has answered about all of them.
 */
export const rebuildQueue = inTurn()(async () => {
  if (!store.getState().authorized || appState.current() !== 'active') return false
  const lost: UploadQueueItem[] = []
  const isWhole = await whileSignedIn(findLostUploads(lost)).catch(() => undefined)
  if (isWhole === undefined) return false
  if (lost.length) queueUploads(lost)
  getMediaPermissionStatus() // analytics hears with every session what the app may see
  return isWhole
})

let searched = ''

/**
 * Does so once in every session, and again for whoever may add to another Timeline by now: what they had on its way before
 * they were removed from it was given up. Without an answer, the next call tries again.
 */
export const rebuildOncePerSession = inTurn()(async () => {
  const wanted = [store.getState().sessionId, ...writableTimelines()].join()
  if (wanted !== searched && (await rebuildQueue())) searched = wanted
})

async function findLostUploads(lost: UploadQueueItem[]) {
  if (!writableTimelines().length) return true
  if (!(await learnWhatArrived())) return false
  let isWhole = true
  const queued = new Set(store.getState().timelineUploadingQueue?.map(({ mediaId }) => mediaId))
  const writable = new Set(writableTimelines())
  for (const { file, posts, items } of whatShowsFiles().values()) {
    const showing = {
      posts: posts.filter(({ timelineId }) => writable.has(timelineId)),
      items: items.filter(({ uploadData }) => writable.has(uploadData.timelineId)),
    }
    const isWaitedFor = showing.posts.length + showing.items.length > 0
    if (!isWaitedFor || file.file_path || queued.has(file.id) || !(await liesHere(file))) continue
    try {
      const place = await freshAddress({ mediaId: file.id }) // only who announced the file gets one
      const upload = uploadOfFile({ ...place, failuresCount: 0 }, file.local_path ?? '', showing)
      if (upload) lost.push(upload)
    } catch (error) {
      if (isUnanswered(error)) isWhole = false
    }
  }
  await dropPassingFiles().catch(() => {}) // the next session tries again
  return isWhole
}
