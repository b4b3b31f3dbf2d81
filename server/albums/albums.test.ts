/*
 * Checks the order of albums and cards, and the replacement of a recording, by sending mutations
 * as two users and reading the tables afterwards. Both tests share one service and one Timeline,
 * and neither undoes its changes, so the second finds the albums as the first has left them.
 */
import { afterAll, expect, test } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { createUser } from '../accounts/users.ts'
import { createService } from '../service.ts'
import { acceptInvitation, invite } from '../subjects/invitees.ts'
import { createSubject } from '../subjects/subjects.ts'

const service = createService()
const { db } = service
const ask = createAsk(service)
afterAll(() => service.close())

const mother = createUser(db, { email: 'mother@brisvale.test' })
const aunt = createUser(db, { email: 'aunt@brisvale.test' })
const { timelineUid } = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
/**
 * The aunt joins as a contributor, not as an owner, so an album with isPublic 0 is out of her
 * sight.
 */
const access = { permissionType: 'contributor', isOnlyTimeline: 0, createdBy: mother.uid, name: 'Lea' }
acceptInvitation(db, invite(db, { timelineUid, ...access }).token, aunt.uid)

const albums = () =>
  db.all`SELECT uid FROM albums WHERE timelineUid = ${timelineUid} ORDER BY position`.map(({ uid }) => uid as string)

// The hidden album starts at index 1 and has to be there after each request. In the second one the
// aunt even names it first; that entry is dropped, which leaves first before third.
test('who puts albums or cards in order moves only what they see, and the rest keeps its place', async () => {
  const [first, hidden, third, ...others] = albums()
  db.run`UPDATE albums SET isPublic = 0 WHERE uid = ${hidden}`
  const order = (uids: unknown[]) => uids.map((albumUid, order) => ({ albumUid, order }))
  const reorder = (uids: unknown[]) =>
    ask(aunt, 'mutation ($inputData: ReorderAlbumSubmitGraphqlV2!) { reorderAlbumsV2(inputData: $inputData) }', {
      inputData: { timelineUid, albums: order(uids) },
    })
  expect(await reorder([third, first, ...others])).toBe(true)
  expect(albums()).toEqual([third, hidden, first, ...others])
  expect(await reorder([hidden, first, third])).toBe(true)
  expect(albums()).toEqual([first, hidden, third, ...others])

  const cards = () =>
    db.all`SELECT uid FROM albumCards WHERE albumUid = ${first} AND deletedAt IS NULL ORDER BY position`.map(
      ({ uid }) => uid as string,
    )
  // Needs at least four cards in the first album. The deleted one is sent along at order 1 but is
  // passed over: three and one swap places, and two, which was not sent, stays between them.
  const [one, two, three, deleted, ...more] = cards()
  db.run`UPDATE albumCards SET deletedAt = createdAt WHERE uid = ${deleted}`
  const albumCollections = [three, deleted, one].map((albumCollectionUid, order) => ({ albumCollectionUid, order }))
  await ask(
    aunt,
    'mutation ($inputData: AlbumCollectionReorderInputGraphqlV2!) { reorderAlbumCardsV2(inputData: $inputData) }',
    { inputData: { timelineUid, albumUid: first, albumCollections } },
  )
  expect(cards()).toEqual([three, two, one, ...more])
})

test('a recording that replaces one in a card brings its own length', async () => {
  const albumCollectionUid = db.get`SELECT albumCards.uid FROM albumCards JOIN albums ON albums.uid = albumUid`?.uid
  // Without a uid this adds a new item; with one it replaces the recording in that item.
  const upload = async (duration: number, albumCardMediaUid?: string) => {
    const media = { mimetype: 'm4a', file_size: 1 }
    const item = {
      type: 'brisvale:audio',
      date: '2026-05-01T10:00:00Z',
      mediaOrder: 0,
      shouldCopyToTimeline: 0,
      tags: [],
    }
    const [{ uid }] = (await ask(
      mother,
      'mutation ($inputData: UploadBrisvaleContentGraphqlV2!) { uploadBrisvaleContentV3(inputData: $inputData) { uid } }',
      { inputData: { albumCollectionUid, timelineUid, content: [{ ...item, duration, media, albumCardMediaUid }] } },
    )) as [{ uid: string }]
    return uid
  }
  const uid = await upload(4000)
  // The same uid comes back, because the item is changed in place and no second one is added.
  expect(await upload(9000, uid)).toBe(uid)
  expect(db.get`SELECT duration FROM albumItems WHERE uid = ${uid}`).toEqual({ duration: 9000 })
})
