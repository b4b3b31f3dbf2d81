import sharp from 'sharp'
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import { createSubject } from '@/../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '@/../test/device.ts'
import { control, server } from '@/../test/service.ts'

let picture: Uint8Array<ArrayBuffer>
let timelines: string[]
const birthday = '2026-01-01T00:00:00Z'

beforeAll(async () => {
  const paper = { width: 640, height: 480, channels: 3, background: 'salmon' } as const
  picture = new Uint8Array(await sharp({ create: paper }).jpeg().toBuffer())
})

/** The app waits a little before it tries a lost connection again. */
const wait = setTimeout
vi.stubGlobal('setTimeout', (act: () => void, time: number, ...rest: []) =>
  wait(act, time === 3000 ? 0 : time, ...rest),
)

beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  const parent = createUser(db, { email: 'parent@brisvale.test', password: 'Brisvale2027' })
  timelines = ['Ada', 'Ben'].map(
    (name) => createSubject(db, { userUid: parent.uid, type: 'child', name, birthday }).timelineUid,
  )
})

/** The parent's phone, with the parts of the app that carry uploads. */
async function parentsPhone(device?: Device) {
  const phone = device ?? (await newDevice(server))
  if (!device) await signIn(phone, 'parent@brisvale.test')
  const { files } = await import('@/platform/files')
  const { processQueue } = await import('./processQueue')
  const { rebuildQueue } = await import('./rebuildQueue')
  const { takeOverCreated } = await import('./takeOverCreated')
  const accountSubjects = timelines.map((timelineId) => ({ timelineId, birthday })) as never
  phone.StateHelper.setAll({ accountSubjects, timelineId: timelines[0] as string })
  if (!device) for (const timeline of timelines) await phone.run(['media', 'getAllPosts'], timeline)
  return {
    ...phone,
    rebuildQueue,
    async pick(count: number, timelineIds = timelines.slice(0, 1)) {
      const drafts = Array.from({ length: count }, async (_, i) => {
        const link = await files.keep(URL.createObjectURL(new Blob([picture])), `${i}.jpg`)
        const contentDate = `2026-05-0${i + 1}T10:00:00`
        return {
          link,
          localPath: link,
          mediaType: 'photo' as const,
          fileSize: picture.length,
          contentDate,
          timelineIds,
        }
      })
      return Promise.all(drafts)
    },
    async upload() {
      takeOverCreated()
      await processQueue()
    },
    /** The system ends the app, and the person opens it again. */
    async reopen() {
      phone.persist.flush()
      const reopened = await phone.restart()
      phone.StateHelper.setIn(['authorized'], false) // what is left of the old one does nothing more
      return parentsPhone(reopened)
    },
  }
}

/** For each Timeline, whether each of its posts has its picture on the service. */
async function shownPosts() {
  const { db, storage } = server.service
  const posts = db.all`
    SELECT timelineUid, key, isStored FROM posts LEFT JOIN media ON media.uid = mediaUid
    WHERE deletedAt IS NULL AND type <> 'birthday'
    ORDER BY date`
  return timelines.map((timeline) =>
    posts
      .filter(({ timelineUid }) => timelineUid === timeline)
      .map(({ key, isStored }) => isStored && storage.has(key)),
  )
}

const callsOf = async (name: string) =>
  ((await control('operations')) as { name: string }[]).filter((call) => call.name === name).length

test('photos for several Timelines become one upload each, and show up everywhere in every size', async () => {
  const phone = await parentsPhone()
  const items = await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(2, timelines) })
  expect(items).toHaveLength(2)
  await phone.run(['media', 'getActualDataForAccount'])
  expect(phone.store.getState().media?.[timelines[1] as string]?.[0]?.thumbnail).toBe('/device/1.jpg')

  await phone.upload()

  expect(phone.store.getState().timelineUploadingQueue).toEqual([])
  expect(await shownPosts()).toEqual([
    [true, true],
    [true, true],
  ])
  expect(await callsOf('createPostsV3')).toBe(1)
  await vi.waitFor(async () => {
    await phone.run(['media', 'getActualDataForAccount'])
    const [post] = phone.store.getState().media?.[timelines[1] as string] ?? []
    const sizes = post?.media[0]?.mediaSizes.map(({ file_path }) => file_path.split('_').pop())
    expect(sizes?.sort()).toEqual(['middle.jpg', 'small.jpg', 'squared.jpg'])
    expect((await fetch(post?.thumbnail ?? '')).headers.get('content-type')).toBe('image/jpeg')
  })
})

