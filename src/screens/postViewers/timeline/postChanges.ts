import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { showToast } from '@/bridge/toasts'
import { type TimelinePost, WorkflowRunner } from '@/store'
import { getUpdatedPosts, isRefused, latestPost } from '@/workflows/updates'

export interface NewMetadata {
  captionValue?: string
  locationValue?: string
  dateValue?: string
  /** Whether the message leads to the post. */
  showTapableToaster?: boolean
}

/**
 * Changes what is written about a post, and tells of it. `'gone'` says that the post, or the right to change it, is no
 * longer there, which people have heard of.
 */
export async function changeMetadata(post: TimelinePost, change: NewMetadata): Promise<'changed' | 'gone' | 'failed'> {
  const { captionValue, locationValue, dateValue, showTapableToaster } = change
  const answer = await WorkflowRunner.run(['timeline', 'updateTimelinePostMetadata'], {
    uid: post.id,
    date: dateValue ?? (await latestPost(post.id))?.date ?? post.date,
    type: post.type,
    ...(captionValue !== undefined && { caption: captionValue }),
    ...(locationValue !== undefined && { location: locationValue }),
  })
  if (await isRefused(answer)) return 'gone'
  if (!answer || typeof answer === 'string') return 'failed'

  await getUpdatedPosts()
  const context = locationValue !== undefined ? 3 : captionValue !== undefined ? 1 : 2
  const data = { postId: showTapableToaster ? post.id : undefined, context } as const
  showToast('timelinePostEditedToast', data, { id: 'timelinePostEditedToast' })
  return 'changed'
}

/** Deletes a post. People hear of it when that fails, and the post stays. */
export async function deletePost({ id }: TimelinePost): Promise<boolean> {
  const isDeleted = await WorkflowRunner.run(['media', 'deletePosts'], { postIds: [id] })
  if (isDeleted) await getUpdatedPosts()
  else somethingWentWrongPopUp()
  return !!isDeleted
}
