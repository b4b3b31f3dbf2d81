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
  const ids = new Set(coming.flatMap(placesOf))
  const hasOther = ({ id }: { id: string }) => ids.has(id)
  const isEdited = queue.some((item) => placesOf(item).some((id) => ids.has(id)))
  const staying = isEdited ? uploadsAfterDeletion(queue, { posts: hasOther, items: hasOther }) : queue
  StateHelper.setAll({ ...alongWith, timelineUploadingQueue: [...staying, ...coming] })
  showEditedFiles()
  persist.flush()
}

/** The posts, or the album item, that an upload was announced with. */
const placesOf = (item: UploadQueueItem) => (item.isTimelinePost ? (item.postIds ?? [item.postId]) : [item.id])
