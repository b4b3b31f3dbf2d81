import { randomUUID } from 'node:crypto'
import { once } from 'node:events'
import { cpSync, mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs'
import { request } from 'node:http'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { setTimeout } from 'node:timers/promises'
import sharp from 'sharp'
import { afterAll, expect, test, vi } from 'vitest'
import { createUser } from '../accounts/users.ts'
import { createPosts } from '../posts/create.ts'
import { type RunningServer, startServer } from '../server.ts'
import { createService } from '../service.ts'
import { createSubject } from '../subjects/subjects.ts'
import { reserveFile } from './files.ts'
import type * as Flush from './flush.ts'

/** A slow disk, and what happens while it takes over what it was given. */
const disk = vi.hoisted(() => ({ whileFlushing: (_path: string): void => {} }))
vi.mock('./flush.ts', async (load) => {
  const { flushFile, flushFolder } = await load<typeof Flush>()
  const watched = (flush: typeof flushFile) => async (path: string) => {
    await setTimeout(50)
    disk.whileFlushing(path)
    return flush(path)
  }
  return { flushFile: watched(flushFile), flushFolder: watched(flushFolder) }
})

/** How many bytes there are for files, beside those that are kept for everything else. */
const room = vi.hoisted(() => ({ bytes: Number.POSITIVE_INFINITY }))
vi.mock('node:fs/promises', async (load) => ({
  ...(await load<typeof import('node:fs/promises')>()),
  statfs: async () => ({ blocks: 1, bavail: 50_000_000 + room.bytes, bsize: 1 }),
}))

const folder = mkdtempSync(join(tmpdir(), 'brisvale-test-'))
afterAll(() => rmSync(folder, { recursive: true }))

const filesIn = (name: string) =>
  readdirSync(join(folder, name, 'files'), { recursive: true, withFileTypes: true })
    .filter((each) => each.isFile())
    .map((each) => each.name.slice(randomUUID().length))
    .sort()

async function sendPhoto({ service, url }: RunningServer) {
  const { db, storage } = service
  const { uid: userUid } = createUser(db, { email: 'mother@brisvale.test' })
  const { timelineUid } = createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const photo = reserveFile(db, userUid, { mimetype: 'jpg', file_size: 1 })
  createPosts(service, [{ timelineUid, userUid, type: 'photo', date: new Date(), mediaUid: photo.uid }])
  const paper = { width: 300, height: 200, channels: 3, background: 'salmon' } as const
  const body = new Uint8Array(await sharp({ create: paper }).jpeg().toBuffer())
  const sending = fetch(storage.presign(url, photo.key), { method: 'PUT', body })
  return { ...photo, key: photo.key as string, uid: photo.uid as string, sending }
}

test('a photo counts as stored once it is on the disk, and leaves nothing when it is deleted before its sizes are', async () => {
  const server = await startServer({ folder: join(folder, 'running') })
  const { db, storage, processing } = server.service
  let isAnswered = false
  const flushed: [string, boolean][] = []
  disk.whileFlushing = (path) => flushed.push([statSync(path).isFile() ? 'file' : 'folder', isAnswered])
  const { uid, key, sending } = await sendPhoto(server)
  expect((await sending.finally(() => (isAnswered = true))).status).toBe(200)
  expect(flushed.slice(0, 2)).toEqual([
    ['file', false],
    ['folder', false],
  ])

  // The sizes are in their places, and nothing tells of them yet, when the photo is deleted and the server is killed.
  disk.whileFlushing = (path) => {
    if (path !== dirname(storage.file(key)) || filesIn('running').length < 3) return
    disk.whileFlushing = () => {}
    expect(db.all`SELECT * FROM mediaSizes WHERE mediaUid = ${uid}`).toEqual([])
    db.run`DELETE FROM media WHERE uid = ${uid}`
    cpSync(join(folder, 'running'), join(folder, 'killed'), { recursive: true })
  }
  db.run`UPDATE media SET isStored = 1 WHERE uid = ${uid}`
  processing.add(uid, { isSmallCompress: 1, isSquared: 1 })
  processing.start()
  await vi.waitFor(() => expect(filesIn('running')).toEqual([]))
  await server.close()

  expect(filesIn('killed')).toEqual(['.jpg', '_small.jpg', '_squared.jpg'])
  createService(join(folder, 'killed')).close()
  expect(filesIn('killed')).toEqual([])
})

test('of two films that are sent at once, the one waits for which there is no room beside the other', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const server = await startServer({})
  const { db, storage } = server.service
  const { uid } = createUser(db, { email: 'mother@brisvale.test' })
  const send = (size: number) => {
    const { key } = reserveFile(db, uid, { mimetype: 'mp4', file_size: 1 })
    const sending = request(storage.presign(server.url, key), { method: 'PUT', headers: { 'content-length': size } })
    sending.write('a')
    const status = once(sending, 'response').then(([{ statusCode }]) => statusCode)
    return { status, end: () => sending.end('a'.repeat(size - 1)) }
  }

  room.bytes = 3000
  const first = send(2000)
  await vi.waitFor(() => expect(readdirSync(dirname(storage.newPart()))).toHaveLength(1))
  const second = send(2000)
  second.end()
  expect(await second.status).toBe(500)
  first.end()
  expect(await first.status).toBe(200)
  const third = send(2000)
  third.end()
  expect(await third.status).toBe(200)
  await server.close()
})
