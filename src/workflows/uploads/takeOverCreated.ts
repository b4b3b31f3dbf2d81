import { store } from '@/store'
import { queueUploads } from '@/workflows/uploads/queueUploads'

/**
 * Moves created posts from the hand-off list into the queue. The list may also come back from an app that was
 * stopped in between, then without its flag.
 */
export function takeOverCreated() {
  const { timelinePostsToUpload: created } = store.getState()
  if (created.length) queueUploads(created, { needUploadToTimeline: false, timelinePostsToUpload: [] })
}
