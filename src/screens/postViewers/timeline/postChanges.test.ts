/*
 * Tests changeMetadata against a test server and a phone with one uploaded photo. Changes made
 * elsewhere are played by writing straight to the server's database, behind the phone's back.
 */
import { expect, test } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'

/**
 * `replaces` says that the caption was empty when the new one was written. The two callbacks do
 * nothing, as changeMetadata never calls them.
 */
const change = { captionValue: 'Moon', replaces: [{ caption: '' }], mayReplace() {}, takeOthers() {} }

/**
 * The post is read from the phone's store after a fetch, as a viewer would have it. postChanges is
 * imported last, once the phone has been set up.
 */
async function phoneWithPhoto() {
  const [ada] = await newFamily()
  const phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(1, [ada]) })
  await phone.run(['media', 'getAllPosts'], ada)
  const post = phone.store.getState().media?.[ada]?.find(({ type }) => type === 'photo')
  if (!post) throw new Error('The photo is not there')
  return { phone, post, ...(await import('./postChanges')) }
}

test('a caption takes back no day that was chosen on another phone since this one has heard of the post', async () => {
  const { post, changeMetadata } = await phoneWithPhoto()
  const { db } = server.service
  // One second ahead, so that this change counts as later than the upload.
  const [date, updatedAt] = ['2026-05-09T20:00:00.000Z', new Date(Date.now() + 1000).toISOString()]
  db.run`UPDATE posts SET date = ${date}, updatedAt = ${updatedAt} WHERE uid = ${post.id}`
  expect(await changeMetadata(post, change)).toBe('changed')
  expect(db.get`SELECT caption, date FROM posts WHERE uid = ${post.id}`).toEqual({ caption: 'Moon', date })

  // The viewer tells of what was deleted elsewhere. A refusal would tell of it once more.
  db.run`UPDATE posts SET deletedAt = ${updatedAt}, updatedAt = ${updatedAt} WHERE uid = ${post.id}`
  // The same change now finds no post in the store after the refresh, hence 'deleted' and not
  // 'gone'.
  expect(await changeMetadata(post, change)).toBe('deleted')
})

test('a caption that is corrected on the Timeline reads the same in a folder at once', async () => {
  const { phone, post, changeMetadata } = await phoneWithPhoto()
  // Any album card of the same Timeline will do as the target of the copy.
  const card = server.service.db.get`
    SELECT albumCards.uid AS albumCollectionUid, albumUid FROM albumCards JOIN albums ON albums.uid = albumUid
    WHERE timelineUid = ${post.timelineId}` as { albumCollectionUid: string; albumUid: string }
  await phone.run(['albums', 'getAlbumsData'])
  const copy = await phone.run(['albums', 'handleCopyToAlbum'], { ...card, postUid: post.id })
  // Nothing is fetched after this: changeMetadata itself has to bring the copies up to date.
  await changeMetadata(post, change)
  const { itemById } = await import('@/workflows/albums/cardItems')
  expect(itemById(phone.store.getState(), 'uid' in copy ? copy.uid : '')?.caption).toBe('Moon')
})
