/*
 * Runs the album workflows of two people, a mother and an aunt, on test devices against a server
 * that is reset before each test. Changes are made through one phone or straight in the database,
 * and another phone learns of them by `sync` or a full load; the tests then read its store through
 * `place`, `albumsOf` and `treeOf`. They cover acting at the same moment, lost answers, refusals,
 * what a sync keeps or drops, and pictures on their way to card and Timeline. The phones are made
 * after the subject and the invitation, since they load what these give access to.
 */
import sharp from 'sharp'
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import { createItem } from '@/../server/albums/create.ts'
import type { Row } from '@/../server/data/database.ts'
import { createPosts } from '@/../server/posts/create.ts'
import { acceptInvitation, invite } from '@/../server/subjects/invitees.ts'
import { createSubject } from '@/../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '@/../test/device.ts'
import { control, server } from '@/../test/service.ts'
import { type AlbumTree, ERROR_MESSAGE, type TimelineAlbums } from '@/store'

let mother: Device
let aunt: Device
let motherUid: string
let timeline: string
let picture: Blob
const day = '2026-05-01T10:00:00.000Z'

beforeAll(async () => {
  const paper = { width: 640, height: 480, channels: 3, background: 'salmon' } as const
  picture = new Blob([new Uint8Array(await sharp({ create: paper }).jpeg().toBuffer())])
})

/**
 * The order matters: subjects come before albums, because a sync does nothing while there are
 * none, and `timeline` has to be set before the call. Another call with the same address gives a
 * further device of the same account.
 */
async function phoneOf(email: string) {
  const phone = await newDevice(server)
  await signIn(phone, email)
  await phone.run(['subjects', 'getSubjectsPaginated'])
  await phone.run(['subjects', 'getFollowingSubjectsPaginated'])
  phone.StateHelper.setIn(['timelineId'], timeline)
  await phone.run(['albums', 'getAlbumsData'])
  return phone
}

beforeEach(async () => {
  // Each test starts from the empty seed, so accounts, subject and phones are made anew, and ids
  // from an earlier test do not hold.
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  const password = 'Brisvale2027'
  motherUid = createUser(db, { email: 'mother@brisvale.test', nickname: 'Sara', password }).uid
  const auntUid = createUser(db, { email: 'aunt@brisvale.test', nickname: 'Lea', password }).uid
  // Counted back from now, so that the child is 200 days old whenever the tests run, and nothing
  // that goes by age changes with the calendar.
  const birthday = new Date(Date.now() - 200 * 24 * 3600 * 1000).toISOString()
  timeline = createSubject(db, { userUid: motherUid, type: 'child', name: 'Mia', birthday }).timelineUid
  const access = { permissionType: 'contributor', isOnlyTimeline: 0, createdBy: motherUid, name: 'Lea' }
  acceptInvitation(db, invite(db, { timelineUid: timeline, ...access }).token, auntUid)
  mother = await phoneOf('mother@brisvale.test')
  aunt = await phoneOf('aunt@brisvale.test')
})

const treeOf = (phone: Device) => phone.store.getState().albumsData as AlbumTree
/**
 * Albums created with the type `custom` are found under this key too, as the tests that create
 * them rely on.
 */
const albumsOf = (phone: Device) => (treeOf(phone)[timeline] as TimelineAlbums).brisvale
const sync = (phone: Device) => phone.run(['albums', 'updateAlbumsData'])

/** An album of the Timeline with its first card. */
function place(phone: Device, name = 'All your firsts') {
  // The first card is the one whose order is 0, wherever it stands among the keys. The result is a
  // snapshot, so this has to be called again after a sync.
  const album = Object.values(albumsOf(phone)).find(({ metadata }) => metadata?.name === name)
  const card = Object.values(album?.albumCards.items ?? {}).find(({ metadata }) => metadata?.order === 0)
  if (!album?.metadata || !card?.metadata) throw new Error(`There is no ${name}`)
  return {
    albumId: album.metadata.id,
    cardId: card.metadata.id,
    album,
    card,
    items: Object.values(card.cardContent ?? {}),
  }
}

const story = (mediaOrder: number) => ({
  type: 'brisvale:journal',
  date: day,
  journalText: `Number ${mediaOrder}`,
  mediaOrder,
  tags: [],
  shouldCopyToTimeline: 0,
})

