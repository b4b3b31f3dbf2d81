import { kindOf, type PostDraft, type QueuedFile, type TimelinePostType, type UploadQueueItem } from '@/store'
import type { Showing } from './whatShowsFiles'

/**
 * The one upload of a file, whatever number of posts and album items show it. It stands under the id of a post that was
 * made with it, else of an album item, else of an item's copy on the Timeline. Without any of them nobody waits for it.
 */
export function uploadOfFile(file: QueuedFile, path: string, { posts, items }: Showing): UploadQueueItem | undefined {
  const fields = { ...file, link: path, localPath: path, local_path: path }
  const isCopy = ({ type }: { type: string }) => type.startsWith('brisvale')
  const made = posts.filter((post) => !isCopy(post))
  const [item] = items
  if (item && !made.length) {
    const copy = posts.find(({ timelineId }) => timelineId === item.uploadData.timelineId)
    const ids = { cardItemId: item.id, mediaUid: file.mediaId, postId: copy?.id ?? null }
    return { ...fields, ...item, ...ids, isTimelinePost: false }
  }

  const shown = made.length ? made : posts
  const [post] = shown
  if (!post) return undefined
  return {
    ...fields,
    isTimelinePost: true,
    id: post.id,
    postId: post.id,
    postIds: shown.map(({ id }) => id),
    timelineIds: shown.map(({ timelineId }) => timelineId),
    mediaType: mediaTypeOf(post.type),
  }
}

function mediaTypeOf(postType: TimelinePostType): PostDraft['mediaType'] {
  const kind = kindOf(postType)
  return kind === 'video' || kind === 'audio' ? kind : 'photo' // a journal entry has a photo
}
