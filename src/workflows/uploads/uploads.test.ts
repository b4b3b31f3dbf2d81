/*
 * Photos and journal entries are created on a simulated phone, and their files are sent to a
 * service that can be told to fail, delay or drop an answer. In most tests `handleCreatePosts`
 * makes the posts first, a fault is set up, and `upload` then works through the files. What counts
 * in the end is `shownPosts`: one list for each Timeline, with true for a post whose picture is
 * there. The queue and the recorded pauses show whether an upload was finished, delayed or given
 * up.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { newFamily, parentsPhone, pauses, shownPosts } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'

let timelines: [string, string]
beforeEach(async () => {
  timelines = await newFamily()
})

const callsOf = async (name: string) =>
  ((await control('operations')) as { name: string }[]).filter((call) => call.name === name).length

test('photos for several Timelines become one upload each, and show up everywhere in every size', async () => {
  const phone = await parentsPhone()
  // Two photos on two Timelines are four posts, but two items and a single request to create them.
  const items = await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(2, timelines) })
  expect(items).toHaveLength(2)
  await phone.run(['media', 'getAllPosts'], timelines[1])
  // Before anything is uploaded, the post shows the file on the device.
  expect(phone.store.getState().media?.[timelines[1]]?.[0]?.thumbnail).toBe('/device/1.jpg')

  await phone.upload()

  expect(phone.store.getState().timelineUploadingQueue).toEqual([])
  expect(shownPosts(timelines)).toEqual([
    [true, true],
    [true, true],
  ])
  expect(await callsOf('createPostsV3')).toBe(1)
  // The smaller sizes can come later than the upload itself, so each try syncs again. The part of
  // a path behind its last underscore names the size.
  await vi.waitFor(async () => {
    await phone.run(['media', 'getActualDataForAccount'])
    const [post] = phone.store.getState().media?.[timelines[1]] ?? []
    const sizes = post?.media[0]?.mediaSizes.map(({ file_path }) => file_path.split('_').pop())
    expect(sizes?.sort()).toEqual(['middle.jpg', 'small.jpg', 'squared.jpg'])
    expect((await fetch(post?.thumbnail ?? '')).headers.get('content-type')).toBe('image/jpeg')
  })
})

test.each([
  ['has already', true],
  ['is being sent', false],
])('a photo that one child %s stands once on each Timeline when it is chosen for both', async (_, hasArrived) => {
  const phone = await parentsPhone()
  const [photo] = await phone.pick(1, timelines)
  for (const timelineIds of [timelines.slice(0, 1), timelines]) {
    // The file name stays the same in both rounds, as when one picture is chosen twice.
    await phone.run(['media', 'handleCreatePosts'], { posts: [{ ...photo, timelineIds, originalFilename: 'ph://1' }] })
    if (hasArrived) await phone.upload()
    await phone.run(['media', 'getActualDataForAccount'])
  }
  // In the second case nothing was sent between the rounds, so the first upload is still open when
  // the photo is chosen for both.
  await phone.upload()
  await phone.run(['media', 'getActualDataForAccount'])
  expect(shownPosts(timelines)).toEqual([[true], [true]])
})

describe('two photos end as two posts with their pictures, whatever happens on the way', () => {
  type Phone = Awaited<ReturnType<typeof parentsPhone>>
  // Both photos go to the first Timeline only, which is why the second list has to stay empty
  // below.
  const add = async (phone: Phone) =>
    phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(2, [timelines[0]]) })

  // Each entry creates the posts and brings about its trouble. One that closes the app returns the
  // reopened phone, with which the test goes on.
  const misfortunes: Record<string, (phone: Phone) => Promise<unknown>> = {
    async 'the upload addresses expire'(phone) {
      await control('settings', { presignedUrlSeconds: -1 })
      await add(phone)
      // Lifted only after the posts were made: the addresses they were given have run out, while
      // those asked for during the upload are good.
      await control('settings', { presignedUrlSeconds: null })
    },
    async 'storage has a bad moment'(phone) {
      await add(phone)
      await control('fail', { operation: 'PUT', status: 500, times: 2 })
    },
    async 'a file arrives but its answer does not'(phone) {
      await add(phone)
      await control('fail', { operation: 'PUT', drop: true })
    },
    async 'the answer to a registration is lost'(phone) {
      await add(phone)
      await control('fail', { operation: 'bulkUpdateMediaLinksV2', drop: true })
    },
    async 'somebody looks at another tab meanwhile'(phone) {
      vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
      // Without this, later tests would run in a tab that counts as hidden.
      onTestFinished(() => void vi.restoreAllMocks())
      await add(phone)
    },
    async 'the answer to the creation is lost'(phone) {
      await control('fail', { operation: 'createPostsV3', drop: true })
      // The posts are found by a sync after the lost answer, so the caller gets both as if nothing
      // had happened.
      expect(await add(phone)).toHaveLength(2)
    },
    async 'the connection goes with that answer, and the person tries again'(phone) {
      await control('fail', { operation: 'createPostsV3', drop: true })
      // This takes away the sync as well, so the first attempt has to end with an error although
      // the posts may exist. The second must find them instead of making two more.
      await control('fail', { operation: 'getActualDataForAccountV5', status: 502 })
      expect(await add(phone)).toBeInstanceOf(Error)
      expect(phone.store.getState().popUpQueue.queue).toHaveLength(1)
      expect(await add(phone)).toHaveLength(2)
    },
    async 'the app is stopped before that answer'(phone) {
      await control('fail', { operation: 'createPostsV3', drop: true })
      await control('fail', { operation: 'getActualDataForAccountV5', status: 502 })
      await add(phone)
      const reopened = await phone.reopen()
      // No answer has told the phone about its posts, so their uploads have to be put together
      // anew.
      await reopened.rebuildQueue()
      return reopened
    },
    async 'the app is stopped before that answer, and the person adds the photos again'(phone) {
      await control('fail', { operation: 'createPostsV3', drop: true, delayMs: 200 })
      // Not awaited: the app is to close during the 200 milliseconds for which the answer is held
      // back. The next line makes sure that the request has gone out by then.
      add(phone)
      await vi.waitFor(async () => expect(await callsOf('createPostsV3')).toBe(1))
      const reopened = await phone.reopen()
      // The posts must be on the server before the photos are added again; otherwise there would
      // be nothing to double.
      await vi.waitFor(() => expect(shownPosts(timelines)[0]).toHaveLength(2))
      expect(await add(reopened)).toHaveLength(2)
      return reopened
    },
    async 'the app is stopped before the queue has taken the posts over'(phone) {
      // Created posts wait in `timelinePostsToUpload` until an upload takes them into the queue,
      // and they have to outlast a restart there.
      await add(phone)
      return phone.reopen()
    },
    async 'the app is stopped while a file is on its way'(phone) {
      await add(phone)
      await control('fail', { operation: 'PUT', delayMs: 300, drop: true })
      const stopped = phone.upload()
      onTestFinished(() => stopped) // its failure is not for the next phone to count
      // Progress is noted once a file is being sent, so the app is closed neither before nor after
      // that.
      await vi.waitFor(() => expect(phone.store.getState().uploadProgressData).toBeTruthy())
      return phone.reopen()
    },
  }

  test.for(Object.entries(misfortunes))('%s', async ([, happen]) => {
    const phone = await parentsPhone()
    // Where no other phone is returned, the first one is still in use.
    const after = ((await happen(phone)) as Phone | undefined) ?? phone
    await after.upload()
    expect(shownPosts(timelines)).toEqual([[true, true], []])
    expect(after.store.getState().timelineUploadingQueue).toEqual([])
  })
})

test('a file that the service does not take is given up after three attempts, and a retry does not send it again', async () => {
  const phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(2, [timelines[0]]) })
  await control('fail', { operation: 'bulkUpdateMediaLinksV2', message: 'Internal server error', times: 3 })
  await phone.upload()

  const { timelineUploadingQueue: queue } = phone.store.getState()
  // The file itself has arrived, only its registration failed. The noted location lets a retry
  // continue from there.
  expect(queue).toMatchObject([{ failuresCount: 3, storageLocation: expect.stringContaining('/storage/') }])
  expect(shownPosts(timelines)).toEqual([[false, true], []])

  await control('fail', { operation: 'PUT', status: 500 })
  // Three failures are the limit at which an upload is given up, so a count of 0 makes it eligible
  // again.
  phone.StateHelper.setIn(['timelineUploadingQueue', 0, 'failuresCount'], 0)
  await phone.upload()
  expect(shownPosts(timelines)).toEqual([[true, true], []])
})

test('nobody hears of a storage that works again after a while, whatever number of photos wait', async () => {
  const phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(5, [timelines[0]]) })
  await control('fail', { operation: 'PUT', status: 503, times: 6 })
  await control('fail', { operation: 'PUT', status: 429, times: 6 })
  await phone.upload()
  expect(shownPosts(timelines)).toEqual([[true, true, true, true, true], []])
  // The pauses grow up to five minutes and stay there. These six add up to 734 seconds, a little
  // over twelve minutes.
  expect(pauses.slice(0, 6)).toEqual([4000, 10_000, 30_000, 90_000, 300_000, 300_000])
})

describe('a photo', () => {
  let phone: Awaited<ReturnType<typeof parentsPhone>>
  beforeEach(async () => {
    phone = await parentsPhone()
    await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(1, [timelines[0]]) })
    // Moves the post into the queue without sending it, so that the tests below can change its
    // entry at index 0 first.
    phone.takeOverCreated()
  })

  // The first refusal costs no pause, each later one does: 2 refusals make one pause, 8 make
  // seven. The ninth brings an eighth pause and is the one too many.
  test.for([
    [2, [4000], true],
    [8, [4000, 10_000, 30_000, 90_000, 300_000, 300_000, 300_000], true],
    [9, [4000, 10_000, 30_000, 90_000, 300_000, 300_000, 300_000, 300_000], false],
  ] as const)(
    'whose address is refused %i times has all pauses until it is given up',
    async ([times, waited, isThere]) => {
      await control('fail', { operation: 'PUT', status: 403, times })
      await phone.upload()
      expect(pauses).toEqual(waited)
      expect(shownPosts(timelines)).toEqual([[isThere], []])
    },
  )

  test('is not to blame for addresses that run out each time the app is closed', async () => {
    // Four rounds are more than the three failures allowed, so the photo would be given up if each
    // closing counted as one.
    for (let start = 0; start < 4; start++) {
      // The first sending meets an expired address. The second, with a new address, is held up and
      // loses its answer, which leaves time to close the app.
      await control('fail', { operation: 'PUT', status: 403 })
      await control('fail', { operation: 'PUT', delayMs: 200, drop: true })
      const stopped = phone.upload()
      onTestFinished(() => stopped)
      const address = phone.queue()[0]?.preSignedUrl
      // Waits for an address that is neither the old one nor empty, as the entry may have none
      // while another is being asked for.
      await vi.waitFor(() => expect([address, '']).not.toContain(phone.queue()[0]?.preSignedUrl))
      phone = await phone.reopen()
    }
    expect(phone.queue()[0]?.failuresCount).toBeUndefined()
    await phone.upload()
    expect(shownPosts(timelines)).toEqual([[true], []])
  })

  test('is not to blame for a sign-out in the middle either', async () => {
    // Three rounds would reach the limit if a sign-out counted as a failure.
    for (let time = 0; time < 3; time++) {
      await control('fail', { operation: 'bulkUpdateMediaLinksV2', delayMs: 100 })
      const uploading = phone.upload()
      // A location means that the file is stored. The registration is delayed by 100 milliseconds,
      // so the sign-out comes between the two steps.
      await vi.waitFor(() => expect(phone.queue()[0]?.storageLocation).toBeTruthy())
      await phone.logout()
      await uploading
      await phone.enter()
      expect(phone.queue()[0]?.failuresCount).toBeUndefined()
    }
    await phone.upload()
    expect(shownPosts(timelines)).toEqual([[true], []])
  })

  // Both faults happen three times and cause three pauses. A service out of reach is not held
  // against the photo, while an error message is, and the third one ends the upload.
  test.for([
    ['does not answer', { status: 502 }, true],
    ['gives none', { message: 'Internal server error' }, false],
  ] as const)('that needs an address waits for a service that %s', async ([, fault, isThere]) => {
    phone.StateHelper.setIn(['timelineUploadingQueue', 0, 'preSignedUrl'], '')
    await control('fail', { operation: 'getNewPreSignedUrlV2', times: 3, ...fault })
    await phone.upload()
    expect(pauses).toHaveLength(3)
    expect(shownPosts(timelines)).toEqual([[isThere], []])
  })

  test('that the storage has lost is sent again', async () => {
    // The address without its query is where the file would lie. Noting it makes the entry claim a
    // stored file, although nothing was sent.
    const location = phone.queue()[0]?.preSignedUrl.split('?')[0]
    phone.StateHelper.setIn(['timelineUploadingQueue', 0, 'storageLocation'], location)
    await phone.upload()
    expect(shownPosts(timelines)).toEqual([[true], []])
  })

  test('whose address leads nowhere gets another one', async () => {
    // Here the connection itself fails, so there is no status that could tell of an expired
    // address.
    phone.StateHelper.setIn(['timelineUploadingQueue', 0, 'preSignedUrl'], 'http://localhost:1/storage/photo.jpg')
    await phone.upload()
    expect(shownPosts(timelines)).toEqual([[true], []])
  })

  test('that is gone for good is given up, whatever the app may see of the photos', async () => {
    const { setStandIn } = await import('@/platform/browser/standIn')
    // With access to the photos denied, a missing file could be taken for one that is merely
    // hidden. It has to count as a failure all the same.
    setStandIn('photos', 'denied')
    await phone.files.remove('/device/0.jpg')
    await phone.upload()
    expect(phone.queue()).toMatchObject([{ failuresCount: 3 }])
  })

  test('that is discarded while it is sent does not hold up the next one', async () => {
    // The second photo goes to the other Timeline, so the result shows which of the two has
    // arrived.
    const [, second] = await phone.pick(2, [timelines[1]])
    await phone.run(['media', 'handleCreatePosts'], { posts: second ? [second] : [] })
    // The answer takes twenty seconds, so the first photo is still on its way when its post is
    // deleted.
    await control('fail', { operation: 'PUT', delayMs: 20_000 })
    const uploading = phone.upload()
    await vi.waitFor(() => expect(phone.store.getState().uploadProgressData).toBeTruthy())
    await phone.run(['media', 'deletePosts'], { postIds: [phone.queue()[0]?.postId ?? ''] })
    await uploading
    expect(shownPosts(timelines)).toEqual([[], [true]])
  })
})

// Five refusals are more than the limit of three, so the second case passes only if some of them
// are not counted against the file.
test.for([
  ['never taken does not hold up the others, and is given up', Number.POSITIVE_INFINITY, false],
  ['taken late is not given up', 5, true],
] as const)('a file that alone is %s', async ([, refusals, isThere]) => {
  const phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(5, [timelines[0]]) })
  const file_name = phone.store.getState().timelinePostsToUpload[0]?.file_name ?? ''
  // Kept from before the spy is set up: calling `fetch` inside the replacement would call the
  // replacement again.
  const send = fetch
  let attempts = 0
  const storage = vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    // The counter stands last in the condition, so it moves only for a `PUT` of this one file.
    // With 5 refusals, attempts 0 to 4 fail and the sixth goes through.
    const isBad = options?.method === 'PUT' && String(address).includes(file_name) && attempts++ < refusals
    return isBad ? new Response(null, { status: 500 }) : send(address, options)
  })
  await phone.upload()
  storage.mockRestore()
  expect(shownPosts(timelines)).toEqual([[isThere, true, true, true, true], []])
  expect(phone.queue()).toMatchObject(isThere ? [] : [{ failuresCount: 3, file_name }])
})

test('a file that has arrived is not sent again for want of an address', async () => {
  const phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(1, [timelines[1]]) })
  // Taken before the upload and put back after it without an address, as if the finished post were
  // handed over a second time.
  const waiting = phone.store.getState().timelinePostsToUpload
  await phone.upload()
  phone.StateHelper.setAll({ timelinePostsToUpload: waiting.map((item) => ({ ...item, preSignedUrl: '' })) })
  await phone.upload()
  expect(phone.queue()).toEqual([])
})

test('a refusal leaves nothing behind, and the person hears why', async () => {
  const phone = await parentsPhone()
  const posts = await phone.pick(2, timelines)
  await control('settings', { storageMb: 0 })
  expect(await phone.run(['media', 'handleCreatePosts'], { posts })).toBeInstanceOf(Error)
  expect(phone.store.getState().timelinesWithFullStorage).toEqual(timelines)

  // The storage is still full at this point, yet the person has to hear of the lost permission.
  server.service.db.run`DELETE FROM subjects WHERE timelineUid = ${timelines[1]}`
  expect(await phone.run(['media', 'handleCreatePosts'], { posts })).toBeInstanceOf(Error)
  const [popUp] = phone.store.getState().popUpQueue.queue
  expect(popUp?.info?.content).toBe('youAreNotAllowedToDoThatAnymore')

  // Birthday posts and media without a user are left aside; beyond these, neither refused attempt
  // may have left a row.
  expect(
    server.service.db
      .all`SELECT uid FROM posts WHERE type <> 'birthday' UNION SELECT uid FROM media WHERE userUid IS NOT NULL`,
  ).toEqual([])
  expect(phone.store.getState().timelinePostsToUpload).toEqual([])
})

test('a journal entry that cannot be saved is not lost, and one without a photo is not doubled', async () => {
  const phone = await parentsPhone()
  const entry = { timelineUid: timelines[0] as string, content: 'First steps!', date: '2026-06-01T10:00:00Z' }
  const fields = { ...entry, is_commentable: 1, file: null, file_size: 0, mimetype: '' }
  await control('fail', { operation: 'createJournalPostV3', drop: true })
  // The answer was dropped, so an id here means that the saved entry was found again. The length
  // below shows that it was not sent twice.
  expect(await phone.run(['media', 'createJournalPost'], fields)).toMatchObject({ id: expect.any(String), media: [] })
  expect(shownPosts(timelines)).toHaveProperty('0.length', 1)
})
