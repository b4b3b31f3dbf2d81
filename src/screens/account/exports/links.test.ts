/*
 * Runs both calls against a test service and checks which notice each state of a Timeline leads
 * to.
 */
import { expect, test } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'

test('a link that is asked for again is mailed, unless its Timeline is still being packed', async () => {
  const [ada] = await newFamily()
  const { db } = server.service
  const phone = await parentsPhone()
  const { requestLink, resendLink } = await import('./links')
  // Loads the list anew each time, so every call starts from the current dates.
  const row = async () => {
    await phone.run(['media', 'getTimelinesToExport'])
    const [first] = phone.store.getState().timeLinesToExport
    if (!first) throw new Error('There is no Timeline')
    return first
  }

  expect(await requestLink(await row())).toBe('requested')
  // The mailing date may come after the request was answered, so it is polled for.
  await expect.poll(async () => (await row()).link_sent_at).toBeTruthy()
  expect(await resendLink(await row())).toBe('resent')

  // A request dated after the last mail makes the Timeline count as unpacked.
  const later = new Date(Date.now() + 1000).toISOString()
  db.run`INSERT INTO exportRequests VALUES (${ada}, ${later}, 'http://localhost', 'UTC')`
  expect(await resendLink(await row())).toBe('requested')
})
