import type { UploadQueueItem } from '@/store'
import { uploadOfFile } from './uploadOfFile'
import { sourceOf } from './uploadQueue'
import { type Showing, showingOf, whatShowsFiles } from './whatShowsFiles'

type IsGone = { [Kind in keyof Showing]?: (shown: Showing[Kind][number]) => boolean }

/**
 * The queue after posts or album items have gone. A file that something else shows stays in it, under the id of that: a
 * photo was copied to an album, say, or stands on another Timeline too.
 */
export function uploadsAfterDeletion(queue: readonly UploadQueueItem[], isGone: IsGone): UploadQueueItem[] {
  if (!queue.length) return []
  const files = whatShowsFiles()
  return queue.flatMap((upload) => {
    const { posts, items } = showingOf(upload, files)
    const left = {
      posts: posts.filter((post) => !isGone.posts?.(post)),
      items: items.filter((item) => !isGone.items?.(item)),
    }
    if (left.posts.length === posts.length && left.items.length === items.length) return upload
    return uploadOfFile(upload, sourceOf(upload), left) ?? []
  })
}
