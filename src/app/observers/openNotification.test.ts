/*
 * Runs openNotification against a test server and a simulated device. Just the navigation bridge
 * is mocked, so a test can check which screen was asked for. Before each test the server is reset
 * to a seed, a new device signs in, and its subjects, posts and account data are loaded. The tests
 * then change data on the server alone and tap on a notification, so the device has to catch up by
 * itself.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { PushData } from '@/platform/services/pushData'
import { createPosts } from '../../../server/posts/create.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { control, server } from '../../../test/service.ts'
import { whileOnItsWay } from '../../../test/whileOnItsWay.ts'

/**
 * vi.mock is moved above the imports, so its factory can run before an ordinary const has its
 * value; vi.hoisted creates the function early enough.
 */
const opened = vi.hoisted(() => vi.fn())
vi.mock('@/bridge/navigation', () => ({
  navigationIsReady: async () => {},
  rootNavigate: opened,
  rememberOpenScreens: () => () => true,
}))

let phone: Device
let timelineUid = ''
let accountSubjectUid = ''

beforeEach(async () => {
  // The mock is shared by the tests, so a call left over from one could satisfy
  // toHaveBeenCalledWith in the next.
  opened.mockClear()
  await control('reset', { seed: 'family' })
  phone = await newDevice(server)
  await signIn(phone, 'parent@brisvale.test')
  const [subject] = (await phone.run(['subjects', 'getSubjectsPaginated'])) ?? []
  timelineUid = subject?.timelineId ?? ''
  accountSubjectUid = subject?.uid ?? ''
  await phone.run(['media', 'getAllPosts'], timelineUid)
  await phone.run(['media', 'getActualDataForAccount'])
})

/**
 * The given data is spread last and so wins over the defaults: { accountSubjectUid: leo.uid }
 * replaces the subject that beforeEach stored.
 */
async function tapOn(uid = '', data: PushData = {}) {
  const { openNotification } = await import('./openNotification')
  await openNotification({ navigateTo: 'view', accountSubjectUid, uid, ...data })
}

const messages = () => phone.store.getState().popUpQueue.queue.map(({ info }) => info?.content)

test('a post that came while a sync was running is waited for and opened', async () => {
  const { getUpdatedPosts } = await import('@/workflows/updates')
  // Importing it here means that the import inside tapOn finds the module already loaded.
  await import('./openNotification')
  const { db } = server.service
  const [user] = db.all`SELECT uid FROM users WHERE email = 'parent@brisvale.test'`
  let tapped: Promise<void> | undefined
  let postId: string | undefined
  await whileOnItsWay('getActualDataForAccountV5', getUpdatedPosts, () => {
    const post = { timelineUid, userUid: user?.uid, type: 'journal' as const, date: new Date() }
    ;[postId] = createPosts(server.service, [post])
    // The promise is kept, not awaited, because the tap has to overlap with the sync; it is
    // awaited once the sync is through.
    tapped = tapOn(postId)
  })
  await tapped
  expect(opened).toHaveBeenCalledWith('TimeLineViewModeGallery', { id: postId, shouldOpenComments: false })
  expect(messages()).toEqual([])
})

test('only a sync that succeeded tells that a post is gone', async () => {
  await control('fail', { operation: 'getActualDataForAccountV5', message: 'Internal server error' })
  // This tap meets the failing sync, so the missing post proves nothing and the general error is
  // expected. The second tap expects a sync that works.
  await tapOn('deleted')
  expect(messages()).toEqual(['OopsSomethingWentWrongPleaseTryAgain'])
  await tapOn('deleted')
  expect(messages()).toContain('contentNotAvailable')
  expect(phone.store.getState().handlingPushNotif).toBe(false)
})

test('photos that came while the app was away are loaded before their page opens', async () => {
  const { postById } = await import('@/store')
  const userUid = server.service.db.get`SELECT uid FROM users WHERE email = 'contributor@brisvale.test'`?.uid
  const photo = { timelineUid, userUid, type: 'photo', date: new Date() }
  const postIdArray = createPosts(server.service, [photo, photo])
  // The ids travel as one string joined by commas, and openNotification splits them into the same
  // order again.
  await tapOn('', { navigateTo: 'multipleView', uids: postIdArray.join() })
  expect(opened).toHaveBeenCalledWith('MultipleMediaScreen', expect.objectContaining({ postIdArray }))
  expect(postIdArray.every((id) => postById(id)(phone.store.getState()))).toBe(true)
})

test('a child who has come on another phone is shown, too', async () => {
  const { db } = server.service
  const userUid = db.get`SELECT uid FROM users WHERE email = 'parent@brisvale.test'`?.uid
  // Leo is created on the server after the device loaded its lists, so subjectOf has to load them
  // again to find him.
  const leo = createSubject(db, { userUid, name: 'Leo', type: 'child', birthday: '2026-03-05T00:00:00Z' })
  const post = { timelineUid: leo.timelineUid, userUid, type: 'journal' as const, date: new Date() }
  const [postId] = createPosts(server.service, [post])
  await tapOn(postId, { accountSubjectUid: leo.uid })
  expect(opened).toHaveBeenCalledWith('TimeLineViewModeGallery', { id: postId, shouldOpenComments: false })
  expect(phone.store.getState().baby_name).toBe('Leo')
})
