/*
 * Exercises the activity feed, the count of unseen entries, the account's mailbox, phone
 * notifications and reminders on one shared service. Before each test the service is cleared and a
 * parent with a Timeline for Mia and a follower called Rose are created anew. Helpers ask GraphQL
 * questions as a given user, while other steps write to the database directly or pass a chosen
 * time to tellPeople and remindOwners instead of waiting. Because the database and the variables
 * for the people are shared, the tests have to run one after another.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { ActivityTypes } from '../../src/store/types/activity.ts'
import { createAsk } from '../../test/askAs.ts'
import { createUser } from '../accounts/users.ts'
import type { Row } from '../data/database.ts'
import type { News } from '../events.ts'
import { createService } from '../service.ts'
import { defaultSettings } from '../settings.ts'
import { acceptInvitation, invite } from '../subjects/invitees.ts'
import { createSubject } from '../subjects/subjects.ts'
import { tellPeople } from './notices.ts'
import { remindOwners } from './reminders.ts'
import { tellOfCover } from './tell.ts'

const service = createService()
const { db, events } = service
const ask: (...question: Parameters<ReturnType<typeof createAsk>>) => Promise<any> = createAsk(service)
afterAll(() => service.close())

let parent: Row
let grandma: Row
let timelineUid: string

/** Somebody who follows the Timeline. */
function follower(nickname: string, rights = {}) {
  const user = createUser(db, { email: `${nickname}@brisvale.test`, nickname })
  const invitation = { timelineUid, createdBy: parent.uid, name: nickname, permissionType: 'contributor' }
  // The rights are spread last, so a test can override any default of the invitation. The parent
  // and timelineUid must be set already, which is why this works only once the setup has got that
  // far.
  acceptInvitation(db, invite(db, { ...invitation, isOnlyTimeline: 0, ...rights }).token, user.uid)
  return user
}

beforeEach(() => {
  service.clear()
  // One test sets daySeconds to 0 on this same object. Without copying the defaults back, the
  // tests after it would run with days that take no time.
  Object.assign(service.settings, defaultSettings)
  parent = createUser(db, { email: 'parent@brisvale.test', nickname: 'Emma' })
  const child = { type: 'child', name: 'Mia', birthday: '2024-03-05', userUid: parent.uid }
  timelineUid = createSubject(db, child).timelineUid
  grandma = follower('Rose')
})

/**
 * A limit of 0 does not mean an empty answer: the tests that use it expect entries back. To filter
 * by types, a test has to set isAll to 0 as well.
 */
const everything = { isAll: 1, isMyActivity: 0, isStrangerActivity: 0, types: [], limit: 0, skip: 0 }
const feed = (user: Row, filter = {}): Promise<Row[]> =>
  ask(
    user,
    `query ($queryData: EventFilterGraphqlV2!) { getEventHistoryV2(queryData: $queryData) {
      activityUid eventTypeId isSeen publisherNickname postUid relatedPosts photoCount videoCount commentText entityType
      inviteeName albumCardUid relatedAlbumContentMedia } }`,
    { queryData: { ...everything, timelineUid, ...filter } },
  )
/**
 * Owners and followers find their Timelines through different queries. The parent is recognised by
 * identity, so pass the very object from the setup and not a row read again. Taking the first
 * subject is enough because each user asked about here has just one Timeline.
 */
const unseen = async (user: Row) => {
  const field = user === parent ? 'getSubjectsPaginatedV2' : 'getFollowingSubjectsPaginatedV2'
  const subjects = await ask(user, `{ ${field}(query: { take: 9, skip: 0 }) { unseenQuantity } }`)
  return subjects[0].unseenQuantity
}

/**
 * Sends all the posts in a single request, which is what makes them one entry in the feed;
 * separate calls make separate uploads. The media have not arrived yet, so phones hear nothing of
 * them until arrive() is called.
 */
const add = async (user: Row, types: string[]) => {
  const posts = types.map((type) => ({
    caption: '',
    location: '',
    content: '',
    is_commentable: 1,
    type,
    date: '2026-01-01T10:00:00Z',
    tags: [],
    timelineUid,
    media: {
      mimetype: type === 'video' ? 'mp4' : 'jpg',
      disk_name: 's3',
      file_size: 1,
      original_filename: '',
      local_path: '',
    },
  }))
  const created = await ask(
    user,
    'mutation ($inputData: BulkCreatePostsGraphqlV3!) { createPostsV3(inputData: $inputData) { posts { uid } } }',
    { inputData: { metadata: [{ timelineUid }], posts } },
  )
  // The metadata names a single Timeline, so the first post of each element is the one wanted.
  return created.map((place: Row) => place.posts[0].uid) as string[]
}
/**
 * The same mutation gives a like and takes it back, so an even number of calls leaves none. The
 * default for postUid lets a test pass a uid taken out of an array without checking it for
 * undefined.
 */
