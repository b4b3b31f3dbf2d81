/*
 * Runs `updateCard` and `createCard` from a parent's phone against a test service, and judges them
 * by the rows in its database. Both tests follow one path: seed the service, let the phone load
 * its data, make one named operation fail once, then call twice and expect the second call to
 * succeed.
 */
import { beforeEach, expect, test } from 'vitest'
import { createCard as createElsewhere } from '@/../server/albums/create.ts'
import { touchCards } from '@/../server/albums/records.ts'
import type { Row } from '@/../server/data/database.ts'
import { createPosts } from '@/../server/posts/create.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'

let phone: Awaited<ReturnType<typeof parentsPhone>>
let timeline: string
let albumId: string

// The order matters: the album is looked up by the timeline that `newFamily` makes, so the family
// has to exist first.
beforeEach(async () => {
  ;[timeline] = await newFamily()
  albumId = (server.service.db.get`SELECT uid FROM albums WHERE timelineUid = ${timeline}` as Row).uid
  phone = await parentsPhone()
})

/**
 * Cards without a name are left out, so a test can expect exactly the one that it made. `items`
 * counts what lies in the card.
 */
const ownCards = () =>
  server.service.db.all`
    SELECT name, coverUid, (SELECT count(*) FROM albumItems WHERE cardUid = albumCards.uid) AS items
    FROM albumCards WHERE albumUid = ${albumId} AND name IS NOT NULL`

// The phone loads 'Ice cream' before the row becomes 'Gelato', so its store is out of date. The
// first call can't refresh the albums and gives up without writing; the second refreshes, finds
// 'Gelato' and sends it along with the new cover.
test('another cover leaves a card the name that it was given elsewhere', async () => {
  const { db } = server.service
  const id = createElsewhere(db, { albumUid: albumId, name: 'Ice cream', coverUid: 'cover-balloon' })
  await phone.run(['albums', 'getAlbumsData'])
  db.run`UPDATE albumCards SET name = 'Gelato' WHERE uid = ${id}`
  touchCards(db, [id])

  const { updateCard } = await import('./saveCard')
  await control('fail', { operation: 'getAlbumUpdates', times: 1, status: 502 })
  expect(await updateCard(id, { albumId, coverId: 'cover-tulip' })).toBe(false)
  expect(await updateCard(id, { albumId, coverId: 'cover-tulip' })).toBe(true)
  expect(ownCards()).toMatchObject([{ name: 'Gelato', coverUid: 'cover-tulip' }])
})

// The card itself is made at the first attempt and just the copying fails. Handing `made` back
// turns the second attempt into a rename followed by the copying. Without it another card would be
// created, and two rows would come back instead of one.
test('a card that was made for a post is filled by the next attempt when the first one fails', async () => {
  const { db } = server.service
  const { uid: userUid } = db.get`SELECT uid FROM users` as Row
  createPosts(server.service, [{ timelineUid: timeline, userUid, type: 'photo', date: new Date() }])
  await phone.run(['media', 'getAllPosts'], timeline)
  await phone.run(['albums', 'getAlbumsData'])
  const currentPost = phone.store.getState().media?.[timeline]?.find(({ type }) => type === 'photo') ?? null
  phone.StateHelper.setAll({ copyToAlbum: true, currentPost })

  const { createCard } = await import('./saveCard')
  const form = { albumId, name: 'Breakfast', coverId: 'cover-balloon', draftId: 'new' }
  await control('fail', { operation: 'copyToAlbumV4', times: 1, status: 500 })
  const { isDone, made } = await createCard(form, true)
  expect(isDone).toBe(false)
  expect(await createCard({ ...form, name: 'First breakfast' }, true, made)).toMatchObject({ isDone: true })
  expect(ownCards()).toMatchObject([{ name: 'First breakfast', items: 1 }])
})
