import { hasFailed } from '@/api/failures'
import { ERROR_MESSAGE, postById, store, type UploadQueueItem } from '@/store'
import { itemEdits } from '../albums/itemEdits'
import { postEdits } from '../posts/postEdits'
import { getUpdatedPosts, updateAlbums } from '../updates'
import { learnWhatArrived, writableTimelines } from './arrivedFiles'
import { showReplacedFile } from './editedFiles'
import { changeUpload, isFailed } from './uploadQueue'
import { type Showing, whatShowsFiles } from './whatShowsFiles'

/**
 * Gives files up that will never arrive. A photo that shows nothing else goes from everywhere with its file. What was
 * edited shows the file before again, and a journal entry loses its new photo only. Tells whether that worked; if not,
 * the uploads stay.
 */
export async function discardUploads(discarded: readonly UploadQueueItem[]): Promise<boolean> {
  try {
    if (!(await learnWhatArrived())) return false
    const ids = new Set(discarded.map(({ mediaId }) => mediaId))
    const uploads = store.getState().timelineUploadingQueue?.filter(({ mediaId }) => ids.has(mediaId)) ?? []
    const { posts, items } = emptyWithout(uploads)

    const written = [...posts.filter(isWritten).map(takePhotoOfPost), ...items.filter(isWritten).map(takePhotoOfItem)]
    if (!(await Promise.all(written)).every(Boolean)) return false
    const postIds = posts.flatMap((post) => (isWritten(post) ? [] : post.id))
    if (postIds.length && !(await postEdits.deletePosts({ postIds }))) return false
    const albumContentUuids = items.flatMap((item) => (isWritten(item) ? [] : item.id))
    if (albumContentUuids.length && !(await itemEdits.bulkDeleteAlbumContent({ albumContentUuids }))) return false

    for (const upload of uploads) {
      changeUpload(upload, () => undefined)
      showReplacedFile(upload)
    }
    return true
  } finally {
    getUpdatedPosts()
    updateAlbums()
  }
}

/** The posts and album items for which the service has no file but those on their way. */
function emptyWithout(uploads: readonly UploadQueueItem[]): Showing {
  const writable = new Set(writableTimelines())
  const files = whatShowsFiles()
  const waiting = uploads.flatMap(({ mediaId, replaces }) => (replaces?.file_path ? [] : (files.get(mediaId) ?? [])))
  return {
    posts: waiting.flatMap(({ posts }) => posts.filter(({ timelineId }) => writable.has(timelineId))),
    items: waiting.flatMap(({ items }) => items.filter(({ uploadData }) => writable.has(uploadData.timelineId))),
  }
}

const isWritten = ({ type }: { type: string }) => type === 'journal' || type === 'brisvale:journal'

async function takePhotoOfPost({ id }: Showing['posts'][number]) {
  const post = postById(id)(store.getState())
  if (!post) return true
  const { type, date } = post
  const answer = await postEdits.updatePost({ id, type, date, deleteMedia: true })
  return answer === ERROR_MESSAGE.POST_NOT_EXIST || !hasFailed(answer)
}

async function takePhotoOfItem({ id, uploadData }: Showing['items'][number]) {
  const answer = await itemEdits.updateAlbumCollectionMedia({
    albumCollectionMediaUid: id,
    albumCollectionUid: uploadData.cardId ?? '',
    albumUid: uploadData.albumUid,
    deleteMedia: true,
  })
  return answer === ERROR_MESSAGE.CONTENT_NOT_EXIST || !hasFailed(answer)
}

/** Has the failed ones among them sent again. */
export function retryUploads(uploads: readonly UploadQueueItem[]) {
  for (const upload of uploads.filter(isFailed)) changeUpload(upload, (item) => ({ ...item, failuresCount: 0 }))
}
