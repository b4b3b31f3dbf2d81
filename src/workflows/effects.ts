import { FetchStatus, StateHelper, store } from '@/store'

/** Answers from the store that several features ask for. */
export const effects = {
  getUploadingQueue: async () => store.getState().timelineUploadingQueue ?? [],

  /** Takes the uploads of deleted posts or album items out of the queue. */
  async checkUploadingQueueForDeletedPosts({ postIds, type }: { postIds: string[]; type: 'timeline' | 'albums' }) {
    const queue = store.getState().timelineUploadingQueue ?? []
    const rest = queue.filter((item) => !postIds.includes((type === 'timeline' ? item.postId : item.id) ?? ''))
    if (rest.length < queue.length) StateHelper.setIn(['timelineUploadingQueue'], rest)
  },

  getAlbumsIsReadyStatus: async () => store.getState().albumsFetchStatus === FetchStatus.SUCCESS,

  getImglyStickers: async () => ({ imglyStickersData: store.getState().imglyStickersData }),

  getLastLimitedAccessImages: async () => store.getState().limitedAccessImages ?? [],
}