describe('two photos end as two posts with their pictures, whatever happens on the way', () => {
  type Phone = Awaited<ReturnType<typeof parentsPhone>>
  const add = async (phone: Phone) => phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(2) })

  const misfortunes: Record<string, (phone: Phone) => Promise<unknown>> = {
    async 'the upload addresses expire'(phone) {
      await control('settings', { presignedUrlSeconds: -1 })
      await add(phone)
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
    async 'the answer to the creation is lost'(phone) {
      await control('fail', { operation: 'createPostsV3', drop: true })
      expect(await add(phone)).toHaveLength(2)
    },
    async 'the connection goes with that answer, and the person tries again'(phone) {
      await control('fail', { operation: 'createPostsV3', drop: true })
      await control('fail', { operation: 'getActualDataForAccountV5', status: 502 })
      expect(await add(phone)).toBe(false)
      expect(phone.store.getState().popUpQueue.queue).toHaveLength(1)
      expect(await add(phone)).toHaveLength(2)
    },
    async 'the app is stopped before that answer'(phone) {
      await control('fail', { operation: 'createPostsV3', drop: true })
      await control('fail', { operation: 'getActualDataForAccountV5', status: 502 })
      await add(phone)
      const reopened = await phone.reopen()
      await reopened.rebuildQueue()
      return reopened
    },
    async 'the app is stopped before the queue has taken the posts over'(phone) {
      await add(phone)
      return phone.reopen()
    },
    async 'the app is stopped while a file is on its way'(phone) {
      await add(phone)
      await control('fail', { operation: 'PUT', delayMs: 300, drop: true })
      phone.upload()
      await vi.waitFor(() => expect(phone.store.getState().uploadProgressData).toBeTruthy())
      return phone.reopen()
    },
  }

  test.for(Object.entries(misfortunes))('%s', async ([, happen]) => {
    const phone = await parentsPhone()
    const after = ((await happen(phone)) as Phone | undefined) ?? phone
    await after.upload()
    expect(await shownPosts()).toEqual([[true, true], []])
    expect(after.store.getState().timelineUploadingQueue).toEqual([])
  })
})

test('a file that the service does not take is given up after three attempts, and a retry does not send it again', async () => {
  const phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(2) })
  await control('fail', { operation: 'bulkUpdateMediaLinksV2', message: 'Internal server error', times: 3 })
  await phone.upload()

  const { timelineUploadingQueue: queue } = phone.store.getState()
  expect(queue).toMatchObject([{ failuresCount: 3, storageLocation: expect.stringContaining('/storage/') }])
  expect(await shownPosts()).toEqual([[0, true], []])

  await control('fail', { operation: 'PUT', status: 500 })
  phone.StateHelper.setIn(['timelineUploadingQueue', 0, 'failuresCount'], 0)
  await phone.upload()
  expect(await shownPosts()).toEqual([[true, true], []])
})

test('a refusal leaves nothing behind, and the person hears why', async () => {
  const phone = await parentsPhone()
  const posts = await phone.pick(2, timelines)
  await control('settings', { storageMb: 0 })
  expect(await phone.run(['media', 'handleCreatePosts'], { posts })).toBe(false)
  expect(phone.store.getState().timelinesWithFullStorage).toEqual(timelines)

  server.service.db.run`DELETE FROM subjects WHERE timelineUid = ${timelines[1]}`
  expect(await phone.run(['media', 'handleCreatePosts'], { posts })).toBe(false)
  const [popUp] = phone.store.getState().popUpQueue.queue
  expect(popUp?.info?.content).toBe('youAreNotAllowedToDoThatAnymore')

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
  expect(await phone.run(['media', 'createJournalPost'], fields)).toMatchObject({ id: expect.any(String), media: [] })
  expect(await shownPosts()).toHaveProperty('0.length', 1)
})
