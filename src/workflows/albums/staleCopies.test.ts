/*
 * Checks how a phone copes when the server's albums have moved on without it. Before each test a
 * new family, one empty card and a phone that has loaded it are set up in shared variables. Each
 * test then writes a memory straight into the server's database, runs workflows on the phone, and
 * compares their answers, the phone's store or the server's rows with what is expected.
 */
import { beforeEach, expect, test } from 'vitest'
import { createCard, createItem } from '@/../server/albums/create.ts'
import { deleteItems, touchAlbums } from '@/../server/albums/records.ts'
import type { Row } from '@/../server/data/database.ts'
import { reserveFile } from '@/../server/media/files.ts'
import { createPosts } from '@/../server/posts/create.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'

let phone: Awaited<ReturnType<typeof parentsPhone>>
let timelines: [string, string]
let albumUid: string
let cardUid: string

/** A phone with an empty card of the parent's own in its albums. What comes after that, it has not heard of. */
beforeEach(async () => {
  timelines = await newFamily()
  const { db } = server.service
  albumUid = (db.get`SELECT uid FROM albums WHERE timelineUid = ${timelines[0]}` as Row).uid
  cardUid = createCard(db, { albumUid, name: 'First ice cream', coverUid: 'cover-balloon' })
  phone = await parentsPhone()
  // Must come after the card is created and before a test adds anything, so that the phone knows
  // the card but not its later content.
  await phone.run(['albums', 'getAlbumsData'])
})

/**
 * Goes past the phone, which learns of the memory only by asking the server. The details are
 * spread last, so they can add to or replace the defaults.
 */
function addElsewhere(details: object = {}) {
  const { db } = server.service
  const { uid: userUid } = db.get`SELECT uid FROM users` as Row
  return createItem(db, { cardUid, userUid, type: 'brisvale:photo', date: new Date(), ...details })
}
const rows = (uid: string) => server.service.db.get`SELECT * FROM albumItems WHERE uid = ${uid}` as Row

test('an album or a card that somebody has filled meanwhile may only be deleted once that was seen', async () => {
  const { contentIds, isAllSeen } = await import('./removal')
  // Taken before the memory exists, so neither list can name it. That is why both checks below
  // have to answer false.
  const seen = { card: contentIds(albumUid, cardUid), album: contentIds(albumUid) }
  const memory = addElsewhere()
  expect(await isAllSeen(seen.card, albumUid, cardUid)).toBe(false)
  expect(await isAllSeen(seen.album, albumUid)).toBe(false)
  // The refused check has also brought the memory into the phone's store, so a second question can
  // name it and pass.
  expect(contentIds(albumUid, cardUid)).toEqual([memory])

  expect(await isAllSeen([memory], albumUid, cardUid)).toBe(true)
  expect(await isAllSeen(contentIds(albumUid), albumUid)).toBe(true)
})

test('another picture leaves the words and the place as they are, and only an empty text clears them', async () => {
  const words = { caption: 'Vanilla', location: 'Rome', journalText: 'Two scoops.' }
  const memory = addElsewhere(words)
  const item = { albumUid, albumCollectionUid: cardUid, albumCollectionMediaUid: memory }
  // Names no caption, location or text at all. A field left out has to stay as it is on the
  // server.
  await phone.run(['albums', 'updateAlbumCollectionMedia'], { ...item, file_path: 'cone.jpg', mimetype: 'jpg' })
  expect(rows(memory)).toMatchObject({ ...words, mediaUid: expect.any(String) })
  // Here the location is named, with an empty text, so it alone is cleared.
  await phone.run(['albums', 'updateAlbumCollectionMedia'], { ...item, location: '' })
  expect(rows(memory)).toMatchObject({ ...words, location: '' })
})

test('a memory whose deletion was not answered is gone, and not said to be there still', async () => {
  const memory = addElsewhere()
  await phone.run(['albums', 'updateAlbumsData'])
  const remove = () => phone.run(['albums', 'bulkDeleteMedia'], { albumUid, albumCollectionTimelineUids: [memory] })
  // An answer with an error status counts as a failed deletion, while a dropped answer further
  // down must still end in true.
  await control('fail', { operation: 'bulkDeleteMediaV2', status: 502 })
  expect(await remove()).toBe(false)
  await control('fail', { operation: 'bulkDeleteMediaV2', drop: true })
  expect(await remove()).toBe(true)
})

test.each([
  { album: 'public', by: 'another phone', isChosen: [true] },
  { album: 'private', by: 'another phone', isChosen: [false] },
  { album: 'public', by: 'this phone', isChosen: [] },
])(
  'when $by deletes a memory of a $album album, the picker offers its edited photo: $isChosen',
  async ({ album, by, isChosen }) => {
    server.service.db.run`UPDATE albums SET isPublic = ${Number(album === 'public')} WHERE uid = ${albumUid}`
    touchAlbums(server.service.db, [albumUid])
    const memory = addElsewhere()
    await phone.run(['albums', 'updateAlbumsData'])
    // An edited photo that is not saved yet, kept under the id of the memory that is about to go.
    phone.keepEntry('file', memory, { photo: 'cone.jpg' })
    if (by === 'another phone') deleteItems(server.service, [memory])
    else await phone.run(['albums', 'bulkDeleteMedia'], { albumUid, albumCollectionTimelineUids: [memory] })
    await phone.run(['albums', 'updateAlbumsData'])
    const { file, taken = {} } = phone.store.getState().unsavedEntries
    // The entry has to leave "file" in every case. Deleted by another phone, it moves to "taken":
    // in the public album isPutBack is false, which gives [true], and in the private one it is
    // true, which gives [false]. After the phone's own deletion nothing is taken, hence [].
    expect([file, Object.values(taken).map(({ isPutBack }) => !isPutBack)]).toEqual([{}, isChosen])
  },
)

test('a question before a deletion knows where else a photo stands', async () => {
  const { db } = server.service
  const { uid: userUid } = db.get`SELECT uid FROM users` as Row
  const { uid: mediaUid } = reserveFile(db, userUid, { mimetype: 'jpg', file_size: 1 })
  const photo = { userUid, type: 'photo', date: new Date(), mediaUid }
  // One post on each timeline with the same mediaUid, so the photo stands in two places before the
  // memory adds a third.
  const [post, twin] = createPosts(
    server.service,
    timelines.map((timelineUid) => ({ ...photo, timelineUid })),
  ) as [string, string]
  const memory = addElsewhere({ mediaUid, postUid: post })
  await phone.run(['media', 'getAllPosts'], timelines[1])
  await phone.run(['media', 'getActualDataForAccount'])
  await phone.run(['albums', 'updateAlbumsData'])

  const { otherPlacesOf } = await import('./otherPlaces')
  const placesOf = (...ids: string[]) => [...otherPlacesOf(ids)].sort()
  expect(placesOf(post)).toEqual(['folder', 'otherTimeline'])
  // Places that are themselves in the question do not count: with both posts asked about, only the
  // memory in the album remains.
  expect(placesOf(post, twin)).toEqual(['folder'])
  expect(placesOf(memory)).toEqual(['otherTimeline', 'timeline'])
})
