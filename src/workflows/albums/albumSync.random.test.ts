/*
 * Two people on test devices take random actions in shared albums while `makeTrouble` disturbs
 * some requests, and at every 50th step both devices must hold the same albums as the server.
 * `beforeAll` fills the database once, `look` picks a target from what a device shows, and an
 * entry of `actions` or `rareActions` is started on it. Started work may overlap with later steps,
 * so it is awaited before `expectTruth` syncs a device and compares its tree with `truth`.
 */
import { beforeAll, expect, test } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import { createItem } from '@/../server/albums/create.ts'
import { touchCards, touchItems } from '@/../server/albums/records.ts'
import { albumsPage, itemsPage } from '@/../server/albums/tree.ts'
import type { Context } from '@/../server/context.ts'
import { acceptInvitation, invite } from '@/../server/subjects/invitees.ts'
import { createSubject } from '@/../server/subjects/subjects.ts'
import { now } from '@/../server/time.ts'
import { type Device, newDevice, signIn } from '@/../test/device.ts'
import { server } from '@/../test/service.ts'
import { chance, makeTrouble, mixAnswers, oneOf, seed, start, steps } from '@/../test/turmoil.ts'
import type { AlbumTree, CardContentItem } from '@/store'

let timelines: string[]
const mother = 'mother@brisvale.test'
const aunt = 'aunt@brisvale.test'
let motherUid: string
/**
 * `Date.UTC` carries days past the end of a month over: when `chance(300)` gives 30, the day is 31
 * April, which becomes 1 May.
 */
const someDay = () => new Date(Date.UTC(2025, 3, 1 + chance(300), chance(24))).toISOString()

beforeAll(async () => {
  const { db } = server.service
  motherUid = createUser(db, { email: mother, password: 'Brisvale2027' }).uid
  const auntUid = createUser(db, { email: aunt, password: 'Brisvale2027' }).uid
  timelines = ['Mia', 'Leo'].map((name) => {
    const { timelineUid } = createSubject(db, { userUid: motherUid, type: 'child', name, birthday: '2025-03-05' })
    const access = { permissionType: 'contributor', isOnlyTimeline: 0, createdBy: motherUid, name: 'Aunt' }
    acceptInvitation(db, invite(db, { timelineUid, ...access }).token, auntUid)
    return timelineUid
  })
  // An empty card holds four items after the first call, still fewer than six, so the second call
  // can pick the same card again and bring it to eight.
  fillCards(500)
  fillCards(500) // more than one portion of a full load before long
})

/** Puts four items into each of some cards, unless those hold many already. */
function fillCards(count: number) {
  // Writes straight into the database, so devices learn of these items by a sync or a load. A card
  // with five items still qualifies and ends at nine.
  const { db } = server.service
  const cards = db.all`
    SELECT uid FROM albumCards WHERE deletedAt IS NULL
      AND (SELECT count(*) FROM albumItems WHERE cardUid = albumCards.uid AND deletedAt IS NULL) < 6
    ORDER BY uid LIMIT ${count}`
  const item = { userUid: motherUid, type: 'brisvale:journal', date: someDay() }
  for (const { uid: cardUid } of cards) {
    for (const caption of ['Once', 'upon', 'a', 'time']) createItem(db, { ...item, cardUid, caption })
  }
}

/** Someone who uses the app, with what has been started on the device and not ended. */
async function person(email: string, disk?: Device) {
  // A device that comes back from its disk is not signed in again. Its subjects are asked for in
  // both cases, as a sync does nothing while there are none.
  const device = disk ? await disk.restart() : await newDevice(server)
  if (!disk) await signIn(device, email)
  await device.run(['subjects', 'getSubjectsPaginated'])
  await device.run(['subjects', 'getFollowingSubjectsPaginated'])
  return { device, email, running: new Set<Promise<unknown>>() }
}

type Person = Awaited<ReturnType<typeof person>>

/** What somebody has in front of them: an album with a card, an item in that, and a post of the same Timeline. */
interface Place {
  timelineUid: string
  albumUid: string
  albums: string[]
  cardUid: string
  cards: string[]
  item?: CardContentItem
  items: CardContentItem[]
  postUid: string
}

/**
 * Gives nothing when no card can be picked, and the caller then skips the action of that step.
 * What it gives is a snapshot: the other person may have deleted the item by the time an action
 * uses it.
 */
