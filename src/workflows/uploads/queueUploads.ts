import { persist, StateHelper, store, type UploadQueueItem } from '@/store'
import { showEditedFiles, withReplacedFile } from './editedFiles'
import { uploadsAfterDeletion } from './uploadsAfterDeletion'

/**
 * Puts created items at the end of the queue. A file that waits there already, whatever shows it, and an item without
 * a file are passed over; a file that was edited before it was sent gives way to the new one, but for what else shows
 * it. What is queued outlives the app from this moment on.
 */
export function queueUploads(
  items: readonly UploadQueueItem[],
  alongWith: Parameters<typeof StateHelper.setAll>[0] = {},
) {
  const queue = store.getState().timelineUploadingQueue ?? []
  const isNew = ({ mediaId }: UploadQueueItem) => mediaId && !queue.some((item) => item.mediaId === mediaId)
  const coming = items.filter(isNew).map(withReplacedFile)
  const ids = new Set(coming.flatMap((item) => (item.isTimelinePost ? (item.postIds ?? item.postId) : item.id)))
  const hasOther = ({ id }: { id: string }) => ids.has(id)
  const staying = ids.size ? uploadsAfterDeletion(queue, { posts: hasOther, items: hasOther }) : queue
  StateHelper.setAll({ ...alongWith, timelineUploadingQueue: [...staying, ...coming] })
  showEditedFiles()
  persist.flush()
}
