/*
 * Runs the Studio against a real service: orders, payment, filming, conversion of photos and the
 * surprise film. Each test gets a new service with one mother and one child through open, and the
 * helpers read the shared variables at the time of the call, so a test may replace the service
 * halfway. Most steps go through GraphQL as the app would send them, while the database and the
 * storage are touched directly to set a scene or to look behind the answers. Tests that need a
 * film to stay in the queue stop the filming first.
 */
import { spawnSync } from 'node:child_process'
import { copyFileSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import sharp from 'sharp'
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { giveGems } from '../accounts/gems.ts'
import { createUser, userOf } from '../accounts/users.ts'
import type { Service } from '../context.ts'
import type { Row } from '../data/database.ts'
import type { RequestVideoGeneratingGraphqlV2 } from '../generated.ts'
import { reserveFile } from '../media/files.ts'
import { createPosts } from '../posts/create.ts'
import { createService } from '../service.ts'
import { createSubject } from '../subjects/subjects.ts'
import { forgetOldOriginals } from './originals.ts'

const folder = mkdtempSync(join(tmpdir(), 'brisvale-test-'))
/**
 * The colour is 200, 120, 40 in decimal, which the test of the finished film looks for in its
 * still. Each channel lies 8 above a multiple of 16, the middle of a step in the histogram from
 * which sharp takes the dominant colour, so it comes back exactly.
 */
const paper = { width: 300, height: 400, channels: 3, background: '#c87828' } as const
const photo = await sharp({ create: paper }).jpeg().toBuffer()
afterAll(() => rmSync(folder, { recursive: true }))

let service: Service
let mother: Row
let timelineUid: string

beforeEach(() => open())
afterEach(() => {
  service.close()
  vi.unstubAllEnvs()
})

/**
 * createAsk is called anew each time because the service changes between tests and within one.
 */
const ask = (user: Row, source: string, variables?: object): Promise<any> => createAsk(service)(user, source, variables)

/** A service with a mother of one child. Films wait until somebody starts them. */
function open(data?: string) {
  service = createService(data)
  mother = createUser(service.db, { email: 'mother@brisvale.test' })
  timelineUid = childOf(mother)
}

const childOf = ({ uid }: Row) =>
  createSubject(service.db, { userUid: uid, type: 'child', name: 'Mia', birthday: '2025-03-05' }).timelineUid

/** Adds a photo to a Timeline. Gives its address. */
function add(author: Row, timeline: string, type = 'photo') {
  // Stands in for upload and processing: it writes the file, a copy as its middle size, and the
  // rows for both. Without the '_middle.jpg' row the photo would not be offered by ownPhotos. The
  // address given back is that of the copy, which ownPhotoAt traces to the same photo.
  const { db, storage } = service
  const { uid, key } = reserveFile(db, author.uid, { mimetype: 'jpg', file_size: 1 })
  mkdirSync(dirname(storage.file(key)), { recursive: true })
  writeFileSync(storage.file(key), photo)
  const middle = key.replace('.jpg', '_middle.jpg')
  copyFileSync(storage.file(key), storage.file(middle))
  db.run`UPDATE media SET isStored = 1 WHERE uid = ${uid}`
  db.run`INSERT INTO mediaSizes VALUES (${middle}, ${uid}, ${middle}, 'jpg')`
  createPosts(service, [{ timelineUid: timeline, userUid: author.uid, type, date: new Date(), mediaUid: uid }])
  return storage.address('', middle)
}

const gems = async () => (await ask(mother, '{ meV4 { account { gems } } }')).account.gems
const films = () => ask(mother, '{ getStudioVideosV2 { uid status title subjectName videoUrl thumbnailUrl } }')

/**
 * The user is read again for each order, since the row in mother stays as it was at creation.
 */
const order = (inputData: RequestVideoGeneratingGraphqlV2) =>
  ask(
    userOf(service.db, mother.uid),
    'mutation ($inputData: RequestVideoGeneratingGraphqlV2!) { requestVideoForAccountV2(inputData: $inputData) { status } }',
    { inputData },
  )

/**
 * storyboardId repeats the template's uid because orderFilm refuses an order in which they differ.
 */
const form = (templateUid: string, videoTitle: string, values: Record<string, string>) => ({
  templateUid,
  storyboardId: templateUid,
  videoTitle,
  data: Object.entries(values).map(([key, val]) => ({ key, val })),
})

test('what a template does not offer, or somebody else has taken, is refused and costs nothing', async () => {
  // orderFilm calls start on each order, yet after this stop the films stay at 'generating', so
  // the numbers below don't depend on how fast one is made.
  service.filming.stop()
  const stranger = createUser(service.db, { email: 'stranger@brisvale.test' })
  const theirs = add(stranger, childOf(stranger))
  const own = add(mother, timelineUid)
  const sticker = service.storage.address('', 'samples/sticker-fox.png')
  const music = service.storage.address('', 'samples/studio/lullaby.m4a')
  const night = { photo1: own, photo2: own, photo3: own, friend: sticker, soundtrack: music, message: 'Sleep well' }

  // Each form departs from a valid one in a single point: a stranger's photo, a path that leaves
  // the storage, a photo as sticker, a sticker as music, a message of 161 characters, a volume of
  // 11, a blank title, a script that is refused, and an unknown template.
  for (const wrong of [
    form('good-night', 'Sleep', { ...night, photo2: theirs }),
    form('good-night', 'Sleep', { ...night, photo2: '/storage/../brisvale.db' }),
    form('good-night', 'Sleep', { ...night, friend: own }),
    form('good-night', 'Sleep', { ...night, soundtrack: sticker }),
    form('good-night', 'Sleep', { ...night, message: 'z'.repeat(161) }),
    form('good-night', 'Sleep', { ...night, volume: '11' }),
    form('good-night', ' ', night),
    form('good-night', 'Sleep', { ...night, message: 'Sleep well, মিয়া' }),
    form('bad-night', 'Sleep', night),
  ]) {
    // A refusal comes back as its message, a plain string, where a success is an object. The form
    // is passed along so that a failure shows which one got through.
    expect(await order(wrong), JSON.stringify(wrong)).toBeTypeOf('string')
  }
  expect(await gems()).toBe(10)

  // There are gems for one of them only.
  const answers = [await order(form('good-night', 'Sleep', night)), await order(form('good-night', 'Sleep', night))]
  // The film costs 6 of the 10 gems. The 4 that are left don't pay for the same film again.
  expect(answers).toEqual([{ status: 'generating' }, 'Not enough gems'])
  expect(await gems()).toBe(4)
  const [film, ...others] = await films()
  // The empty rest shows that the refused second order left no film behind, although addFilm runs
  // before the payment.
  expect([film, others]).toMatchObject([
    { status: 'generating', title: 'Sleep', subjectName: 'Mia', videoUrl: null },
    [],
  ])
  const giveUp = `mutation { deleteStudioVideoV2(accountVideoUid: "${film.uid}") { status } }`
  await ask(stranger, giveUp)
  expect(await gems()).toBe(4)
  // The loop walks the letters of the word, so the mother asks five times. The 6 gems must come
  // back once only, from 4 to 10.
  for (const _ of 'twice') await ask(mother, giveUp)
  expect([await gems(), await films()]).toEqual([10, []]) // nobody pays for what was never made
})

test('a photo that came to the Timeline from an album is offered for films, and taken', async () => {
  service.filming.stop()
  const fromAlbum = add(mother, timelineUid, 'brisvale:photo')
  const offered = (await ask(mother, '{ getAccountPhotosV2 }'))[timelineUid].photos
  // The picker gets the address of the photo's own key, without '_middle'. Only a part is
  // compared, as add builds its address with an empty origin.
  expect(offered.map((photo: Row) => photo.file_path)).toEqual([
    expect.stringContaining(fromAlbum.replace('_middle', '')),
  ])
  // One photo may fill several fields of a film.
  const photos = { first: fromAlbum, tiny: fromAlbum, together: fromAlbum }
  expect(await order(form('hello', 'Mia', { ...photos, colour: '#F6B9C8' }))).toEqual({ status: 'generating' })
})

test('who came through the partner of the hunt finds it first, as a gift', async () => {
  const templates = async () => {
    const all = await ask(userOf(service.db, mother.uid), '{ getStudioTemplatesV2 { uid priceGems data } }')
    // Both calls expect six templates: coming through the partner changes the order and the price,
    // not the number.
    expect(all).toHaveLength(6)
    for (const { data } of all) expect(JSON.parse(data)[0]).toMatchObject({ key: 'video_title', type: 'text' })
    return all
  }
  expect((await templates())[0]).not.toMatchObject({ uid: 'scavenger-hunt' })
  // Changes the row only, which is why templates reads the user again before it asks.
  service.db.run`UPDATE users SET referredBy = '::pv_launch_poster'`
  expect((await templates())[0]).toMatchObject({ uid: 'scavenger-hunt', priceGems: 0 })
})

test('a film is made although the service was stopped and its photos were deleted meanwhile', async () => {
  // The service from beforeEach is replaced by one that keeps its data in the folder, so that the
  // service created further down finds the order there.
  service.close()
  open(folder)
  const photos = { first: add(mother, timelineUid), tiny: add(mother, timelineUid), together: add(mother, timelineUid) }
  await order(form('hello', 'שלום, Mia 💛', { ...photos, colour: '#F6B9C8' }))
  const posts = service.db.all`SELECT uid FROM posts WHERE type = 'photo'`.map(({ uid }) => uid)
  // With the posts gone, the rows that addFilm wrote to studioPhotos are what still ties the
  // photos to the film.
  await ask(mother, `mutation { deletePosts(inputData: { postsUids: ${JSON.stringify(posts)} }) { uid } }`)
  service.close()

  vi.stubEnv('WATCH_REPORT_DEPENDENCIES', '1') // as it runs while somebody works on it
  service = createService(folder)
  const { db, events, storage } = service
  db.run`INSERT INTO sessions VALUES ('phone', ${mother.uid}, '')`
  db.run`INSERT INTO devices VALUES ('device', 'phone')`
  // The push goes to a device that belongs to a session of the mother, hence the two rows above.
  // Waiting for it also makes the test wait until the film is done.
  const notifications = events.subscribe('device', 'push')
  expect((await notifications.next()).value).toMatchObject({ data: { navigateTo: 'studioVideos' } })

  const [film] = await films()
  expect(film).toMatchObject({ status: 'ready', title: 'שלום, Mia 💛' })
  const file = storage.file(storage.keyOf(film.videoUrl) as string)
  // Without an output file ffmpeg ends with an error, but it first prints the streams of the input
  // to stderr, so only that text is read.
  const { stderr } = spawnSync(ffmpeg.path, ['-i', file], { encoding: 'utf8' })
  expect(stderr).toMatch(/Video: h264 .* 720x1280/)
  expect(stderr).toMatch(/Audio: aac/)
  const content = readFileSync(file)
  expect(content.indexOf('moov')).toBeLessThan(content.indexOf('mdat')) // it plays while it loads
  const still = await sharp(storage.file(storage.keyOf(film.thumbnailUrl) as string)).stats()
  expect(still.dominant).toMatchObject({ r: 200, g: 120, b: 40 }) // the photo itself

  // The photos were kept for the film, and for nothing else.
  expect(db.all`SELECT key FROM media WHERE userUid = ${mother.uid}`).toHaveLength(1)
}, 300_000)

test('a film that can’t be made gives its gems back, and says that it has failed', async () => {
  const { db, events, storage } = service
  vi.spyOn(console, 'error').mockReturnValue()
  // With the 10 from the start this makes 30. The film costs 5, so 25 are left after the order and
  // 30 again once it has failed.
  giveGems(db, mother.uid, 'test', 20)
  const own = add(mother, timelineUid)
  const key = storage.keyOf(own) as string
  // Overwrites the middle copy with an SVG under its old name. The order still goes through, since
  // ownPhotoAt looks at the rows and not into the file; the trouble starts only when the film is
  // made.
  writeFileSync(storage.file(key), '<svg xmlns="http://www.w3.org/2000/svg" width="900" height="900"/>')
  // Whatever goes wrong, the queue goes on by itself.
  vi.spyOn(storage, 'newPart').mockImplementationOnce(() => {
    throw new Error('Too many open files')
  })
  const news = events.subscribe(mother.uid, 'filmed')
  const hunt = {
    round: own,
    yellow: own,
    tiny: own,
    funny: own,
    treasure: storage.address('', 'samples/sticker-crown.png'),
  }
  await order(form('scavenger-hunt', 'Hunt', { ...hunt, soundtrack: storage.address('', 'samples/studio/parade.m4a') }))
  expect(await gems()).toBe(25)
  // The first event is the one that orderFilm publishes itself; the second comes when the film has
  // failed. The subscription has to stand before the order, or the count would be off.
  await news.next()
  const { value } = await news.next()
  expect(db.get`SELECT status, mediaUid FROM studioVideos WHERE uid = ${value}`).toEqual({
    status: 'failed',
    mediaUid: null,
  })
  expect(await gems()).toBe(30)
  expect(await films()).toMatchObject([{ status: 'failed', videoUrl: null }])
}, 60_000)

test('a photo for a film is converted if need be, and kept for a day or until its film is made', async () => {
  const { db, events, storage } = service
  // Stops the films only. The conversion of photos runs on, and the film ordered below stays in
  // the queue and holds on to its photo.
  service.filming.stop()
  const send = async (mimetype: string, content: Buffer) => {
    const inputData = [{ file_size: 1, mimetype }]
    const [slot] = await ask(
      mother,
      `query ($inputData: [GetStudioSignedUrlsGraphql!]!) {
        getStudioSignedUrls(inputData: $inputData) { mediaUid preSignedUrl specificPrefix }
      }`,
      { inputData },
    )
    const { mediaUid, preSignedUrl, specificPrefix } = slot
    // The content is written straight to where the upload would put it, so register finds the file
    // under the reserved key.
    const file = storage.file(storage.keyOf(preSignedUrl) as string)
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, content)
    // A single object is sent where a list is expected; GraphQL takes it as a list of one.
    const [original] = await ask(
      mother,
      `mutation ($inputData: [SaveOriginalsStudioContentGraphql!]!) {
        saveStudioOriginals(inputData: $inputData) { uid file_path uploadStudioStatus }
      }`,
      { inputData: { mediaUid, specificPrefix, filePath: preSignedUrl.split('?')[0] } },
    )
    return original
  }
  const check = (uid: string) =>
    ask(mother, `{ checkStatusStudioContent(media: ["${uid}"]) { file_path uploadStudioStatus } }`)

  const jpeg = await send('jpeg', photo)
  expect(jpeg).toMatchObject({ uploadStudioStatus: 'ready', file_path: expect.stringMatching(/\.jpg$/) })

  // Subscribed before the photo is sent, so that the event can't be missed.
  const converted = events.subscribe(mother.uid, 'processed')
  // The key ends in .jpg because of the kind that was claimed, but the first bytes say otherwise,
  // so the photo is queued for conversion.
  const heic = await send('jpeg', readFileSync('test/photo.heic')) // as browsers name it
  expect(heic).toMatchObject({ uploadStudioStatus: 'converting', file_path: null })
  expect((await converted.next()).value).toBe(heic.uid)
  const [{ file_path, uploadStudioStatus }] = await check(heic.uid)
  expect(uploadStudioStatus).toBe('ready')
  expect(await sharp(storage.file(storage.keyOf(file_path) as string)).metadata()).toMatchObject({
    format: 'jpeg',
    width: 192,
  })

  // Only the converted photo goes into the film. The JPEG stays unused, so the two can part ways
  // when both grow old.
  const values = { first: file_path, tiny: file_path, together: file_path, colour: '#F6B9C8' }
  expect(await order(form('hello', 'Hello', values))).toEqual({ status: 'generating' })
  // Makes both photos far older than a day. Both lose their place among the originals, but the one
  // that the film needs keeps its media row.
  db.run`UPDATE studioOriginals SET createdAt = '2020-01-01T00:00:00.000Z'`
  forgetOldOriginals(db)
  expect(await check(jpeg.uid)).toEqual([])
  expect(db.all`SELECT uid FROM media WHERE userUid = ${mother.uid}`).toEqual([{ uid: heic.uid }])
})

