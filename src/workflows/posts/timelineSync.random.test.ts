/*
 * Lets two people with different accounts act at random on the same Timelines, while answers are
 * mixed and requests disturbed. Actions overlap, and each person carries a set of those that have
 * not ended. At the end these are awaited, missing lists are loaded and a sync is repeated until
 * it succeeds. Then each device must hold the same posts in the same order as a new device of the
 * same account.
 */
import { beforeAll, expect, test } from 'vitest'
import type { TimelinePost } from '@/store'
import { createUser } from '../../../server/accounts/users.ts'
import { createPosts } from '../../../server/posts/create.ts'
import { acceptInvitation, invite } from '../../../server/subjects/invitees.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { server } from '../../../test/service.ts'
import { chance, makeTrouble, mixAnswers, oneOf, seed, start, steps } from '../../../test/turmoil.ts'

let timelines: string[]
const emails = ['mother@brisvale.test', 'aunt@brisvale.test']
const userUids: string[] = []

beforeAll(async () => {
  const { db } = server.service
  for (const email of emails) userUids.push(createUser(db, { email, password: 'Brisvale2027' }).uid)
  const [mother = '', aunt = ''] = userUids
  timelines = ['Mia', 'Leo'].map((name) => {
    const { timelineUid } = createSubject(db, { userUid: mother, type: 'child', name, birthday: '2025-03-05' })
    const access = { permissionType: 'contributor', isOnlyTimeline: 1 }
    acceptInvitation(db, invite(db, { timelineUid, createdBy: mother, name: 'Aunt', ...access }).token, aunt)
    return timelineUid
  })
  addPosts(mother, 2030, timelines[0]) // more than one portion of a full load
})

/**
 * Month 3 is April, so the posts are dated after the births on 5 March.
 */
const someDay = () => new Date(Date.UTC(2025, 3, 1 + chance(300), chance(24)))

/**
 * The Timeline is drawn once for each call, so the posts of one call stand together on it.
 */
const addPosts = (userUid: string, count: number, timelineUid = oneOf(timelines)) =>
  createPosts(
    server.service,
    Array.from({ length: count }, () => ({
      timelineUid,
      userUid,
      type: oneOf(['journal', 'journal', 'journal', 'measurement']),
      date: someDay(),
      caption: `Number ${chance(1000)}`,
      weight: chance(20),
    })),
  )

/** Someone who uses the app: a device, with what has been started on it and not ended. */
async function person(email: string, reopened?: Device) {
  // A reopened device goes on with the session and the lastModifiedTimestamp it has kept. Only a
  // new one signs in and gets a moment to start from.
  const device = reopened ?? (await newDevice(server))
  const { momentOfLatestAnswer } = await import('@/formats/serverClock')
  const { getUpdatedPosts } = await import('../updates')
  if (!reopened) {
    await signIn(device, email)
    device.StateHelper.setIn(['lastModifiedTimestamp'], momentOfLatestAnswer())
  }
  // getUpdatedPosts was imported after this device was made and stays with its person, so that the
  // actions call the one that belongs to them.
  return { device, email, getUpdatedPosts, running: new Set<Promise<unknown>>() }
}

/** The app starts anew, from what it has kept or on another device. */
async function startAnew({ device, email, running }: Person) {
  // What still runs has to end first, or it could change the device after its state was flushed
  // for the restart.
  await Promise.all(running)
  if (chance(2)) return person(email)
  device.persist.flush()
  return person(email, await device.restart())
}

type Person = Awaited<ReturnType<typeof person>>

const posts = ({ device }: Person) => Object.values(device.store.getState().media ?? {}).flat()

