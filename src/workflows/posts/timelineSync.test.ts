/*
 * Drives a signed-in device against a test server that is emptied before each test, and looks at
 * what loads, syncs and the user's actions leave in the store. Most posts are written on the
 * server directly, so the device learns of them only by loading or syncing. whileOnItsWay runs a
 * step while a named request is under way, and control makes requests fail. The helpers read the
 * shared phone at each call, so a test that swaps it acts on another device.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { graphql } from '@/api/graphql'
import { createUser } from '../../../server/accounts/users.ts'
import { createPosts, type NewPost } from '../../../server/posts/create.ts'
import { touchPosts } from '../../../server/posts/records.ts'
import { acceptInvitation, invite } from '../../../server/subjects/invitees.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { control, server } from '../../../test/service.ts'
import { whileOnItsWay } from '../../../test/whileOnItsWay.ts'

let phone: Device
let motherUid: string
let [mia, leo] = ['', '']

beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  motherUid = createUser(db, { email: 'mother@brisvale.test', password: 'Brisvale2027' }).uid
  const child = (name: string) =>
    createSubject(db, { userUid: motherUid, type: 'child', name, birthday: '2025-03-05' }).timelineUid
  ;[mia, leo] = [child('Mia'), child('Leo')]
  phone = await phoneOf('mother@brisvale.test')
})

const callsOf = async (name: string) => (await control('operations')).filter((call: any) => call.name === name)

async function phoneOf(email: string) {
  const device = await newDevice(server)
  const { momentOfLatestAnswer } = await import('@/formats/serverClock')
  await signIn(device, email)
  // Set after signing in, so that the moment comes from an answer this device has received.
  device.StateHelper.setIn(['lastModifiedTimestamp'], momentOfLatestAnswer())
  return device
}

/**
 * Days are counted from 1 January 2026 and may go beyond the month: day(3000) is in March 2034.
 */
const day = (number: number) => new Date(Date.UTC(2026, 0, number))

/**
 * Without other details, a journal entry of the mother on Mia's Timeline. The uids come back in
 * the order of the arguments, on which the tests rely.
 */
const add = (...posts: Partial<NewPost>[]) =>
  createPosts(
    server.service,
    posts.map((post) => ({ timelineUid: mia, userUid: motherUid, type: 'journal', date: day(1), ...post })),
  )

/**
 * The row stays, marked as deleted, and touchPosts marks the post as changed, so that a sync can
 * report that it is gone.
 */
const remove = (uid = '') => {
  server.service.db.run`UPDATE posts SET deletedAt = '2027' WHERE uid = ${uid}`
  touchPosts(server.service.db, [uid])
}

const load = (timeline = mia) => phone.run(['media', 'getAllPosts'], timeline)
const sync = () => phone.run(['media', 'getActualDataForAccount'])
const list = (timeline = mia) => phone.store.getState().media?.[timeline]
/**
 * Posts without a caption are left out, among them the births that stand on both Timelines from
 * the start.
 */
const captions = (timeline = mia) => list(timeline)?.flatMap(({ caption }) => caption ?? [])

test('a change renews nothing but the post and the list that show it', async () => {
  const [first = '', second] = add({ caption: 'first', date: day(2) }, { caption: 'second' })
  await load()
  await load(leo)
  const [before, sibling] = [list(), list(leo)]

  await phone.run(['media', 'likePost'], { postUid: first })
  await sync()

  expect(list()?.[0]).toMatchObject({ id: first, isLikedByMe: true, likesCounter: 1 })
  // toBe asks for the same object, not for an equal one: mergePosts keeps the objects of posts
  // that did not change.
  expect(list()?.[1]).toBe(before?.find(({ id }) => id === second))
  expect(list(leo)).toBe(sibling)

  const after = list()
  // Neither a sync without news nor a full load with the same content may put a new list in the
  // store.
  await sync()
  await load()
  expect(list()).toBe(after)
})

test('a sync makes no list for a Timeline that has not been loaded', async () => {
  add({ caption: 'old' })
  // A list made of what the sync brought would pass for a loaded one, though older posts could be
  // missing from it.
  await sync()
  expect(list()).toBeUndefined()
  await load()
  expect(captions()).toEqual(['old'])
})

const rename = (uid = '', caption = '') => {
  server.service.db.run`UPDATE posts SET caption = ${caption} WHERE uid = ${uid}`
  touchPosts(server.service.db, [uid])
}

