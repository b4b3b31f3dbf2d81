/*
 * These tests save drafts to an album card against a service with its own database, and compare
 * the result, the phone's store and the rows on the server. Before each test the service is
 * emptied, a parent and a child are created, and a new device signs in and loads the albums, from
 * which the ids in `card` are taken. `save` then builds drafts for that card. Uploading is a
 * separate step: a save leaves its files in the queue until `processQueue` runs.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import { createSubject } from '@/../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '@/../test/device.ts'
import { control, server } from '@/../test/service.ts'

let device: Device
let card: { timelineId: string; albumUid: string; cardId: string }

/** A parent's phone, with the first card of the first album of her child. */
beforeEach(async () => {
  device?.StateHelper.reset('accountSubjects') // a late sync of the phone before would meet the faults meant for this one
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  const { uid } = createUser(db, { email: 'parent@brisvale.test', password: 'Brisvale2027' })
  createSubject(db, { userUid: uid, type: 'child', name: 'Mia', birthday: '2026-01-01' })

  device = await newDevice(server)
  await signIn(device, 'parent@brisvale.test')
  // The order matters: the subjects bring the Timeline id, and the album data read below is keyed
  // by it.
  await device.run(['subjects', 'getSubjectsPaginated'])
  const timelineId = device.store.getState().accountSubjects[0]?.timelineId as string
  device.StateHelper.setAll({ timelineId })
  await device.run(['media', 'getAllPosts'], timelineId)
  await device.run(['albums', 'getAlbumsData'])
  const [albumUid = '', album] =
    Object.entries(device.store.getState().albumsData?.[timelineId]?.brisvale ?? {})[0] ?? []
  card = { timelineId, albumUid, cardId: Object.keys(album?.albumCards.items ?? {})[0] ?? '' }
})

async function save(count: number, options: object = {}) {
  // Imported when called, so that these modules are first asked for after the device of the test
  // has been set up.
  const { files } = await import('@/platform/files')
  const { uploadFilesToAlbumCard } = await import('./uploadFilesToAlbumCard')
  // The four base64 characters are three bytes, which is the `fileSize` below. The link has to be
  // one on the device: otherwise `contentOf` describes no file.
  const link = await files.keep('data:audio/mp4;base64,AAAA', 'first laugh.m4a')
  const draft = { link, localPath: link, postType: 'brisvale:audio' as const, fileSize: 3, ...options }
  // All drafts share one file but differ in id and date: 0 gives "laugh 0" on 1 June, 1 gives
  // "laugh 1" on 2 June. Another call repeats the ids, as when a person tries again with the same
  // choice.
  return uploadFilesToAlbumCard({
    contentForAdding: Array.from({ length: count }, (_, at) => ({
      ...draft,
      draftId: `laugh ${at}`,
      contentDate: Date.UTC(2026, 5, at + 1),
    })),
    cardId: card.cardId,
    albumId: card.albumUid,
    reorderSubmit: true,
    activityData: { albumCardName: 'First laugh', albumName: 'Firsts', subjectName: 'Mia' },
    uploadData: card,
  })
}

const itemCount = () => server.service.db.all`SELECT uid FROM albumItems WHERE deletedAt IS NULL`.length
const queue = () => device.store.getState().timelineUploadingQueue ?? []
const heard = () => device.store.getState().popUpQueue.queue.length

test('saved items wait in the upload queue, and are copied where wanted', async () => {
  expect(await save(2, { copyToTimeline: true })).toBe('saved')

  expect(queue()).toMatchObject([1, 2].map(() => ({ isTimelinePost: false, uploadData: card })))
  // Saving does not wait for `bringUpToDate`, so the copies can be noted after the result is
  // there.
  await vi.waitFor(() => expect(device.store.getState().copiedMediasToTimelineIds).toHaveLength(2))

  const { processQueue } = await import('./processQueue')
  await processQueue()
  expect(queue()).toEqual([])
  // The paths reach the store only with a sync, so each try fetches the albums first.
  await vi.waitFor(async () => {
    await device.run(['albums', 'updateAlbumsData'])
    const album = device.store.getState().albumsData?.[card.timelineId]?.brisvale[card.albumUid]
    const items = Object.values(album?.albumCards.items[card.cardId]?.cardContent ?? {})
    expect(items.map(({ media }) => !!media?.file_path)).toEqual([true, true])
  })
})

test('items whose saving was not answered are neither lost nor doubled', async () => {
  await control('fail', { operation: 'uploadBrisvaleContentV3', drop: true })
  // With the answer lost and this sync failing too, the first attempt cannot find out what was
  // stored.
  await control('fail', { operation: 'getAlbumUpdates', status: 502 })
  expect(await save(2, { copyToTimeline: true })).toBe('failed')
  expect([heard(), queue()]).toEqual([1, []])

  expect(await save(2, { copyToTimeline: true })).toBe('saved')
  // Two, not four: the second attempt takes up what the first has stored.
  expect([itemCount(), queue().length]).toEqual([2, 2])

  const { processQueue } = await import('./processQueue')
  await processQueue()
  // The join gives one row for each copy, so a doubled copy would show up as a third row.
  const copies = server.service.db.all`
    SELECT isStored FROM posts JOIN media ON media.uid = mediaUid WHERE posts.type = 'brisvale:audio'`
  expect(copies).toEqual([{ isStored: 1 }, { isStored: 1 }])
})

test('a full card takes nothing, and the person hears of it', async () => {
  expect(await save(9)).toBe('saved')
  // The ids and dates are those of the first two items, so the caption is what makes these
  // different.
  expect(await save(2, { caption: 'two more' })).toBe('refused')
  expect([itemCount(), queue().length, heard()]).toEqual([9, 9, 1])
})

test('whose storage is full is told by the Timeline of the card, whichever is on screen by then', async () => {
  await control('settings', { storageMb: 0 })
  // The screen moves to another Timeline before the save, so only the id handed over in
  // `uploadData` can lead to the expected pop-up.
  device.StateHelper.setIn(['timelineId'], 'of a grandchild')
  expect(await save(1)).toBe('refused')
  const [popUp] = device.store.getState().popUpQueue.queue
  expect(popUp?.info?.additionalData).toEqual({ timelineIds: [card.timelineId] })
})
