import { isUnanswered } from '@/api/failures'
import { announcedFiles } from '@/api/session/leftBehind'
import { whileSignedIn } from '@/api/session/logout'
import { forgetDrafts } from '@/api/unansweredDrafts'
import { files } from '@/platform/files'
import { sleep } from '@/platform/sleep'
import { type PostMedia, postById, StateHelper, store, type UploadQueueItem } from '@/store'
import { itemById } from '../albums/cardItems'
import { getUpdatedPosts, updateAlbums } from '../updates'
import { queueUploads } from './queueUploads'
import { uploadOfFile } from './uploadOfFile'
import { sourceOf } from './uploadQueue'
import { type Showing, whatShowsFiles } from './whatShowsFiles'

/**
 * Saves a change with a new file of this device. Until an answer comes, an unanswered draft under the file's name says that
 * the service may wait for it.
 */
export async function announceFile<Answer>(file: string | null | undefined, save: () => Promise<Answer>) {
  if (!file) return save()
  const draft = { sent: [JSON.stringify({ localPath: file })], before: [], sentAt: Date.now() }
  StateHelper.mergeIn(['unansweredDrafts'], { [file]: draft })
  try {
    const answer = await save()
    forgetDrafts([file])
    return answer
  } catch (error) {
    if (!isUnanswered(error)) forgetDrafts([file])
    throw error
  }
}

/**
 * Queues the files of posts and album items that were made although no answer came. To be called after each sync, before
 * it is noted what has arrived: until a file is queued, only the unanswered draft keeps it from going with a sign-out.
 */
export async function queueUnansweredFiles() {
  const state = store.getState()
  const announced = new Set(announcedFiles(state))
  if (!announced.size) return
  const queued = new Set(state.timelineUploadingQueue?.map(({ mediaId }) => mediaId))
  const waiting = whatShowsFiles(
    ({ id, file_path, local_path }) => !file_path && !queued.has(id) && announced.has(local_path ?? ''),
  )
  const withoutAddress = { preSignedUrl: '', file_name: '', specific_prefix: '' } // the queue asks for one
  const uploads: UploadQueueItem[] = []
  for (const { file, ...showing } of waiting.values()) {
    const path = file.local_path ?? ''
    if (!isOwn(path, showing) || !(await whileSignedIn(liesHere(file)))) continue
    const upload = uploadOfFile({ mediaId: file.id, ...withoutAddress }, path, showing)
    if (upload) uploads.push(upload)
  }
  if (!uploads.length) return
  queueUploads(uploads)
  forgetDrafts(uploads.map(sourceOf)) // the queue keeps the files now
}

/**
 * Somebody else can have added a photo that has the same address on their phone. But a new one can be put into what they
 * have made.
 */
function isOwn(file: string, { posts, items }: Showing) {
  const state = store.getState()
  const publishers = [
    ...posts.map(({ id }) => postById(id)(state)?.publisher.id),
    ...items.map(({ id }) => itemById(state, id)?.publisherId),
  ]
  return publishers.includes(state.userId) || file in state.unansweredDrafts
}

/**
 * Another device of the same person can have another file under the same address. The size tells them apart; it was
 * announced in megabytes or in mebibytes, or is 0 where nobody could read it.
 */
export async function liesHere({ local_path, file_size }: Pick<PostMedia, 'local_path' | 'file_size'>) {
  const info = local_path && files.isOnDevice(local_path) ? await files.info(local_path) : undefined
  const units = [1_000_000, 1024 * 1024]
  return !!info && (!file_size || units.some((unit) => Math.abs(file_size * unit - info.size) < 1))
}

/** For so long the service can still be at work on what was sent, in milliseconds. */
const patience = 180_000

/** Each time that a draft was sent counts for itself: people try again much later, and that answer can get lost, too. */
const openAttempts = () =>
  Object.entries(store.getState().unansweredDrafts).flatMap(([draft, { arrived, sentAt = 0 }]) =>
    arrived || Date.now() - sentAt > patience ? [] : `${draft} ${sentAt}`,
  )

/** The attempts that were asked for already. */
const asked = new Set<string>()

/**
 * When a tab is closed, an app killed or a connection lost, the service can still be at work on what was sent, and nothing
 * tells this device when it is done. So it syncs again, after longer and longer pauses, for three minutes.
 */
export async function askForUnanswered() {
  const attempts = new Set(openAttempts().filter((attempt) => !asked.has(attempt)))
  if (!attempts.size) return
  for (const attempt of attempts) asked.add(attempt)
  for (let seconds = 2; ; seconds *= 2) {
    await sleep(seconds * 1000)
    if (!openAttempts().some((attempt) => attempts.has(attempt))) return
    await Promise.all([getUpdatedPosts(), updateAlbums()])
  }
}
