/*
 * Checks what the kept state survives: restarts, a cleared browser, damaged records, other
 * versions and an app that ends in the middle of a save. Most tests fill the store of a new
 * device, flush, restart and compare. The restart hands back the device to go on with, so later
 * reads and changes have to use that one. The test of split and join needs no device.
 */
import { IDBFactory } from 'fake-indexeddb'
import { describe, expect, test, vi } from 'vitest'
import { type Device, newDevice } from '@/../test/device.ts'
import { join, split } from './records'
import type { TimelinePost } from './types/posts'

const server = { url: 'http://localhost' }
const post = (id: string, caption = '') => ({ id, caption }) as TimelinePost
/**
 * The ids depend on the position alone: post-0, post-7919, post-15838. Two calls therefore agree
 * as far as the shorter list goes, and results can be compared with a fresh call.
 */
const posts = (count: number) => Array.from({ length: count }, (_, i) => post(`post-${i * 7919}`))

/** What lies on the device, read and written past the app. */
async function storageOf(device: Device) {
  const { openEncryptedStorage } = await import('@/platform/encryptedStorage')
  // Changes still waiting have to be on the device before a test looks at the records or damages
  // them.
  device.persist.flush()
  return openEncryptedStorage('root')
}

describe('a restart', () => {
  test('brings back what is kept, and only that', async () => {
    const device = await newDevice(server)
    device.StateHelper.setAll({
      authorized: true,
      media: { mia: posts(500), leo: [] },
      filterTimeline: { keywords: 'beach' },
      popUpQueue: { queue: [], paused: true },
    })
    const before = device.store.getState()
    device.persist.flush()

    const after = (await device.restart()).store.getState()
    expect(after.media).toEqual(before.media)
    expect(after.authorized).toBe(true)
    expect(after.popUpQueue.paused).toBe(true)
    // The filter was set before the restart, so null shows that it was left out and not merely
    // empty all along.
    expect(after.filterTimeline).toBeNull()
  })

  test('knows that a load of the albums has ended with the app', async () => {
    const device = await newDevice(server)
    device.StateHelper.setIn(['albumsFetchStatus'], 'LOADING')
    device.persist.flush()
    const after = await device.restart()
    // No request outlives the app, so a kept LOADING would never end. Without albums the status
    // goes back to null; with albumsData present, as below, it becomes SUCCESS.
    expect(after.store.getState().albumsFetchStatus).toBeNull()
    after.StateHelper.setAll({ albumsFetchStatus: 'LOADING', albumsData: {} })
    after.persist.flush()
    expect((await after.restart()).store.getState().albumsFetchStatus).toBe('SUCCESS')
  })

  test('brings everything back although the browser was cleared meanwhile', async () => {
    const device = await newDevice(server)
    device.StateHelper.setAll({ email: 'a@b.c', media: { mia: posts(300) } })
    device.persist.flush()
    const records = new IDBFactory()
    // An empty factory takes the place of the cleared database. The next transaction throws once,
    // as on a closed connection, which forces the app to open a database anew.
    globalThis.indexedDB = records
    vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(() => {
      throw new DOMException('The connection is closed', 'InvalidStateError')
    })
    // Only the email changes here, yet the 300 posts are expected as well. Writing just the
    // difference into the empty database would lose them.
    device.StateHelper.setIn(['email'], 'new@b.c')
    device.persist.flush()
    // The flush does not wait for the new database, so the test polls until it exists.
    await vi.waitFor(async () => expect(await records.databases()).toHaveLength(1))

    const { email, media } = (await newDevice(server, { records, files: navigator.storage as never })).store.getState()
    expect([email, media?.mia?.length]).toEqual(['new@b.c', 300])
  })

  test('follows changes within a long list', async () => {
    const device = await newDevice(server)
    const list = posts(1000)
    device.StateHelper.setIn(['media'], { mia: list })
    device.persist.flush()
    // One post is added in front and 200 in the middle give way to one, which makes 1 + 400 + 1 +
    // 400 = 802. The id post-0 now occurs twice with different captions, and both have to come
    // back in their places.
    const changed = [post('new'), ...list.slice(0, 400), post('post-0', 'changed'), ...list.slice(600)]
    device.StateHelper.setIn(['media', 'mia'], changed)
    device.persist.flush()

    const { media } = (await device.restart()).store.getState()
    expect(media?.mia).toEqual(changed)
  })

  test('after a sign-out leaves nothing of the session', async () => {
    const device = await newDevice(server)
    device.StateHelper.setAll({ authorized: true, access_token: 'secret', media: { mia: posts(200) } })
    device.persist.flush()
    device.StateHelper.reset(...device.rootStateKeys)
    const storage = await storageOf(device)

    // Looks at the records themselves, since a store with default values would not show posts left
    // lying on the device.
    expect(storage.names().filter((name) => name.startsWith('media/'))).toEqual([])
    expect((await device.restart()).store.getState()).toEqual(device.data)
  })
})

