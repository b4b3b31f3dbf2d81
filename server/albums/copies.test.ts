/*
 * Tests how a post on the Timeline and its items in albums stay in step when one of them is
 * corrected, hidden, deleted or copied back. Before each test a fresh photo is posted and copied
 * into cards of two albums, which gives post, item and other. The tests then act through the API
 * or directly on the tables, and compare the rows through written. The database lives through the
 * whole file, so whatever a test changes beyond its own photo has to be put right in beforeEach.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { createUser } from '../accounts/users.ts'
import type { Row } from '../data/database.ts'
import { reserveFile } from '../media/files.ts'
import { createPosts } from '../posts/create.ts'
import { tagsOf } from '../remarks/remarks.ts'
import { createService } from '../service.ts'
import { acceptInvitation, invite } from '../subjects/invitees.ts'
import { createSubject } from '../subjects/subjects.ts'
import { now } from '../time.ts'
import { deleteItems } from './records.ts'

const service = createService()
const { db } = service
const ask = createAsk(service)
afterAll(() => service.close())

const mother = createUser(db, { email: 'mother@brisvale.test' })
const aunt = createUser(db, { email: 'aunt@brisvale.test' })
const { timelineUid } = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
const access = { permissionType: 'contributor', isOnlyTimeline: 0, createdBy: mother.uid, name: 'Lea' }
acceptInvitation(db, invite(db, { timelineUid, ...access }).token, aunt.uid)
/**
 * Grouping by album yields one card for each, so first and second lie in different albums and one
 * can be made private without the other.
 */
const cards = db.all`
  SELECT albumCards.uid, albumUid FROM albumCards JOIN albums ON albums.uid = albumUid GROUP BY albumUid`
const [first, second] = cards as [Row, Row]

const photo = { date: '2025-12-31T10:00:00.000Z', caption: 'IMG_1', location: '', content: '', tags: ['snow'] }
let post: string
let item: string
let other: string

/** A photo of the mother's on the Timeline, which she has copied to two folders. */
beforeEach(async () => {
  // Undoes the test that makes an album private; otherwise the tests after it would start with a
  // hidden folder.
  db.run`UPDATE albums SET isPublic = 1`
  // Each test gets a file of its own. Copies are found by their file too, so a shared one would
  // tie the posts of earlier tests to this one.
  const { uid: mediaUid } = reserveFile(db, mother.uid, { mimetype: 'jpg', file_size: 1 })
  post = createPosts(service, [{ ...photo, timelineUid, userUid: mother.uid, type: 'photo', mediaUid }])[0] as string
  item = await copyTo(first, post)
  other = await copyTo(second, post)
})

async function copyTo({ uid: albumCollectionUid, albumUid }: Row, postUid: string) {
  const copy = 'mutation ($inputData: CopyToAlbumGraphqlV3!) { copyToAlbumV4(inputData: $inputData) { uid } }'
  const answer = await ask(mother, copy, { inputData: { albumCollectionUid, albumUid, postUid } })
  return (answer as Row).uid as string
}

/** A story has another name in albums. */
const inAlbum = ({ content: journalText, ...changes }: Partial<typeof photo>) => ({ ...changes, journalText })

const changePost = (user: Row, changes: Partial<typeof photo>) =>
  ask(user, 'mutation ($inputData: UpdatePostGraphqlV3!) { updatePostV3(inputData: $inputData) { uid } }', {
    inputData: { uid: post, type: 'photo', date: photo.date, ...changes },
  })

const changeItem = (changes: Partial<typeof photo>) =>
  ask(
    mother,
    `mutation ($inputData: UpdateAlbumCollectionTimelineGraphqlV3!) {
      updateAlbumCollectionMediaV3(inputData: $inputData) { date }
    }`,
    { inputData: { albumUid: '', albumCollectionUid: '', albumCollectionMediaUid: item, ...inAlbum(changes) } },
  )

/** As the editor of a card sends it: day and keywords go along with whatever was corrected. */
const saveCard = (changes: Partial<typeof photo>) =>
  ask(
    mother,
    'mutation ($inputData: UploadBrisvaleContentGraphqlV2!) { uploadBrisvaleContentV3(inputData: $inputData) { uid } }',
    {
      inputData: {
        albumCollectionUid: first.uid,
        timelineUid,
        content: [
          {
            type: 'brisvale:photo',
            date: photo.date,
            tags: photo.tags,
            mediaOrder: 0,
            shouldCopyToTimeline: 0,
            albumCardMediaUid: item,
            ...inAlbum(changes),
          },
        ],
      },
    },
  )

/**
 * Looks for a post first and for an item if there is none. The text of an item is renamed to
 * content, so that both can be compared with the same object.
 */
function written(uid: string) {
  const { date, caption, location, content } = (db.get`SELECT * FROM posts WHERE uid = ${uid}` ??
    db.get`SELECT *, journalText AS content FROM albumItems WHERE uid = ${uid}`) as Row
  return { date, caption, location, content, tags: tagsOf(db, uid) }
}

/**
 * Differs from photo in every field, so a field that is not carried over shows up.
 */
const details = {
  date: '2026-02-02T10:00:00.000Z',
  caption: 'Snow!',
  location: 'Oslo',
  content: 'She ate it.',
  tags: ['snow', 'sledge'],
}

test.each([
  { from: 'a post', correct: (changes: typeof details) => changePost(mother, changes) },
  { from: 'an item', correct: changeItem },
  { from: 'the editor of a card', correct: saveCard },
])('what is corrected in $from is corrected in its copies', async ({ correct }) => {
  // Each way starts from a different place, the post or the item, and all three rows have to end
  // up alike.
  await correct(details)
  for (const uid of [post, item, other]) expect(written(uid)).toEqual(details)
})

