/*
 * Tests how achievements are counted, told, paid and offered, against a service that is cleared
 * before each test. Each test begins with a mother and the Timelines of two children. Things
 * happen partly through the functions of the server or plain SQL, to reach states such as a file
 * still on its way, and partly through the API; the results are read as the app would read them,
 * by the query in all.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { storeFile } from '../../test/storeFile.ts'
import { createUser } from '../accounts/users.ts'
import { createItem } from '../albums/create.ts'
import type { Row } from '../data/database.ts'
import { createPosts } from '../posts/create.ts'
import { createService } from '../service.ts'
import { acceptInvitation, invite } from '../subjects/invitees.ts'
import { createSubject } from '../subjects/subjects.ts'

const service = createService()
const { db } = service
const ask: (...question: Parameters<ReturnType<typeof createAsk>>) => Promise<any> = createAsk(service)
afterAll(() => service.close())

let mother: Row
let timelines: string[]

beforeEach(() => {
  service.clear()
  mother = createUser(db, { email: 'mother@brisvale.test' })
  // Index 0 is the first child's Timeline, where add and follower work unless told otherwise;
  // index 1 serves the cases that need a second one.
  timelines = ['Mia', 'Ben'].map((name) => subjectOf(mother, name).timelineUid)
})

const subjectOf = (user: Row, name: string) =>
  createSubject(db, { userUid: user.uid, type: 'child', name, birthday: '2025-03-05' })

/**
 * Makes a user and lets them accept an invitation of the mother's to the first Timeline. The
 * rights are spread last, so they override the viewer's defaults.
 */
const follower = (nickname: string, rights: object = {}) => {
  const user = createUser(db, { email: `${nickname}@brisvale.test`, nickname })
  const invitation = { permissionType: 'viewer', isOnlyTimeline: 0, createdBy: mother.uid, name: nickname, ...rights }
  acceptInvitation(db, invite(db, { timelineUid: timelines[0] as string, ...invitation }).token, user.uid)
  return user
}

const all = (user: Row): Promise<Row[]> =>
  ask(
    user,
    '{ getAccountAchievementsV3(query: {}) { uid action progressCount isDone isClaimed notifyStatus navigationParams } }',
  )
/**
 * Gives undefined where the user is not offered that goal.
 */
const one = async (user: Row, action: string) => (await all(user)).find((each) => each.action === action)
/**
 * A refusal comes back as its message instead of being thrown, so tests compare the result with
 * either an object or a text.
 */
const claim = (user: Row, uid: string) =>
  ask(user, 'mutation ($uid: String!) { claimReward(accountAchievementUid: $uid) { rewardQuantity } }', { uid })
const gems = async (user: Row) => (await ask(user, '{ meV4 { account { gems } } }')).account.gems
const change = (user: Row) => ask(user, 'mutation { setCountryCode(countryCode: "IL") }')

const today = new Date()
/**
 * Each post is spread last and may replace the Timeline, the date or the type. The uids come back
 * in the order of the posts.
 */
const add = (user: Row, type: string, posts: object[]) =>
  createPosts(
    service,
    posts.map((post) => ({ timelineUid: timelines[0] as string, userUid: user.uid, type, date: today, ...post })),
  )

test('a file counts once it has arrived, and once only, wherever it is shown', async () => {
  const files = Array.from({ length: 3 }, (_, i) => storeFile(service, mother.uid, `${i}`))
  const [first, second, late] = files
  // This file is known but has not arrived, so its post must not count yet.
  db.run`UPDATE media SET isStored = 0 WHERE uid = ${late}`
  const uids = add(
    mother,
    'audio',
    files.map((mediaUid) => ({ mediaUid })),
  )
  // The first file is now on both Timelines, and the second will be on one and in an album.
  add(mother, 'audio', [{ mediaUid: first, timelineUid: timelines[1] }])
  const cardUid = db.get`SELECT uid FROM albumCards`?.uid
  createItem(db, { cardUid, userUid: mother.uid, type: 'brisvale:audio', date: today, mediaUid: second })
  // Four posts and an album item show three files, of which two have arrived: the count is 2.
  expect(await one(mother, 'audio')).toMatchObject({ progressCount: 2, isDone: 0 })

  // What others have recorded is not hers, even where she has put it into an album.
  const aunt = follower('Lea')
  const hers = storeFile(service, aunt.uid, 'from Lea')
  createItem(db, { cardUid, userUid: mother.uid, type: 'brisvale:audio', date: today, mediaUid: hers })
  db.run`UPDATE media SET isStored = 1 WHERE uid = ${late}`
  // The late file brings the count from 2 to 3; the aunt's recording adds nothing.
  expect(await one(mother, 'audio')).toMatchObject({ progressCount: 3 })

  // One that is recorded anew stays counted while the new file is on its way.
  const renewed = storeFile(service, mother.uid, 'again')
  db.run`UPDATE media SET isStored = 0, replaces = ${late} WHERE uid = ${renewed}`
  // The third post, which showed the late file, now points to one that is not stored. Only the
  // link in replaces still leads to the file that was counted.
  db.run`UPDATE posts SET mediaUid = ${renewed} WHERE uid = ${uids[2]}`
  expect(await one(mother, 'audio')).toMatchObject({ progressCount: 3 })
})

