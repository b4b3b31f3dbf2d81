import { files } from '@/platform/files'
import { mediaCache } from '@/platform/media/mediaCache'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { pushMessaging } from '@/platform/services/pushMessaging'
import { data, type Leaving, type RootState, store } from '@/store'

/**
 * The state of a device from which somebody has signed out. Their files go on waiting until they are back, whoever signs
 * in meanwhile. What they were writing waits only when the session has ended by itself. Nothing waits for who has deleted
 * their account.
 */
export function stateWithout(state: RootState, why: Leaving): RootState {
  const { userId, leftBehind, timelinePostsToUpload: created, timelineUploadingQueue: queue, unsentSignOuts } = state
  const nobody: RootState = { ...data, unsentSignOuts, isPushTokenObsolete: true }
  if (why === 'deleted') {
    const others = Object.entries(leftBehind).filter(([id]) => id !== userId)
    return { ...nobody, leftBehind: Object.fromEntries(others) }
  }
  const uploads = [...(queue ?? []), ...created]
  const hasTexts = Object.values(state.unsavedEntries).some((entries) => Object.keys(entries).length > 0)
  const announced = [...new Set([...announcedFiles(state), ...(leftBehind[userId]?.announced ?? [])])]
  const isWaiting = uploads.length + announced.length > 0 || (why === 'ended' && hasTexts)
  if (!userId || !isWaiting) return { ...nobody, leftBehind }

  const { unsavedEntries, unansweredDrafts, lostPlaces } = state
  const unsaved = why === 'ended' ? { unsavedEntries, unansweredDrafts, lostPlaces } : undefined
  return { ...nobody, leftBehind: { ...leftBehind, [userId]: { uploads, announced, unsaved } } }
}

/** The post may be there although no answer came. Then the next sign-in finds out that its file is missing. */
const announcedFiles = ({ unansweredDrafts }: RootState) =>
  Object.values(unansweredDrafts).flatMap(({ sent }) =>
    sent.flatMap((item) => {
      const { localPath, link } = JSON.parse(item) as { localPath?: string; link?: string } // of a post, of a card
      return localPath || link || []
    }),
  )

/** Removes all that somebody leaves on a device beside the state, but for files that somebody still needs. */
export async function clearDevice() {
  const { leftBehind, timelineUploadingQueue, unsavedEntries, unansweredDrafts } = store.getState()
  const needed = JSON.stringify([leftBehind, timelineUploadingQueue, unsavedEntries, unansweredDrafts])
  await files.removeOthers((ending) => needed.includes(ending)).catch(() => {})
  await Promise.allSettled([photoLibrary.forgetImported(), mediaCache.clear(), pushMessaging.clearShown()])
}

/** Lets somebody in whose id is known, with what waited for them. What others had not saved is thrown away. */
export async function comeIn() {
  const { userId, leftBehind } = store.getState()
  const { [userId]: own, ...others } = leftBehind
  const left = Object.entries({ ...others, ...(own && { [userId]: { ...own, uploads: [] } }) })
  const waiting = left.flatMap(([id, { uploads, announced = [] }]) =>
    uploads.length + announced.length ? [[id, { uploads, announced }]] : [],
  )
  store.setState({
    authorized: true,
    leftBehind: Object.fromEntries(waiting),
    ...(own && { timelineUploadingQueue: own.uploads, ...own.unsaved }),
  })
  if (Object.values(others).some(({ unsaved }) => unsaved)) await clearDevice()
}
