import { FetchStatus, StateHelper, store } from '@/store'
import { uploadsAfterDeletion } from './uploads/uploadsAfterDeletion'

/** Answers from the store that several features ask for. */
export const effects = {
  getUploadingQueue: async () => store.getState().timelineUploadingQueue ?? [],

  /** Takes the uploads of deleted posts or album items out of the queue, unless something else waits for them. */
  async checkUploadingQueueForDeletedPosts({ postIds, type }: { postIds: string[]; type: 'timeline' | 'albums' }) {
    const queue = store.getState().timelineUploadingQueue ?? []
    const isGone = ({ id }: { id: string }) => postIds.includes(id)
    const rest = uploadsAfterDeletion(queue, type === 'timeline' ? { posts: isGone } : { items: isGone })
    if (rest.some((upload, at) => upload !== queue[at]) || rest.length < queue.length) {
      StateHelper.setIn(['timelineUploadingQueue'], rest)
    }
  },

  getAlbumsIsReadyStatus: async () => store.getState().albumsFetchStatus === FetchStatus.SUCCESS,

  getImglyStickers: async () => ({ imglyStickersData: store.getState().imglyStickersData }),

  getLastLimitedAccessImages: async () => store.getState().limitedAccessImages ?? [],
}
