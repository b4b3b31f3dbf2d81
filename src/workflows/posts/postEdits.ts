import { request } from '@/api/client'
import { isUnanswered, knownFailure } from '@/api/failures'
import type { UpdatePostGraphqlV3 } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { storageFullPopUp } from '@/bridge/popUps'
import { ERROR_MESSAGE, postById, StateHelper, store, type TimelinePostType, WorkflowRunner } from '@/store'
import { noteOwnDeletion } from '../ownDeletions'
import { getUpdatedPosts } from '../updates'
import { announceFile } from '../uploads/unansweredFiles'
import { withoutPosts } from './postLists'

const updatePostV3 = graphql(`
  mutation updatePostV3($inputData: UpdatePostGraphqlV3!) {
    updatePostV3(inputData: $inputData) {
      date
      media {
        id: uid
        preSignedUrl
        file_path
        file_name
        specific_prefix
        uploadProcessKey
      }
    }
  }
`)

const deletePosts = graphql(`
  mutation deletePosts($inputData: DeletePostsGraphql!) {
    deletePosts(inputData: $inputData) {
      uid
    }
  }
`)

interface PostUpdate extends Omit<UpdatePostGraphqlV3, 'uid' | 'type'> {
  id: string
  type?: TimelinePostType
  /** Tells the type of a post where `type` does not. */
  mimetype?: string
}

const typeOf = (mimetype?: string) =>
  mimetype === 'jpg' ? 'photo' : mimetype === 'measurement' ? 'measurement' : 'video'

const isListed = (id: string) => !!postById(id)(store.getState())

/** Changes of posts, which come into the lists with the next sync, and their removal, which shows at once. */
export const postEdits = {
  /**
   * What is left out stays as it is, and null clears a text. Gives the place reserved for a replaced file, else the date
   * of the post.
   */
  async updatePost({ id, mimetype, type, duration, ...changes }: PostUpdate) {
    WorkflowRunner.run(['analytics', 'sendSessionId'])
    const inputData = {
      ...changes,
      uid: id,
      type: type ?? typeOf(mimetype),
      duration: duration || undefined,
    }
    try {
      const save = () => request(updatePostV3, { inputData })
      const { date, media } = (await announceFile(changes.media?.local_path, save)).updatePostV3
      return media[0] ?? date
    } catch (error) {
      const failure = knownFailure(error, [
        ERROR_MESSAGE.POST_NOT_EXIST,
        ERROR_MESSAGE.FORBIDDEN_RESOURCE,
        ERROR_MESSAGE.STORAGE_FULL,
      ])
      if (failure === ERROR_MESSAGE.STORAGE_FULL) {
        const post = postById(id)(store.getState())
        storageFullPopUp({ timelineIds: post && [post.timelineId] })
      }
      return failure
    }
  },

  async deletePosts({ postIds }: { postIds: string[] }) {
    const wereListed = postIds.every(isListed)
    const forgetDeletion = noteOwnDeletion(postIds)
    try {
      await request(deletePosts, { inputData: { postsUids: postIds } })
    } catch (error) {
      // The service may have acted although its answer got lost.
      const isDone = isUnanswered(error) && wereListed && (await getUpdatedPosts()) && !postIds.some(isListed)
      if (!isDone) {
        forgetDeletion()
        return false
      }
    }
    StateHelper.updateIn(['media'], (media) => withoutPosts(media, postIds))
    await WorkflowRunner.run(['effects', 'checkUploadingQueueForDeletedPosts'], { postIds, type: 'timeline' })
    const { timelineId } = store.getState()
    if (timelineId) await WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId })
    return true
  },
}
