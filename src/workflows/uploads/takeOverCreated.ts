import { type PostDraft, store, type UploadQueueItem } from '@/store'
import { queueUploads } from '@/workflows/uploads/uploadQueue'

const isCreated = (item: PostDraft | UploadQueueItem): item is UploadQueueItem => 'isTimelinePost' in item

/**
 * Moves created posts from the hand-off list into the queue. The list may also come back from an app that was
 * stopped in between, then without its flag; drafts that a picker holds there stay.
 */
export function takeOverCreated() {
  const { timelinePostsToUpload } = store.getState()
  const created = timelinePostsToUpload.filter(isCreated)
  if (created.length) queueUploads(created, { needUploadToTimeline: false, timelinePostsToUpload: [] })
}
