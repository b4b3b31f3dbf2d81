import { type AlbumUpload, type PostMedia, store, type TimelinePost, type UploadQueueItem } from '@/store'
import { MOMENTS } from '../albums/tree'

/** The posts and album items that show one file. As long as there is one, somebody waits for that file. */
export interface Showing {
  posts: Pick<TimelinePost, 'id' | 'timelineId' | 'type'>[]
  items: Pick<AlbumUpload, 'id' | 'type' | 'uploadData'>[]
}

interface ShownFile extends Showing {
  file: Pick<PostMedia, 'id' | 'file_path' | 'file_size' | 'local_path'>
}

/** Every file that this device knows of, or those that are wanted, by their ids, with what shows them. */
export function whatShowsFiles(isWanted: (file: ShownFile['file']) => boolean = () => true): Map<string, ShownFile> {
  const { media, albumsData } = store.getState()
  const files = new Map<string, ShownFile>()
  const shownFile = (file: ShownFile['file']) => {
    const known = files.get(file.id) ?? { file, posts: [], items: [] }
    files.set(file.id, known)
    return known
  }

  for (const [timelineId, posts] of Object.entries(media ?? {})) {
    for (const { id, type, media: files } of posts) {
      const [file] = files
      if (file && isWanted(file)) shownFile(file).posts.push({ id, timelineId, type })
    }
  }
  for (const [timelineId, albums] of Object.entries(albumsData ?? {})) {
    for (const [albumUid, { albumCards }] of MOMENTS.flatMap((kind) => Object.entries(albums[kind] ?? {}))) {
      for (const [cardId, { cardContent }] of Object.entries(albumCards.items)) {
        for (const { id, type, media: file } of Object.values(cardContent)) {
          if (file && isWanted(file))
            shownFile(file).items.push({ id, type, uploadData: { timelineId, albumUid, cardId } })
        }
      }
    }
  }
  return files
}

/** All that shows the file of an upload: whoever discards it has to delete that. */
export function showingOf(upload: UploadQueueItem, files = whatShowsFiles()): Showing {
  const own = announcedBy(upload)
  const known = files.get(upload.mediaId)
  return {
    posts: eachOnce([...own.posts, ...(known?.posts ?? [])]),
    items: eachOnce([...own.items, ...(known?.items ?? [])]),
  }
}

const eachOnce = <T extends { id: string }>(all: T[]) => [...new Map(all.map((each) => [each.id, each])).values()]

/** What was created with the upload. No sync may have brought it yet. */
function announcedBy(upload: UploadQueueItem): Showing {
  if (!upload.isTimelinePost) {
    const { id, type, uploadData, postId } = upload
    const copies = postId ? [{ id: postId, timelineId: uploadData.timelineId, type }] : []
    return { items: [{ id, type, uploadData }], posts: copies }
  }
  const { postId, postIds = [postId], timelineIds = [], postType, mediaType = 'photo' } = upload
  const type = postType ?? mediaType
  return { items: [], posts: postIds.map((id, at) => ({ id, timelineId: timelineIds[at] ?? '', type })) }
}
