/*
 * Runs the card suggestions of a signed-in device against the test server, for one child of 40
 * days and one of 500. Device and Timelines are made once and shared, so the order of the tests
 * counts: the second dismisses a card that the first has loaded.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { createUser } from '../../../server/accounts/users.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { server } from '../../../test/service.ts'

let phone: Device
let [baby, toddler] = ['', '']

beforeAll(async () => {
  const { db } = server.service
  const { uid: userUid } = createUser(db, { email: 'mother@brisvale.test', password: 'Brisvale2027' })
  const child = (name: string, days: number) => {
    const birthday = new Date(Date.now() - days * 24 * 3600 * 1000).toISOString()
    return createSubject(db, { userUid, type: 'child', name, birthday }).timelineUid
  }
  ;[baby, toddler] = [child('Mia', 40), child('Leo', 500)]
  phone = await newDevice(server)
  await signIn(phone, 'mother@brisvale.test')
  // ageOn finds the birthday through the subject of a Timeline, so the subjects are loaded before
  // cards are asked for.
  await phone.run(['subjects', 'getSubjectsPaginated'])
  await phone.run(['subjects', 'switchToTimeline'], { timelineId: baby })
})

const shown = (timelineId = baby) => phone.store.getState().prompt?.[timelineId] ?? []

test('four cards are suggested, and one of them can stay while the others change', async () => {
  expect(await phone.run(['media', 'getPromptsByAgeCriteria'], { timelineId: baby })).toBe(true)
  const [, kept] = shown()
  expect(new Set(shown().map(({ id }) => id)).size).toBe(4)

  // The kept card was the second. A reserved card is put first, and the other three are drawn from
  // the rest, so it cannot appear twice.
  await phone.run(['media', 'getPromptsByAgeCriteria'], { timelineId: baby, reservedItem: kept })
  expect(shown()[0]?.id).toBe(kept?.id)
  expect(new Set(shown().map(({ id }) => id)).size).toBe(4)
})

test('a card that was dismissed is not suggested again', async () => {
  const [first] = shown()
  await phone.run(['media', 'dismissPrompt'], { promptId: first?.id as string, timelineId: baby })
  // dismissPrompt tells the server and leaves the store as it is, so the cards are looked at after
  // another load.
  await phone.run(['media', 'getAllPosts'], baby)
  expect(shown().map(({ id }) => id)).not.toContain(first?.id)
})

test('each Timeline is asked about the age of its own child', async () => {
  await phone.run(['media', 'getPromptsByAgeCriteria'], { timelineId: toddler })
  expect(shown(toddler)).not.toHaveLength(0)
  for (const { age_start, age_end } of shown(toddler)) {
    expect(age_start).toBeLessThanOrEqual(500)
    expect(age_end).toBeGreaterThanOrEqual(500)
  }
})

const zone = process.env.TZ
afterEach(() => {
  process.env.TZ = zone
  vi.useRealTimers()
})

// On the local clock both moments are on 2 January, 9:00 in Auckland and 19:00 in Los Angeles. In
// UTC they fall on the 1st and the 3rd, so counting UTC days would give -1 and 1.
test.each([
  ['Pacific/Auckland', '2027-01-01T20:00:00Z'], // in the morning
  ['America/Los_Angeles', '2027-01-03T03:00:00Z'], // in the evening
])('whoever is born on 2 January is 0 days old all that day in %s', async (timeZone, now) => {
  const { ageOn } = await import('./prompts')
  phone.StateHelper.setIn(['birthday'], '2027-01-02T00:00:00Z')
  process.env.TZ = timeZone
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) })
  expect(ageOn('')).toBe(0)
})
