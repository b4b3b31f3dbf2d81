/*
 * Checks what giving up failed uploads does to the queue and to the posts, for new photos and for
 * an edited one. The service is told to refuse files or deletions, and each test then compares
 * what the phone holds with what it shows.
 */
import { beforeEach, expect, test } from 'vitest'
import { newFamily, parentsPhone, shownPosts } from '@/../test/parent.ts'
import { control } from '@/../test/service.ts'

let timelines: [string, string]
beforeEach(async () => {
  timelines = await newFamily()
})

/** A phone on which every file has failed to arrive. */
async function phoneWithFailures(count: number) {
  const phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(count, timelines) })
  // Three refusals for each file: with three photos, the first nine attempts fail. Later ones
  // succeed, which is what lets a retry work.
  await control('fail', { operation: 'PUT', status: 400, times: 3 * count })
  await phone.upload()
  return { ...phone, ...(await import('./discardUploads')) }
}

test('a discarded upload is gone from every Timeline, and the others arrive when they are retried', async () => {
  const phone = await phoneWithFailures(3)
  const [, second] = phone.queue()
  expect(await phone.discardUploads(second ? [second] : [])).toBe(true)
  expect(phone.queue()).toHaveLength(2)
  // Three photos were posted to two Timelines. With one discarded, each Timeline shows two posts,
  // whose files have not arrived yet.
  expect(shownPosts(timelines)).toEqual([
    [false, false],
    [false, false],
  ])

  // Sets the failure count of the failed uploads back to 0, so that the next run takes them up
  // again.
  phone.retryUploads(phone.queue())
  await phone.upload()
  expect(phone.queue()).toEqual([])
  expect(shownPosts(timelines)).toEqual([
    [true, true],
    [true, true],
  ])
})

test('what the service does not delete stays among the uploads', async () => {
  const phone = await phoneWithFailures(2)
  await control('fail', { operation: 'deletePosts', message: 'Internal server error' })
  expect(await phone.discardUploads(phone.queue())).toBe(false)
  // The uploads leave the queue only after the posts were deleted, so a refused deletion keeps
  // both, and the same call can be repeated.
  expect(phone.queue()).toHaveLength(2)

  expect(await phone.discardUploads(phone.queue())).toBe(true)
  expect(phone.queue()).toEqual([])
  expect(shownPosts(timelines)).toEqual([[], []])
})

test('a photo that the service has outlives its edited form, also when this phone had not heard of its arrival', async () => {
  const phone = await parentsPhone()
  const { getUpdatedPosts } = await import('../updates')
  const { uploadAndUpdatePhoto } = await import('../posts/uploadAndUpdatePhoto')
  const { discardUploads } = await import('./discardUploads')
  const [timeline] = timelines
  // Only the first photo is posted. The second one just lends its file to the edit.
  const [photo, edited] = await phone.pick(2, [timeline])
  await phone.run(['media', 'handleCreatePosts'], { posts: photo ? [photo] : [] })
  // The sync comes before the upload, so the posts it brings do not have the photo's file yet.
  await getUpdatedPosts()
  await phone.upload()

  const post = () => phone.store.getState().media?.[timeline]?.[0]
  const { id = '', date = '' } = post() ?? {}
  const file = { uri: edited?.link, local_path: edited?.link }
  expect(await uploadAndUpdatePhoto({ id, date, type: 'photo', caption: '', location: '', ...file })).toBe(true)
  // Only the edited file is still to be sent, so three refusals are enough to make it fail.
  await control('fail', { operation: 'PUT', status: 400, times: 3 })
  await phone.upload()
  // `discardUploads` first fetches what has arrived. A post whose upload replaces a file that the
  // service has is not deleted, so it is still there afterwards and shows the earlier photo.
  expect(await discardUploads(phone.queue())).toBe(true)
  expect(post()?.media[0]?.file_path).toContain('.jpg')
})