test('the first surprise comes after the first run and ten photos, once, and goes with its Timeline until it is seen', async () => {
  const { db } = service
  service.filming.stop()
  const surprises = () => db.all`SELECT subjectName FROM studioVideos WHERE isSurpriseVideo`
  // Nine is one short of enoughPhotos, so the finished first run alone brings no surprise.
  for (let i = 0; i < 9; i++) add(mother, timelineUid)
  db.run`INSERT INTO ftueLogs (userUid, step, payload) VALUES (${mother.uid}, 'END', '{}')`
  await films()
  expect(surprises()).toEqual([])

  add(mother, timelineUid)
  // This file is reserved and posted but never stored. Being younger than an hour it counts as on
  // its way, which holds the surprise back although ten stored photos are there.
  const { uid } = reserveFile(db, mother.uid, { mimetype: 'jpg', file_size: 1 })
  createPosts(service, [{ timelineUid, userUid: mother.uid, type: 'photo', date: new Date(), mediaUid: uid }])
  await films()
  expect(surprises()).toEqual([]) // another photo is on its way
  db.run`DELETE FROM posts WHERE mediaUid = ${uid}`
  // Gives each photo a day of its own in the order of adding: rowid 1 becomes 2026-01-02, rowid 2
  // the day after. With equal dates the order checked below would be left to chance.
  db.run`UPDATE posts SET date = date('2026-01-01', rowid || ' days') WHERE type = 'photo'`

  expect(await films()).toEqual([]) // it would be no surprise
  // Asking again must not make a second one, as studioSurprises now has a row for the mother.
  await films()
  expect(surprises()).toEqual([{ subjectName: 'Mia' }])
  // From ten photos for six fields surprise takes the positions 9, 7, 5, 4, 2 and 0, the newest
  // first. Sorted by date they have to read photo1 to photo6.
  const fields = db.all`SELECT field FROM studioPhotos JOIN posts USING (mediaUid) ORDER BY date`
  expect(fields.map(({ field }) => field).join()).toBe('photo1,photo2,photo3,photo4,photo5,photo6') // as the film shows them
  db.run`DELETE FROM subjects WHERE timelineUid = ${timelineUid}`
  expect(surprises()).toEqual([])

  // That a surprise comes for the new Timeline shows that the mark of the first one went with the
  // old Timeline.
  timelineUid = childOf(mother)
  for (let i = 0; i < 10; i++) add(mother, timelineUid)
  await films()
  const film = db.get`SELECT uid FROM studioVideos`?.uid
  // Once it is seen the film belongs to the account, and deleting the Timeline no longer takes it
  // away.
  await ask(mother, `mutation { markStudioVideosAsSeenV2(accountVideoUuids: ["${film}"]) { message } }`)
  db.run`DELETE FROM subjects WHERE timelineUid = ${timelineUid}`
  expect(surprises()).toEqual([{ subjectName: 'Mia' }])
})
