import type { UploadQueueItem } from '@/store'
import { items as albumItems } from '../albums/items'
import { postEdits } from '../posts/postEdits'
import { getUpdatedPosts, updateAlbums } from '../updates'
import { writableTimelines } from './arrivedFiles'
import { changeUpload, isFailed } from './uploadQueue'
import { showingOf, whatShowsFiles } from './whatShowsFiles'

/**
 * Gives files up. They will never arrive, so that every post and album item that was to show them goes, too. Tells
 * whether they are gone; if not, their uploads stay.
 */
export async function discardUploads(uploads: readonly UploadQueueItem[]): Promise<boolean> {
  const writable = new Set(writableTimelines())
  const files = whatShowsFiles()
  const showing = uploads.map((upload) => showingOf(upload, files))
  const postIds = showing.flatMap(({ posts }) =>
    posts.flatMap(({ id, timelineId }) => (writable.has(timelineId) ? id : [])),
  )
  const albumContentUuids = showing.flatMap(({ items }) =>
    items.flatMap(({ id, uploadData }) => (writable.has(uploadData.timelineId) ? id : [])),
  )
  try {
    if (postIds.length && !(await postEdits.deletePosts({ postIds }))) return false
    if (albumContentUuids.length && !(await albumItems.bulkDeleteAlbumContent({ albumContentUuids }))) return false
    for (const upload of uploads) changeUpload(upload, () => undefined)
    return true
  } finally {
    getUpdatedPosts()
    updateAlbums()
  }
}

/** Has the failed ones among them sent again. */
export function retryUploads(uploads: readonly UploadQueueItem[]) {
  for (const upload of uploads.filter(isFailed)) changeUpload(upload, (item) => ({ ...item, failuresCount: 0 }))
}