function look({ device }: Person): Place | undefined {
  const { albumsData, media } = device.store.getState()
  const timelineUid = oneOf(timelines)
  const albums = Object.keys(albumsData?.[timelineUid]?.brisvale ?? {})
  const albumUid = oneOf(albums)
  const entries = albumsData?.[timelineUid]?.brisvale[albumUid]?.albumCards.items ?? {}
  const cards = Object.keys(entries)
  const cardUid = oneOf(cards)
  const items = Object.values(entries[cardUid]?.cardContent ?? {})
  device.StateHelper.setIn(['timelineId'], timelineUid)
  const postUid = oneOf(media?.[timelineUid] ?? [])?.id ?? ''
  return cardUid ? { timelineUid, albumUid, albums, cardUid, cards, items, item: oneOf(items), postUid } : undefined
}

/**
 * Each item gets its number before the sorting, because a comparison that drew new ones each time
 * would contradict itself. Equal numbers leave items in their former order.
 */
const shuffled = <T>(items: readonly T[]) =>
  items
    .map((item) => ({ item, place: chance(1000) }))
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item)

const placeOf = ({ id, albumId, albumCardUid }: CardContentItem) => ({
  albumCollectionMediaUid: id,
  albumCollectionUid: albumCardUid,
  albumUid: albumId,
})

const update = ({ device }: Person) => device.run(['albums', 'updateAlbumsData'])
const load = ({ device }: Person) => device.run(['albums', 'getAlbumsData'])

const journal = (mediaOrder: number, changes: object = {}) => ({
  type: 'brisvale:journal',
  date: someDay(),
  journalText: `Story ${chance(1000)}`,
  mediaOrder,
  shouldCopyToTimeline: chance(2),
  tags: [`tag ${chance(9)}`],
  ...changes,
})

/** What people and devices do, as often as it stands here. */
const actions: ((who: Person, place: Place) => unknown)[] = [
  ...[update, update, update],
  ({ device }, { cardUid, items, item }) =>
    device.run(['albums', 'uploadBrisvaleContent'], {
      albumCollectionUid: cardUid,
      content: [journal(items.length), ...(item && !chance(3) ? [journal(0, { albumCardMediaUid: item.id })] : [])],
      activityData: { albumCardName: '', albumName: '', subjectName: '' },
    }),
  ({ device }, { item }) =>
    item &&
    device.run(['albums', 'updateAlbumPostMetadata'], {
      ...placeOf(item),
      caption: oneOf(['', `Changed to ${chance(1000)}`]),
    }),
  ({ device }, { item }) => item && device.run(['albums', 'albumContentLike'], { albumCollectionTimelineUid: item.id }),
  ({ device }, { item }) =>
    item && device.run(['albums', 'createAlbumCollectionComment'], { postId: item.id, text: `Lovely ${chance(1000)}` }),
  ({ device }, { item }) =>
    device.run(['albums', 'removeAlbumCollectionComment'], { commentUid: item?.displayComments[0]?.id ?? '' }),
  ({ device }, { item }) =>
    item &&
    device.run(['albums', 'bulkDeleteMedia'], { albumCollectionTimelineUids: [item.id], albumUid: item.albumId }),
  ({ device }, { items, albumUid }) =>
    items.length &&
    device.run(['albums', 'reorderAlbumCollectionMedia'], {
      albumUid,
      media: shuffled(items).map(({ id }, mediaOrder) => ({ albumCardContentUid: id, mediaOrder })),
    }),
  ({ device }, { item }) =>
    item && device.run(['albums', 'copyToTimeline'], { albumCollectionTimelineUids: [item.id] }),
  ({ device }, { cardUid, albumUid, postUid }) =>
    device.run(['albums', 'handleCopyToAlbum'], { albumCollectionUid: cardUid, albumUid, postUid }),
  ({ device }, { postUid }) => device.run(['media', 'deletePosts'], { postIds: [postUid] }),
  ({ device }, { albumUid }) =>
    device.run(['albums', 'createAlbumCollection'], { title: `Card ${chance(1000)}`, albumId: albumUid }),
  ({ device }, { cardUid, albumUid }) =>
    device.run(['albums', 'updateAlbumCollection'], {
      albumCollectionUid: cardUid,
      name: `Renamed to ${chance(1000)}`,
      albumUid,
    }),
  ({ device }, { cards, albumUid, timelineUid }) =>
    device.run(['albums', 'reorderAlbumCards'], {
      albumUid,
      timelineUid,
      albumCollections: shuffled(cards).map((albumCollectionUid, order) => ({ albumCollectionUid, order })),
    }),
  ({ device }, { albums, timelineUid }) =>
    device.run(['albums', 'reorderAlbums'], {
      timelineUid,
      albums: shuffled(albums).map((albumUid, order) => ({ albumUid, order })),
    }),
  ({ device }, { albumUid, timelineUid }) =>
    device.run(['albums', 'updateAlbumPrivacy'], { albumUid, timelineUid, flag: chance(3) }),
  ({ device }, { timelineUid }) =>
    device.run(['albums', 'createAlbum'], {
      title: `Album ${chance(1000)}`,
      type: 'custom',
      timelineId: timelineUid,
      isPublic: chance(2),
      colorId: 'sky',
      mimetype: 'jpg',
    }),
]