test.each([false, true])('a full load does not undo what a sync brings meanwhile (again: %s)', async (isAgain) => {
  const [post, other] = add({ caption: 'old', date: day(2) }, { caption: 'deleted' })
  if (isAgain) await load()
  // The answer to the load still has the old caption and the deleted post when the sync has
  // already stored their successors. It must neither bring these back nor drop the post that was
  // added.
  await whileOnItsWay('getAllPostsV5', load, async () => {
    rename(post, 'new')
    remove(other)
    add({ caption: 'added', date: day(3) })
    await sync()
  })
  expect(captions()).toEqual(['added', 'new'])
})

test('a change made while the pages of a sync arrive comes with the next one', async () => {
  await load()
  // 600 posts take more than one page of a sync, so the rename falls between two pages.
  const posts = add(...Array.from({ length: 600 }, (_, i) => ({ caption: `${i}` })))
  await whileOnItsWay('getActualDataForAccountV5', sync, () => rename(posts[0], 'changed'))
  expect(captions()).toHaveLength(600)
  // This sync has to start from a moment before the rename. Starting from the end of the last one
  // would pass over it.
  await sync()
  expect(captions()).toContain('changed')
})

test('a sync that breaks off loses nothing', async () => {
  await load()
  add(...Array.from({ length: 600 }, (_, i) => ({ caption: `${i}` })))
  await whileOnItsWay('getActualDataForAccountV5', sync, () =>
    control('fail', { operation: 'getActualDataForAccountV5', status: 500 }),
  )
  // Nothing is stored of the pages that did arrive. The moment from which to sync must not move
  // either, or the next sync would miss these posts.
  expect(captions()).toHaveLength(0)
  await sync()
  expect(captions()).toHaveLength(600)
})

test('a post that goes while the pages of a full load arrive hides no other', async () => {
  // The dates fall as i grows, so the post with caption i stands at place i. 2010 posts are more
  // than one page of a full load.
  const posts = add(...Array.from({ length: 2010 }, (_, i) => ({ caption: `${i}`, date: day(3000 - i) })))
  // If pages were cut by counted places, the posts behind this one would move up by one, and the
  // first of the next page would be skipped.
  await whileOnItsWay('getAllPostsV5', load, () => remove(posts[5]))
  expect(captions()).toEqual(posts.flatMap((_, i) => (i === 5 ? [] : `${i}`)))
})

test('posts that are added and changed while the pages of a full load arrive stay in order', async () => {
  const posts = add(...Array.from({ length: 2010 }, (_, i) => ({ caption: `${i}`, date: day(3000 - i) })))
  await whileOnItsWay('getAllPostsV5', load, () => {
    // Twenty later posts push the others down by twenty places, so the end of the first page comes
    // again on the second.
    add(...Array.from({ length: 20 }, () => ({ caption: 'added', date: day(4000) })))
    rename(posts[1990], 'changed') // stands on both pages by then
  })
  const present = posts.map((_, i) => (i === 1990 ? 'changed' : `${i}`))
  // The added posts are taken out, as the test leaves open whether this load brings them. The
  // others must be there once each, in order.
  expect(captions()?.filter((caption) => caption !== 'added')).toEqual(present)
})

test('deleted posts leave the Timeline at once, also when the answer gets lost, and stay when the server refuses', async () => {
  const posts = add({ caption: 'a', date: day(3) }, { caption: 'b', date: day(2) }, { caption: 'c' })
  await load()
  await control('fail', { operation: 'deletePosts', message: 'Internal server error' })
  const erase = () => phone.run(['media', 'deletePosts'], { postIds: posts.slice(0, 2) })
  const { isDeletedHere } = await import('../ownDeletions')
  expect(await erase()).toBe(false)
  expect(captions()).toEqual(['a', 'b', 'c'])
  // After a refusal the posts are still there, so the device must no longer count them among its
  // own deletions.
  expect(posts.some(isDeletedHere)).toBe(false)
  await control('fail', { operation: 'deletePosts', status: 502 })
  expect(await erase()).toBe(false)
  await control('fail', { operation: 'deletePosts', drop: true })
  expect(await erase()).toBe(true)
  expect(captions()).toEqual(['c'])
})

test('answers for somebody who has signed out meanwhile are nobody else’s', async () => {
  add({ caption: 'private' })
  const { logout } = await import('@/api/session/logout')
  // The answer arrives after the store was emptied. It must not write the posts of the earlier
  // account into it, and the load reports false.
  expect(await whileOnItsWay('getAllPostsV5', load, logout)).toBe(false)
  expect(phone.store.getState().media).toBeNull()
})

test('whoever signs in next does not wait for what the one before had asked', async () => {
  const { logout } = await import('@/api/session/logout')
  await whileOnItsWay('getActualDataForAccountV5', sync, async () => {
    await logout()
    await signIn(phone, 'mother@brisvale.test')
    // The sync from before the logout is still on its way, so this one must not be joined to it.
    expect(await sync()).not.toBe(false)
  })
})

