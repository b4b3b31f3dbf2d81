/*
 * Saves picked posts on a set-up parent's phone and looks at what is left in the store and in
 * takenPhotos. The first test follows a save that works, the second one whose request is made to
 * fail. Both import saveToTimelines only after parentsPhone has been awaited.
 */
import { expect, test, vi } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { control } from '@/../test/service.ts'

test('new photos are not hidden by a filter, marked for every child to whom they were added, and chosen no more', async () => {
  const [ada, ben] = await newFamily()
  const phone = await parentsPhone()
  const { saveToTimelines } = await import('./saveToTimelines')
  phone.StateHelper.setIn(['filterTimeline'], { keywords: 'sea' })
  const posts = await phone.pick(2, [ada, ben])
  const { takenPhotos } = await import('@/workflows/uploads/takenPhotos')
  takenPhotos.keep(ada, posts[0]?.link ?? '')
  const shown = () => phone.store.getState().media?.[ada]?.length ?? 0
  // Samples both at the moment of the call, because by the end the posts have arrived and the
  // photo is forgotten.
  const onCreated = vi.fn(() => [shown(), takenPhotos.waitingFor(ada)])
  expect(await saveToTimelines(posts, onCreated)).toHaveLength(2)
  // The app can be closed before they have come.
  expect(onCreated.mock.results[0]?.value).toMatchObject([shown() - 2, [{ isPutBack: true }]])
  expect(takenPhotos.waitingFor(ada)).toEqual([])
  expect(phone.store.getState().filterTimeline).toBe(null)
  // Polled, because saveToTimelines starts getOriginalMediaData for each Timeline without waiting
  // for it.
  await expect.poll(() => phone.store.getState().originalFileNames).toHaveProperty(ben)
})

test('a photo that was taken is not chosen again while it is being added, unless that fails', async () => {
  const [ada] = await newFamily()
  const phone = await parentsPhone()
  const { saveToTimelines } = await import('./saveToTimelines')
  const { takenPhotos } = await import('@/workflows/uploads/takenPhotos')
  const posts = await phone.pick(1, [ada])
  const photo = takenPhotos.keep(ada, posts[0]?.link ?? '')
  await control('fail', { operation: 'createPostsV3', status: 502, times: 2 })
  const saving = saveToTimelines(posts)
  // Holds before the save is awaited, since noteSending runs ahead of the first await in
  // saveToTimelines.
  expect(takenPhotos.toChoose(ada)).toEqual([])
  await saving
  expect(takenPhotos.toChoose(ada)).toEqual([photo])
})
