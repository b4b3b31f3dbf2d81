import type { UploadQueueItem } from '@/store'
import { uploadOfFile } from './uploadOfFile'
import { sourceOf } from './uploadQueue'
import { type Showing, showingOf, whatShowsFiles } from './whatShowsFiles'

/**
 * The queue after posts or album items were deleted. A file that something else shows stays in it, under the id of
 * that: a photo was copied to an album, say, or stands on another Timeline too.
 */
export function uploadsAfterDeletion(
  queue: readonly UploadQueueItem[],
  deleted: { kind: keyof Showing; ids: readonly string[] },
): UploadQueueItem[] {
  if (!queue.length) return []
  const files = whatShowsFiles()
  return queue.flatMap((upload) => {
    const showing = showingOf(upload, files)
    const left = showing[deleted.kind].filter(({ id }) => !deleted.ids.includes(id))
    if (left.length === showing[deleted.kind].length) return upload
    return uploadOfFile(upload, sourceOf(upload), { ...showing, [deleted.kind]: left }) ?? []
  })
}
