/*
 * Checks how uploads that never reached the storage are found and queued again, and which local
 * copies are removed in the same run. A test plays a parent's phone against the test service: it
 * creates posts, disturbs the store, the device's files or the service, and then looks at the
 * queue or at what the Timelines show after an upload. Phones of one test share the service, but
 * not their store or files. The last group doesn't rebuild: it deletes posts whose file still
 * waits in the queue.
 */
import { readFileSync } from 'node:fs'
import { beforeEach, describe, expect, test } from 'vitest'
import { newFamily, parentsPhone, shownPosts } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'

let ada: string
let ben: string
beforeEach(async () => {
  ;[ada, ben] = await newFamily()
})

type Phone = Awaited<ReturnType<typeof parentsPhone>>

const add = async (phone: Phone, count: number, timelineIds: string[]) =>
  phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(count, timelineIds) })

/**
 * Both lists have to go: created posts wait in timelinePostsToUpload until takeOverCreated moves
 * them, so emptying the queue alone could bring them back.
 */
const forgetUploads = (phone: Phone) => phone.StateHelper.reset('timelineUploadingQueue', 'timelinePostsToUpload')

test('a second phone of the same parent leaves the uploads of the first one alone', async () => {
  const first = await parentsPhone()
  await add(first, 2, [ada])
  const second = await parentsPhone()
  const [, other] = await second.pick(2, [ada])
  await second.files.keep(other?.link ?? '', '0.jpg') // another photo, under the same name
  // With other content in 0.jpg and no 1.jpg, neither file counts as lying on this phone, although
  // both posts still wait for their picture.
  await second.files.remove('/device/1.jpg')
  await second.rebuildQueue()
  expect(second.queue()).toEqual([])

  await first.upload()
  expect(shownPosts([ada])).toEqual([[true, true]])
})

test('what another device has sent meanwhile leaves the queue, failed or not', async () => {
  const phone = await parentsPhone()
  await add(phone, 2, [ben])
  const uploads = phone.store.getState().timelinePostsToUpload as ReturnType<Phone['queue']>
  await phone.upload()
  // findLostUploads itself only adds to the queue, so finished entries that are put back here must
  // be taken out by what it calls, whatever their failure count.
  phone.StateHelper.setIn(
    ['timelineUploadingQueue'],
    uploads.map((each) => ({ ...each, failuresCount: 3 })),
  )
  await phone.rebuildQueue()
  expect(phone.queue()).toEqual([])
})

test('what a sign-out interrupted goes on with the next sign-in, once for each file, on every Timeline', async () => {
  const phone = await parentsPhone()
  await add(phone, 2, [ada, ben])
  await phone.logout()
  await phone.enter()
  await phone.rebuildQueue()
  // Two files on two Timelines make four posts but only two entries, each with both Timelines and
  // two post ids, so a file is sent once.
  expect(phone.queue()).toMatchObject([1, 2].map(() => ({ timelineIds: [ada, ben], postIds: { length: 2 } })))
  await phone.upload()
  expect(shownPosts([ada, ben])).toEqual([
    [true, true],
    [true, true],
  ])
})

test('a lost photo is looked for until the service answers, and then no more until there is another Timeline', async () => {
  const phone = await parentsPhone()
  await add(phone, 1, [ada])
  phone.StateHelper.setIn(['sessionId'], 'today')
  const { rebuildOncePerSession } = await import('./rebuildQueue')
  const found: number[] = []
  // In the first round the search fails before it looks at files, in the second no address is
  // given for the photo; both leave the session unsearched, so the next call tries again. The
  // third finds the photo and remembers the session. The fourth doesn't search, although the queue
  // was emptied again.
  for (const operation of ['getActualDataForAccountV5', 'getNewPreSignedUrlV2', '', '']) {
    forgetUploads(phone)
    await control('fail', { operation, status: 502 })
    await rebuildOncePerSession()
    found.push(phone.queue().length)
  }
  expect(found).toEqual([0, 0, 1, 0])

  // The remembered key holds the session and the writable Timelines and is only compared for
  // equality, so one Timeline less starts a new search just as one more would.
  phone.StateHelper.updateIn(['accountSubjects'], (subjects) => subjects.slice(0, 1))
  await rebuildOncePerSession()
  expect(phone.queue()).toHaveLength(1)
})

