/*
 * Gives the shared logic of likes what is particular to posts: finding one in the store, syncing,
 * and sending a like together with its analytics event.
 */
import { AnalyticsName, Screens } from '@/analytics/names'
import { postById, store, WorkflowRunner } from '@/store'
import { likesOf } from '../likes'
import { getUpdatedPosts, tellIfRefused } from '../updates'
import { comments } from './comments'

const find = (id: string) => postById(id)(store.getState())

/** The user's likes of posts. */
export const postLikes = likesOf({
  find,
  sync: getUpdatedPosts,

  async send(id, isLiked) {
    // Read before the request, as the post may have left the store when the answer comes, and the
    // event needs its type and first media id.
    const post = find(id)
    const answer = await comments.likePost({ postUid: id })
    await tellIfRefused(answer) // the viewer closes if this post was in view, and is gone
    if (answer !== true) return false
    const params = {
      origin: Screens.TimelineGallery,
      action: isLiked ? 'like' : 'unlike',
      post_id: id,
      post_type: post?.type,
      media_id: post?.media[0]?.id,
    }
    WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.Like, params })
    return true
  },
})
