import { persist, StateHelper, store, type UploadQueueItem } from '@/store'

/** An upload is given up after so many failures, until the person retries it. */
export const UPLOAD_FAILURE_LIMIT = 3

/** What tells an upload apart: its post, or the item of an album card. */
export const uploadKey = (item: UploadQueueItem) => (item.isTimelinePost ? item.postId : item.id)

export const isFailed = ({ failuresCount = 0 }: UploadQueueItem) => failuresCount >= UPLOAD_FAILURE_LIMIT

const isSameFile = (a: UploadQueueItem, b: UploadQueueItem) => uploadKey(a) === uploadKey(b) && a.mediaId === b.mediaId

/**
 * Puts created items at the end of the queue. One that waits there already, or that has no file to carry, is passed
 * over; a file that was replaced before it was sent gives way to the new one. What is queued outlives the app from
 * this moment on.
 */
export function queueUploads(
  items: readonly UploadQueueItem[],
  alongWith: Parameters<typeof StateHelper.setAll>[0] = {},
) {
  const queue = store.getState().timelineUploadingQueue ?? []
  const coming = items.filter((item) => item.mediaId && !queue.some((other) => isSameFile(other, item)))
  const replaced = new Set(coming.map(uploadKey))
  const staying = queue.filter((item) => !replaced.has(uploadKey(item)))
  StateHelper.setAll({ ...alongWith, timelineUploadingQueue: [...staying, ...coming] })
  persist.flush()
}

/** Changes an upload where it stands, or ends it. One that was discarded or replaced meanwhile stays away. */
export function changeUpload(upload: UploadQueueItem, change: (item: UploadQueueItem) => UploadQueueItem | undefined) {
  StateHelper.updateIn(
    ['timelineUploadingQueue'],
    (queue) => queue?.flatMap((item) => (isSameFile(item, upload) ? (change(item) ?? []) : item)) ?? null,
  )
}
