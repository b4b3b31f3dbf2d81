/*
 * Runs the change of a post's or album item's picture against the test service, from saving it
 * until the new file has arrived or was given up. The tests put a photo on one or two Timelines,
 * exchange it through `edit` or the album card, and compare what the store shows with what the
 * service gives out. Two states matter: the shown posts and items, which a sync refreshes, and the
 * upload queue, which holds what is still to be sent. The order of edit, sync, upload and discard
 * decides which file has to be visible.
 */
import { beforeEach, expect, test } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { control } from '@/../test/service.ts'

type Phone = Awaited<ReturnType<typeof parentsPhone>>

let ada: string
let ben: string
beforeEach(async () => {
  ;[ada, ben] = await newFamily()
})

/** What "Add effects" makes of a post's picture. */
async function edit(phone: Phone, id: string, uri: string) {
  const { uploadAndUpdatePhoto } = await import('../posts/uploadAndUpdatePhoto')
  // The change goes out with a date of its own, so the one the post already has is handed back.
  const date = phone.postById(id)(phone.store.getState())?.date ?? ''
  const change = { id, type: 'photo' as const, caption: '', location: '', date, uri, local_path: uri }
  expect(await uploadAndUpdatePhoto(change)).toBe(true)
  // The service still gives out the earlier file here, so this sync would hide the edited one if
  // it were not put back afterwards.
  await phone.run(['media', 'getActualDataForAccount'])
}

/**
 * Birthdays are left out so that index 0 is a post the test has made.
 */
const posts = (phone: Phone, timeline = ada) =>
  phone.store.getState().media?.[timeline]?.filter(({ type }) => type !== 'birthday') ?? []
const fileOf = (phone: Phone, timeline = ada) => posts(phone, timeline)[0]?.media[0]
/**
 * A sent file and a local one have different addresses, so they are compared by content: web
 * addresses are fetched, others are read from the device.
 */
const bytes = async (phone: Phone, address = '') =>
  Buffer.from(
    /^https?:/.test(address)
      ? await (await fetch(address)).arrayBuffer()
      : await (await phone.files.read(address)).arrayBuffer(),
  )

/**
 * Picks two files but posts only the first; the second is kept for the edit. With two Timelines
 * the same photo is shown on both.
 */
async function phoneWithPhoto(timelines: string[]) {
  const phone = await parentsPhone()
  const [original, edited] = await phone.pick(2, timelines)
  await phone.run(['media', 'handleCreatePosts'], { posts: original ? [original] : [] })
  phone.takeOverCreated()
  for (const timeline of timelines) await phone.run(['media', 'getAllPosts'], timeline)
  return { phone, original: original?.link ?? '', edited: edited?.link ?? '' }
}

test('an edited photo shows at once, and arrives although the app ends while it is sent', async () => {
  const { phone, edited } = await phoneWithPhoto([ada])
  await phone.upload()
  await phone.run(['media', 'getActualDataForAccount'])
  const before = fileOf(phone)?.file_path
  await edit(phone, posts(phone)[0]?.id ?? '', edited)
  // The service has no address for the new file yet, so `file_path` is null and the thumbnail has
  // to come from the local file.
  expect([fileOf(phone)?.file_path, posts(phone)[0]?.thumbnail]).toEqual([null, edited])

  const reopened = await phone.reopen()
  await reopened.rebuildQueue()
  expect(fileOf(reopened)?.local_path).toBe(edited)
  // Another phone knows nothing of the edit and goes on seeing the earlier file until the upload
  // is through.
  const grandma = await parentsPhone()
  expect(fileOf(grandma)?.file_path).toBe(before)

  await reopened.upload()
  await grandma.run(['media', 'getActualDataForAccount'])
  expect(await bytes(grandma, fileOf(grandma)?.file_path ?? '')).toEqual(await bytes(phone, edited))
})

test('a photo that is edited before it was sent arrives as it was on the other Timeline', async () => {
  const { phone, original, edited } = await phoneWithPhoto([ada, ben])
  await edit(phone, posts(phone)[0]?.id ?? '', edited)
  await phone.rebuildQueue()
  // Only Ada's post was edited, so one photo has become two uploads: the edited file for her
  // Timeline and the original for Ben's.
  expect(phone.queue()).toHaveLength(2)
  await phone.upload()
  await phone.run(['media', 'getActualDataForAccount'])
  const shown = [ada, ben].map((timeline) => bytes(phone, fileOf(phone, timeline)?.file_path ?? ''))
  expect(await Promise.all(shown)).toEqual([await bytes(phone, edited), await bytes(phone, original)])
})

