/*
 * Taps the heart of a post on a test phone and compares three things: what the phone shows, what
 * its last sync stored, and what the service's database holds. The phone, the account and the
 * posts are made once for the whole run, and each test then takes a post of its own. `toggle`
 * changes only the phone, `sendNow` starts the request, and `settled` waits until the phone has
 * dropped its pending entry for the post.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { createUser } from '../../../server/accounts/users.ts'
import { createPosts } from '../../../server/posts/create.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { calls, control, server } from '../../../test/service.ts'

let phone: Device
/**
 * `typeof import` takes only the type, so the module itself is not loaded before `beforeAll` has
 * made the phone.
 */
let likes: typeof import('./postLikes').postLikes
let post: string

/**
 * A pending entry wins over the stored value, even when it is false.
 */
const shown = () => likes.shown.getState()[post] ?? likes.stored(post)
const onServer = () => !!server.service.db.get`SELECT 1 FROM likes WHERE about = ${post}`
const sent = async () => (await calls()).filter((name) => name === 'likeV2').length
/** The heart shows what is stored, with nothing under way. */
const settled = () => expect.poll(() => post in likes.shown.getState()).toBe(false)

beforeAll(async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  const { uid: userUid } = createUser(db, { email: 'mother@brisvale.test', password: 'Brisvale2027' })
  const { timelineUid } = createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const common = { timelineUid, userUid, type: 'journal', date: '2026-01-01' }
  // One post for each test, counting both rows of `test.each`. Another test needs a larger number
  // here, or `nextPost` gives undefined.
  const posts = createPosts(server.service, Array(8).fill(common))
  phone = await newDevice(server)
  likes = (await import('./postLikes')).postLikes
  await signIn(phone, 'mother@brisvale.test')
  phone.StateHelper.setIn(['timelineId'], timelineUid)
  await phone.run(['media', 'getAllPosts'], timelineUid)
  nextPost = () => posts.pop() as string
})

let nextPost: () => string
let before = 0
beforeEach(async () => {
  post = nextPost()
  // The calls add up over the whole run, so a test can count its own only from here.
  before = await sent()
})

test('a like shows at once and is sent once; what is taken back is not sent', async () => {
  expect([likes.toggle(post), shown(), onServer()]).toEqual([true, true, false])
  // The second tap returns to what is stored, which leaves nothing to send.
  likes.toggle(post)
  likes.sendNow(post)
  expect([shown(), (await sent()) - before]).toEqual([false, 0])

  // Three taps end on liked, and two calls of `sendNow` in a row still make a single request.
  for (let tap = 0; tap < 3; tap++) likes.toggle(post)
  likes.sendNow(post)
  likes.sendNow(post)
  await settled()
  expect([shown(), onServer(), (await sent()) - before]).toEqual([true, true, 1])
})

test('a like is taken back while it is on its way, and no sync moves the heart meanwhile', async () => {
  await control('fail', { operation: 'likeV2', times: 1, delayMs: 300 })
  likes.toggle(post)
  likes.sendNow(post)
  expect(likes.toggle(post)).toBe(false)
  await expect.poll(onServer).toBe(true)
  await phone.run(['media', 'getActualDataForAccount'])
  // The sync has brought the like into the store, yet the heart keeps the newer tap, which is
  // still unsent.
  expect([likes.stored(post), shown()]).toEqual([true, false])
  likes.sendNow(post)
  await settled()
  expect([shown(), onServer()]).toEqual([false, false])
})

test('whoever opens the list of likes right after the tap finds their own', async () => {
  await control('fail', { operation: 'likeV2', times: 1, delayMs: 300 })
  likes.toggle(post)
  likes.sendNow(post) // the page was turned meanwhile
  // This call has to wait for the request that is already under way. If it returned at once, the
  // like would not be on the server yet.
  await likes.sendNow(post)
  expect(onServer()).toBe(true)
  await settled()
})

// The last value is expected of both the heart and the server: a refused like is undone, while one
// that lost only its answer stays.
test.each([
  ['refused', { status: 500 }, false],
  ['done, but its answer is lost', { drop: true }, true],
])('the heart tells the truth after a like that was %s', async (_, failure, isLiked) => {
  await control('fail', { operation: 'likeV2', times: 1, ...failure })
  likes.toggle(post)
  likes.sendNow(post)
  await expect.poll(() => sent()).toBe(before + 1)
  await settled()
  await expect.poll(shown).toBe(isLiked)
  expect(onServer()).toBe(isLiked)
})

test('what was liked on another phone already stays liked', async () => {
  // The like is written straight into the database for the author of the post, who is also the
  // user of this phone. No sync follows, so the phone still takes the post for not liked, and its
  // tap must not remove the like.
  server.service.db.run`INSERT INTO likes SELECT 'other phone', uid, userUid, createdAt FROM posts WHERE uid = ${post}`
  expect(likes.toggle(post)).toBe(true)
  likes.sendNow(post)
  await settled()
  expect([shown(), onServer()]).toEqual([true, true])
})

test('a like of a post that is gone leaves no heart behind', async () => {
  await phone.run(['media', 'deletePosts'], { postIds: [post] })
  likes.toggle(post)
  likes.sendNow(post)
  await settled()
  expect(shown()).toBe(false)
})

test('a heart that no sync has confirmed is not the one of whoever signs in next', async () => {
  // With this sync failing, the store never learns of the like, and the heart rests on the pending
  // entry alone. Signing out has to clear that entry too.
  await control('fail', { operation: 'getActualDataForAccountV5', times: 1, status: 502 })
  likes.toggle(post)
  await likes.sendNow(post)
  expect(shown()).toBe(true)
  phone.StateHelper.setAll({ authorized: false, userId: '', media: null })
  expect(shown()).toBe(false)
})