/**
 * The card is looked up on the mother's phone, whoever sends, so that uploads of both people aim
 * at the same one.
 */
const upload = (phone: Device, count: number) =>
  phone.run(['albums', 'uploadBrisvaleContent'], {
    albumCollectionUid: place(mother).cardId,
    content: Array.from({ length: count }, (_, i) => story(i)),
    activityData: { albumCardName: 'The first smile', albumName: 'All your firsts', subjectName: 'Mia' },
  })

/**
 * Goes straight into the database, past the phones, so it takes a sync or a load to show it.
 * `change` comes last and can put the item into another card, as the test of suggested cards does.
 */
const addItem = (change: object = {}) => {
  const item = { cardUid: place(mother).cardId, userUid: motherUid, type: 'brisvale:journal', date: day, ...change }
  return createItem(server.service.db, item)
}

const addPost = (type = 'journal') =>
  createPosts(server.service, [{ timelineUid: timeline, userUid: motherUid, type, date: day }])[0] as string

describe('when two people act at the same moment', () => {
  test('a card takes ten items and no more', async () => {
    // Six and six would make twelve, two over the limit of ten. One upload is refused as a whole:
    // the card ends with six, not ten, and which phone wins is left open.
    const answers = await Promise.all([upload(mother, 6), upload(aunt, 6)])
    expect(answers.filter(Array.isArray)).toHaveLength(1)
    expect(answers).toContain(ERROR_MESSAGE.CARD_IS_FULL)
    await sync(aunt)
    expect(place(aunt).items).toHaveLength(6)
  })

  test('a post is copied once', async () => {
    const { albumId: albumUid, cardId: albumCollectionUid } = place(mother)
    const copy = { albumUid, albumCollectionUid, postUid: addPost() }
    const answers = await Promise.all([mother, aunt].map((phone) => phone.run(['albums', 'handleCopyToAlbum'], copy)))
    // Either phone can be first, so the answers are sorted. The expected order relies on the
    // message sorting before "copied".
    expect(answers.map((answer) => ('uid' in answer ? 'copied' : answer.message)).sort()).toEqual([
      ERROR_MESSAGE.ALREADY_COPIED,
      'copied',
    ])
    // Read without a sync: the mother's phone has to show the item whether hers was the copy or
    // the refusal.
    expect(place(mother).items).toMatchObject([{ postId: copy.postUid, type: 'brisvale:journal' }])
  })
})

test('an album and a card are created once, though the answer gets lost', async () => {
  const album = { type: 'custom' as const, timelineId: timeline, isPublic: 1, mimetype: 'jpg' }
  const colorId = (await mother.run(['albums', 'getColors'], { take: 20, skip: 0 }))?.id as string
  // The server creates the album, but its answer is dropped, so the workflow has to end up with
  // that same album instead of a second one.
  await control('fail', { operation: 'createAlbum', drop: true })
  const created = await mother.run(['albums', 'createAlbum'], { ...album, colorId, title: 'The garden' })
  const gardens = Object.values(albumsOf(mother)).filter(({ metadata }) => metadata?.name === 'The garden')
  expect(gardens).toMatchObject([{ metadata: { id: (created as { id: string }).id } }])

  const albumId = gardens[0]?.metadata?.id as string
  await control('fail', { operation: 'createAlbumCollectionV3', drop: true })
  const card = await mother.run(['albums', 'createAlbumCollection'], { albumId, title: 'Snails' })
  const cards = Object.values(albumsOf(mother)[albumId]?.albumCards.items ?? {})
  expect(cards.map(({ metadata }) => metadata?.name)).toEqual(['Snails'])
  expect(card).toMatchObject({ albumName: 'The garden', metadata: { id: cards[0]?.metadata?.id, albumId } })
})

