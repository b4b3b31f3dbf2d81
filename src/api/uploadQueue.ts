import { persist, StateHelper, store, type UploadQueueItem } from '@/store'

/** An upload is given up after so many failures, until the person retries it. */
export const UPLOAD_FAILURE_LIMIT = 3

/** What tells an upload apart: its post, or the item of an album card. */
export const uploadKey = (item: UploadQueueItem) => (item.isTimelinePost ? item.postId : item.id)

export const isFailed = ({ failuresCount = 0 }: UploadQueueItem) => failuresCount >= UPLOAD_FAILURE_LIMIT

/**
 * Puts created items at the end of the queue. An item that waits there already, or that has no file to carry, is
 * passed over. What is queued outlives the app from this moment on.
 */
export function queueUploads(
  items: readonly UploadQueueItem[],
  alongWith: Parameters<typeof StateHelper.setAll>[0] = {},
) {
  const queue = store.getState().timelineUploadingQueue ?? []
  const waiting = new Set(queue.map(uploadKey))
  const coming = items.filter((item) => item.mediaId && !waiting.has(uploadKey(item)))
  StateHelper.setAll({ ...alongWith, timelineUploadingQueue: [...queue, ...coming] })
  persist.flush()
}

/** Changes an upload where it stands. One that was discarded meanwhile stays away. */
export function changeUpload(key: string, change: (item: UploadQueueItem) => UploadQueueItem | undefined) {
  StateHelper.updateIn(['timelineUploadingQueue'], (queue) =>
    (queue ?? []).flatMap((item) => (uploadKey(item) === key ? (change(item) ?? []) : item)),
  )
}
