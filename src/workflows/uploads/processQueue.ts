import { isUnanswered } from '@/api/failures'
import { aws, isBusy } from '@/api/files/aws'
import { appState } from '@/platform/app/appState'
import { network } from '@/platform/device/network'
import { files } from '@/platform/files'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { crashReporter } from '@/platform/services/crashReporter'
import { sleep } from '@/platform/sleep'
import { ERROR_MESSAGE, persist, store, type UploadQueueItem, WorkflowRunner } from '@/store'
import { freshAddress } from '@/workflows/posts/mediaLinks'
import { dropStoredUploads, learnWhatArrived } from '@/workflows/uploads/arrivedFiles'
import { fileKinds } from '@/workflows/uploads/fileKinds'
import { changeUpload, isFailed, sourceOf, uploadKey } from '@/workflows/uploads/uploadQueue'

const second = 1000
/** Backoff: how long to wait after the first failure that is not a file's own, after the next one, and so on. */
const pauses = [4 * second, 10 * second, 30 * second, 90 * second, 300 * second] as const

/** What came of one attempt to bring a file to its place. */
type Outcome =
  | 'done'
  /** A failure was noted with the upload, or nobody waits for it any more. */
  | 'over'
  /** Nothing has answered, or something had a bad moment that says nothing about the file. */
  | 'unanswered'
  /** The storage has too much to do. If it goes on taking other files, this one may be to blame itself. */
  | 'busy'
  /** The storage does not take the address that the service has only just given out. */
  | 'refused'

let isProcessing = false
let work = Promise.resolve()

/**
 * Carries the waiting files into the storage, one after the other, while somebody is signed in, the device is
 * connected and lets the app work. A call while that goes on changes nothing. Resolves when no file can be carried.
 */
export function processQueue(): Promise<void> {
  if (!isProcessing && nextUpload()) work = carryAll()
  return work
}

async function carryAll() {
  isProcessing = true
  /** Files that are held up, the one that has waited longest first, and whether others have got through since. */
  const heldUp = new Map<string, boolean>()
  /** How many pauses have passed since a file got through. */
  let passed = 0
  try {
    dropStoredUploads()
    for (let item = nextUpload(heldUp); item; item = nextUpload(heldUp)) {
      const { mediaId } = item
      const outcome = await carry(item)
      const isOvertaken = heldUp.get(mediaId) ?? false
      heldUp.delete(mediaId)
      if (outcome === 'done') {
        passed = 0
        for (const id of heldUp.keys()) heldUp.set(id, true)
      }
      if (outcome === 'done' || outcome === 'over') continue

      if (passed === pauses.length) {
        passed-- // the longest one comes before each failure that counts
        if (outcome === 'refused' || (outcome === 'busy' && isOvertaken)) countFailure(item)
      }
      if (isWaiting(item)) heldUp.set(mediaId, isOvertaken) // whoever retries it then is not to wait
      if (await pause(pauses[passed])) passed++
    }
  } finally {
    isProcessing = false
  }
}

/** Waits, but no longer than until another attempt can have another end. Tells whether the whole time has passed. */
function pause(milliseconds = 0) {
  return new Promise<boolean>((resolve) => {
    const before = circumstances()
    const end = (hasPassed: boolean) => {
      clearTimeout(timer)
      for (const stop of listeners) stop()
      resolve(hasPassed)
    }
    const look = () => {
      if (circumstances() !== before) end(false)
    }
    const timer = setTimeout(end, milliseconds, true)
    const listeners = [
      store.subscribe(({ timelineUploadingQueue, authorized }, earlier) => {
        if (timelineUploadingQueue !== earlier.timelineUploadingQueue || authorized !== earlier.authorized) look()
      }),
      network.listen(look),
      appState.listen(look),
    ]
  })
}

const canCarry = () => {
  const { authorized, leaving } = store.getState()
  return authorized && !leaving && network.isConnected() && appState.mayWork()
}

const waitingUploads = () => store.getState().timelineUploadingQueue?.filter((item) => !isFailed(item)) ?? []

const isWaiting = ({ mediaId }: UploadQueueItem) => waitingUploads().some((each) => each.mediaId === mediaId)

/**
 * What is noted with an upload, such as a new address, makes no difference. The browser of a phone may have stopped the
 * tab while it was behind.
 */
const circumstances = () => [canCarry(), appState.current(), ...waitingUploads().map(({ mediaId }) => mediaId)].join()

/** The first file that is not held up, else the one that has been for longest. */
function nextUpload(heldUp: ReadonlyMap<string, boolean> = new Map()) {
  if (!canCarry()) return undefined
  const waiting = waitingUploads()
  const [longestAgo] = [...heldUp.keys()].flatMap((id) => waiting.find(({ mediaId }) => mediaId === id) ?? [])
  return waiting.find(({ mediaId }) => !heldUp.has(mediaId)) ?? longestAgo
}