test('giving an edited file up keeps what was there before, and a story only loses its new photo', async () => {
  const { phone, edited } = await phoneWithPhoto([ada])
  await phone.upload()
  await phone.run(['media', 'getActualDataForAccount'])
  const before = fileOf(phone)
  await edit(phone, posts(phone)[0]?.id ?? '', edited)

  // This entry uses the same picture but is new, so there is no earlier file to go back to when
  // its upload is given up.
  const entry = { caption: 'Moon', content: 'She pointed at it.', location: 'Paris', link: edited, localPath: edited }
  const journal = { ...entry, postType: 'journal' as const, mediaType: 'photo' as const, timelineIds: [ada] }
  await phone.run(['media', 'handleCreatePosts'], { posts: [{ ...journal, contentDate: '2026-04-01T10:00:00Z' }] })
  phone.takeOverCreated()
  // Two files are waiting, hence six refusals; the card test below has one file and asks for
  // three.
  await control('fail', { operation: 'PUT', status: 400, times: 6 })
  await phone.upload()

  const { discardUploads } = await import('./discardUploads')
  expect(await discardUploads(phone.queue())).toBe(true)
  expect(phone.queue()).toEqual([])
  // Loads the posts from the service again, so that the result is not just what the phone has put
  // back in its own state.
  await phone.run(['media', 'getAllPosts'], ada)
  expect(posts(phone)).toMatchObject([
    { type: 'photo', media: [{ id: before?.id, file_path: before?.file_path }] },
    { caption: 'Moon', content: 'She pointed at it.', location: 'Paris', media: [] },
  ])
})

test('an edited photo of a card that is given up leaves the card and its copy on the Timeline as they were', async () => {
  const phone = await parentsPhone()
  const [original, edited] = await phone.pick(2, [ada])
  await phone.run(['albums', 'getAlbumsData'])
  const [albumUid = '', album] = Object.entries(phone.store.getState().albumsData?.[ada]?.brisvale ?? {})[0] ?? []
  const [cardId = ''] = Object.keys(album?.albumCards.items ?? {})
  const { uploadFilesToAlbumCard } = await import('./uploadFilesToAlbumCard')
  // `draft` is spread after the original, so a second save can replace its link, while draft id,
  // type and caption stay the same in both.
  const save = (draft: object) =>
    uploadFilesToAlbumCard({
      contentForAdding: [{ ...original, ...draft, draftId: 'smile', postType: 'brisvale:photo', caption: 'Smile' }],
      cardId,
      albumId: albumUid,
      reorderSubmit: false,
      activityData: { albumCardName: '', albumName: '', subjectName: '' },
      uploadData: { timelineId: ada, albumUid, cardId },
    })
  const items = () => {
    const card = phone.store.getState().albumsData?.[ada]?.brisvale[albumUid]?.albumCards.items[cardId]
    return Object.values(card?.cardContent ?? {})
  }
  // The item is shown on the card and as a post, which are refreshed by separate calls.
  const sync = async () => {
    await phone.run(['albums', 'updateAlbumsData'])
    await phone.run(['media', 'getActualDataForAccount'])
  }
  await save({ copyToTimeline: true })
  await phone.upload()
  await sync()
  // Read after upload and sync, so that `before` has the `file_path` that must come back in the
  // end.
  const [before] = items()

  await save({
    cardItemId: before?.id,
    postId: before?.postId,
    editedItem: ['link'],
    link: edited?.link,
    localPath: edited?.link,
  })
  await sync()
  // Holds even after a sync: the card shows the local file while the upload waits.
  expect(items()).toMatchObject([{ media: { file_path: null, local_path: edited?.link } }])
  await control('fail', { operation: 'PUT', status: 400, times: 3 })
  await phone.upload()
  const { discardUploads } = await import('./discardUploads')
  expect(await discardUploads(phone.queue())).toBe(true)
  await sync()
  expect(items()).toMatchObject([{ caption: 'Smile', media: { file_path: before?.media?.file_path } }])
  // The copy on the Timeline must show the same earlier file as the card, under its old post id.
  expect(posts(phone)).toMatchObject([{ id: before?.postId, media: [{ file_path: before?.media?.file_path }] }])
})