describe('a refusal comes in the words by which screens know it', () => {
  const { ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE, CARD_NOT_EXIST, CONTENT_NOT_EXIST, FORBIDDEN_RESOURCE } = ERROR_MESSAGE

  type Target = { albumUid: string; albumCollectionUid: string; item: string }
  // Every attempt is made by the aunt, whose phone the test does not sync after the cause, so it
  // may still show what is gone. The refusal has to reach the caller as an answer and not as a
  // thrown error.
  const attempts = {
    upload: () => upload(aunt, 1),
    edit: ({ albumUid, albumCollectionUid, item }: Target) =>
      aunt.run(['albums', 'updateAlbumPostMetadata'], { albumUid, albumCollectionUid, albumCollectionMediaUid: item }),
    comment: ({ item }: Target) => aunt.run(['albums', 'createAlbumCollectionComment'], { postId: item, text: 'Oh!' }),
    like: ({ item }: Target) => aunt.run(['albums', 'albumContentLike'], { albumCollectionTimelineUid: item }),
    'delete an item': ({ albumUid, item }: Target) =>
      aunt.run(['albums', 'bulkDeleteMedia'], { albumUid, albumCollectionTimelineUids: [item] }),
    'rename the card': ({ albumUid, albumCollectionUid }: Target) =>
      aunt.run(['albums', 'updateAlbumCollection'], { albumUid, albumCollectionUid, name: 'Smiles' }),
    'reorder the cards': ({ albumUid, albumCollectionUid }: Target) =>
      aunt.run(['albums', 'reorderAlbumCards'], {
        albumUid,
        timelineUid: timeline,
        albumCollections: [{ albumCollectionUid, order: 0 }],
      }),
    'reorder the albums': ({ albumUid }: Target) =>
      aunt.run(['albums', 'reorderAlbums'], { timelineUid: timeline, albums: [{ albumUid, order: 0 }] }),
    'add a card': ({ albumUid }: Target) =>
      aunt.run(['albums', 'createAlbumCollection'], { albumId: albumUid, title: 'Hiccups' }),
  }
  type Attempt = keyof typeof attempts

  // `answers` names the attempts to make for a cause, and the words can differ within one: when
  // the album became private, an upload is told so, while adding a card is told that the album
  // does not exist.
  const causes: Record<string, { happen(target: Target): unknown; answers: Partial<Record<Attempt, unknown>> }> = {
    'the album is gone': {
      happen: ({ albumUid }) => mother.run(['albums', 'detachAlbumFromTimeline'], { albumUid, timelineUid: timeline }),
      answers: {
        upload: ALBUM_NOT_EXIST,
        edit: ALBUM_NOT_EXIST,
        comment: ALBUM_NOT_EXIST,
        like: ALBUM_NOT_EXIST,
        'delete an item': ALBUM_NOT_EXIST,
        'rename the card': ALBUM_NOT_EXIST,
        'reorder the cards': ALBUM_NOT_EXIST,
        'add a card': ALBUM_NOT_EXIST,
        'reorder the albums': ALBUM_NOT_EXIST,
      },
    },
    'the card is gone': {
      // What aims at the missing card is refused, but a new order of cards that still names it
      // goes through with true.
      happen: ({ albumCollectionUid }) =>
        mother.run(['albums', 'detachAlbumCollectionFromTimeline'], { albumCollectionUid, timelineUid: timeline }),
      answers: {
        upload: CARD_NOT_EXIST,
        edit: CARD_NOT_EXIST,
        like: CARD_NOT_EXIST,
        'rename the card': CARD_NOT_EXIST,
        'reorder the cards': true,
      },
    },
    'the item is gone': {
      happen: ({ albumUid, item }) =>
        mother.run(['albums', 'bulkDeleteMedia'], { albumUid, albumCollectionTimelineUids: [item] }),
      answers: { edit: CONTENT_NOT_EXIST, comment: CONTENT_NOT_EXIST, 'delete an item': CONTENT_NOT_EXIST },
    },
    'the album became private': {
      happen: ({ albumUid }) => mother.run(['albums', 'updateAlbumPrivacy'], { albumUid, timelineUid: timeline }),
      answers: {
        upload: ALBUM_IS_PRIVATE,
        like: ALBUM_IS_PRIVATE,
        'rename the card': ALBUM_IS_PRIVATE,
        'add a card': ALBUM_NOT_EXIST,
      },
    },
    'the right was withdrawn': {
      // Changes every invitation, and the aunt's is the one there is. The mother owns the subject
      // and needs none.
      happen: () => server.service.db.run`UPDATE invitees SET permissionType = 'viewer'`,
      answers: { upload: FORBIDDEN_RESOURCE, edit: FORBIDDEN_RESOURCE, 'reorder the albums': FORBIDDEN_RESOURCE },
    },
  }

  test.each(Object.entries(causes))('%s', async (_, { happen, answers }) => {
    const { albumId: albumUid, cardId: albumCollectionUid } = place(mother)
    const target = { albumUid, albumCollectionUid, item: addItem() }
    await happen(target)
    const given: typeof answers = {}
    // One after the other on the same target, in the order of `answers`. The results are compared
    // together, so that a failure shows all the answers at once.
    for (const attempt of Object.keys(answers) as Attempt[]) given[attempt] = await attempts[attempt](target)
    expect(given).toEqual(answers)
  })
})

