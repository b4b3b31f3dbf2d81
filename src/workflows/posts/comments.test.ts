/*
 * Drives the workflows for comments, likes, tags and stickers on a test device against a test
 * server, partly with failures ordered beforehand. The service, the phone and the three posts are
 * set up once, so the tests share what they leave behind and depend on their order. The first post
 * keeps its comments and is later asked for by somebody without access, the third is deleted, and
 * the second gathers the comments of the two tests about lost answers.
 */
import { beforeAll, expect, test } from 'vitest'
import { createUser } from '../../../server/accounts/users.ts'
import { createPosts } from '../../../server/posts/create.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { control, server } from '../../../test/service.ts'

let phone: Device
let posts: string[]

beforeAll(async () => {
  const { db } = server.service
  const { uid: userUid } = createUser(db, { email: 'mother@brisvale.test', password: 'Brisvale2027' })
  const { timelineUid } = createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const post = { timelineUid, userUid, type: 'journal', date: '2026-01-01' }
  posts = createPosts(server.service, [
    { ...post, tags: ['Lake', 'Grandma'] },
    { ...post, tags: ['Grandma', 'Cake'] },
    { ...post, tags: ['Grandma'] },
  ])
  phone = await newDevice(server)
  await signIn(phone, 'mother@brisvale.test')
  phone.StateHelper.setIn(['userId'], userUid)
})

/**
 * Refusals come as a plain string, so whatever is not an object is treated as no answer.
 */
const loaded = <Answer>(answer: Answer) => (typeof answer === 'object' ? answer : undefined)
const commentsOn = async (page: { postUid: string; limit: number; offset: number }) =>
  loaded(await phone.run(['media', 'getTimelinePostComments'], page))

test('comments come and go by pages', async () => {
  const postId = posts[0] as string
  const page = (offset: number) => commentsOn({ postUid: postId, limit: 2, offset })
  for (const text of ['one', 'two', 'three']) await phone.run(['media', 'createComment'], { postId, text })
  const [first, second] = [await page(0), await page(2)]
  // Newest first: with three comments and pages of two, offset 0 gives three and two, offset 2
  // gives one.
  expect([first, second].map((each) => each?.comments.map(({ text }) => text))).toEqual([['three', 'two'], ['one']])

  const commentUid = first?.comments[0]?.uid as string
  expect(await phone.run(['media', 'deleteComment'], { commentUid })).toBe(true)
  // Deleting it again succeeds as well and takes no second comment with it: two of the three
  // remain.
  expect(await phone.run(['media', 'deleteComment'], { commentUid })).toBe(true)
  expect(await page(0)).toMatchObject({ itemCount: 2, comments: [{ text: 'two' }, { text: 'one' }] })
})

test('the words of a post come with those used before, each once', async () => {
  const answer = loaded(await phone.run(['media', 'getTimelinePostTags'], { postUid: posts[0] as string }))
  expect(answer?.tags).toEqual(['Lake', 'Grandma'])
  // Grandma is on all three posts and has to lead. The order of the others is left open, hence the
  // sorting below.
  expect(answer?.suggestions[0]).toBe('Grandma')
  expect(answer?.suggestions.toSorted()).toEqual(['Cake', 'Grandma', 'Lake'])
})

test('on a deleted post nobody can say anything any more, and hears why', async () => {
  const [, , gone = ''] = posts
  await phone.run(['media', 'deletePosts'], { postIds: [gone] })
  const reason = 'This post does not exist anymore.'
  expect(await phone.run(['media', 'createComment'], { postId: gone, text: 'Lovely' })).toBe(reason)
  expect(await phone.run(['media', 'likePost'], { postUid: gone })).toBe(reason)
  expect(await phone.run(['media', 'getTimelinePostTags'], { postUid: gone })).toBe(reason)
  expect(await phone.run(['media', 'updatePost'], { id: gone, caption: '', content: '', date: '2026-01-01' })).toBe(
    reason,
  )
})

