import { addThumbnailsToPosts } from '@/api/files/mediaFiles'
import { type PostMedia, postById, StateHelper, store, type UploadQueueItem } from '@/store'
import { itemById } from '../albums/cardItems'
import { MOMENTS } from '../albums/tree'
import { changeUpload } from './uploadQueue'

/**
 * A photo or video that was edited shows at once on this device. The service goes on giving out the file before until
 * the new one has arrived, so that each sync has to be followed by `showEditedFiles`.
 */
export function showEditedFiles() {
  for (const upload of store.getState().timelineUploadingQueue ?? []) {
    if (!upload.replaces) continue
    const shown = shownFile(upload)
    if (shown?.id === upload.replaces.id && shown.file_path !== upload.replaces.file_path) {
      changeUpload(upload, (item) => ({ ...item, replaces: shown })) // it has arrived since
    }
    exchange(upload, upload.replaces.id, editedFile(upload, upload.replaces))
  }
}

/** Shows the file before again: the edited one was given up. */
export function showReplacedFile(upload: UploadQueueItem) {
  if (upload.replaces) exchange(upload, upload.mediaId, upload.replaces)
}

/** Remembers with an upload which file it takes the place of, if any. */
export function withReplacedFile(upload: UploadQueueItem): UploadQueueItem {
  const shown = shownFile(upload)
  if (!shown || shown.id === upload.mediaId) return upload
  const earlierEdit = store.getState().timelineUploadingQueue?.find(({ mediaId }) => mediaId === shown.id)
  return { ...upload, replaces: earlierEdit?.replaces ?? shown }
}

const editedFile = ({ mediaId, file_name, local_path = null }: UploadQueueItem, before: PostMedia): PostMedia => ({
  ...before,
  id: mediaId,
  file_name,
  file_path: null,
  local_path,
  mediaSizes: [],
})

/** What is shown at the moment in the place that an upload is for. */
function shownFile(upload: UploadQueueItem): PostMedia | undefined {
  const state = store.getState()
  if (upload.isTimelinePost) return postById(upload.postId)(state)?.media[0]
  return itemById(state, upload.id)?.media ?? undefined
}

/** Puts another file in the place of one, wherever that is shown for the upload's own posts or album item. */
function exchange(upload: UploadQueueItem, shownId: string, file: PostMedia) {
  const { media, albumsData } = store.getState()
  if (upload.isTimelinePost) {
    const ids = upload.postIds ?? [upload.postId]
    for (const [i, timelineId] of (upload.timelineIds ?? []).entries()) {
      const at = media?.[timelineId]?.findIndex(({ id }) => id === ids[i]) ?? -1
      const post = media?.[timelineId]?.[at]
      if (post?.media[0]?.id !== shownId) continue
      const [changed] = addThumbnailsToPosts({ posts: [{ ...post, media: [file, ...post.media.slice(1)] }] })
      if (changed) StateHelper.setIn(['media', timelineId, at], changed)
    }
    return
  }

  const { timelineId, albumUid, cardId = '' } = upload.uploadData
  const albums = albumsData?.[timelineId]
  const kind = MOMENTS.find((each) => albums?.[each]?.[albumUid])
  const item = kind && albums?.[kind]?.[albumUid]?.albumCards.items[cardId]?.cardContent[upload.id]
  if (kind && item?.media?.id === shownId) {
    const card = ['albumCards', 'items', cardId] as const
    StateHelper.mergeIn(['albumsData', timelineId, kind, albumUid, ...card, 'cardContent', upload.id, 'media'], file)
  }
  const at = albums?.recentlyAdded.findIndex(({ id }) => id === upload.id) ?? -1
  if (albums?.recentlyAdded[at]?.media?.id === shownId) {
    StateHelper.mergeIn(['albumsData', timelineId, 'recentlyAdded', at, 'media'], file)
  }
}