test('who may read the comments again gets those that were written before', async () => {
  const { db } = server.service
  const { uid } = createUser(db, { email: 'aunt@brisvale.test', password: 'Brisvale2027' })
  const access = { timelineUid: mia, createdBy: motherUid, name: 'Aunt', permissionType: 'viewer', isOnlyTimeline: 1 }
  const { invitee } = acceptInvitation(db, invite(db, access).token, uid)
  const allow = (isAllowComments: number) =>
    phone.run(['media', 'changePermission'], {
      inviteeUid: invitee.uid,
      isAllowComments,
      isAllowDownloadContent: 0,
      isOnlyTimeline: 1,
      permissionType: 'viewer',
    })
  const [postId = ''] = add({ caption: 'first' })
  await phone.run(['media', 'createComment'], { postId, text: 'Lovely' })
  await allow(0)
  // load, sync and list work on whatever phone holds, so it is exchanged here and below to act as
  // the one or the other.
  const mothers = phone
  phone = await phoneOf('aunt@brisvale.test')
  await load()
  expect(list()?.[0]).toMatchObject({ commentsCounter: 0, displayComments: [] })

  const aunts = phone
  phone = mothers
  await allow(1)
  phone = aunts
  // The post has not changed since the aunt loaded it. The sync has to bring it again because of
  // the permission alone.
  await sync()
  expect(list()?.[0]).toMatchObject({ commentsCounter: 1, displayComments: [{ text: 'Lovely' }] })
})

test('the latest measurement follows the posts', async () => {
  const latest = () => phone.store.getState().lastMeasurementPostsData?.[mia]
  const [newest = ''] = add(
    { type: 'measurement', weight: 9, date: day(9) },
    { type: 'measurement', weight: 7, date: day(7) },
  )
  phone.StateHelper.setIn(['accountSubjects'], [{ timelineId: mia }] as never)
  await load()
  await phone.run(['media', 'getLatestMeasurements'])
  expect(latest()).toMatchObject({ weight: 9 })

  // Moved to day 1, the weight of 9 is now older than the 7 of day 7. Comparing it with what
  // arrives is not enough: the next latest has to be found.
  const date = day(1).toISOString()
  await phone.run(['media', 'updatePost'], { id: newest, caption: '', content: '', date, type: 'measurement' })
  await sync()
  expect(latest()).toMatchObject({ weight: 7 })

  // Both arrive together, and the 8 of day 8 follows the 7 of day 7. The 6 of day 6 must not take
  // its place.
  add({ type: 'measurement', weight: 8, date: day(8) }, { type: 'measurement', weight: 6, date: day(6) })
  await sync()
  expect(latest()).toMatchObject({ weight: 8 })
})

test('requests for a sync share one, unless they come when it has asked already', async () => {
  const { getUpdatedPosts } = await import('../updates')
  await Promise.all([getUpdatedPosts(), getUpdatedPosts(), getUpdatedPosts()])
  expect(await callsOf('getActualDataForAccountV5')).toHaveLength(1)

  await load()
  let later: Promise<boolean> | undefined
  // This request had asked before the post was added. A call that shared its answer would report
  // success without the post, so it needs a request of its own.
  await whileOnItsWay('getActualDataForAccountV5', getUpdatedPosts, () => {
    add({ caption: 'just now' })
    later = getUpdatedPosts()
  })
  expect(await later).toBe(true)
  expect(captions()).toEqual(['just now'])

  await control('fail', { operation: 'getActualDataForAccountV5', status: 500 })
  expect(await getUpdatedPosts()).toBe(false)
})

test('somebody hears of the changes of others, whoever listened before on this device', async () => {
  const { subscribe } = await import('@/api/client')
  const { logout } = await import('@/api/session/logout')
  const updatesForTimeline = graphql(`
    subscription listenInTest($timelineUid: String!, $userUid: String!) {
      updatesForTimelineV2(timelineUid: $timelineUid, userUid: $userUid) {
        timelineId: timelineUid
      }
    }
  `)
  const { db } = server.service
  const aunt = createUser(db, { email: 'aunt@brisvale.test', password: 'Brisvale2027' }).uid
  const max = createSubject(db, { userUid: aunt, type: 'pet', name: 'Max', birthday: '2025-03-05' }).timelineUid

  /** Listens for as long as it takes to hear of one change. */
  async function listen(timelineUid: string, userUid: string, by: string) {
    const heard: unknown[] = []
    subscribe(updatesForTimeline, { timelineUid, userUid }, (event) => heard.push(event))
    // The subscription may take a while to be in place, so the changes are repeated until one is
    // heard. Leo's Timeline is changed first each time, so the check of the first event also shows
    // that it is not the one being heard.
    await vi.waitFor(() => {
      add({ timelineUid: leo, userUid: by }, { timelineUid, userUid: by })
      expect(heard).not.toHaveLength(0)
    })
    expect(heard[0]).toEqual({ updatesForTimelineV2: { timelineId: timelineUid } })
    return heard
  }

  const heardByMother = await listen(mia, motherUid, aunt)
  await logout()
  await signIn(phone, 'aunt@brisvale.test')
  const before = heardByMother.length
  await listen(max, aunt, motherUid)
  // A change on Mia's Timeline, which the mother's subscription would hear if it had outlived her
  // logout. The next listen gives such an event time to arrive before the count is compared.
  add({ userUid: aunt })
  await listen(max, aunt, motherUid)
  expect(heardByMother).toHaveLength(before)
})

