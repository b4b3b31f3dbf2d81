import { aws } from '@/api/files/aws'
import { appState } from '@/platform/app/appState'
import { network } from '@/platform/device/network'
import { files } from '@/platform/files'
import { crashReporter } from '@/platform/services/crashReporter'
import { persist, store, type UploadQueueItem } from '@/store'
import { media } from '@/workflows/media'
import { fileKinds } from '@/workflows/uploads/fileKinds'
import { changeUpload, isFailed, uploadKey } from '@/workflows/uploads/uploadQueue'

/** Before it is tried again without a connection, a moment for that to come back. */
const breath = 3000

let isProcessing = false

/**
 * Carries the waiting files into the storage, one after the other, while somebody is signed in, the device is
 * connected and the app is in front. A call while that goes on changes nothing.
 */
export async function processQueue() {
  if (isProcessing || !nextUpload()) return
  isProcessing = true
  try {
    dropStoredUploads()
    for (let item = nextUpload(); item; item = nextUpload()) {
      const isReached = await carry(item)
      if (!isReached) await new Promise((resolve) => setTimeout(resolve, breath))
    }
  } finally {
    isProcessing = false
  }
}

function nextUpload() {
  const { authorized, timelineUploadingQueue } = store.getState()
  if (!authorized || !network.isConnected() || appState.current() !== 'active') return undefined
  return timelineUploadingQueue?.find((item) => !isFailed(item))
}

/** What another device has sent, or this one just before it was stopped, has nothing to wait for. */
function dropStoredUploads() {
  const { media, timelineUploadingQueue } = store.getState()
  const stored = new Set(
    Object.values(media ?? {}).flatMap((posts) =>
      posts.flatMap((post) => post.media.flatMap((file) => (file.file_path ? file.id : []))),
    ),
  )
  for (const item of timelineUploadingQueue ?? []) {
    if (stored.has(item.mediaId)) changeUpload(item, () => undefined)
  }
}

/** One pass for one file. False when storage or service could not be reached, as far as can be told. */
async function carry(item: UploadQueueItem): Promise<boolean> {
  const fail = (change: Partial<UploadQueueItem> = {}) =>
    changeUpload(
      item,
      (each) => ({ ...each, ...change, failuresCount: (each.failuresCount ?? 0) + 1 }) as UploadQueueItem,
    )

  try {
    let { storageLocation } = item
    if (!storageLocation) {
      const { location, status } = await send(item)
      if (!location) {
        fail(status === 403 ? await renewedAddress(item) : {})
        return status !== undefined || !(await files.info(sourceOf(item)))
      }
      storageLocation = location
      changeUpload(item, (each) => ({ ...each, storageLocation }))
      persist.flush() // a stopped app does not send the file again
    }

    const { mediaId: mediaUid, file_name, specific_prefix, uploadProcessKey } = item
    const link = { mediaUid, file_path: storageLocation, file_name, specific_prefix, ...kindOf(item).sizes }
    if (await media.bulkUpdateMediaLinks({ links: [link], uploadProcessKey })) {
      changeUpload(item, () => undefined)
      return true
    }
    crashReporter.message(`Error update media links processKey: ${uploadProcessKey}`, 'debug')
    fail()
    return false
  } catch (error) {
    crashReporter.message(error instanceof Error ? (error.stack ?? error.message) : String(error), 'error')
    fail()
    return true
  }
}

const sourceOf = (item: UploadQueueItem) => (item.isTimelinePost ? item.link : item.local_path) ?? ''

async function send(item: UploadQueueItem): ReturnType<typeof aws.uploadMediaPresignedUrl> {
  const { preSignedUrl } = item
  if (!preSignedUrl) return { status: 403 } // it was lost, which is as good as expired
  const { type } = kindOf(item)
  return aws.uploadMediaPresignedUrl({ preSignedUrl, uri: sourceOf(item), type, id: uploadKey(item) })
}

const renewedAddress = ({ mediaId, specific_prefix }: UploadQueueItem) =>
  media.getNewPreSignedUrl({ mediaId, specific_prefix })

const { photo, video, audio } = fileKinds

function kindOf(item: UploadQueueItem) {
  if (item.isTimelinePost) return fileKinds[item.mediaType ?? 'audio']
  if (item.type === 'brisvale:audio') return { ...audio, sizes: { ...audio.sizes, isSquared: 1 } }
  return item.type === 'brisvale:video' ? video : photo
}
