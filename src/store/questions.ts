import type { RootState } from './rootState'
import { type AccountAchievement, ftueSteps } from './types/account'
import type { TimelinePost } from './types/posts'
import type { RightWord } from './types/subjects'

/**
 * Questions to the state that many places ask. Components ask with `useCustomSelector(may('create_comments'))`,
 * everything else with `may('create_comments')(store.getState())`.
 */

/** Whether the user may do something on a Timeline, the current one unless another is named. */
export const may =
  (word: RightWord, timelineId?: string | null) =>
  ({ permissions, timelineId: current }: RootState) =>
    !!permissions?.[timelineId ?? current ?? '']?.includes(word)

/** Whether a Timeline, the current one unless another is named, belongs to a child or pet of the user's own. */
export const ownsTimeline =
  (timelineId?: string | null) =>
  ({ accountSubjects, timelineId: current }: RootState) =>
    accountSubjects.some((subject) => subject.timelineId === (timelineId ?? current))

/** The child or pet of a Timeline, whichever is on screen. */
export const subjectOn =
  (timelineId?: string | null) =>
  ({ accountSubjects, followingAccountSubjects }: RootState) =>
    [...accountSubjects, ...followingAccountSubjects].find((subject) => subject.timelineId === timelineId)

export const nameOn = (timelineId?: string | null) => (state: RootState) => subjectOn(timelineId)(state)?.name ?? ''

/** Who was invited to a Timeline. That is known of the one on screen only. */
export const inviteesOn = (timelineId: string) => (state: RootState) =>
  state.timelineId === timelineId ? state.invitees : null

/** Whose Timeline is on screen, if it is one that the user only follows. */
export const followedOnScreen = ({ followingAccountSubjects, timelineId }: RootState) =>
  followingAccountSubjects.find((subject) => subject.timelineId === timelineId)

/**
 * Until the first child has its first pictures and the app has been shown round. While nobody knows how far they are, who
 * has a child counts as a parent of many years: what is done for new ones could replace what is there.
 */
export const isInFirstRun = ({ accountSubjects, ftueStatus }: RootState) =>
  !ftueStatus?.step || ftueStatus.step === ftueSteps.STEP_START
    ? !accountSubjects.length
    : ftueStatus.step !== ftueSteps.STEP_END

/** Whether there are Timelines to look after: followed ones, or an own one after the first run. */
export const hasSettledIn = (state: RootState) =>
  state.followingAccountSubjects.length > 0 || (state.accountSubjects.length > 0 && !isInFirstRun(state))

/** Somebody who has come for other people's children: a first run of their own may never be. */
export const onlyFollows = ({ accountSubjects, followingAccountSubjects }: RootState) =>
  !accountSubjects.length && followingAccountSubjects.length > 0

const amid: readonly (string | null | undefined)[] = [
  ftueSteps.STEP_4,
  ftueSteps.STEP_5,
  ftueSteps.STEP_7,
  ftueSteps.STEP_8,
  ftueSteps.STEP_9,
  ftueSteps.STEP_10,
]

/** Whether the first child is there and the app is being shown round: an invitation waits until that is over. */
export const isAmidFirstRun = ({ authorized, ftueStatus }: RootState) => authorized && amid.includes(ftueStatus?.step)

/** Whether something has been achieved whose reward waits. */
export const isClaimable = ({ isDone, isClaimed }: AccountAchievement) => !!isDone && !isClaimed

/** A post of any Timeline. It costs no more with thousands of posts than with ten. */
export const postById =
  (id?: string | null) =>
  ({ media }: Pick<RootState, 'media'>): TimelinePost | undefined => {
    if (!id || !media) return undefined
    for (const posts of Object.values(media)) {
      const post = indexOf(posts).get(id)
      if (post) return post
    }
  }

/** Lists of posts are never changed in place, so that each needs one index only. */
const indexes = new WeakMap<TimelinePost[], Map<string, TimelinePost>>()

function indexOf(posts: TimelinePost[]) {
  let index = indexes.get(posts)
  if (!index) {
    index = new Map(posts.map((post) => [post.id, post]))
    indexes.set(posts, index)
  }
  return index
}
