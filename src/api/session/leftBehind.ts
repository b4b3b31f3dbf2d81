import { files } from '@/platform/files'
import { mediaCache } from '@/platform/media/mediaCache'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { pushMessaging } from '@/platform/services/pushMessaging'
import { data, type Leaving, type LeftBehind, type RootState, store, unsavedWork } from '@/store'

type Unsaved = NonNullable<LeftBehind['unsaved']>
type TakenPhoto = NonNullable<Unsaved['unsavedEntries']['taken']>[string]

/** Somebody wants to add it, and it is nowhere else. */
const isWanted = ({ isPutBack }: TakenPhoto) => !isPutBack

/**
 * The state of a device from which somebody has signed out. Their files, and photos that they have taken in the app, go on
 * waiting until they are back, whoever signs in meanwhile. When the session has ended by itself, everything else waits until
 * somebody else signs in, and `unsaved` is there even if it is empty: it tells `comeIn` whose things are still on the
 * device. Nothing waits for who has deleted their account.
 */
export function stateWithout(state: RootState, why: Leaving): RootState {
  const { userId, leftBehind, timelinePostsToUpload: created, timelineUploadingQueue: queue, unsentSignOuts } = state
  const nobody: RootState = { ...data, unsentSignOuts, isPushTokenObsolete: true }
  if (why === 'deleted') {
    const others = Object.entries(leftBehind).filter(([id]) => id !== userId)
    return { ...nobody, leftBehind: Object.fromEntries(others) }
  }
  const uploads = [...(queue ?? []), ...created]
  const announced = [...new Set([...announcedFiles(state), ...(leftBehind[userId]?.announced ?? [])])]
  const { unsavedEntries, unansweredDrafts, lostPlaces } = state
  const all = { unsavedEntries, unansweredDrafts, lostPlaces }
  const left = { uploads, announced, unsaved: why === 'ended' ? all : takenPhotosIn(all) }
  if (!userId || !isAnythingIn(left)) return { ...nobody, leftBehind }
  return { ...nobody, leftBehind: { ...leftBehind, [userId]: left } }
}

const isAnythingIn = ({ uploads, announced = [], unsaved }: LeftBehind) =>
  uploads.length + announced.length > 0 || !!unsaved

/** Of what is not saved, the photos that were taken in the app, with what tells which of them have arrived. */
function takenPhotosIn(unsaved: Unsaved, isKept: (photo: TakenPhoto) => boolean = () => true): Unsaved | undefined {
  const photos = Object.entries(unsaved.unsavedEntries.taken ?? {}).filter(([, photo]) => isKept(photo))
  if (!photos.length) return undefined
  const drafts = Object.entries(unsaved.unansweredDrafts).filter(([draft]) =>
    photos.some(([uri]) => draft.startsWith(`${uri} `)),
  )
  return {
    unsavedEntries: { taken: Object.fromEntries(photos) },
    unansweredDrafts: Object.fromEntries(drafts),
    lostPlaces: {},
  }
}

/** Whether files would wait on this device if its user signed out now, but for photos that nobody wanted to add. */
export function leavesUploads(state: RootState) {
  const { unsavedEntries = {} } = takenPhotosIn(state, isWanted) ?? {}
  return state.userId in stateWithout({ ...state, unsavedEntries }, 'signedOut').leftBehind
}

/** Whether something that somebody has made would go with them if they signed out now, because it isn't saved yet. */
export function losesWork(state: RootState) {
  const { taken, ...work } = unsavedWork(state)
  return Object.values(work).some((entries) => Object.keys(entries).length > 0)
}

/** Whether something waits for somebody that was not sent or not saved yet. */
export function isAnythingWaiting(userId: string) {
  const { uploads = [], announced = [], unsaved } = store.getState().leftBehind[userId] ?? {}
  const entries = Object.values(unsaved?.unsavedEntries ?? {}).flatMap(Object.keys)
  return uploads.length + announced.length + entries.length > 0
}

/**
 * The post may be there although no answer came. Then the next sign-in finds out that its file is missing. Once a sync has
 * brought the post, its file is in the queue.
 */
export const announcedFiles = ({ unansweredDrafts }: RootState) =>
  Object.values(unansweredDrafts).flatMap(({ sent, arrived }) =>
    (arrived ? [] : sent).flatMap((item) => {
      const { localPath, link } = JSON.parse(item) as { localPath?: string; link?: string } // of a post, of a card
      return localPath || link || []
    }),
  )

/** Removes all that somebody leaves on a device beside the state, but for files that somebody still needs. */
export async function clearDevice() {
  const { leftBehind, timelineUploadingQueue, unsavedEntries, unansweredDrafts } = store.getState()
  const needed = JSON.stringify([leftBehind, timelineUploadingQueue, unsavedEntries, unansweredDrafts])
  await photoLibrary.forgetImported().catch(() => {}) // or more of it would still be written
  await files.removeOthers((ending) => needed.includes(ending)).catch(() => {})
  await Promise.allSettled([mediaCache.clear(), pushMessaging.clearShown()])
}

/**
 * Lets somebody in whose id is known, with what waited for them. What others had not saved is thrown away, but for photos
 * that are nowhere else.
 */
export async function comeIn() {
  const { userId, leftBehind } = store.getState()
  const { [userId]: own, ...others } = leftBehind
  const left: [string, LeftBehind][] = Object.entries(others).map(([id, { unsaved, ...files }]) => [
    id,
    { ...files, unsaved: unsaved && takenPhotosIn(unsaved, isWanted), isCleared: true },
  ])
  if (own) left.push([userId, { uploads: [], announced: own.announced }])
  store.setState({
    authorized: true,
    leftBehind: Object.fromEntries(left.filter(([, each]) => isAnythingIn(each))),
    ...(own && { timelineUploadingQueue: own.uploads, ...own.unsaved }),
  })
  if (Object.values(others).some(({ unsaved, isCleared }) => unsaved && !isCleared)) await clearDevice()
}
