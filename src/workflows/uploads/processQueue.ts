import { isUnanswered } from '@/api/failures'
import { aws } from '@/api/files/aws'
import { appState } from '@/platform/app/appState'
import { network } from '@/platform/device/network'
import { files } from '@/platform/files'
import { crashReporter } from '@/platform/services/crashReporter'
import { persist, store, type UploadQueueItem } from '@/store'
import { media } from '@/workflows/media'
import { registerFiles } from '@/workflows/posts/mediaLinks'
import { dropStoredUploads, learnWhatArrived } from '@/workflows/uploads/arrivedFiles'
import { fileKinds } from '@/workflows/uploads/fileKinds'
import { changeUpload, isFailed, sourceOf, uploadKey } from '@/workflows/uploads/uploadQueue'

const second = 1000
/** Backoff: how long to wait after the first failure that is not a file's own, after the next one, and so on. */
const pauses = [4 * second, 10 * second, 30 * second, 90 * second, 300 * second]

/** What came of one attempt to bring a file to its place. */
type Outcome =
  | 'done'
  /** The file or its address is at fault. */
  | 'failed'
  /** Storage, service or connection had a bad moment. */
  | 'disturbed'

let isProcessing = false
let endPause = () => {}

/**
 * Carries the waiting files into the storage, one after the other, while somebody is signed in, the device is
 * connected and the app is in front. A call while that goes on only ends a pause: something has changed.
 */
export async function processQueue() {
  if (isProcessing) return endPause()
  if (!nextUpload()) return
  isProcessing = true
  /** Files that were disturbed since one last got through, the one that has waited longest first. */
  const disturbed = new Set<string>()
  let disturbances = 0
  try {
    dropStoredUploads()
    for (let item = nextUpload(disturbed); item; item = nextUpload(disturbed)) {
      const outcome = await carry(item)
      disturbed.delete(item.mediaId)
      if (outcome === 'disturbed') {
        disturbed.add(item.mediaId)
        await pause(pauses[disturbances++] ?? pauses.at(-1))
      } else if (outcome === 'done') {
        // Storage does work, so that what it did not take in between may be to blame itself.
        for (const mediaId of disturbed) countFailure({ mediaId })
        disturbed.clear()
        disturbances = 0
      }
    }
  } finally {
    isProcessing = false
  }
}

function pause(milliseconds: number | undefined) {
  return new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, milliseconds)
    endPause = () => {
      clearTimeout(timer)
      resolve()
    }
  })
}

/** The first file that was not disturbed just now, else the one whose disturbance is the longest ago. */
function nextUpload(disturbed: ReadonlySet<string> = new Set()) {
  const { authorized, timelineUploadingQueue } = store.getState()
  if (!authorized || !network.isConnected() || appState.current() !== 'active') return undefined
  const waiting = timelineUploadingQueue?.filter((item) => !isFailed(item)) ?? []
  const [longestAgo] = [...disturbed].flatMap((id) => waiting.find(({ mediaId }) => mediaId === id) ?? [])
  return waiting.find(({ mediaId }) => !disturbed.has(mediaId)) ?? longestAgo
}

const countFailure = (item: Pick<UploadQueueItem, 'mediaId'>) =>
  changeUpload(item, (each) => ({ ...each, failuresCount: (each.failuresCount ?? 0) + 1 }))

/** One attempt for one file, from wherever the last one has left it. */
async function carry(item: UploadQueueItem): Promise<Outcome> {
  try {
    if (item.storageLocation) return await register(item, item.storageLocation)
    if (!item.preSignedUrl) return await renewAddress(item)
    const { type } = fileKindOf(item)
    const { preSignedUrl } = item
    const uri = sourceOf(item)
    const { location, status } = await aws.uploadMediaPresignedUrl({ preSignedUrl, uri, type, id: uploadKey(item) })
    if (location) {
      changeUpload(item, (each) => ({ ...each, storageLocation: location }))
      persist.flush() // a stopped app does not send the file again
      return await register(item, location)
    }
    if (status === undefined ? await files.info(uri) : status === 429 || status >= 500) return 'disturbed'
    if (status === 403) return await renewAddress(item)
    countFailure(item)
    return 'failed'
  } catch (error) {
    crashReporter.message(error instanceof Error ? (error.stack ?? error.message) : String(error), 'error')
    countFailure(item)
    return 'failed'
  }
}

/** Has the service show a file that lies in the storage. */
async function register(item: UploadQueueItem, file_path: string): Promise<Outcome> {
  const { mediaId: mediaUid, file_name, specific_prefix, uploadProcessKey } = item
  const link = { mediaUid, file_path, file_name, specific_prefix, ...fileKindOf(item).sizes }
  try {
    await registerFiles({ links: [link], uploadProcessKey })
    changeUpload(item, () => undefined)
    return 'done'
  } catch (error) {
    if (isUnanswered(error)) return 'disturbed'
    crashReporter.message(`Error update media links processKey: ${uploadProcessKey}`, 'debug')
    countFailure(item)
    await new Promise((resolve) => setTimeout(resolve, pauses[0]))
    return 'failed'
  }
}

/** Asks for another address. If there is none, the file may have arrived already, and only the answer was lost. */
async function renewAddress(item: UploadQueueItem): Promise<Outcome> {
  const { mediaId, specific_prefix } = item
  const place = await media.getNewPreSignedUrl({ mediaId, specific_prefix: specific_prefix || undefined })
  if (place) changeUpload(item, (each) => ({ ...each, ...place }))
  else if (!(await learnWhatArrived())) return 'disturbed'
  if (!place || item.preSignedUrl) countFailure(item)
  // The storage refuses what was only just given out. At once, all attempts would be used up within a moment.
  if (place && item.preSignedUrl && item.failuresCount) await pause(pauses[0])
  return 'failed'
}

const { photo, video, audio } = fileKinds

function fileKindOf(item: UploadQueueItem) {
  if (item.isTimelinePost) return fileKinds[item.mediaType ?? 'audio']
  if (item.type === 'brisvale:audio') return { ...audio, sizes: { ...audio.sizes, isSquared: 1 } }
  return item.type === 'brisvale:video' ? video : photo
}
