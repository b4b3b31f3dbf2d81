/*
 * Runs the real service on temporary folders and checks that work on media survives interruptions
 * and a full disk. Files are written straight into the storage and queued in the database, then
 * one service is closed and another is created on the same folder. What the later one finds in
 * `mediaWork` and leaves in `mediaSizes` shows whether anything was lost.
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import sharp from 'sharp'
import { afterAll, expect, test, vi } from 'vitest'
import { createUser } from '../accounts/users.ts'
import type { Service } from '../context.ts'
import { createService } from '../service.ts'
import { reserveFile } from './files.ts'

const folder = mkdtempSync(join(tmpdir(), 'brisvale-test-'))
afterAll(() => rmSync(folder, { recursive: true }))

function film() {
  const file = join(folder, 'film.mp4')
  const input = ['-f', 'lavfi', '-i', 'testsrc=size=1920x1080:rate=10:duration=1']
  execFileSync(ffmpeg.path, ['-v', 'error', ...input, '-pix_fmt', 'yuv420p', file])
  return readFileSync(file)
}

/** The sizes of the files that were sent, each with the width and height of the picture. */
async function sizesOf({ db, storage }: Service) {
  // Files without a user, such as the default avatars, are left out.
  const sent = db.all`
    SELECT mediaSizes.key, mediaSizes.mimetype FROM mediaSizes JOIN media ON media.uid = mediaUid
    WHERE userUid IS NOT NULL`
  const sizes = sent.map(async ({ key, mimetype }) => {
    const { width, height } = mimetype === 'jpg' ? await sharp(storage.file(key)).metadata() : {}
    // The end of the key names the variant without its random id. Sorting makes the result
    // independent of which file was finished first, and compares as text: 1365 stands before 192.
    return [key.split('_').pop(), width, height]
  })
  return (await Promise.all(sizes)).sort()
}

test('a service that was stopped derives at its next start what was still to be done, however often that happens', async () => {
  const stopped = createService(folder)
  // From here on `add` only writes rows, so all the work is left to the services created later.
  stopped.processing.stop()
  const { uid } = createUser(stopped.db, { email: 'parent@brisvale.test' })
  const paper = { width: 3000, height: 2000, channels: 3, background: 'salmon' } as const
  // Orientation 6 means a quarter turn: the stored 3000 x 2000 is seen as 2000 x 3000, hence the
  // 1365 x 2048 expected below.
  const upright = await sharp({ create: paper }).withMetadata({ orientation: 6 }).jpeg().toBuffer()

  const fromAPhone = readFileSync('test/photo.heic') // sent by a browser, which calls it a JPEG
  // Ends as the key of the HEIC photo, which therefore has to stay last in the list.
  let sentLast = ''
  for (const [mimetype, content] of [
    ['jpg', upright],
    ['mp4', film()],
    ['png', Buffer.from('no picture')],
    ['jpg', Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')], // may take hours to draw
    ['jpg', fromAPhone],
  ] as const) {
    const file = reserveFile(stopped.db, uid, { mimetype, file_size: 1 })
    mkdirSync(dirname(stopped.storage.file(file.key)), { recursive: true })
    writeFileSync(stopped.storage.file(file.key), content)
    sentLast = file.key
    const isFilm = mimetype === 'mp4'
    stopped.processing.add(file.uid, { isMediumCompress: +!isFilm, isSquared: 1, isGenerateThumbnail: +isFilm })
  }
  stopped.close()

  vi.spyOn(console, 'error').mockReturnValue()
  // One round for each of the five letters, more than the three of `maxAttempts`. If interruptions
  // counted as failures, good files would be given up without variants.
  for (const _ of 'often') {
    const interrupted = createService(folder)
    const attempts = () => interrupted.db.get`SELECT sum(attempts) AS count FROM mediaWork`?.count
    const before = attempts()
    // Waits until an attempt has been counted, so that closing interrupts work that has begun.
    await vi.waitFor(() => expect(attempts()).toBeGreaterThan(before), { interval: 5 })
    interrupted.close()
  }
  const started = createService(folder)
  // The rows of the two unreadable files go as well: after three failures they are finished with
  // no sizes.
  await vi.waitFor(() => expect(started.db.all`SELECT * FROM mediaWork`).toEqual([]), 20_000)
  // Two variants of the upright photo, two of the HEIC photo and three of the film.
  expect(await sizesOf(started)).toEqual([
    ['middle.jpg', 1365, 2048],
    ['middle.jpg', 192, 128],
    ['small.mp4', undefined, undefined],
    ['squared.jpg', 192, 128],
    ['squared.jpg', 900, 900],
    ['squared.jpg', 900, 900],
    ['thumbnail.jpg', 1280, 720],
  ])
  // Whoever saves the photo itself gets one that opens everywhere, stands upright and knows its day.
  const { format, orientation, exif } = await sharp(started.storage.file(sentLast)).metadata()
  expect([format, orientation]).toEqual(['jpeg', 1])
  expect(exif?.toString('latin1')).toContain('2026:05:03 10:20:30')
  started.close()
})

test('a full disk stops neither the service nor, once there is room again, the variants', async () => {
  const ownFolder = join(folder, 'full')
  const errors = vi.spyOn(console, 'error').mockReturnValue()
  const full = createService(ownFolder)
  // A temporary trigger belongs to this connection alone, so the next service on the folder is
  // free of it. Its message is one that `recoverFrom` takes for a full disk.
  full.db.run`
    CREATE TEMP TRIGGER full BEFORE INSERT ON mediaSizes BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`
  const { uid } = createUser(full.db, { email: 'aunt@brisvale.test' })
  const file = reserveFile(full.db, uid, { mimetype: 'jpg', file_size: 1 })
  const paper = { width: 300, height: 200, channels: 3, background: 'salmon' } as const
  mkdirSync(dirname(full.storage.file(file.key)), { recursive: true })
  await sharp({ create: paper }).toFile(full.storage.file(file.key))
  full.processing.add(file.uid, { isSmallCompress: 1 })
  full.processing.start()
  // The error is logged once the attempt has failed, so the service is not closed before that.
  await vi.waitFor(() => expect(String(errors.mock.lastCall)).toContain('disk is full'))
  full.close()

  // Nothing is added again: the row in `mediaWork` has outlasted the failure, and the new service
  // takes it up by itself.
  const roomy = createService(ownFolder)
  await vi.waitFor(() => {
    expect(roomy.db.all`SELECT mimetype FROM mediaSizes WHERE mediaUid = ${file.uid}`).toHaveLength(1)
  })
  roomy.close()
})