test('recordings, and copies of photos and films, go once nothing needs them', async () => {
  const phone = await parentsPhone()
  const [draft] = await phone.pick(1, [ada])
  const days = (count: number) => Date.now() - count * 24 * 3600 * 1000
  // The flag tells whether the file should be left after the run, so the list is both input and
  // expectation. Two days are enough for a library copy to go, but not for a shared one, which is
  // gone after eight.
  const files: [string, boolean][] = [
    [`library-${days(2)}-served.jpg`, false],
    [`note-${days(2)}-drafted.m4a`, true],
    [`note-${days(2)}-thrown-away-after-a-failure.m4a`, false],
    [`library-${days(0)}-new.jpg`, true],
    [`shared-${days(2)}-still-on-screen.mp4`, true],
    [`shared-${days(8)}-served.mp4`, false],
    ['photo-1b9d6bcd-bbfd-4b2d-9b5d-ab8dfbbd4bed.jpg', false], // of a former version
    ['photo-2024-05-01.jpg', true], // somebody has brought it from their computer
  ]
  // The copies have the same content, so only their names and what the store says of them can make
  // a difference.
  const copies = await Promise.all(files.map(([name]) => phone.files.keep(draft?.link ?? '', name)))
  // A draft that is still open holds on to the second file, which is as old as the first one.
  phone.StateHelper.setIn(['contentForAdding'], [{ link: copies[1], picker: 'card' }] as never)
  const sent = [JSON.stringify({ localPath: copies[2] })]
  // A note without an answer still names the third file, yet that alone doesn't keep it.
  phone.StateHelper.setIn(['unansweredDrafts'], { note: { sent, before: [] } })
  await phone.rebuildQueue()
  const left = await Promise.all(copies.map(async (copy, i) => [files[i]?.[0], !!(await phone.files.info(copy))]))
  expect(left).toEqual(files)
})

test('a file is known again by its size in megabytes, in mebibytes, or without one', async () => {
  const phone = await parentsPhone()
  await add(phone, 4, [ada])
  forgetUploads(phone)
  const [, second, third, fourth] = server.service.db.all`
    SELECT media.uid FROM media JOIN posts ON mediaUid = media.uid ORDER BY date`
  // Turns a size in megabytes into mebibytes: 1 becomes about 0.954. The first photo keeps the
  // size it was announced with.
  server.service.db.run`UPDATE media SET file_size = file_size * 1000000 / 1048576 WHERE uid = ${second?.uid}`
  server.service.db.run`UPDATE media SET file_size = 0 WHERE uid = ${third?.uid}`
  // Twice the size can't be the same file, so this photo is not queued and stays the one false
  // below.
  server.service.db.run`UPDATE media SET file_size = file_size * 2 WHERE uid = ${fourth?.uid}`
  await phone.rebuildQueue()
  await phone.upload()
  expect(shownPosts([ada])).toEqual([[true, true, true, false]])
})

test('an edited photo goes up as it was accepted, also after the app was stopped', async () => {
  const phone = await parentsPhone()
  const [original, edited] = await phone.pick(2, [ada])
  const { link: uri } = original as NonNullable<typeof original>
  // Only the link still leads to the edited photo; the other addresses name the original, so a
  // rebuild that took one of them would send the wrong picture.
  const draft = { ...edited, uri, originalUri: uri, originalFilename: uri, localUri: uri }
  await phone.run(['media', 'handleCreatePosts'], { posts: [draft] })
  forgetUploads(phone)
  await phone.rebuildQueue()
  await phone.upload()
  const { db, storage } = server.service
  const stored = readFileSync(storage.file(db.get`SELECT key FROM media WHERE isStored AND userUid IS NOT NULL`?.key))
  expect(stored).toEqual(Buffer.from(await (await phone.files.read(edited?.link ?? '')).arrayBuffer()))
})

describe('a photo whose post is deleted before it was sent still arrives', () => {
  // Gives the postId of what waits in the queue; an entry without one adds nothing.
  const firstPost = (phone: Phone) => phone.queue().flatMap(({ postId }) => postId ?? [])

  test('on another Timeline', async () => {
    const phone = await parentsPhone()
    await add(phone, 1, [ada, ben])
    // Without this the new posts would still be in the hand-off list, and firstPost would find
    // nothing in the queue to delete.
    phone.takeOverCreated()
    await phone.run(['media', 'deletePosts'], { postIds: firstPost(phone) })
    await phone.upload()
    expect(shownPosts([ada, ben])).toEqual([[], [true]])

    await phone.run(['media', 'deletePosts'], { postIds: firstPost(phone) })
    expect(phone.queue()).toEqual([])
  })

  test('in an album', async () => {
    const phone = await parentsPhone()
    await add(phone, 1, [ada])
    phone.takeOverCreated()
    await phone.run(['albums', 'getAlbumsData'])
    const albums = Object.values(phone.store.getState().albumsData?.[ada]?.brisvale ?? {})
    const albumUid = albums[0]?.metadata?.id ?? ''
    const [albumCollectionUid = ''] = Object.keys(albums[0]?.albumCards.items ?? {})
    const [postUid = ''] = firstPost(phone)
    // The copy has to exist before the post is deleted, or nothing would show the file any more
    // and its upload would be dropped.
    await phone.run(['albums', 'handleCopyToAlbum'], { albumCollectionUid, postUid, albumUid })
    await phone.run(['media', 'deletePosts'], { postIds: [postUid] })
    // The upload has changed from one for a post to one for the album item, but still knows its
    // Timeline.
    expect(phone.queue()).toMatchObject([{ isTimelinePost: false, uploadData: { timelineId: ada } }])
    await phone.upload()
    const { db } = server.service
    expect(db.all`SELECT isStored FROM albumItems JOIN media ON media.uid = mediaUid`).toEqual([{ isStored: 1 }])
  })
})