describe('the album tree', () => {
  test('keeps what did not change, so that screens and storage have nothing to do', async () => {
    const item = addItem()
    await sync(mother)
    const before = treeOf(mother)
    // Nothing has changed since the sync before, and `toBe` then demands the very same tree
    // object, not just an equal one.
    await sync(mother)
    expect(treeOf(mother)).toBe(before)

    await aunt.run(['albums', 'albumContentLike'], { albumCollectionTimelineUid: item })
    await sync(mother)
    const { albumId, cardId, items } = place(mother)
    expect(items).toMatchObject([{ likesCounter: 1, isLikedByMe: 0 }])
    // Compared by identity: of all albums only the one with the liked item may be a new object,
    // and within it only the card that holds the item.
    const changed = Object.entries(albumsOf(mother)).filter(([id, album]) => album !== before[timeline]?.brisvale[id])
    expect(changed.map(([id]) => id)).toEqual([albumId])
    const cards = Object.entries(albumsOf(mother)[albumId]?.albumCards.items ?? {})
    const same = before[timeline]?.brisvale[albumId]?.albumCards.items ?? {}
    expect(cards.filter(([id, card]) => card !== same[id]).map(([id]) => id)).toEqual([cardId])

    const after = treeOf(mother)
    // A full load builds its tree anew, and `keepEqual` has to give back the old one where nothing
    // differs.
    await mother.run(['albums', 'getAlbumsData'])
    expect(treeOf(mother)).toBe(after)
  })

  test('lets go of comments that were removed and of captions that were cleared', async () => {
    const { albumId: albumUid, cardId: albumCollectionUid } = place(mother)
    const item = addItem({ caption: 'Look!' })
    const comment = await mother.run(['albums', 'createAlbumCollectionComment'], { postId: item, text: 'Oh!' })
    await sync(mother)
    expect(place(mother).items).toMatchObject([{ caption: 'Look!', displayComments: [{ text: 'Oh!' }] }])

    await mother.run(['albums', 'removeAlbumCollectionComment'], { commentUid: (comment as { id: string }).id })
    const details = { albumUid, albumCollectionUid, albumCollectionMediaUid: item, caption: '' }
    expect(await mother.run(['albums', 'updateAlbumPostMetadata'], details)).toBe(day)
    await sync(mother)
    // An empty caption and an empty list have to replace what the phone held, and must not pass
    // for missing values.
    expect(place(mother).items).toMatchObject([{ caption: '', displayComments: [], commentsCounter: 0 }])
  })

  test('lets go of the picture of a card that somebody else has emptied', async () => {
    const item = addItem()
    await sync(aunt)
    expect(place(aunt).card.metadata?.firstMediaForCover).toBeTruthy()
    await mother.run(['albums', 'bulkDeleteAlbumContent'], { albumContentUuids: [item] })
    await sync(aunt)
    expect(place(aunt).card.metadata).toMatchObject({ albumCardLength: 0, firstMediaForCover: null })
  })

  test('loses nothing when a sync or a load fails', async () => {
    const before = treeOf(mother)
    addItem()
    // Two kinds of failure: an error message for the sync, which then gives false, and the HTTP
    // status 502 for the load, which gives "ERROR".
    await control('fail', { operation: 'getAlbumUpdates', message: 'Out of order' })
    expect(await sync(mother)).toBe(false)
    await control('fail', { operation: 'getAlbumContentData', status: 502 })
    expect(await mother.run(['albums', 'getAlbumsData'])).toBe('ERROR')
    expect(treeOf(mother)).toBe(before)
    expect(mother.store.getState().albumsFetchStatus).toBe('ERROR')
    // The failed sync left `lastModifiedAlbumsDate` where it was, so this one asks from the same
    // moment and still brings the item.
    await sync(mother)
    expect(place(mother).items).toHaveLength(1)
  })

  test('shows a private album to its owner only, and all of it again once it is public', async () => {
    addItem()
    const { albumId: albumUid } = place(mother)
    await sync(aunt)
    const seen = albumsOf(aunt)[albumUid]
    const setPrivacy = async (flag: boolean) => {
      await mother.run(['albums', 'updateAlbumPrivacy'], { albumUid, timelineUid: timeline, flag })
      for (const phone of [mother, aunt]) await sync(phone)
    }
    await setPrivacy(false)
    expect(albumsOf(mother)[albumUid]?.metadata?.isPublic).toBe(0)
    // Searching the text finds the id anywhere in the tree, not just as a key. The second tree
    // belongs to a freshly signed-in phone, which covers a full load as well as a sync.
    expect(JSON.stringify([treeOf(aunt), treeOf(await phoneOf('aunt@brisvale.test'))])).not.toContain(albumUid)
    await setPrivacy(true)
    // Cards and items did not change themselves, yet they have to come back together with the
    // album.
    expect(albumsOf(aunt)[albumUid]).toEqual(seen)
  })
})