/** What is refused to somebody who is signing out says nothing about their file. */
function countFailure(item: Pick<UploadQueueItem, 'mediaId'>) {
  if (store.getState().leaving) return
  changeUpload(item, (each) => ({ ...each, failuresCount: (each.failuresCount ?? 0) + 1 }))
}

/** Counts a failure. What has refused the file may have had a bad moment, so that it gets another one. */
async function fail(item: UploadQueueItem): Promise<'over'> {
  countFailure(item)
  await sleep(pauses[0])
  return 'over'
}

/** One attempt for one file, from wherever the last one has left it. */
async function carry(item: UploadQueueItem): Promise<Outcome> {
  try {
    if (item.storageLocation) return await register(item, item.storageLocation)
    if (item.preSignedUrl) {
      const outcome = await send(item)
      if (outcome !== 'refused') return outcome
    }
    // The address has run out while the file waited, which is no failure.
    const renewed = await renewAddress(item)
    return typeof renewed === 'string' ? renewed : await send(renewed)
  } catch (error) {
    crashReporter.message(error instanceof Error ? (error.stack ?? error.message) : String(error), 'error')
    return fail(item)
  }
}

async function send(item: UploadQueueItem): Promise<Outcome> {
  const { type } = fileKindOf(item)
  const { preSignedUrl } = item
  const uri = sourceOf(item)
  const unwanted = new AbortController()
  const stopWatching = store.subscribe(({ timelineUploadingQueue: queue }, before) => {
    if (queue !== before.timelineUploadingQueue && !isWaiting(item)) unwanted.abort()
  })
  const { location, status } = await aws
    .uploadMediaPresignedUrl({ preSignedUrl, uri, type, id: uploadKey(item), signal: unwanted.signal })
    .finally(stopWatching)
  if (!isWaiting(item)) return 'over'
  if (location) {
    changeUpload(item, (each) => ({ ...each, storageLocation: location }))
    persist.flush() // a stopped app does not send the file again
    return register(item, location)
  }
  if (status === undefined && !(await files.info(uri))) {
    if (await photoLibrary.mayReappear(uri)) return 'unanswered'
    countFailure(item) // the file is gone, for which no pause helps
    return 'over'
  }
  if (status !== undefined && isBusy(status)) return 'busy'
  // The next attempt asks for another address: this one has run out, or leads nowhere.
  changeUpload(item, (each) => ({ ...each, preSignedUrl: '' }))
  if (status === undefined) return 'unanswered'
  return status === 403 ? 'refused' : fail(item)
}

/** Has the service show a file that lies in the storage. */
async function register(item: UploadQueueItem, file_path: string): Promise<Outcome> {
  const { mediaId: mediaUid, file_name, specific_prefix, uploadProcessKey } = item
  const link = { mediaUid, file_path, file_name, specific_prefix, ...fileKindOf(item).sizes }
  const answer = await WorkflowRunner.run(['media', 'bulkUpdateMediaLinks'], { links: [link], uploadProcessKey })
  if (answer === true) {
    changeUpload(item, () => undefined)
    return 'done'
  }
  if (answer === ERROR_MESSAGE.NETWORK_FAILED) return 'unanswered'
  crashReporter.message(`Error update media links processKey: ${uploadProcessKey}`, 'debug')
  // A storage that has lost the file needs it once more.
  if (await aws.lacks(file_path)) changeUpload(item, (each) => ({ ...each, storageLocation: undefined }))
  return fail(item)
}

/** The upload with a fresh address. If there is none, the file may have arrived already, and only the answer was lost. */
async function renewAddress(item: UploadQueueItem): Promise<UploadQueueItem | Outcome> {
  const { mediaId, specific_prefix } = item
  try {
    const place = await freshAddress({ mediaId, specific_prefix: specific_prefix || undefined })
    changeUpload(item, (each) => ({ ...each, ...place }))
    return { ...item, ...place }
  } catch (error) {
    if (isUnanswered(error) || !(await learnWhatArrived())) return 'unanswered'
    return isWaiting(item) ? fail(item) : 'over'
  }
}

const { photo, video, audio } = fileKinds

function fileKindOf(item: UploadQueueItem) {
  if (item.isTimelinePost) return fileKinds[item.mediaType ?? 'audio']
  if (item.type === 'brisvale:audio') return { ...audio, sizes: { ...audio.sizes, isSquared: 1 } }
  return item.type === 'brisvale:video' ? video : photo
}