const like = (user: Row, postUid = '') => ask(user, `mutation { likeV2(inputData: { postUid: "${postUid}" }) { uid } }`)
const comment = (user: Row, postUid = '', text = 'So big!') =>
  ask(user, `mutation { createCommentV2(inputData: { postUid: "${postUid}", text: "${text}" }) { uid } }`)
const remove = (user: Row, uids: string[]) =>
  ask(user, 'mutation ($inputData: DeletePostsGraphql!) { deletePosts(inputData: $inputData) { uid } }', {
    inputData: { postsUids: uids },
  })

test('what was added at once is one entry, for the others to discover', async () => {
  const uids = await add(parent, ['photo', 'photo', 'video'])
  // Two photos and a video give one entry with counts of 2 and 1. It has no postUid of its own,
  // since it stands for several posts, and lists them in relatedPosts instead.
  expect((await feed(grandma))[0]).toMatchObject({
    eventTypeId: 15,
    publisherNickname: 'Emma',
    photoCount: 2,
    videoCount: 1,
    postUid: null,
    isSeen: 0,
    relatedPosts: uids,
  })
  expect((await feed(parent))[0]).toMatchObject({ isSeen: 1 })
  expect([await unseen(grandma), await unseen(parent)]).toEqual([1, 1]) // the parent hears that Rose has joined

  // With one photo left, the entry turns into that of a single post: postUid is set and
  // relatedPosts is null. Removing the rest makes it disappear, and it no longer counts as unseen.
  await remove(parent, uids.slice(1))
  expect((await feed(grandma))[0]).toMatchObject({ postUid: uids[0], relatedPosts: null, photoCount: 1 })
  await remove(parent, uids)
  expect(await unseen(grandma)).toBe(0)
})

test('a like that comes again is no second one, and a deleted comment leaves no words behind', async () => {
  const [uid] = await add(parent, ['photo'])
  await like(grandma, uid)
  const [first] = await feed(parent)
  await like(grandma, uid)
  expect((await feed(parent)).map(({ eventTypeId }) => eventTypeId)).not.toContain(1)
  await like(grandma, uid)
  // After like, unlike and like, the only entry of type 1 must carry the activityUid of the first
  // like, so the old entry has come back and no new one was made.
  expect((await feed(parent, { isAll: 0, types: [1] })).map(({ activityUid }) => activityUid)).toEqual([
    first?.activityUid,
  ])

  const { uid: commentUid } = await comment(grandma, uid)
  expect((await feed(parent))[0]).toMatchObject({ eventTypeId: 2, commentText: 'So big!' })
  await ask(grandma, `mutation { deleteCommentV2(commentUid: "${commentUid}") }`)
  // Searches the whole answer as text, so the words would be found in whichever field they were
  // left.
  expect(JSON.stringify(await feed(parent))).not.toContain('So big!')
})

test('nobody is told what they may not know, or what came before them', async () => {
  const [uid] = await add(parent, ['photo'])
  await comment(parent, uid)
  // Joins after the first comment and may not see comments. The first 0 shows that older entries
  // do not count as unseen, the second that a new comment does not count either.
  const silent = follower('Guest', { isAllowComments: 0, permissionType: 'viewer', isOnlyTimeline: 1 })
  expect(await unseen(silent)).toBe(0)
  await comment(parent, uid, 'Look at that!')
  expect(await unseen(silent)).toBe(0)
  // The entries from before the guest joined are listed although they were not unseen, newest
  // first. Type 2 is missing, so neither comment shows.
  expect((await feed(silent)).map(({ eventTypeId }) => eventTypeId)).toEqual([16, 15, 16, 8])
})

