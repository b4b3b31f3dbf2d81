/*
 * Copies posts into cards through copyCurrentPost, with a signed-in device talking to a test
 * service, and checks what the person would then see. Before each test the service is reset, the
 * device loads posts and albums, and a post is chosen. The tests then look a card up by name, copy
 * into it and read toasts, pop-ups and the copyToAlbum flag. Choosing needs loaded posts, and
 * finding a card needs loaded albums.
 */
import { beforeEach, expect, test } from 'vitest'
import { createItem } from '@/../server/albums/create.ts'
import type { Row } from '@/../server/data/database.ts'
import { type Device, newDevice, signIn } from '@/../test/device.ts'
import { control, server } from '@/../test/service.ts'

let phone: Device
let timeline: string

beforeEach(async () => {
  await control('reset', { seed: 'family' })
  phone = await newDevice(server)
  await signIn(phone, 'parent@brisvale.test')
  await phone.run(['subjects', 'getSubjectsPaginated'])
  const { db } = server.service
  timeline = (db.get`SELECT timelineUid FROM subjects WHERE name = 'Mia'` as Row).timelineUid
  phone.StateHelper.setIn(['timelineId'], timeline)
  await phone.run(['media', 'getAllPosts'], timeline)
  await phone.run(['albums', 'getAlbumsData'])
  choose('Good morning')
})

/** Begins to copy the post whose caption begins so. */
function choose(caption: string) {
  const posts = phone.store.getState().media?.[timeline] ?? []
  const currentPost = posts.find((post) => post.caption?.startsWith(caption))
  if (!currentPost) throw new Error(`There is no post ${caption}`)
  phone.StateHelper.setAll({ copyToAlbum: true, currentPost })
  return currentPost
}

async function card(name: string) {
  const { cardOfAlbum, cardsOf } = await import('./albumCards')
  const albums = Object.values(phone.store.getState().albumsData?.[timeline]?.brisvale ?? {})
  for (const album of albums) {
    const found = cardsOf(album).find(({ metadata }) => metadata.name === name)
    if (found) return cardOfAlbum(found, album.metadata)
  }
  throw new Error(`There is no card ${name}`)
}

async function copyTo(name: string) {
  const { copyCurrentPost } = await import('./copyToCard')
  await copyCurrentPost(await card(name))
}

async function outcome() {
  const { shownToasts } = await import('@/bridge/toasts')
  const { popUpQueue, copyToAlbum } = phone.store.getState()
  const texts = popUpQueue.queue.map(({ info }) => info?.title ?? info?.content)
  return { toasts: shownToasts.getState().length, texts, copyToAlbum }
}

test('a copy whose answer was lost is found in its card', async () => {
  // Without an answer, handleCopyToAlbum syncs the albums and looks in the card for an item with
  // this post's id, so no failure pop-up may be queued.
  await control('fail', { operation: 'copyToAlbumV4', drop: true })
  await copyTo('Rolling over')
  expect(await outcome()).toMatchObject({ texts: [] })
})

test('a post goes into a card once', async () => {
  await copyTo('Rolling over')
  expect(await outcome()).toEqual({ toasts: 1, texts: [], copyToAlbum: false })
  expect((await card('Rolling over')).metadata.albumCardLength).toBe(1)

  // The first copy set copyToAlbum to false, so it is raised again. The single toast expected
  // below is still that of the first copy.
  choose('Good morning')
  await copyTo('Rolling over')
  expect(await outcome()).toEqual({
    ...{ toasts: 1, copyToAlbum: false },
    texts: ['albumPickerAlreadyAddedErrorTitle'],
  })
})

test('a story goes into a card that holds its photo already', async () => {
  const { media } = choose('Good morning')
  await copyTo('Rolling over')
  // As an argument, choose runs first, and setIn then overwrites its post with one that has the
  // same photo. A journal skips the check for a file already there, so the card ends up with two
  // items.
  phone.StateHelper.setIn(['currentPost'], { ...choose('Before you were here'), media })
  await copyTo('Rolling over')
  expect((await card('Rolling over')).metadata.albumCardLength).toBe(2)
})

test('another card can be chosen when one is known to be full, and a card that has just been filled says so', async () => {
  const { db } = server.service
  const { uid: userUid } = db.get`SELECT uid FROM users WHERE nickname = 'Nora'` as Row
  const { id: cardUid } = (await card('Rolling over')).metadata
  // Written straight to the database, these ten items are unknown to the device: its own count
  // still lets the first copy through, and the service refuses it.
  for (let count = 0; count < 10; count++) {
    createItem(db, { cardUid: cardUid ?? '', userUid, type: 'brisvale:journal', date: new Date() })
  }
  await copyTo('Rolling over')
  expect(await outcome()).toEqual({
    ...{ toasts: 0, copyToAlbum: false },
    texts: ['albumPickerMaxPickedErrorTitle'],
  })

  choose('Good morning')
  await copyTo('Rolling over')
  // The flag stays up because copyCurrentPost returns before endCopying once albumCardLength has
  // reached the limit.
  expect((await outcome()).copyToAlbum).toBe(true)
})

test('albums that were opened for another post meanwhile stay open', async () => {
  await control('fail', { operation: 'copyToAlbumV4', times: 1, delayMs: 200 })
  const { copyCurrentPost } = await import('./copyToCard')
  const copying = copyCurrentPost(await card('Rolling over'))
  const other = phone.store.getState().media?.[timeline]?.at(-1) ?? null
  // By now copyCurrentPost has read its post and waits for the delayed answer. Later endCopying
  // compares the ids, finds another post and leaves the flag alone.
  phone.StateHelper.setAll({ copyToAlbum: true, currentPost: other })
  await copying
  expect(await outcome()).toMatchObject({ toasts: 1, copyToAlbum: true })
})