/**
 * Taken when `chance(60)` gives 0. `fillCards(90)` can add 360 items, which is more than the 300
 * that a sync asks for at once, so the changes need a second page.
 */
const rareActions: typeof actions = [
  ({ device }, { cardUid, timelineUid }) =>
    device.run(['albums', 'detachAlbumCollectionFromTimeline'], { albumCollectionUid: cardUid, timelineUid }),
  ({ device }, { albumUid, timelineUid }) =>
    device.run(['albums', 'detachAlbumFromTimeline'], { albumUid, timelineUid }),
  () => fillCards(90), // more than one portion of changes
  () => {
    // If all 700 items are reported as changed, they take three pages of 300, at the offsets 0,
    // 300 and 600. Neither query leaves out deleted rows.
    const { db } = server.service
    touchItems(
      db,
      db.all`SELECT uid FROM albumItems LIMIT 700`.map(({ uid }) => uid),
    )
    touchCards(
      db,
      db.all`SELECT uid FROM albumCards`.map(({ uid }) => uid),
    )
  },
  /** The aunt loses the albums, or gets them back. */
  () => server.service.db.run`
    UPDATE invitees SET isOnlyTimeline = 1 - isOnlyTimeline, openedAt = ${now()}`,
]

const troubled = [
  ...['getAlbumAndCardsData', 'getAlbumContentData', 'getAlbumUpdates', 'getAlbumUpdates', 'getAlbumUpdates'],
  ...['uploadBrisvaleContentV3', 'createAlbumCollectionV3', 'bulkDeleteMediaV2', 'copyToAlbumV4', 'createAlbum'],
]

/** The albums that somebody can see, as the server holds them. */
async function truth(email: string) {
  // The app's own conversion builds the expected tree too, so a difference points to paging,
  // merging or storing rather than to the conversion.
  const { convertAlbumData, convertContentData, formatAlbumData } = await import('./tree')
  const user = server.service.db.get`SELECT * FROM users WHERE email = ${email}`
  const context = { ...server.service, user, origin: server.url } as Context
  // One page large enough for everything keeps the expected tree independent of the paging that is
  // tested.
  const all = { limit: 1e6, offset: 0 }
  const tree: AlbumTree = {}
  convertAlbumData(tree, formatAlbumData(albumsPage(context, all)))
  convertContentData(tree, formatAlbumData(itemsPage(context, all)).data)
  return tree
}

/**
 * A failed sync gives false and is repeated until one succeeds. Without any subject a sync gives
 * undefined and the loop would not end, so each person needs at least one. Timelines that the
 * device does not hold are passed over.
 */
async function expectTruth({ device, email }: Person) {
  while (!(await device.run(['albums', 'updateAlbumsData'])));
  const { albumsData } = device.store.getState()
  for (const [timeline, albums] of Object.entries(await truth(email))) {
    if (albumsData?.[timeline]) expect(albumsData[timeline]).toEqual(albums)
  }
}

test(`two people see the albums as the server holds them (seed ${seed})`, { timeout: 1e9 }, async () => {
  console.log(`TURMOIL_SEED=${seed}`)
  mixAnswers()
  const people = [await person(mother), await person(aunt)]
  // Posts are loaded first, so that `look` can find one to copy or delete. A failed load gives
  // "ERROR" instead of throwing, and is repeated until the device has a full tree to start from.
  for (const { device } of people) {
    for (const timeline of timelines) await device.run(['media', 'getAllPosts'], timeline)
    while ((await device.run(['albums', 'getAlbumsData'])) === 'ERROR');
  }

  for (let step = 1; step <= steps(1000); step++) {
    const who = oneOf(people)
    if (!chance(12)) await makeTrouble(server, troubled)
    const place = look(who)
    // A full load falls on steps 20, 45, 70, 95 and so on, between the checks at 50 and 100, so
    // that it meets the actions and syncs around it.
    const action = step % 25 === 20 ? load : oneOf(chance(60) ? actions : rareActions)
    if (place) await start(who.running, () => action(who, place))
    if (step % 50) continue
    // Nobody may have a write under way while the trees are compared, or the server could change
    // between the sync and `truth`.
    await Promise.all(people.flatMap(({ running }) => [...running]))
    for (const each of people) await expectTruth(each)
    if (chance(4)) continue
    // What the old app still had to write would reach the disk after the new one has read it.
    who.device.persist.flush()
    // Only the person who acted last gets a restarted app, with the same account and disk. The
    // fresh `running` set loses nothing, as the old one was awaited above.
    people[people.indexOf(who)] = await person(who.email, who.device)
  }
})
