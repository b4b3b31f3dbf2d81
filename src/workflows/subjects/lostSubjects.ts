import { isSubjectBegun, rootNavigate, rootReset } from '@/bridge/navigation'
import { type AccountSubject, everySubject, type RootState, StateHelper, store, WorkflowRunner } from '@/store'
import { getUpdatedPosts } from '../updates'
import { uploadsAfterDeletion } from '../uploads/uploadsAfterDeletion'
import { asCurrentSubject, newsOnScreen } from './currentSubject'
import { lostPlacesAfter } from './lostPlaces'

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
  const isBirthNews = everySubject().some((known) => {
    const now = subjects.find(({ uid }) => uid === known.uid)
    return now && (now.name !== known.name || now.birthday !== known.birthday)
  })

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
  if (isBirthNews) getUpdatedPosts() // the post of the birth says the same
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