test.each([
  { version: 4, kept: { email: 'a@b.c' }, forgotten: ['access_token', 'media', 'prompt', 'achievements'] as const },
  { version: 10, kept: { email: 'a@b.c', access_token: 'token' }, forgotten: ['albumsData'] as const },
])('a state of version $version forgets what later versions keep differently', async ({ version, kept, forgotten }) => {
  const device = await newDevice(server)
  device.StateHelper.setAll({
    email: 'a@b.c',
    access_token: 'token',
    media: { mia: posts(3) },
    albumsData: {},
    prompt: { mia: [] },
  })
  // Replaces only the version record. The rest stays as the present app wrote it, so what is
  // missing afterwards was dropped because of the version.
  await (await storageOf(device)).write(new Map([['version', String(version)]]))

  const state = (await device.restart()).store.getState()
  expect(state).toMatchObject(kept)
  for (const key of forgotten) expect(state[key] || null).toBeNull()
})

test.each([
  ['damaged', new Map([['email', '{"broken']])],
  ['newer than the app', new Map([['version', '12']])],
  ['incomplete', new Map([['media/mia', undefined]])],
])('a state that is %s starts the app clean, with what waits for its owner', async (_, damage) => {
  const device = await newDevice(server)
  const upload = { isTimelinePost: true, postId: 'post', mediaId: 'media' } as never
  device.StateHelper.setAll({
    authorized: true,
    userId: 'nora',
    email: 'a@b.c',
    media: { mia: posts(100) },
    timelineUploadingQueue: [upload],
    unsavedEntries: { text: { comment: 'So big!' } },
  })
  await (await storageOf(device)).write(damage)

  const restarted = await device.restart()
  // The work is filed under the userId of the session, here nora. Uploads and unsaved texts are
  // carried over, while the rest of the state returns to its defaults.
  const nora = { uploads: [upload], unsaved: { unsavedEntries: { text: { comment: 'So big!' } } } }
  expect(restarted.store.getState()).toMatchObject({ ...device.data, leftBehind: { nora } })
  // What was left behind has to be written again by the fresh state, or it would last for one
  // start only.
  restarted.persist.flush()
  expect((await restarted.restart()).store.getState().leftBehind).toMatchObject({ nora })
})

test('a change of one item touches one record', () => {
  const records = (list: TimelinePost[]) => [...split('list', list, 1)].map(([name, part]) => [name, part.text()])
  const list = posts(2000)
  const before = new Map(records(list) as [string, string][])
  const after = records(list.with(1000, post(list[1000]?.id ?? '', 'changed')))

  expect(after.length).toBeGreaterThan(10)
  // A record counts as touched when its text differs or its name is new. If the change at 1000
  // shifted the borders between records, several would show up here.
  expect(after.filter(([name = '', text]) => before.get(name) !== text)).toHaveLength(1)
  expect(join('list', (name) => before.get(name))).toEqual(list)
})

test('what was written ahead when the app ends changes nothing of the state that was kept', async () => {
  const device = await newDevice(server)
  device.StateHelper.setAll({ media: { mia: posts(100) }, timelineId: 'mia' })
  device.persist.flush()
  device.StateHelper.setAll({ media: { mia: posts(100), leo: posts(2000) }, timelineId: 'leo' })
  await device.persist.writeAhead()
  // Without this, a later flush could complete the save, and the state written ahead would rightly
  // become the kept one.
  device.persist.flush = () => {} // the app ends here

  const restarted = await device.restart()
  expect(restarted.store.getState()).toMatchObject({ media: { mia: posts(100) }, timelineId: 'mia' })
  // A normal save afterwards must not pick up what lay there from the broken one: neither leo nor
  // more than 10 posts of mia may appear.
  restarted.StateHelper.setAll({ media: { mia: posts(10) } })
  restarted.persist.flush()
  expect((await restarted.restart()).store.getState().media).toEqual({ mia: posts(10) })
})