test('a copy that says something else keeps it, whatever goes along with a correction', async () => {
  // The copies are made to differ beforehand: the post has another day than the item, and other
  // has another caption.
  db.run`UPDATE posts SET date = '2025-12-30T10:00:00.000Z' WHERE uid = ${post}`
  db.run`UPDATE albumItems SET caption = 'Our garden' WHERE uid = ${other}`
  // The day goes along unchanged from what the item has, so it is no correction and the post keeps
  // December 30. The caption is one: it reaches the post, which still said IMG_1, but not other,
  // which says Our garden.
  await saveCard({ caption: 'Snow!' })
  expect(written(post)).toEqual({ ...photo, date: '2025-12-30T10:00:00.000Z', caption: 'Snow!' })
  expect(written(other)).toEqual({ ...photo, caption: 'Our garden' })
})

test('a photo of two children has the corrected day on both Timelines, what is written about it on one', async () => {
  const leo = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Leo', birthday: '2023-03-05' })
  const { mediaUid } = db.get`SELECT mediaUid FROM posts WHERE uid = ${post}` as Row
  // Same file, other Timeline: the shared mediaUid is all that links this post to the first.
  const ofLeo = { ...photo, timelineUid: leo.timelineUid, userUid: mother.uid, type: 'photo', mediaUid }
  const [sibling] = createPosts(service, [ofLeo]) as [string]
  // Two rounds, because after the first the texts of the two posts differ already. The day still
  // agrees, so the second correction has to arrive as well.
  for (const date of [details.date, '2026-02-03T10:00:00.000Z']) {
    await changePost(mother, { ...details, date })
    expect(written(sibling)).toEqual({ ...photo, date })
  }
})

test('what is written in a private album stays there', async () => {
  db.run`UPDATE albums SET isPublic = 0 WHERE uid = ${first.albumUid}`
  await changePost(mother, { caption: 'Snow!' })
  // The item is in the album that has just become private, so it keeps its caption, while the one
  // in the public album follows.
  expect([written(item).caption, written(other).caption]).toEqual(['IMG_1', 'Snow!'])
  // Now the other way round: a correction made inside the private album must not reach the post or
  // the public copy.
  await changeItem({ caption: 'Only for us' })
  expect([written(post).caption, written(other).caption]).toEqual(['Snow!', 'Snow!'])
})

test('nobody corrects copies that they may not change', async () => {
  // The post and other now belong to the aunt, and item is still the mother's. As a contributor
  // she corrects her own two, and the third keeps IMG_1.
  db.run`UPDATE posts SET userUid = ${aunt.uid} WHERE uid = ${post}`
  db.run`UPDATE albumItems SET userUid = ${aunt.uid} WHERE uid = ${other}`
  await changePost(aunt, { caption: 'Snow!' })
  expect([written(post).caption, written(item).caption, written(other).caption]).toEqual(['Snow!', 'IMG_1', 'Snow!'])
})

const copyBack = (uid: string) =>
  ask(mother, 'mutation ($inputData: CopyToTimelineGraphqlV2!) { copyToTimelineV2(inputData: $inputData) }', {
    inputData: { albumCollectionTimelineUids: [uid] },
  })
const deletePost = () =>
  ask(mother, 'mutation ($inputData: DeletePostsGraphql!) { deletePosts(inputData: $inputData) { uid } }', {
    inputData: { postsUids: [post] },
  })

test('a photo that comes back to the Timeline from two folders stands there once, and both know of it', async () => {
  await deletePost()
  // Taken after the post is deleted, so that postsOfBoth returns just the items that were touched
  // by copying back. An item that got its postUid without being touched would be missing from the
  // result.
  const since = now()
  const postsOfBoth = () =>
    db.all`SELECT postUid FROM albumItems WHERE uid IN (${item}, ${other}) AND updatedAt > ${since}`
  await copyBack(item)
  // Only one item is copied back, yet two equal rows are expected: the other one must be linked to
  // the new post as well.
  const [back] = postsOfBoth()
  expect([back?.postUid, postsOfBoth()]).toEqual([expect.any(String), [back, back]])

  db.run`UPDATE albumItems SET postUid = NULL WHERE uid = ${other}` // as an earlier server has left it
  // The post is on the Timeline already, so this copy has to find it and link to it, not make a
  // second one.
  await copyBack(other)
  expect(postsOfBoth()).toEqual([back, back])
})

test('so does a story, which has no file', async () => {
  await deletePost()
  // Without a mediaUid the two items have no file in common, but their type, day and text are the
  // same.
  db.run`
    UPDATE albumItems SET mediaUid = NULL, type = 'brisvale:journal', journalText = 'She ate it.'
    WHERE uid IN (${item}, ${other})`
  // One after the other, so that the second copy can find the post that the first has made.
  for (const uid of [item, other]) await copyBack(uid)
  const posts = db.all`SELECT DISTINCT postUid FROM albumItems WHERE uid IN (${item}, ${other})`
  expect(posts).toEqual([{ postUid: expect.any(String) }])
})

test('the others hear of a photo that leaves a folder, also if it was only there', async () => {
  // Without a postUid there is no post whose change could bring the news, so the item itself has
  // to.
  db.run`UPDATE albumItems SET postUid = NULL WHERE uid = ${item}`
  // Waiting begins before the deletion, so that the event finds the aunt already listening.
  const heard = service.events.subscribe(aunt.uid, 'updates').next()
  deleteItems(service, [item])
  expect((await heard).value).toMatchObject({ timelineUid })
})
