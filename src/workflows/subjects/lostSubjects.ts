import { isSubjectBegun, rootNavigate, rootReset } from '@/bridge/navigation'
import { cardOfPicker } from '@/bridge/routeRecords'
import {
  type AccountSubject,
  type AlbumTree,
  everySubject,
  type RootState,
  StateHelper,
  store,
  type TimelineAlbums,
  type TimelinePost,
  unsavedWork,
  WorkflowRunner,
  withLostPlaces,
} from '@/store'
import { isDeletedHere } from '../ownDeletions'
import { uploadsAfterDeletion } from '../uploads/uploadsAfterDeletion'
import { asCurrentSubject, newsOnScreen } from './currentSubject'

/**
 * Stores a fresh list of subjects, and shows what it has changed about the one on screen. What is not shared any more
 * leaves the device, and whoever was looking at it goes on with another subject; who has none left makes a new one.
 */
export function storeSubjects(fresh: Partial<Pick<RootState, 'accountSubjects' | 'followingAccountSubjects'>>) {
  const state = store.getState()
  const { accountSubjects, followingAccountSubjects } = { ...state, ...fresh }
  const subjects = [...accountSubjects, ...followingAccountSubjects]
  const open = new Set(subjects.map(({ timelineId }) => timelineId))
  const lost = new Set(everySubject().flatMap(({ timelineId }) => (open.has(timelineId) ? [] : timelineId)))
  const isCurrentLost = lost.has(state.timelineId ?? '')

  StateHelper.setAll({
    ...fresh,
    ...newsOnScreen(subjects),
    ...(lost.size > 0 && { timelineUploadingQueue: uploadsWithout(lost, state.timelineUploadingQueue) }),
    media: without(lost, state.media),
    albumsData: without(lost, state.albumsData),
    prompt: without(lost, state.prompt),
    lastMeasurementPostsData: without(lost, state.lastMeasurementPostsData),
    originalFileNames: without(lost, state.originalFileNames),
    studioPickerData: without(lost, state.studioPickerData),
    ...(isCurrentLost && instead(subjects[0], state)),
    lostPlaces: lostPlacesAfter(state, lost, open, isCurrentLost ? subjects[0]?.timelineId : state.timelineId),
  })
  if (!isCurrentLost) return
  if (!subjects.length) {
    return isSubjectBegun() ? rootNavigate('AddBabyPet') : rootReset('AddBabyPet', { disableBack: true })
  }
  WorkflowRunner.run(['albums', 'updateAlbumsData'])
}

/** Shows at once what the service has stored about an own subject, also when its lists can't be had now. */
export function changeOwnSubject(uid: string, changes: Partial<AccountSubject>) {
  const { accountSubjects } = store.getState()
  storeSubjects({
    accountSubjects: accountSubjects.map((subject) => (subject.uid === uid ? { ...subject, ...changes } : subject)),
  })
}

/** Takes a subject off the device that was deleted, or is followed no more. */
export function forgetSubject(uid: string) {
  const { accountSubjects, followingAccountSubjects } = store.getState()
  storeSubjects({
    accountSubjects: accountSubjects.filter((subject) => subject.uid !== uid),
    followingAccountSubjects: followingAccountSubjects.filter((subject) => subject.uid !== uid),
  })
}

function without<T extends object>(lost: ReadonlySet<string>, held: T | null): T | null {
  if (!held || !Object.keys(held).some((timelineId) => lost.has(timelineId))) return held
  return Object.fromEntries(Object.entries(held).filter(([timelineId]) => !lost.has(timelineId))) as T
}

