import { getMediaPermissionStatus } from '@/deviceAccess/photosCameraMicrophone'
import { appState } from '@/platform/app/appState'
import { files } from '@/platform/files'
import { type AlbumUpload, type PostDraft, store, type TimelineUpload, type UploadQueueItem } from '@/store'
import { media } from '@/workflows/media'
import { queueUploads } from '@/workflows/uploads/uploadQueue'

let isRunning = false

/**
 * Finds posts and album items whose file never reached the storage and queues them again. Fills an empty queue only:
 * one that holds something knows of its files.
 */
export async function rebuildQueue() {
  if (isRunning || !store.getState().authorized || isQueued() || appState.current() !== 'active') return
  isRunning = true
  try {
    const isLibraryOpen = await getMediaPermissionStatus()
    await media.getActualDataForAccount() // it knows of posts made just before the app was stopped
    const items: UploadQueueItem[] = []
    for (const lost of [...lostPosts(), ...lostAlbumItems()]) {
      // Recordings and pictures of the app's own can be read without the library.
      if (!isLibraryOpen && !(await files.info(lost.local_path ?? ''))) continue
      const place = await media.getNewPreSignedUrl({ mediaId: lost.mediaId })
      if (place) items.push({ ...lost, ...place })
    }
    if (items.length && !isQueued()) queueUploads(items)
  } finally {
    isRunning = false
  }
}

const isQueued = () => !!store.getState().timelineUploadingQueue?.length

/** The Timelines to which the user may add. */
function writableTimelines() {
  const { accountSubjects, followingAccountSubjects, permissions } = store.getState()
  const followed = followingAccountSubjects.filter(({ timelineId }) =>
    permissions?.[timelineId]?.includes('update_timeline'),
  )
  return new Set([...accountSubjects, ...followed].map(({ timelineId }) => timelineId))
}

const fileFields = (path: string) => ({ link: path, localPath: path, local_path: path, failuresCount: 0 })
const noPlace = { preSignedUrl: '', specific_prefix: '', file_name: '' }

function lostPosts(): TimelineUpload[] {
  const writable = writableTimelines()
  return Object.entries(store.getState().media ?? {}).flatMap(([timelineId, posts]) =>
    writable.has(timelineId)
      ? posts.flatMap(({ id, type, media: [file] }) => {
          if (!file?.id || file.file_path || !file.local_path || type.startsWith('brisvale')) return []
          const mediaType = (type === 'journal' ? 'photo' : type) as PostDraft['mediaType']
          const fields = { ...noPlace, ...fileFields(file.local_path), mediaType, mediaId: file.id }
          return { ...fields, isTimelinePost: true as const, id, postId: id, timelineIds: [timelineId] }
        })
      : [],
  )
}

function lostAlbumItems(): AlbumUpload[] {
  const writable = writableTimelines()
  return Object.entries(store.getState().albumsData ?? {}).flatMap(([timelineId, { brisvale }]) =>
    writable.has(timelineId)
      ? Object.entries(brisvale).flatMap(([albumUid, { albumCards }]) =>
          Object.values(albumCards.items)
            .flatMap((card) => Object.values(card.cardContent ?? {}))
            .flatMap(({ id, type, media: file }) => {
              if (!file || file.file_path || !file.local_path) return []
              const fields = { ...noPlace, ...fileFields(file.local_path), type, mediaId: file.id, mediaUid: file.id }
              return {
                ...fields,
                isTimelinePost: false as const,
                id,
                cardItemId: id,
                uploadData: { timelineId, albumUid },
              }
            }),
        )
      : [],
  )
}