/** What people and devices do, as often as it stands here. */
const actions: ((who: Person, post: TimelinePost) => unknown)[] = [
  ({ email }) => addPosts(userUids[emails.indexOf(email)] as string, 1 + chance(3)),
  ({ device }, { id, date, type }) =>
    device.run(['media', 'updatePost'], {
      id,
      caption: `Changed to ${chance(1000)}`,
      content: '',
      date: chance(2) ? date : someDay().toISOString(),
      type,
    }),
  ({ device }, { id }) => device.run(['media', 'deletePosts'], { postIds: [id] }),
  ({ device }, { id }) => device.run(['media', 'likePost'], { postUid: id }),
  ({ device }, { id }) => device.run(['media', 'createComment'], { postId: id, text: `Lovely ${chance(1000)}` }),
  ({ device }, { displayComments }) =>
    device.run(['media', 'deleteComment'], { commentUid: displayComments[0]?.uid ?? '' }),
  ({ getUpdatedPosts }) => getUpdatedPosts(),
  ({ getUpdatedPosts }) => getUpdatedPosts(),
  ({ getUpdatedPosts }) => getUpdatedPosts(),
]

/**
 * Hundreds of posts at once can make the next sync take several pages, and full loads meet the
 * syncs that are under way.
 */
const rareActions: typeof actions = [
  ({ email }) => addPosts(userUids[emails.indexOf(email)] as string, 100 + chance(600)),
  ({ device }) => device.run(['media', 'getAllPosts'], oneOf(timelines)),
  ({ device }) => device.run(['media', 'getAllPosts'], oneOf(timelines)),
  ({ device }) => device.run(['media', 'getLatestMeasurements']),
]

/**
 * The two operations that load posts and four that change them. addPosts calls the server's own
 * function, so this trouble does not concern it.
 */
const troubled = [
  'getAllPostsV5',
  'getActualDataForAccountV5',
  'updatePostV3',
  'deletePosts',
  'likeV2',
  'createCommentV2',
]

/** Loads what is missing, until it is there. */
async function complete({ device }: Person) {
  // An empty list counts as loaded. A load that failed leaves its Timeline missing, so the loop
  // asks for it again.
  const missing = () => timelines.find((timeline) => !device.store.getState().media?.[timeline])
  for (let next = missing(); next; next = missing()) await device.run(['media', 'getAllPosts'], next)
}

/** The first few places where two lists are not the same. */
function differences(held: TimelinePost[] = [], right: TimelinePost[] = []) {
  // Media do not count in the comparison. Everything else does, even the order of the fields, as
  // the texts are compared.
  const seen = ({ media: _, ...post }: TimelinePost) => JSON.stringify(post)
  const length = Math.max(held.length, right.length)
  // Comparing place by place checks the order, too. One post too many shifts those after it, so a
  // few differences tell enough.
  const places = Array.from({ length }, (_, at) => [held[at], right[at]].map((post) => post && seen(post)))
  return places.filter(([one, other]) => one !== other).slice(0, 3)
}

// The seed stands in the name and in the log, so that a failing run can be repeated with the same
// choices.
test(`two people see what the server holds, whatever happens on the way (seed ${seed})`, { timeout: 1e9 }, async () => {
  console.log(`TURMOIL_SEED=${seed}`)
  mixAnswers()
  const people = [await person(emails[0] as string), await person(emails[1] as string)]

  for (let step = 0; step < steps(3000); step++) {
    const who = oneOf(people)
    if (!chance(15)) await makeTrouble(server, troubled)
    // The new person takes the place of the old one, on whom nothing more is started. The step
    // ends here because who still means the old one.
    if (!chance(400)) {
      people[people.indexOf(who)] = await startAnew(who)
      continue
    }
    // The post to act on is drawn from the loaded lists, so these have to be there.
    await complete(who)
    const post = oneOf(posts(who))
    const action = oneOf(chance(100) ? actions : rareActions)
    if (post) await start(who.running, () => action(who, post))
  }

  await Promise.all(people.flatMap(({ running }) => [...running]))
  for (const who of people) {
    await complete(who)
    // Trouble may still be waiting for a request, so a sync that fails is tried again. Comparing
    // after a failed one would show changes that simply had not arrived.
    while ((await who.device.run(['media', 'getActualDataForAccount'])) === false);
    // The newcomer has merged nothing over time, so its lists serve as the measure of what this
    // account should see.
    const newcomer = await person(who.email)
    await complete(newcomer)
    const [held, right] = [who, newcomer].map(({ device }) => device.store.getState().media)
    for (const timeline of timelines) expect(differences(held?.[timeline], right?.[timeline])).toEqual([])
  }
})