test('whoever may not read the comments any more, or see the post, hears why', async () => {
  const { db } = server.service
  const post = { postUid: posts[0] as string }
  createUser(db, { email: 'aunt@brisvale.test', password: 'Brisvale2027' })
  await signIn(phone, 'aunt@brisvale.test')
  const reason = 'Forbidden resource'
  expect(await phone.run(['media', 'getTimelinePostComments'], { ...post, limit: 2, offset: 0 })).toBe(reason)
  expect(await phone.run(['media', 'likePost'], post)).toBe(reason)
  // The tests below write as the mother again, on this same phone.
  await signIn(phone, 'mother@brisvale.test')
})

test('the editor gets its stickers with pictures that exist', async () => {
  expect(await phone.run(['media', 'getStickers'])).toBe(true)
  const [category] = phone.store.getState().imglyStickersData?.imglyStickers ?? []
  // Arrays have to match in length, so this asks for exactly fourteen stickers, of which the first
  // alone is checked by name.
  expect(category).toMatchObject({
    name: category?.identifier,
    items: [{ name: `Asset${category?.items[0]?.identifier}` }, ...Array(13).fill({})],
  })
  expect((await fetch(category?.items[1]?.stickerURI as string)).status).toBe(200)
})

test('a comment whose answer gets lost is there once, however often it is sent again', async () => {
  const postId = posts[1] as string
  const page = { postUid: postId, limit: 50, offset: 0 }
  const say = () => phone.run(['media', 'createComment'], { postId, text: 'So big!' })
  await say()
  for (const _ of [1, 2]) {
    // The comment is stored and just its answer is dropped, yet the caller still gets a comment
    // back.
    await control('fail', { operation: 'createCommentV2', times: 1, drop: true })
    expect(await say()).toMatchObject({ text: 'So big!' })
  }
  await control('fail', { operation: 'createCommentV2', times: 1, drop: true })
  const shown = (await commentsOn(page))?.comments
  // With the list failing too, nobody can tell whether the comment got there, hence undefined. The
  // next attempt recognises it and adds none: the first, two from the loop and this one make 4.
  await control('fail', { operation: 'getTimelineComments', times: 1, status: 500 })
  expect(await phone.run(['media', 'createComment'], { postId, text: 'So big!', shown })).toBeUndefined()
  expect(await say()).toBeTruthy()
  expect((await commentsOn(page))?.itemCount).toBe(4)
})

test('what somebody sees standing there and says again is said again', async () => {
  const postId = posts[1] as string
  const about = { postUid: postId, limit: 50, offset: 0 }
  const hearts = async () => (await commentsOn(about))?.comments ?? []
  const say = () => phone.run(['media', 'createComment'], { postId, text: '❤️' })
  const { noteArrivedComments } = await import('@/workflows/commentOnce')
  await say()
  // Unlike a dropped answer, this failure stores nothing, so the heart from before must not be
  // taken for the one that failed.
  await control('fail', { operation: 'createCommentV2', times: 1, status: 500 })
  await say()
  expect(noteArrivedComments(postId, await hearts())).toEqual([]) // the one that stands there is another
  await say()

  // Taken before sending, so that the lost heart can be told from those that stood there already.
  const shown = await hearts()
  await control('fail', { operation: 'createCommentV2', times: 1, drop: true })
  await control('fail', { operation: 'getTimelineComments', times: 1, status: 500 })
  expect(await phone.run(['media', 'createComment'], { postId, text: '❤️', shown })).toBeUndefined()
  expect(noteArrivedComments(postId, await hearts())).toEqual(['❤️'])
  // Once its arrival is noted, the same text means a new heart. In the test above nothing was
  // noted, and the repetition counted as another attempt. The first, the third, the lost one and
  // this one make 4.
  await say()
  expect((await hearts()).filter(({ text }) => text === '❤️')).toHaveLength(4)
})