test('a photo for a card arrives in every size, also on its Timeline', async () => {
  const phone = await phoneOf('mother@brisvale.test')
  const { files } = await import('@/platform/files')
  const { uploadFilesToAlbumCard } = await import('../uploads/uploadFilesToAlbumCard')
  const { processQueue } = await import('../uploads/processQueue')
  const link = await files.keep(URL.createObjectURL(picture), 'smile.jpg')
  const { albumId: albumUid, cardId } = place(phone)
  await phone.run(['media', 'getAllPosts'], timeline)

  await uploadFilesToAlbumCard({
    contentForAdding: [{ draftId: 'a', postType: 'brisvale:photo', link, contentDate: day, copyToTimeline: true }],
    cardId,
    albumId: albumUid,
    reorderSubmit: false,
    uploadData: { timelineId: timeline, albumUid, cardId },
    activityData: { albumCardName: '', albumName: '', subjectName: '' },
  })
  await processQueue()

  // The sizes are made after the file has arrived, so the phone syncs again and again until all
  // three are there.
  await vi.waitFor(async () => {
    await sync(phone)
    expect(place(phone).items[0]?.media?.mediaSizes).toHaveLength(3)
  })
  const [item] = place(phone).items
  await phone.run(['media', 'getActualDataForAccount'])
  const post = phone.store.getState().media?.[timeline]?.find(({ id }) => id === item?.postId)
  expect(post).toMatchObject({ type: 'brisvale:photo', albumCardInfoSection: { cardName: 'The first smile' } })
  expect(post?.thumbnail).toContain('_squared.jpg')
})

