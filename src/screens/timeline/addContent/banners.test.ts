/*
 * Checks the choice of banners against a made-up state in which the ownership of the Timeline, the
 * end of the first run and the rights vary. The state is handed to each function directly.
 */
import { expect, test } from 'vitest'
import { type AccountAchievement, data, type RootState } from '@/store'
import { chooseAchievement, placeOfAchievement, showsInviteBanner } from './banners'

const achievement = (name: string, isDone: number, isClaimed: number) =>
  ({ name, isDone, isClaimed }) as AccountAchievement
/**
 * Just one of them is not done, so the random choice in `chooseAchievement` can only give 'left'.
 * Leaving out the claimed 'done' moves 'earned' to place 0 and 'left' to 1.
 */
const achievements = [achievement('done', 1, 1), achievement('earned', 1, 0), achievement('left', 0, 0)]

function onTimeline({ isOwn = true, ftueIsCompleted = true, rights = ['create_invitee'] }): RootState {
  const own = { timelineId: 'own' } as RootState['accountSubjects'][number]
  return {
    ...data,
    ftueStatus: { step: null, payload: { screenStatus: '', params: {}, ftueIsCompleted } },
    accountSubjects: [own],
    timelineId: isOwn ? 'own' : 'followed',
    permissions: { own: rights, followed: rights },
    achievements,
  }
}

test.each([
  [{}, true, 'left'],
  [{ ftueIsCompleted: false }, false, undefined],
  [{ ftueIsCompleted: false, isOwn: false }, true, 'left'],
  [{ isOwn: false, rights: ['update_timeline'] }, false, 'left'],
])('on a Timeline with %o the family can be invited: %s, and %s is to be achieved', (about, invites, name) => {
  const state = onTimeline(about)
  expect(showsInviteBanner(state)).toBe(invites)
  expect(chooseAchievement(state)?.name).toBe(name)
})

test('an achievement is found among those that are not claimed', () => {
  const state = onTimeline({})
  expect(achievements.map((each) => placeOfAchievement(state, each))).toEqual([undefined, 0, 1])
})