test('a copy from an album is told once: in the album, or on the Timeline to those who do not see that album', async () => {
  const card = db.get`SELECT albumCards.uid, albumUid FROM albumCards JOIN albums ON albums.uid = albumUid` as Row
  // The flag shouldCopyToTimeline puts the entry in both places, so there are two things that
  // could be told.
  const item = {
    type: 'brisvale:journal',
    date: '2026-01-01T10:00:00Z',
    mediaOrder: 0,
    shouldCopyToTimeline: 1,
    tags: [],
  }
  await ask(
    parent,
    'mutation ($inputData: UploadBrisvaleContentGraphqlV2!) { uploadBrisvaleContentV3(inputData: $inputData) { uid } }',
    { inputData: { albumCollectionUid: card.uid, timelineUid, content: [item] } },
  )
  const { addBrisval: inAlbum, journal: onTimeline } = ActivityTypes
  const told = async (user: Row) =>
    (await feed(user, { isAll: 0, types: [inAlbum, onTimeline] })).map(({ eventTypeId }) => eventTypeId)
  expect([await told(parent), await told(grandma)]).toEqual([[inAlbum], [inAlbum]])
  // Nothing is added after the album is hidden, yet Rose now gets the Timeline entry in place of
  // the album's. Which of the two is shown is therefore decided when the feed is read.
  db.run`UPDATE albums SET isPublic = 0 WHERE uid = ${card.albumUid}`
  expect([await told(parent), await told(grandma)]).toEqual([[inAlbum], [onTimeline]])
})

test('everything seen stays seen, and what comes later is new', async () => {
  const [uid] = await add(parent, ['photo'])
  await comment(parent, uid)
  const [latest] = await feed(grandma)
  // Marks only the newest entry, the comment, so the upload is left and the count is 1. Marking by
  // Timeline then brings it to 0, and the like that follows counts as 1 again.
  await ask(grandma, 'mutation ($a: [String!]!) { markActivitiesAsSeenByIdV2(activities: $a) { uid } }', {
    a: [latest?.activityUid],
  })
  expect(await unseen(grandma)).toBe(1)
  await ask(grandma, `mutation { markActivitiesAsSeenByTimelineIdV2(timelineUid: "${timelineUid}") { uid } }`)
  expect(await unseen(grandma)).toBe(0)
  await like(parent, uid)
  expect(await unseen(grandma)).toBe(1)
})

test('news reach those who may hear them', async () => {
  const heard: string[] = []
  const guest = follower('Guest', { isAllowComments: 0 })
  for (const user of [grandma, guest]) {
    // The subscriptions must exist before the photo is added, as they wait for the next event. The
    // guest may not see comments but is still told of an upload.
    const listener = events.subscribe(user.uid, 'happened')
    listener.next().then(({ value }) => heard.push(`${user.nickname} ${value.timelineUid === timelineUid}`))
  }
  await add(parent, ['photo'])
  // Lets the event loop turn once, so the waiting promises can fill the list before it is checked.
  await new Promise((resolve) => setTimeout(resolve))
  expect(heard.sort()).toEqual(['Guest true', 'Rose true'])
})

const mailbox = (user: Row, limit = 0): Promise<Row[]> =>
  ask(
    user,
    `query ($queryData: EventForAccountFilterGraphql!) { getEventForAccountHistory(queryData: $queryData) {
      activityUid eventType isSeen expiredInviteeStatus inviteeUid inviteeName publisherNickname loveTitle } }`,
    { queryData: { types: ['send_love', 'invitee_expired', 'feedback_proposition'], limit, skip: 0 } },
  )

test('love goes to whom one follows, and to nobody else', async () => {
  const phone = phoneOf(parent)
  const send = (from: Row, to: Row) =>
    ask(from, 'mutation ($inputData: SendLoveGraphql!) { sendLove(inputData: $inputData) }', {
      inputData: { accountUid: to.accountUid, animationId: 1, subjectName: 'Mia' },
    })
  expect(await send(grandma, parent)).toBe(true)
  // The parent does not follow any Timeline of Rose's, so this is refused. The helper hands back
  // the message of the error as its result, which is why it can be compared here.
  expect(await send(parent, grandma)).toBe('Forbidden resource')
  expect(await mailbox(parent)).toMatchObject([{ eventType: 'send_love', publisherNickname: 'Rose', isSeen: 0 }])
  expect(phone.hear()).toMatchObject([
    { title: 'Mia', body: 'Rose has sent you a message!', navigateTo: 'accountActivity' },
  ])
})

test('an invitation that ran out waits in the mailbox until somebody takes it', async () => {
  const invitation = { timelineUid, createdBy: parent.uid, name: 'Uncle', permissionType: 'viewer', isOnlyTimeline: 0 }
  // A lifetime of -1 seconds makes the invitation expired from the start, so the test need not
  // wait.
  const { uid } = invite(db, { ...invitation, seconds: -1 })
  expect(await mailbox(parent)).toMatchObject([{ inviteeName: 'Uncle', expiredInviteeStatus: 'expired' }])
  // Refreshing gives a token that can be accepted again, and the one used below is this one. The
  // entry goes from expired to refreshed to sent, and disappears when the invitation is accepted.
  const { token } = await ask(parent, `mutation { refreshInviteeToken(inviteeUid: "${uid}") { token } }`)
  expect(await mailbox(parent)).toMatchObject([{ expiredInviteeStatus: 'refreshed' }])
  await ask(parent, `mutation { markRefreshedInviteeAsSent(inviteeUid: "${uid}") }`)
  const [entry] = await mailbox(parent)
  expect(entry).toMatchObject({ expiredInviteeStatus: 'sent' })
  acceptInvitation(db, token, createUser(db, { email: 'uncle@brisvale.test', nickname: 'Uncle' }).uid)
  expect(await mailbox(parent)).toEqual([])
})

