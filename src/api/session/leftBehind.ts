import { files } from '@/platform/files'
import { data, type RootState } from '@/store'

/**
 * The state of a device from which somebody has signed out. Their files go on waiting until they are back, whoever signs
 * in meanwhile. What they were writing waits only when the session has ended by itself.
 */
export function stateWithout(state: RootState, hasEndedByItself: boolean): RootState {
  const { userId, leftBehind, timelinePostsToUpload: created, timelineUploadingQueue: queue } = state
  const uploads = [...(queue ?? []), ...created]
  const hasTexts = Object.values(state.unsavedEntries).some((entries) => Object.keys(entries).length > 0)
  if (!hasEndedByItself) dropRecordings(state, uploads)
  if (!userId || !(uploads.length || (hasEndedByItself && hasTexts))) return { ...data, leftBehind }

  const { unsavedEntries, unansweredDrafts, lostPlaces } = state
  const unsaved = hasEndedByItself ? { unsavedEntries, unansweredDrafts, lostPlaces } : undefined
  return { ...data, leftBehind: { ...leftBehind, [userId]: { uploads, unsaved } } }
}

/** What comes back to the one who signs in. What others had not saved is thrown away with its recordings. */
export function broughtBack({ userId, leftBehind }: RootState): Partial<RootState> {
  const { [userId]: own, ...others } = leftBehind
  for (const { unsaved, uploads } of Object.values(others)) if (unsaved) dropRecordings(unsaved, uploads)
  const waiting = Object.entries(others).flatMap(([id, { uploads }]) => (uploads.length ? [[id, { uploads }]] : []))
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
