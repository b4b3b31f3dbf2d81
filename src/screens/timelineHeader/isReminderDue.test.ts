/*
 * Runs isReminderDue on a state in which the reminder is due and changes one thing per case, so
 * that a failure points to a single condition.
 */
import { expect, test } from 'vitest'
import { type RootState, store } from '@/store'
import { isReminderDue } from './isReminderDue'

/**
 * Makes one pending invitation per argument, so no arguments mean that nobody was invited. The
 * cast allows for objects with just the fields that are read.
 */
const invitees = (...expired: boolean[]) =>
  ({ acceptedInvitees: [], pendingInvitees: expired.map((isExpired) => ({ isExpired })) }) as never
const followed = { acceptedInvitees: [{}], pendingInvitees: [] } as never

test.each<{ when: string; state: Partial<RootState>; isDue: boolean }>([
  { when: 'nobody was ever invited', state: {}, isDue: true },
  { when: 'all invitations have expired', state: { invitees: invitees(true, true) }, isDue: true },
  { when: 'one invitation is still open', state: { invitees: invitees(true, false) }, isDue: false },
  { when: 'somebody follows', state: { invitees: followed }, isDue: false },
  { when: 'nobody knows yet who follows', state: { invitees: null }, isDue: false },
  { when: 'the app was opened once more', state: { sessionCount: 4 }, isDue: false },
  { when: 'a group is on screen', state: { groupsOfSubjectsId: 'group' }, isDue: false },
  { when: 'another Timeline is on screen', state: { timelineId: 'followed' }, isDue: false },
])('when $when, the reminder is due: $isDue', ({ state, isDue }) => {
  // The third opening is one of the occasions, and of the two Timelines only 'mia' lets the user
  // invite.
  const parent: Partial<RootState> = {
    sessionCount: 3,
    timelineId: 'mia',
    permissions: { mia: ['create_invitee'], followed: ['create_comments'] },
    ftueStatus: { step: 'END', payload: { ftueIsCompleted: true } } as never,
    invitees: invitees(),
  }
  // Later spreads win: the case overrides the parent, and the parent overrides the store.
  expect(isReminderDue({ ...store.getState(), ...parent, ...state })).toBe(isDue)
})
