/*
 * Tests the export of a Timeline, from the request through the archive to the mail. Two tests go
 * through a running server with order and wait for the mail; the other two call packTimeline
 * directly, to look at file names and at changes made during packing. All share one server, which
 * beforeEach clears and gives a new mother and Timeline. contentOf reads the archives byte by
 * byte, so the dates in them can be checked too.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { inflateRawSync } from 'node:zlib'
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { storeFile } from '../../test/storeFile.ts'
import { createUser } from '../accounts/users.ts'
import type { Row } from '../data/database.ts'
import { createPosts } from '../posts/create.ts'
import { startServer } from '../server.ts'
import { createSubject } from './subjects.ts'
import { packTimeline } from './timelineArchive.ts'

const server = await startServer({})
const { service } = server
const { db, storage } = service
afterAll(() => server.close())

let mother: Row
let timelineUid: string
beforeEach(() => {
  service.clear()
  mother = createUser(db, { email: 'mother@brisvale.test', nickname: 'Sara' })
  // A slash can't stand in a file name; the first test expects a space in its place.
  timelineUid = createSubject(db, {
    userUid: mother.uid,
    type: 'child',
    name: 'Mia/מיה',
    birthday: '2025-03-05',
  }).timelineUid
})

/** Recordings of the same evening in Los Angeles, with what they are called. Gives the ids of their posts. */
const record = (captions: string[]) =>
  createPosts(
    service,
    captions.map((caption, i) => ({
      timelineUid,
      userUid: mother.uid,
      type: 'audio',
      caption,
      content: '/device/note.m4a',
      date: `2026-07-05T03:0${i}:00Z`,
      mediaUid: storeFile(service, mother.uid, caption),
    })),
  )

const keyOf = (uid = '') =>
  db.get`SELECT key FROM media JOIN posts ON media.uid = mediaUid WHERE posts.uid = ${uid}`?.key

/** The files of an archive, each with its content and the day and hour that every program reads. */
function contentOf(zip: Buffer) {
  const files: Record<string, [content: string, time?: string]> = {}
  // Walks through the central directory at the end of the archive, one entry per file. The fixed
  // part of an entry has 46 bytes, so the search goes on behind it.
  for (let at = zip.indexOf('PK\x01\x02'); at >= 0; at = zip.indexOf('PK\x01\x02', at + 46)) {
    const [method, size, start] = [zip.readUInt16LE(at + 10), zip.readUInt32LE(at + 20), zip.readUInt32LE(at + 42)]
    const [time, date] = [zip.readUInt16LE(at + 12), zip.readUInt16LE(at + 14)]
    // The content starts after the local header: 30 fixed bytes, then a name and an extra part
    // whose lengths must be read there, as they may differ from those in the directory.
    const from = start + 30 + zip.readUInt16LE(start + 26) + zip.readUInt16LE(start + 28)
    const data = zip.subarray(from, from + size)
    const name = zip.toString('utf8', at + 46, at + 46 + zip.readUInt16LE(at + 28))
    // Seven bits for the years since 1980, four for the month and five for the day: 23780 gives
    // 46, 7 and 4, so 2026-7-4, without leading zeros.
    const day = [(date >> 9) + 1980, (date >> 5) & 15, date & 31].join('-')
    // Method 0 means stored as it is. A compressed file is unpacked and given without its time,
    // which is why Timeline.txt has a single element below.
    files[name] = method ? [inflateRawSync(data).toString()] : [data.toString(), `${day} ${time >> 11}h`]
  }
  return files
}

/**
 * Gives the message of the first error, or undefined when the request was accepted.
 */
async function order(headers = {}) {
  const { access_token } = await service.sessions.begin(mother.uid)
  const query = `mutation { exportTimelineAndSendLinkV3(timelineUid: "${timelineUid}") { requested_at } }`
  const answer = await fetch(`${server.url}/gql`, {
    method: 'POST',
    headers: { ...headers, authorization: `Bearer ${access_token}` },
    body: JSON.stringify({ query }),
  })
  return (await answer.json()).errors?.[0].message
}