test('whoever has kept memories for a week is asked how they like it, until they say so or close the question', async () => {
  const isAsked = async (user: Row) => (await mailbox(user)).some((entry) => entry.eventType === 'feedback_proposition')
  const [uid = ''] = await add(parent, ['photo'])
  expect(await isAsked(parent)).toBe(false)
  // With days of no length a week is over at once, so the question that was too early a line
  // before is now due.
  service.settings.daySeconds = 0
  expect([await isAsked(parent), await isAsked(grandma)]).toEqual([true, false]) // she has no Timeline

  await ask(parent, 'mutation { markActivitiesForAccountAsClosedById(activities: ["feedback"]) { uid } }')
  expect(await isAsked(parent)).toBe(false)
  // Takes back the closing, so that the next steps depend on the posts alone: with the photo
  // removed there is no question, and with a new one it returns.
  db.run`DELETE FROM activityMarks`
  await remove(parent, [uid])
  expect(await isAsked(parent)).toBe(false)
  await add(parent, ['photo'])
  expect(await isAsked(parent)).toBe(true)
  await ask(parent, 'mutation { createFeedback(inputData: { stars: 4, comment: "" }) { stars } }')
  expect(await isAsked(parent)).toBe(false)
})

/** What a phone is told, with a minute gone by since the last time. */
function phoneOf({ uid }: Row, token = `phone of ${uid}`) {
  // The token serves as session and device alike, so a second token for the same user makes a
  // second device. Messages are gathered in the array as they are published; hear() reads it
  // straight after tellPeople without awaiting anything.
  const told: News['push'][] = []
  db.run`INSERT INTO sessions VALUES (${token}, ${uid}, '')`
  db.run`INSERT INTO devices VALUES (${token}, ${token})`
  events.subscribe(token, 'push', (message) => !told.push(message))
  return {
    hear(seconds = 60) {
      // Moves the time that is passed in, not the clock. This tells everybody who has something
      // due, so calling it for one phone also fills the lists of the others.
      tellPeople(service, Date.now() + seconds * 1000)
      // Removes the invisible direction marks around inserted names and turns no-break spaces into
      // plain ones, so the expected texts can be typed normally.
      const plain = (text: string) => text.replace(/[\u2068\u2069]/g, '').replaceAll('\u00a0', ' ')
      // Empties the list, so each call returns only what came since the last one.
      return told.splice(0).map(({ title, body, data }) => ({ title, body: plain(body), ...data }))
    },
  }
}
const arrive = () => db.run`UPDATE media SET isStored = 1`

test('a notification says once who did what, and leads there', async () => {
  const [phone, tablet, own] = [phoneOf(parent), phoneOf(parent, 'tablet'), phoneOf(grandma)]
  const subject = db.get`SELECT uid FROM subjects`?.uid
  const uids = await add(grandma, ['photo', 'photo', 'video'])
  expect(phone.hear()).toEqual([]) // nothing can be seen yet
  arrive()
  // Five seconds are too few even though the files have arrived; the default of sixty is enough.
  expect(phone.hear(5)).toEqual([])
  // The values that go along with a notification are strings, so the counts are '2' and '1' and
  // the uids are joined with commas.
  const upload = {
    title: 'Mia',
    body: "Rose added 2 photos and 1 video to Mia's Timeline.",
    accountSubjectUid: subject,
    navigateTo: 'multipleView',
    uids: uids.join(),
    publisherUid: grandma.uid,
    publisherNickname: 'Rose',
    photoCount: '2',
    videoCount: '1',
  }
  expect([phone.hear(), tablet.hear(), own.hear()]).toEqual([[upload], [upload], []])
  // The cover belongs to an upload that was told already, so it must not lead to a second
  // notification.
  tellOfCover(service, db.get`SELECT mediaUid FROM posts WHERE uid = ${uids[0]}`?.mediaUid)
  expect(phone.hear()).toEqual([])

  // The text follows the language of whoever receives it: the parent now reads French although
  // Rose did not change hers.
  db.run`UPDATE users SET lang = 'fr' WHERE uid = ${parent.uid}`
  await like(grandma, uids[0])
  expect(phone.hear()).toMatchObject([{ body: 'Rose ❤️ une photo de Mia', navigateTo: 'view', uid: uids[0] }])
  await like(grandma, uids[0])
  await like(grandma, uids[0])
  expect(phone.hear()).toEqual([]) // the same once more
  await like(grandma, uids[1])
  await like(grandma, uids[1])
  expect(phone.hear()).toEqual([]) // taken back
})

