import { persist, StateHelper, store, type UploadQueueItem } from '@/store'

/** An upload is given up after so many failures, until the person retries it. */
export const UPLOAD_FAILURE_LIMIT = 3

/** What tells an upload apart on the screen: its post, or the item of an album card. */
export const uploadKey = (item: UploadQueueItem) => (item.isTimelinePost ? item.postId : item.id)

/** The file on this device that is to be sent. */
export const sourceOf = (item: UploadQueueItem) => (item.isTimelinePost ? item.link : item.local_path) ?? ''

export const isFailed = ({ failuresCount = 0 }: UploadQueueItem) => failuresCount >= UPLOAD_FAILURE_LIMIT

/**
 * Puts created items at the end of the queue. A file that waits there already, whatever shows it, and an item without
 * a file are passed over; a file that was replaced before it was sent gives way to the new one. What is queued
 * outlives the app from this moment on.
 */
export function queueUploads(
  items: readonly UploadQueueItem[],
  alongWith: Parameters<typeof StateHelper.setAll>[0] = {},
) {
  const queue = store.getState().timelineUploadingQueue ?? []
  const coming = items.filter((item) => item.mediaId && !queue.some(({ mediaId }) => mediaId === item.mediaId))
  const replaced = new Set(coming.map(uploadKey))
  const staying = queue.filter((item) => !replaced.has(uploadKey(item)))
  StateHelper.setAll({ ...alongWith, timelineUploadingQueue: [...staying, ...coming] })
  persist.flush()
}

/** Changes the upload of a file where it stands, or ends it. One that was discarded or replaced meanwhile stays away. */
export function changeUpload(
  { mediaId }: Pick<UploadQueueItem, 'mediaId'>,
  change: (item: UploadQueueItem) => UploadQueueItem | undefined,
) {
  StateHelper.updateIn(
    ['timelineUploadingQueue'],
    (queue) => queue?.flatMap((item) => (item.mediaId === mediaId ? (change(item) ?? []) : item)) ?? null,
  )
}
