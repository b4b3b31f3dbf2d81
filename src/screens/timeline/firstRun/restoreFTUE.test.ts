/*
 * Runs restoreFTUE against the test service, with a fresh account for each test. A test prepares
 * the service's side with subjects, posts and recorded steps, while restore signs in on a new
 * device and sets the step that this device believes in. What comes back are the names of the
 * screens opened, and reached reads the step that the device ends up with.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import type { Row } from '@/../server/data/database.ts'
import { acceptInvitation, invite } from '@/../server/subjects/invitees.ts'
import { createSubject } from '@/../server/subjects/subjects.ts'
import { type Device, newDevice } from '@/../test/device.ts'
import { control, server } from '@/../test/service.ts'
import type { FtueStep } from '@/store'

const email = 'sara@brisvale.test'
const password = 'Brisvale2027'
const child = { type: 'child', birthday: '2026-03-05T00:00:00Z' } as const
let sara: Row
let phone: Device

beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  sara = createUser(server.service.db, { email, password })
})

/** Signs in on another phone, and gives what the Timeline opens there. */
async function restore(step?: FtueStep) {
  phone = await newDevice({ url: `${server.url}/?device=photos:granted,notifications:granted` })
  const { signInWithEmail } = await import('@/screens/onboarding/session/enter')
  await signInWithEmail(email, password)
  const payload = { screenStatus: '', params: {}, ftueIsCompleted: false }
  // Set after the sign-in, so that it replaces whatever step that has left. Null stands for a
  // device that knows of no step.
  phone.StateHelper.setIn(['ftueStatus'], step ? { step, payload } : null)

  const { navigationRef } = await import('@/bridge/navigation')
  vi.spyOn(navigationRef, 'isReady').mockReturnValue(true)
  // Navigation is held back here: the actions are only collected, and their route names are what
  // the tests compare.
  const dispatch = vi.spyOn(navigationRef, 'dispatch').mockReturnValue()
  const { restoreFTUE } = await import('./restoreFTUE')
  // Asked for only after the sign-in, so that the failure is there for the restore.
  await control('fail', { operation: 'meV4', drop: true })
  await restoreFTUE()
  return dispatch.mock.calls.map(([action]) => (action as { payload?: { name?: string } }).payload?.name)
}

const reached = () => phone.store.getState().ftueStatus?.step
const record = (step: string) =>
  server.service.db.run`
    INSERT INTO ftueLogs (userUid, step, payload) VALUES (${sara.uid}, ${step}, '{"screenStatus":"","params":{}}')`

/**
 * The user becomes a viewer of a Timeline that somebody else owns, and so follows a child without
 * having one.
 */
function shareMia() {
  const { db } = server.service
  const mother = createUser(db, { email: 'mother@brisvale.test', password })
  const { timelineUid } = createSubject(db, { ...child, userUid: mother.uid, name: 'Mia' })
  const invitation = { timelineUid, createdBy: mother.uid, name: 'Sara', permissionType: 'viewer', isOnlyTimeline: 0 }
  acceptInvitation(db, invite(db, invitation).token, sara.uid)
}

test.each([
  ['an invitation has paused it', 'Timeline:0'],
  ['one answer gets lost', undefined],
  ['a later step was noted behind the end', 'BeautifulStartModal:9'],
] as const)('the first run does not begin anew for who had ended it when %s', async (_, step) => {
  // The three cases share these records and differ only in the device's own step. A recorded end
  // replaces any of them, even though another step was recorded after it.
  createSubject(server.service.db, { ...child, userUid: sara.uid, name: 'Leo' })
  record('END')
  record('BeautifulStartModal:9')
  expect(await restore(step)).toEqual([])
  expect(reached()).toBe('END')
})

test('whoever is left without anybody by an invitation makes a child or a pet of their own', async () => {
  expect(await restore('Timeline:0')).toEqual(['AddBabyPet'])
})

// The step stays where it was because restoreFTUE moves it on from the start only for the owner of
// the Timeline.
test('whoever only follows somebody is asked for nothing', async () => {
  shareMia()
  expect(await restore('Timeline:0')).toEqual([])
  expect(reached()).toBe('Timeline:0')
})

// Neither side has a step, so it counts as the start, and owning the Timeline moves it to STEP_4.
test('parents of whose first run nobody has heard get to its end, too', async () => {
  createSubject(server.service.db, { ...child, userUid: sara.uid, name: 'Leo' })
  await restore()
  expect(reached()).toBe('Timeline:4')
})

// Without photos the picker opens, as access to them is granted in the device's address. With
// three posts, the same step on another new device moves on to STEP_9 and opens nothing.
test('photos that were added right before the app was closed are enough', async () => {
  createSubject(server.service.db, { ...child, userUid: sara.uid, name: 'Leo' })
  expect(await restore('ContentPicker:8')).toEqual(['ContentPicker'])

  await control('posts', { email, subject: 'Leo', count: 3 })
  expect(await restore('ContentPicker:8')).toEqual([])
  expect(reached()).toBe('BeautifulStartModal:9')
})
