/*
 * Checks what counts towards the storage of an account, once through real uploads over HTTP and
 * once straight in the database. Both tests share one server, which is cleared before each of
 * them, and start from a fresh mother and her child Mia. The first follows one file from its
 * reservation to its registration; the second lets one kind of record after another refer to a new
 * file and watches the sum grow.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { storeFile } from '../../test/storeFile.ts'
import { createUser } from '../accounts/users.ts'
import { createItem } from '../albums/create.ts'
import type { Row } from '../data/database.ts'
import { createPosts } from '../posts/create.ts'
import { type RunningServer, startServer } from '../server.ts'
import { createSubject } from '../subjects/subjects.ts'
import { reserveFile } from './files.ts'
import { usedMegabytes } from './space.ts'

let server: RunningServer
let mother: Row
let mia: Row

beforeAll(async () => {
  server = await startServer({})
})
afterAll(() => server.close())
beforeEach(() => {
  const { service } = server
  service.clear()
  mother = createUser(service.db, { email: 'mother@brisvale.test' })
  mia = createSubject(service.db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
})

test('a file weighs what has arrived, and nothing replaces it once it is registered', async () => {
  const { db, storage } = server.service
  const file = reserveFile(db, mother.uid, { mimetype: 'm4a', file_size: 0 })
  // Usage is found through what refers to a file, not through who sent it: without this post the
  // sum would stay at 0.
  createPosts(server.service, [
    { timelineUid: mia.timelineUid, userUid: mother.uid, type: 'audio', date: new Date(), mediaUid: file.uid },
  ])
  // The signature covers the key and the expiry but not the size, so one address serves all three
  // attempts.
  const address = storage.presign(server.url, file.key)
  const send = async (size: number) => (await fetch(address, { method: 'PUT', body: 'a'.repeat(size) })).status

  expect(await send(1_000_000)).toBe(200)
  expect(await send(2_000_000)).toBe(200) // the answer to the first was lost
  // The second upload overwrites `file_size` with 2,000,000 / 1,000_000, so the sum is 2 and not
  // 3.
  expect(usedMegabytes(db, mother.uid)).toBe(2)
  // Stands in for the registration by the app. From here on `write` no longer awaits the key and
  // answers 403, though the address has not expired.
  db.run`UPDATE media SET isStored = 1 WHERE uid = ${file.uid}`
  expect(await send(5)).toBe(403)
  expect(usedMegabytes(db, mother.uid)).toBe(2)
  expect(() => reserveFile(db, mother.uid, { mimetype: 'm4a', file_size: -1 })).toThrow('size')
})

test('an account pays for each file on its Timelines and for its own pictures', () => {
  const { db } = server.service
  const { timelineUid } = mia
  const file = () => storeFile(server.service, mother.uid, 'La la') // one megabyte
  const card = db.get`
    SELECT albumCards.uid FROM albumCards JOIN albums ON albums.uid = albumUid WHERE timelineUid = ${timelineUid}`
  const entry = { userUid: mother.uid, date: new Date() }

  /** Every table that refers to a file. One more? Let `usedMegabytes` count its files for somebody, then name it here. */
  const uses: Record<string, () => unknown> = {
    posts: () => createPosts(server.service, [{ ...entry, timelineUid, type: 'audio', mediaUid: file() }]),
    albumItems: () => createItem(db, { ...entry, cardUid: card?.uid, type: 'brisvale:audio', mediaUid: file() }),
    albums: () => db.run`UPDATE albums SET mediaUid = ${file()} WHERE uid = (SELECT min(uid) FROM albums)`,
    subjects: () => db.run`UPDATE subjects SET mediaUid = ${file()}`,
    users: () => db.run`UPDATE users SET mediaUid = ${file()}`,
    timelineGroups: () => db.run`
      INSERT INTO timelineGroups VALUES ('group', ${mother.uid}, 'Everybody', '[]', ${file()}, '')`,
  }
  // The films of the Studio are paid with gems, and what they are made of is kept for a day.
  const tables = db.all`
    SELECT tableName FROM fileReferences WHERE tableName <> 'media' AND tableName NOT LIKE 'studio%' ORDER BY tableName`
  // A table that newly refers to files makes this fail until it has an entry above.
  expect(tables.map(({ tableName }) => tableName)).toEqual(Object.keys(uses).sort())
  // The uses add up, as each brings a file of its own: after `albums`, the third, 3 megabytes are
  // due. A table that `usedMegabytes` overlooks leaves the sum one short.
  for (const [i, use] of Object.values(uses).entries()) {
    use()
    expect(usedMegabytes(db, mother.uid)).toBe(i + 1)
  }
})