test('an archive has the days of the family, and the name of the child', async () => {
  const [, old] = record(['Crickets', 'Great-grandma'])
  db.run`UPDATE posts SET date = '1950-05-05T12:00:00.000Z' WHERE uid = ${old}`
  await order({ 'time-zone': 'America/Los_Angeles' })
  await vi.waitFor(() => expect(service.mails).toHaveLength(1))
  const answer = await fetch(service.mails[0]?.links[0] ?? '')
  expect(decodeURIComponent(answer.headers.get('content-disposition') ?? '')).toContain("''Mia מיה.zip")
  // In July Los Angeles is seven hours behind UTC, so 03:00 on 5 July is 20h on 4 July. The
  // numbers run on across the days, oldest first: the recording moved to 1950 gets 1, the other 2.
  expect(contentOf(Buffer.from(await answer.arrayBuffer()))).toEqual({
    '1950-05-05 1.m4a': ['Great-grandma', '1980-1-1 0h'], // no archive knows earlier days
    '2026-07-04 2.m4a': ['Crickets', '2026-7-4 20h'],
    'Timeline.txt': ['1950-05-05\n1950-05-05 1.m4a\nGreat-grandma\n\n2026-07-04\n2026-07-04 2.m4a\nCrickets'],
  })
})

test('an archive names each picture by what it is, whatever its name was', async () => {
  // The captions are also the contents of the files, and begin like a GIF and a WebP: RIFF, four
  // bytes for the size, then WEBP.
  record(['GIF89a', 'RIFF\n<<<WEBP'])
  const to = join(mkdtempSync(join(tmpdir(), 'brisvale-test-')), 'archive.zip')
  await packTimeline(service, { timelineUid, timeZone: 'UTC', to }, new AbortController().signal)
  expect(Object.keys(contentOf(readFileSync(to)))).toEqual(['2026-07-05 1.gif', '2026-07-05 2.webp', 'Timeline.txt'])
})

test('what is deleted or replaced while a Timeline is packed stops nothing', async () => {
  const [first, deleted, edited, last] = record(['One', 'Two', 'Three', 'Four'])
  // Both keys are noted before packing, since the records no longer lead to them once the posts
  // have changed.
  const [start, former] = [keyOf(first), keyOf(edited)]
  const changing = {
    ...storage,
    file(key: string) {
      // Asking for the first file sets off the deletion of the second, so it falls in the middle
      // of packing.
      if (key === start) {
        rmSync(storage.file(keyOf(deleted)))
        db.run`UPDATE posts SET deletedAt = 'now', mediaUid = NULL WHERE uid = ${deleted}`
      }
      // The file goes between the look at the record and that at the disk.
      if (key === former && key === keyOf(edited)) {
        // The path returned below now leads nowhere. To find Three, cut, packing has to look at
        // the record again. The condition above no longer holds after this change, so it happens
        // once.
        db.run`UPDATE posts SET mediaUid = ${storeFile(service, mother.uid, 'Three, cut')} WHERE uid = ${edited}`
        rmSync(storage.file(key))
      }
      return storage.file(key)
    },
  }
  const folder = mkdtempSync(join(tmpdir(), 'brisvale-test-'))
  const to = join(folder, 'archive.zip')
  await packTimeline({ db, storage: changing }, { timelineUid, timeZone: 'UTC', to }, new AbortController().signal)
  const { 'Timeline.txt': text, ...files } = contentOf(readFileSync(to))
  rmSync(folder, { recursive: true })
  expect(Object.values(files).map(([content]) => content)).toEqual(['One', 'Three, cut', 'Four'])
  expect(text?.[0]).not.toMatch(/Two|lost/)
  expect(keyOf(last)).toBeTruthy()
})

test('somebody whose Timeline can’t be packed hears of it, and can ask again', async () => {
  const [song] = record(['Crickets'])
  const file = storage.file(keyOf(song))
  rmSync(file)
  mkdirSync(file) // what no program can read as a file
  const failure = vi.spyOn(console, 'error').mockImplementation(() => {})
  // The request itself succeeds even now: packing fails afterwards, and the owner learns of it by
  // a mail without links.
  expect(await order()).toBeUndefined()
  await vi.waitFor(() => expect(service.mails).toMatchObject([{ to: mother.email, links: [] }]))
  expect(failure).toHaveBeenCalled()
  failure.mockRestore()
  // With the folder gone the file is merely missing, which doesn't stop the second export.
  rmSync(file, { recursive: true })
  expect(await order()).toBeUndefined()
  await vi.waitFor(() => expect(service.mails[1]?.links).toHaveLength(1))
})
