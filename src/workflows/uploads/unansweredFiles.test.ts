/*
 * Checks what becomes of files when the service has acted on a request but its answer was lost.
 * The tests make the phone miss the answer, then sync, and look at the queue, at what counts as
 * announced and at the files left on the device. A last test sets the unanswered drafts by hand
 * and counts how often the phone asks. Each test starts with a new family and phone.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { newFamily, parentsPhone, shownPosts } from '@/../test/parent.ts'
import { calls, control } from '@/../test/service.ts'

let ada: string
let ben: string
let phone: Awaited<ReturnType<typeof parentsPhone>>

beforeEach(async () => {
  ;[ada, ben] = await newFamily()
  phone = await parentsPhone()
})

/**
 * The default is read at each call, so it is the phone of the running test.
 */
const sync = ({ run } = phone) => run(['media', 'getActualDataForAccount'])

/** Whoever is signed out now is told whether something waits for them. */
async function isAnythingAnnounced() {
  const { announcedFiles } = await import('@/api/session/leftBehind')
  return announcedFiles(phone.store.getState()).length > 0
}

/** The service acts on the operation, and the phone hears nothing of it. */
async function loseAnswer(operation: string) {
  await control('fail', { operation, drop: true })
  // Fails the next sync too, which would otherwise tell the phone what the lost answer had said.
  await control('fail', { operation: 'getActualDataForAccountV5', status: 502 })
}

test('photos are sent after the next sync, by the phone that has announced them', async () => {
  const other = await parentsPhone()
  await loseAnswer('createPostsV3')
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(2, [ada, ben]) })
  const queues = []
  // The same phone syncs twice to show that nothing is queued a second time; the other one never
  // announced the files, so its queue stays empty.
  for (const each of [phone, phone, other]) {
    await sync(each)
    queues.push(each.queue().length)
  }
  expect(queues).toEqual([2, 2, 0])
  await phone.upload()
  expect(shownPosts([ada, ben])).toEqual([
    [true, true],
    [true, true],
  ])
})

test('so is the photo that was put into a story', async () => {
  const story = { caption: 'First steps', content: '', date: '2026-05-01T10:00:00Z', tags: [], location: '' }
  // The story begins without a file, so the photo comes with an update later, and it is the answer
  // to that update which gets lost.
  const created = await phone.run(['media', 'createJournalPost'], {
    ...{ ...story, timelineUid: ada, is_commentable: 1, file: null, file_size: 0, mimetype: '' },
  })
  await sync()
  const [photo] = await phone.pick(1, [ada])
  await control('fail', { operation: 'updatePostV3', drop: true })
  const { uploadAndUpdatePhoto } = await import('../posts/uploadAndUpdatePhoto')
  const id = 'id' in created ? created.id : ''
  await uploadAndUpdatePhoto({ id, type: 'journal', date: story.date, uri: photo?.link, local_path: photo?.link })
  await sync()
  await phone.upload()
  expect(shownPosts([ada])).toEqual([[true]])
  expect(await isAnythingAnnounced()).toBe(false)
})

test.each([false, true])(
  'what another app has shared is kept for that, although nobody wants to try again',
  async (isSynced) => {
    const { dropSharedFiles } = await import('./sharedDrafts')
    const drafts = (await phone.pick(2, [ada])).map((draft) => ({ ...draft, uri: draft.link }))
    await loseAnswer('createPostsV3')
    await phone.run(['media', 'handleCreatePosts'], { posts: drafts.slice(0, 1) })
    if (isSynced) await sync()
    // Before the sync the file is held as announced, after it as part of the queue.
    // dropSharedFiles has to respect both, so only the second draft, which was never sent, loses
    // its file.
    expect(await isAnythingAnnounced()).toBe(!isSynced)
    await dropSharedFiles(drafts)
    expect(await Promise.all(drafts.map(async ({ link }) => !!(await phone.files.info(link))))).toEqual([true, false])
  },
)

test('photos are asked after for three minutes, and again when somebody sends them later', async () => {
  const { askForUnanswered } = await import('./unansweredFiles')
  const syncs = async () => (await calls()).filter((name) => name === 'getActualDataForAccountV5').length
  const sent = (minutesAgo: number) => {
    const sentAt = Date.now() - minutesAgo * 60_000
    phone.StateHelper.setIn(['unansweredDrafts'], { photo: { sent: [], before: [], sentAt } })
    askForUnanswered() // the app does so with each change
  }
  // Only setTimeout is faked; Date.now goes on as usual, so sentAt is compared with the real time.
  const time = vi.useFakeTimers({ toFake: ['setTimeout'] })
  // The second round shows that asking begins anew after it was given up.
  for (let attempt = 0; attempt < 2; attempt++) {
    const before = await syncs()
    sent(0)
    await time.advanceTimersByTimeAsync(2000)
    await vi.waitFor(async () => expect(await syncs()).toBe(before + 1))
    // Four minutes are past the three, so even another minute of timers brings no further sync.
    sent(4)
    await time.advanceTimersByTimeAsync(60_000)
    expect(await syncs()).toBe(before + 1)
  }
  vi.useRealTimers()
})