test('a picture shows in every size as soon as there is one, without a sync', async () => {
  const phone = await phoneOf('mother@brisvale.test')
  const { files } = await import('@/platform/files')
  const { sendPicture } = await import('../pictures/pictureUpload')
  const { followProcessedFiles } = await import('./processedFiles')
  const stop = followProcessedFiles(timeline)
  const link = await files.keep(URL.createObjectURL(picture), 'smile.jpg')
  const media = { mimetype: 'jpg', local_path: link, file_size: 1, disk_name: 's3' }
  // Creates the item only; the file follows with `send`, so that the test can look at the state in
  // between.
  const create = () =>
    phone.run(['albums', 'uploadBrisvaleContent'], {
      albumCollectionUid: place(phone).cardId,
      content: [{ ...story(0), type: 'brisvale:photo', shouldCopyToTimeline: 1, media }],
      activityData: { albumCardName: '', albumName: '', subjectName: '' },
    })
  // When the upload was refused, the answer is no array and the slot ends up null. Otherwise the
  // picture is sent with `mediaId` as its id.
  const send = async (created: Awaited<ReturnType<typeof create>>) => {
    const [{ media: slot = null } = {}] = Array.isArray(created) ? created : []
    await sendPicture(slot && { ...slot, id: slot.mediaId }, link)
  }
  const created = await create()
  await phone.run(['media', 'getAllPosts'], timeline)
  await sync(phone)
  const shown = () => ({
    sizes: place(phone).items[0]?.media?.mediaSizes.length,
    thumbnail: phone.store.getState().media?.[timeline]?.find(({ type }) => type === 'brisvale:photo')?.thumbnail,
  })
  // Until the server has made its sizes, the post shows the file that lies on this device.
  expect(shown()).toEqual({ sizes: 0, thumbnail: link })

  await send(created)
  // The test does not sync from here on: sizes and thumbnail have to come through
  // `followProcessedFiles`.
  await vi.waitFor(() => expect(shown()).toEqual({ sizes: 2, thumbnail: expect.stringContaining('_squared.jpg') }))

  const { thumbnail } = shown()
  const { albumId: albumUid, cardId: albumCollectionUid, items } = place(phone)
  const item = { albumUid, albumCollectionUid, albumCollectionMediaUid: items[0]?.id ?? '' }
  const edited = { ...item, file_path: link, mimetype: 'jpg' }
  // A changed picture gets a slot with a new id, while a string in its place is a refusal.
  const slot = await phone.run(['albums', 'updateAlbumCollectionMedia'], edited)
  if (!slot || typeof slot === 'string') throw new Error(`no place for the file: ${slot}`)
  await sendPicture(slot, link)
  await vi.waitFor(() => expect(place(phone).items[0]?.media).toMatchObject({ id: slot.id, mediaSizes: [{}, {}] }))
  // The picture was changed in the card, and the post on the Timeline keeps its thumbnail.
  expect(shown().thumbnail).toBe(thumbnail)

  await send(await create()) // what this device has not heard of yet, as if another one had added it
  await vi.waitFor(() => expect(place(phone).items).toHaveLength(2))
  stop()
})

test('a suggested card that has been filled makes room for another one', async () => {
  await mother.run(['media', 'getPromptsByAgeCriteria'], { timelineId: timeline })
  const suggested = () => mother.store.getState().prompt?.[timeline] ?? []
  const [prompt] = suggested()
  expect(suggested()).toHaveLength(4)
  addItem({ cardUid: prompt?.id })
  // The sync sees that a suggested card holds something and asks for other suggestions without
  // waiting for them, hence the `waitFor`.
  await sync(mother)
  await vi.waitFor(() => expect(suggested().map(({ id }) => id)).not.toContain(prompt?.id))
})

test('albums of one’s own have their colour, cover and picture, and stand first', async () => {
  const phone = await phoneOf('mother@brisvale.test')
  const covers = await phone.run(['albums', 'getCovers'], { take: 20, skip: 0 })
  const color = await phone.run(['albums', 'getColors'], { take: 20, skip: 0 })
  const album = {
    type: 'custom' as const,
    timelineId: timeline,
    isPublic: 1,
    colorId: color?.id ?? '',
    mimetype: 'jpg',
  }
  const coverId = covers?.[0]?.id
  const created = await phone.run(['albums', 'createAlbum'], { ...album, title: 'Grandpa’s garden', coverId })
  expect(created).toMatchObject({ media: [] })
  const { id } = created as Row & { id: string }
  // An order equal to the smallest of all is what puts the new album first.
  const orders = Object.values(albumsOf(phone)).map(({ metadata }) => metadata?.order ?? 0)
  expect(albumsOf(phone)[id]?.metadata).toMatchObject({
    name: 'Grandpa’s garden',
    coverUrl: covers?.[0]?.file_path,
    customCover: null,
    order: Math.min(...orders),
    color: { colorCode: color?.colorCode },
    collectionColor: color?.childColors[1],
  })

  const { files } = await import('@/platform/files')
  const { sendPicture } = await import('../pictures/pictureUpload')
  const file = await files.keep(URL.createObjectURL(picture), 'garden.jpg')
  const changed = await phone.run(['albums', 'updateAlbum'], { ...album, id, title: 'The garden', file })
  const [slot] = (changed as unknown as { media: Parameters<typeof sendPicture>[0][] }).media
  expect(await sendPicture(slot ?? null, file)).toBeTruthy()
  await sync(phone)
  const own = albumsOf(phone)[id]?.metadata?.customCover?.file_path ?? ''
  // Fetching the picture by its address shows that the file itself has arrived, and not only the
  // record of it.
  expect((await fetch(own)).headers.get('content-type')).toBe('image/jpeg')
})
