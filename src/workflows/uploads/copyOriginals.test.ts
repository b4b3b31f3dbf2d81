/*
 * Follows the copies of two waiting photos through signing out, signing in, discarding and
 * sending, and checks after each step which of the files still exist.
 */
import { expect, test, vi } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { passingName } from '@/platform/passingFiles'

test('copies wait with their photos for whoever has signed out, and go with what was discarded or has arrived', async () => {
  const timelines = await newFamily()
  const phone = await parentsPhone()
  const { photoLibrary } = await import('@/platform/media/photoLibrary')
  // Stands in for the photo library, but keeps a real file on the test phone, so that its removal
  // can be observed.
  vi.spyOn(photoLibrary, 'copyOfOriginal').mockImplementation((address) =>
    phone.files.keep(address, `${passingName('library')}.jpg`),
  )
  const { copyOriginals } = await import('./copyOriginals')
  const { discardUploads } = await import('./discardUploads')

  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(2, timelines) })
  phone.takeOverCreated()
  await copyOriginals()
  const copies = phone.queue().map(({ copy = '' }) => copy)
  // `copyOriginals` runs first because it is what removes copies that are no longer wanted. The
  // addresses are those noted at the start, so a removed copy shows as false.
  const kept = async () => {
    await copyOriginals()
    return Promise.all(copies.map(async (copy) => !!(await phone.files.info(copy))))
  }
  expect(await kept()).toEqual([true, true])

  // Signing out must not cost the copies: `copyOriginals` also counts the uploads in `leftBehind`
  // as waiting.
  await phone.logout()
  expect(await kept()).toEqual([true, true])
  await phone.enter()
  expect(phone.queue().map(({ copy }) => copy)).toEqual(copies)

  await discardUploads(phone.queue().slice(0, 1))
  expect(await kept()).toEqual([false, true])
  await phone.upload()
  expect(await kept()).toEqual([false, false])
})