/** What was written for a lost Timeline, or for one of its cards, has to find another place. */
function lostPlacesAfter(
  { albumsData, lostPlaces }: RootState,
  lost: ReadonlySet<string>,
  open: ReadonlySet<string>,
  next: string | null | undefined,
) {
  const isBack = Object.keys(lostPlaces).some((id) => open.has(id))
  const known = isBack ? Object.fromEntries(Object.entries(lostPlaces).filter(([id]) => !open.has(id))) : lostPlaces
  if (!lost.size) return known
  const ofCards = [...lost].flatMap((timelineId) => entriesFor(albumsData?.[timelineId]))
  return withLostPlaces(known, [...lost, ...ofCards], next)
}

/**
 * Whether a correction of it is not saved yet, be it in its editor or waiting for the next time that this opens. What only
 * says something about it, such as a comment, is gone with it.
 */
function isBeingCorrected(id: string) {
  const { file, ...editors } = unsavedWork(store.getState())
  return !isDeletedHere(id) && Object.values(editors).flatMap(placesOf).includes(id)
}

/** What these entries belong to: a name says it, unless the entry has lost its place or waits there for its editor. */
function placesOf(entries: object) {
  const { lostPlaces } = store.getState()
  return Object.keys(entries).flatMap((name) => [name, lostPlaces[name] ?? name])
}

/** The names of what is not saved yet for the cards of these albums, and for what they hold. */
function entriesFor(albums?: TimelineAlbums) {
  const names = new Set(Object.values(store.getState().unsavedEntries).flatMap(placesOf))
  const isHere = (name: string) =>
    Object.values(albums?.brisvale ?? {}).some(
      ({ albumCards: { items } }) =>
        cardOfPicker(name) in items ||
        (isBeingCorrected(name) && Object.values(items).some(({ cardContent }) => name in cardContent)),
    )
  return [...names].filter(isHere)
}

/** What was written for a card or an item that these albums hold no more begins the next one on its Timeline. */
export function lostPlacesWith(albumsData: AlbumTree | null) {
  const { albumsData: before, lostPlaces } = store.getState()
  return Object.entries(before ?? {}).reduce((places, [timelineId, albums]) => {
    const left = entriesFor(albumsData?.[timelineId])
    const lost = entriesFor(albums).filter((name) => !left.includes(name))
    return lost.length ? withLostPlaces(places, lost, timelineId) : places
  }, lostPlaces)
}

/** The same for the posts among these that somebody else has deleted. */
export function lostPlacesAmong(posts: readonly TimelinePost[], lostPlaces: RootState['lostPlaces']) {
  const lost = posts.filter(({ id, deletedAt }) => deletedAt && isBeingCorrected(id))
  return lost.reduce((places, { id, timelineId }) => withLostPlaces(places, [id], timelineId), lostPlaces)
}

/** Files that only the lost Timelines were waiting for have nowhere to go. */
const uploadsWithout = (lost: ReadonlySet<string>, queue: RootState['timelineUploadingQueue']) =>
  queue &&
  uploadsAfterDeletion(queue, {
    posts: ({ timelineId }) => lost.has(timelineId),
    items: ({ uploadData }) => lost.has(uploadData.timelineId),
  })

const noSubject = {
  groupsOfSubjectsId: null,
  accountSubjectsId: null,
  timelineId: null,
  avatar: {},
  birthday: null,
  baby_name: null,
  type: null,
  invitees: null,
  isWithoutTimeline: true,
} satisfies Partial<RootState>

/** A group on the screen stays there, with another subject behind it. */
function instead(subject: AccountSubject | undefined, state: RootState): Partial<RootState> {
  if (!subject) return noSubject
  const { groupsOfSubjectsId, baby_name, avatar } = state
  return { ...asCurrentSubject(subject), ...(groupsOfSubjectsId && { groupsOfSubjectsId, baby_name, avatar }) }
}

/** Remembers which Timelines are shared now. What it gives tells of each whether it has been closed since. */
export function timelinesClosedFromNow() {
  const before = new Set(everySubject().map(({ timelineId }) => timelineId))
  return (timelineId: string) =>
    before.has(timelineId) && !everySubject().some((subject) => subject.timelineId === timelineId)
}
