import { files } from '@/platform/files'
import { mediaCache } from '@/platform/media/mediaCache'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { pushMessaging } from '@/platform/services/pushMessaging'
import { data, type RootState, store } from '@/store'

/** Why somebody is signed in no more: they wanted it, the session has ended by itself, or the account is deleted. */
export type Leaving = 'signedOut' | 'ended' | 'deleted'

/**
 * The state of a device from which somebody has signed out. Their files go on waiting until they are back, whoever signs
 * in meanwhile. What they were writing waits only when the session has ended by itself. Nothing waits for who has deleted
 * their account.
 */
export function stateWithout(state: RootState, why: Leaving): RootState {
  const { userId, leftBehind, timelinePostsToUpload: created, timelineUploadingQueue: queue } = state
  if (why === 'deleted') {
    const others = Object.entries(leftBehind).filter(([id]) => id !== userId)
    return { ...data, leftBehind: Object.fromEntries(others) }
  }
  const uploads = [...(queue ?? []), ...created]
  const hasTexts = Object.values(state.unsavedEntries).some((entries) => Object.keys(entries).length > 0)
  const announced = announcedFiles(state)
  const isWaiting = uploads.length + announced.length > 0 || (why === 'ended' && hasTexts)
  if (!userId || !isWaiting) return { ...data, leftBehind }

  const { unsavedEntries, unansweredDrafts, lostPlaces } = state
  const unsaved = why === 'ended' ? { unsavedEntries, unansweredDrafts, lostPlaces } : undefined
  return { ...data, leftBehind: { ...leftBehind, [userId]: { uploads, announced, unsaved } } }
}

/** The post may be there although no answer came. Then the next sign-in finds out that its file is missing. */
const announcedFiles = ({ unansweredDrafts }: RootState) =>
  Object.values(unansweredDrafts).flatMap(({ sent }) =>
    sent.flatMap((item) => {
      const { localPath, file } = JSON.parse(item) as { localPath?: string; file?: string }
      return localPath || file || []
    }),
  )

/** Removes all that somebody leaves on a device beside the state, but for files that wait to be sent, whosever they are. */
export async function clearDevice() {
  const waiting = JSON.stringify(store.getState().leftBehind)
  await files.removeOthers((ending) => waiting.includes(ending)).catch(() => {})
  await Promise.allSettled([photoLibrary.forgetImported(), mediaCache.clear(), pushMessaging.clearShown()])
}

/** What comes back to the one who signs in. What others had not saved is thrown away with its recordings. */
export function broughtBack({ userId, leftBehind }: RootState): Partial<RootState> {
  const { [userId]: own, ...others } = leftBehind
  for (const { unsaved, uploads } of Object.values(others)) if (unsaved) dropRecordings(unsaved, uploads)
  const waiting = Object.entries(others).flatMap(([id, { uploads, announced = [] }]) =>
    uploads.length + announced.length ? [[id, { uploads, announced }]] : [],
  )
  return {
    leftBehind: Object.fromEntries(waiting),
    ...(own && { timelineUploadingQueue: own.uploads, ...own.unsaved }),
  }
}

/** Unless a recording belongs to something that is saved, or may be. */
function dropRecordings(
  { unsavedEntries, unansweredDrafts }: Pick<RootState, 'unsavedEntries' | 'unansweredDrafts'>,
  uploads: readonly unknown[],
) {
  const needed = JSON.stringify([uploads, unansweredDrafts])
  const notes = Object.values(unsavedEntries.audio ?? {}).map(({ recording }) => recording)
  const drafts = Object.values(unsavedEntries.card ?? {}).flat()
  const inCards = drafts.flatMap(({ postType, link = '' }) => (postType === 'brisvale:audio' ? link : []))
  for (const recording of [...notes, ...inCards]) {
    if (recording && files.isOnDevice(recording) && !needed.includes(recording)) files.remove(recording).catch(() => {})
  }
}
