import { StateHelper, type UploadQueueItem } from '@/store'

/** An upload is given up after so many failures, until the person retries it. */
const UPLOAD_FAILURE_LIMIT = 3

/** What tells an upload apart on the screen: its post, or the item of an album card. */
export const uploadKey = (item: UploadQueueItem) => (item.isTimelinePost ? item.postId : item.id)

/** The file on this device that is to be sent. */
export const sourceOf = (item: UploadQueueItem) => (item.isTimelinePost ? item.link : item.local_path) ?? ''

export const isFailed = ({ failuresCount = 0 }: UploadQueueItem) => failuresCount >= UPLOAD_FAILURE_LIMIT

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
