/*
 * Runs `handleCreatePosts` on a parent's test phone against a test service and checks what it
 * leaves behind: crash reports after refused requests, the first-run status and the order of the
 * new posts. Each test makes its own family and phone.
 */
import { expect, test, vi } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { calls, control } from '@/../test/service.ts'

test('a creation that is refused for good is reported with its status, a lost one is not', async () => {
  const [ada = ''] = await newFamily()
  const phone = await parentsPhone()
  const posts = await phone.pick(1, [ada])
  const reports = async () =>
    (await control('events')).flatMap(({ kind, content }: any) => (kind === 'crash' ? content.text : []))
  // The same drafts go through all three rounds. As 502 comes first, its absence still counts once
  // the reports of 413 and 505 have arrived.
  for (const status of [502, 413, 505]) {
    await control('fail', { operation: 'createPostsV3', status })
    expect(await phone.run(['media', 'handleCreatePosts'], { posts })).toBeInstanceOf(Error)
  }
  const report = (status: number) => `Error Network request failed ${status} create posts`
  await vi.waitFor(async () => expect(await reports()).toEqual([report(413), report(505)]))
  expect(await phone.run(['media', 'handleCreatePosts'], { posts })).toHaveLength(1)
})

test('photos of parents whose first run nobody has heard of are no first ones', async () => {
  const [ada = ''] = await newFamily()
  const phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(1, [ada]) })
  // A status of null must not pass for a first run, or `noteFirstUpload` would go on to record a
  // step.
  expect(phone.store.getState().ftueStatus).toBeNull()
  expect(await calls()).not.toContain('recordFTUEstepV2')
})

test('photos of the same second stand on the Timeline in the order in which they were added, the last one first', async () => {
  const [ada = ''] = await newFamily()
  const phone = await parentsPhone()
  const contentDate = '2026-05-01T10:00:00'
  // With one date for all five, only the captions tell the order of adding: 0 is the first and has
  // to end up last.
  const posts = (await phone.pick(5, [ada])).map((draft, i) => ({ ...draft, contentDate, caption: `${i}` }))
  await phone.run(['media', 'handleCreatePosts'], { posts })
  await phone.run(['media', 'getAllPosts'], ada)
  const shown = phone.store.getState().media?.[ada]?.map(({ caption }) => caption)
  expect(shown?.filter(Boolean)).toEqual(['4', '3', '2', '1', '0'])
})
