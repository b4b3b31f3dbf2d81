import type { UploadQueueItem } from '@/store'
import { uploadOfFile } from './uploadOfFile'
import { sourceOf } from './uploadQueue'
import { type Showing, whatShowsFiles } from './whatShowsFiles'

/**
 * The queue after posts or album items were deleted. A file that something else shows stays in it, under the id of
 * that: a photo was copied to an album, say, or stands on another Timeline too.
 */
export function uploadsAfterDeletion(
  queue: readonly UploadQueueItem[],
  deleted: { kind: keyof Showing; ids: readonly string[] },
): UploadQueueItem[] {
  const isDeleted = ({ id }: { id: string }) => deleted.ids.includes(id)
  if (!queue.some((upload) => shownBy(upload)[deleted.kind].some(isDeleted))) return [...queue]

  const files = whatShowsFiles()
  return queue.flatMap((upload) => {
    const own = shownBy(upload)
    if (!own[deleted.kind].some(isDeleted)) return upload
    const known = files.get(upload.mediaId)
    const rest = {
      posts: eachOnce([...own.posts, ...(known?.posts ?? [])]),
      items: eachOnce([...own.items, ...(known?.items ?? [])]),
    }
    const left = { ...rest, [deleted.kind]: rest[deleted.kind].filter((each) => !isDeleted(each)) }
    return uploadOfFile(upload, sourceOf(upload), left) ?? []
  })
}

const eachOnce = <T extends { id: string }>(all: T[]) => [...new Map(all.map((each) => [each.id, each])).values()]

/** What the upload itself knows of, before any sync has brought it. */
function shownBy(upload: UploadQueueItem): Showing {
  if (!upload.isTimelinePost) {
    const { id, type, uploadData, postId } = upload
    const copies = postId ? [{ id: postId, timelineId: uploadData.timelineId, type }] : []
    return { items: [{ id, type, uploadData }], posts: copies }
  }
  const { postId, postIds = [postId], timelineIds = [], postType, mediaType = 'photo' } = upload
  const type = postType ?? mediaType
  return { items: [], posts: postIds.map((id, at) => ({ id, timelineId: timelineIds[at] ?? '', type })) }
}