// Capitals, accents, spaces around a word and the form of the apostrophe do not matter. Empty
// lists, as in the last row, exclude nothing.
test.each([
  { filters: { keywords: ' ÉTÉ ' }, found: ['L’été'] },
  { filters: { keywords: "l'ete" }, found: ['L’été'] },
  { filters: { keywords: 'note' }, found: [] },
  { filters: { media_types: ['measurement'] }, found: ['weighed'] },
  { filters: { since: day(3), until: day(4) }, found: ['weighed'] },
  { filters: { liked_by: ['nobody'] }, found: [] },
  { filters: { added_by: [], comment_by: [] }, found: ['weighed', 'L’été', 'sung'] },
])('a filter finds %o', async ({ filters, found }) => {
  // The word "note" stands only in the content of the audio post, where keywords are not looked
  // for.
  add(
    { caption: 'sung', type: 'audio', content: '/device/note.m4a', date: day(1) },
    { caption: 'L’été', date: day(2) },
    { caption: 'weighed', type: 'measurement', date: day(3) },
  )
  await load()
  // The filter answers with ids alone. The posts and their order come from the loaded list.
  const ids = await phone.run(['media', 'getFilteredPosts'], { timelineId: mia, filters, limit: 10_000, skip: 0 })
  const shown = list()?.filter(({ id }) => ids?.includes(id))
  expect(shown?.flatMap(({ caption }) => caption ?? [])).toEqual(found)
})

// The birth is midnight UTC on 5 March: 16:00 on the 4th in Los Angeles, but 14:00 on the 5th in
// Kiritimati. Sorted by that instant, it would stand below the evening before in the one and above
// the first cry in the other.
describe.each(['America/Los_Angeles', 'UTC', 'Asia/Kolkata', 'Pacific/Kiritimati'])('by the clock in %s', (zone) => {
  const before = process.env.TZ
  beforeEach(async () => {
    // The zone is set before the posts are made, because their dates are given in local time.
    process.env.TZ = zone
    add(
      { caption: 'the evening before', date: new Date(2025, 2, 4, 23) },
      { caption: 'midnight', date: new Date(2025, 2, 5) },
      { caption: 'the first cry', date: new Date(2025, 2, 5, 7) },
    )
    await load()
  })
  afterEach(() => {
    process.env.TZ = before
  })

  test('a birth begins its day, in the same list each time', async () => {
    const { postsOf } = await import('./shownPosts')
    const shown = (timelines: string[]) => postsOf(timelines, phone.store.getState())
    const texts = (timelines: string[]) => shown(timelines)?.map(({ caption, type }) => caption || type)
    const after = ['the first cry', 'midnight']
    // The latest come first, so a birth at the beginning of its day stands below the post of
    // midnight and above the evening before.
    expect(texts([mia])).toEqual([...after, 'birthday', 'the evening before'])
    expect(shown([mia])).toBe(shown([mia]))

    await load(leo)
    expect(texts([mia, leo])).toEqual([...after, 'birthday', 'birthday', 'the evening before'])
    // Two steps have to give back what they gave before: joining the lists, remembered by their
    // Timelines, and placing the births, remembered by the joined list and the time zone.
    expect(shown([mia, leo])).toBe(shown([mia, leo]))
  })

  test('a filter finds a birth on its day alone', async () => {
    const foundOn = async (date: number) => {
      // The last argument of -1 is a millisecond before the next midnight, so the range covers one
      // local day and does not touch the next.
      const filters = { since: new Date(2025, 2, date), until: new Date(2025, 2, date + 1, 0, 0, 0, -1) }
      const ids = await phone.run(['media', 'getFilteredPosts'], { timelineId: mia, filters, limit: 10_000, skip: 0 })
      return list()?.some(({ id, type }) => type === 'birthday' && ids?.includes(id))
    }
    expect([await foundOn(4), await foundOn(5), await foundOn(6)]).toEqual([false, true, false])
  })
})