test('what somebody does in one go is one notification', async () => {
  const [phone, own] = [phoneOf(parent), phoneOf(grandma)]
  const [first, second] = await add(parent, ['photo', 'photo'])
  arrive()
  // Called for its effect: it gets the upload out of the way before the likes and comments begin.
  own.hear()
  await like(grandma, first)
  await comment(grandma, first, 'So *big*!')
  // A like and a comment on the same photo become two lines of one message that leads to that
  // photo's comments. Below, comments on two different photos lead to the activity list instead,
  // as no single photo would fit.
  expect(phone.hear()).toMatchObject([
    { body: "Rose ❤️ Mia's Photo\nRose 💬 So *big*!", navigateTo: 'comments', uid: first },
  ])
  await comment(grandma, first, 'Oh!')
  await comment(grandma, second, 'Ah!')
  expect(phone.hear()).toMatchObject([{ body: 'Rose 💬 Oh!\nRose 💬 Ah!', navigateTo: 'activity' }])
  // Two separate requests this time, yet one notification counts both photos. The uids are sorted
  // on either side, so their order does not matter.
  const uids = [...(await add(grandma, ['photo'])), ...(await add(grandma, ['photo']))]
  arrive()
  const [{ body, uids: shown } = { body: '' }] = phone.hear() as Row[]
  expect([body, shown?.split(',').sort()]).toEqual(["Rose added 2 photos to Mia's Timeline.", uids.sort()])

  await comment(grandma, first, 'Look!')
  expect(phone.hear(-24 * 3600)).toMatchObject([{ body: 'Rose 💬 Look!' }]) // the clock was a day ahead until now
})

test('whoever may not know, does not want to or has looked already hears nothing', async () => {
  const guest = follower('Guest', { isAllowComments: 0 })
  const aunt = follower('Aunt')
  const uncle = follower('Uncle')
  const phones = [parent, grandma, guest, aunt, uncle].map((user) => phoneOf(user))
  const [uid] = await add(parent, ['photo'])
  arrive()
  // Clears the news of the upload, so that only the comment is counted below.
  for (const phone of phones) phone.hear()
  await comment(grandma, uid)
  // These changes come after the comment but before anybody is told, so wishes and rights must be
  // looked up at the time of telling.
  db.run`UPDATE users SET on_comments = 0 WHERE uid = ${aunt.uid}`
  db.run`DELETE FROM invitees WHERE userUid = ${uncle.uid}`
  // In order: the parent hears of it, Rose wrote it herself, the guest may not see comments, the
  // aunt has turned them off and the uncle no longer follows.
  expect(phones.map((phone) => phone.hear().length)).toEqual([1, 0, 0, 0, 0])
  await comment(grandma, uid)
  await ask(parent, `mutation { markActivitiesAsSeenByTimelineIdV2(timelineUid: "${timelineUid}") { uid } }`)
  expect(phones[0]?.hear()).toEqual([])
})

test('owners who add nothing are reminded, and again after as long', async () => {
  const phone = phoneOf(parent)
  const reminded = (day: number) => {
    // The extra second puts the time just past the full number of days, so a limit of exactly
    // seven days is reached on day 7.
    remindOwners(service, Date.now() + day * 24 * 3600 * 1000 + 1000)
    return phone.hear(0).map(({ navigateTo }: Row) => navigateTo)
  }
  // Flattening leaves one item for each reminder, whatever the day. Two in five tries fit a week's
  // distance: day 7, then nothing until day 15, because the wait starts again with the last
  // reminder.
  expect([reminded(6), reminded(7), reminded(8), reminded(13), reminded(15)].flat()).toEqual([
    'ownTimeline',
    'ownTimeline',
  ])
  // Reminders already given still count after the change to daily, so days 15 and 17 together
  // bring one more and not two. When they are off, even day 99 brings none.
  db.run`UPDATE users SET upload_reminders = 'daily'`
  expect([reminded(15), reminded(17)].flat()).toEqual(['ownTimeline'])
  db.run`UPDATE users SET upload_reminders = 'off'`
  expect(reminded(99)).toEqual([])
})