test('a journal entry that stands on the Timeline and in an album is one', async () => {
  const [postUid] = add(mother, 'journal', [{ content: 'She laughed.' }])
  const cardUid = db.get`SELECT uid FROM albumCards`?.uid
  const entry = { cardUid, userUid: mother.uid, type: 'brisvale:journal', date: today }
  // Tied to the post by postUid, this item is the same entry and adds nothing. The next one has no
  // postUid and is an entry of its own, which makes 2.
  createItem(db, { ...entry, postUid })
  const uid = createItem(db, entry)
  // Copying the second entry to the Timeline gives it a post as well, and the count must stay at
  // 2.
  await ask(mother, 'mutation ($inputData: CopyToTimelineGraphqlV2!) { copyToTimelineV2(inputData: $inputData) }', {
    inputData: { albumCollectionTimelineUids: [uid] },
  })
  expect(await one(mother, 'journal')).toMatchObject({ progressCount: 2 })
  // Both items lie on the same card, so one card is filled.
  expect(await one(mother, 'cards')).toMatchObject({ progressCount: 1 })
})

test('what was reached is told at that moment, stays, and is paid once and to nobody else', async () => {
  const heard: number[] = []
  // Listens before anything is reached, since next() has to be waiting when the event is
  // published.
  service.events
    .subscribe(mother.uid, 'achieved')
    .next()
    .then(({ value }) => heard.push(value))
  const posts = add(mother, 'measurement', [{ height: 80 }])
  // createPosts was called past the API, so a mutation that has nothing to do with measurements
  // goes through it before the event is expected.
  await change(mother)
  expect(heard).toEqual([1])
  // Deleting the only measurement must not take back what was reached: count and isDone stay at 1.
  await ask(mother, 'mutation ($uids: [String!]!) { deletePosts(inputData: { postsUids: $uids }) { uid } }', {
    uids: posts,
  })
  const reached = await one(mother, 'measurement')
  expect(reached).toMatchObject({ progressCount: 1, isDone: 1, isClaimed: 0, notifyStatus: 'awaiting_confirmation' })

  const father = createUser(db, { email: 'father@brisvale.test' })
  // Another user's achievement and one not yet reached are refused in the same words.
  expect(await claim(father, reached?.uid)).toBe('Forbidden resource')
  expect(await claim(mother, (await one(mother, 'audio'))?.uid)).toBe('Forbidden resource')
  // Two claims at the same time must pay once. Promise.all keeps the order of the calls, so the
  // first gets the gems and the second the refusal.
  expect(await Promise.all([claim(mother, reached?.uid), claim(mother, reached?.uid)])).toEqual([
    { rewardQuantity: 5 },
    'The reward was claimed already',
  ])
  // 10 + 5 = 15; a second payment would show as 20.
  expect(await gems(mother)).toBe(15) // ten came with the first Timeline

  await ask(
    mother,
    'mutation ($uids: [String!]!) { acknowledgeAchievementsNotifyStatus(accountAchievementUuids: $uids) }',
    {
      uids: [reached?.uid],
    },
  )
  expect(await one(mother, 'measurement')).toMatchObject({ isClaimed: 1, notifyStatus: 'confirmed' })
})

test('those who accept an invitation count for whoever sent it, each of them once', async () => {
  const people = ['Ruth', 'Theo'].map((name) => follower(name))
  // A second invitation, to the other child's Timeline, for somebody who follows the first
  // already. Three acceptances by two people must count as 2.
  const { token } = invite(db, {
    timelineUid: timelines[1] as string,
    createdBy: mother.uid,
    name: 'Ruth',
    permissionType: 'viewer',
    isOnlyTimeline: 0,
  })
  await ask(people[0], 'mutation ($token: String!) { acceptInviteeV2(inputData: { token: $token }) { uid } }', {
    token,
  })
  expect(await one(mother, 'family')).toMatchObject({ progressCount: 2 })
})

test('a film counts for whoever ordered it once it is made, and one that came as a surprise does not', async () => {
  // A film with somebody to surprise is ready at once, and one without is still being made.
  const make = (uid: string, surpriseFor: string | null) => db.run`
    INSERT INTO studioVideos (uid, userUid, templateUid, status, surpriseFor, createdAt)
    VALUES (${uid}, ${mother.uid}, 'letter', ${surpriseFor ? 'ready' : 'generating'}, ${surpriseFor}, '')`
  db.run`INSERT INTO studioSurprises VALUES (${mother.uid}, ${timelines[0]})`
  make('a surprise', mother.uid)
  make('a film', null)
  // The surprise is ready already, so a count that took it in would show the goal as done here.
  expect(await one(mother, 'film')).toMatchObject({ isDone: 0 })
  db.run`UPDATE studioVideos SET status = 'ready' WHERE uid = 'a film'`
  expect(await one(mother, 'film')).toMatchObject({ isDone: 1 })
})

test('nobody is asked for what they may not do', async () => {
  const goalsOf = async (user: Row) => (await all(user)).map(({ action }) => action)
  // Without a Timeline there is nothing to do, so no goals are offered.
  expect(await goalsOf(createUser(db, {}))).toEqual([])
  // A viewer who may not comment has no goal left, while one with the default rights has comments
  // alone. A contributor gets more, but not the cards.
  expect(await goalsOf(follower('Guest', { isAllowComments: 0 }))).toEqual([])
  expect(await goalsOf(follower('Ruth'))).toEqual(['comments'])
  expect(await goalsOf(follower('Theo', { permissionType: 'contributor' }))).not.toContain('cards')

  const albums = db.all`SELECT uid FROM albums WHERE milestone = 'firsts'`.map(({ uid }) => uid)
  // toEqual compares arrays in order, so the ids have to come as this query returns them.
  expect((await one(mother, 'cards'))?.navigationParams).toEqual({ id: albums })
})
