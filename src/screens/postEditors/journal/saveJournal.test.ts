/*
 * Runs the journal saves against a test server and looks at both ends: the rows in its database
 * and the store of the phone. `control` makes a named operation fail a set number of times, so a
 * test can save in vain, save again and check that nothing was lost or stored twice. The tests
 * cover new and edited Timeline entries, drafts of a card, and stored items of a card. Several end
 * with the entry deleted on the server while its words still wait on the phone.
 */
import { expect, test } from 'vitest'
import { deleteItems } from '@/../server/albums/records.ts'
import { deletePosts } from '@/../server/posts/delete.ts'
import { emptyStory } from '@/../test/emptyStory.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'
import type { UnsavedEntries } from '@/store'
import type { JournalEntry } from './saveJournal'

const entry: JournalEntry = {
  ...emptyStory,
  caption: 'Moon',
  content: 'She pointed at the lamp.',
  location: 'Paris',
  date: '2026-05-08T20:00:00Z',
  tags: ['first', 'word'],
}
/** As its editor holds it. */
const written: UnsavedEntries['journal'] = { ...entry, tags: { tag: '', tagsArray: entry.tags } }

/**
 * Loads `saveJournal` after the phone is set up; the import at the top is of a type only and loads
 * nothing. The helpers are functions because each call has to read the present state.
 */
async function parentWithJournal(timeline: string) {
  const phone = await parentsPhone()
  const journal = await import('./saveJournal')
  // Birthday posts are left out, so that the rows are those the test itself has made.
  const stored = () => server.service.db.all`SELECT * FROM posts WHERE timelineUid = ${timeline} AND type <> 'birthday'`
  const keywords = () => server.service.db.all`SELECT name FROM tags`.map(({ name }) => name)
  const popUps = () => phone.store.getState().popUpQueue.queue.length
  return { phone, stored, keywords, popUps, ...journal }
}

test('an entry stays in the editor until it is saved, and goes to the Timeline it was begun for', async () => {
  const [ada, ben] = await newFamily()
  const { phone, stored, popUps, createPost } = await parentWithJournal(ada)
  const [photo = ''] = (await phone.pick(1, [ada])).map(({ link }) => link)
  // The phone looks at the other child, through a filter. The entry must still reach `ada`, and
  // the filter must be gone at the end.
  phone.StateHelper.setAll({ timelineId: ben, filterTimeline: { keywords: 'sea' } })
  const { takenPhotos } = await import('@/workflows/uploads/takenPhotos')
  takenPhotos.keep('', photo, { isPutBack: true })

  // One round without a photo and one with it. Each fails once and is then saved, so two rows at
  // the end prove that the failed attempts stored nothing.
  for (const [operation, sent] of [
    ['createJournalPostV3', entry],
    ['createJournalPostV3', { ...entry, photo }],
  ] as const) {
    await control('fail', { operation, times: 1, status: 500 })
    expect(await createPost(ada, sent)).toEqual({ result: 'failed' })
    expect(popUps()).toBeGreaterThan(0)
    const outcome = await createPost(ada, sent)
    expect(outcome).toMatchObject({ result: 'saved', way: 'timeline' })
    // The refresh after the save fails once too, and yet the post must be in the store when `sync`
    // ends.
    await control('fail', { operation: 'getActualDataForAccountV5', times: 1, status: 500 })
    await outcome.sync?.()
    expect(phone.postById(outcome.postId)(phone.store.getState())).toBeTruthy()
  }
  expect(stored()).toHaveLength(2)
  expect(phone.store.getState().filterTimeline).toBeNull()
  expect(takenPhotos.waitingFor(ada)).toEqual([]) // nobody is to add it again
  // Polled, because nothing awaited above tells when the name has been noted.
  await expect.poll(() => phone.store.getState().originalFileNames?.[ada]).toEqual({ [photo]: true })
})

test('an edited entry stays a journal with its keywords, and its new photo waits among the uploads', async () => {
  const [ada] = await newFamily()
  const { phone, stored, keywords, createPost, updatePost } = await parentWithJournal(ada)
  const { postId: id = '' } = await createPost(ada, entry)
  const [photo = ''] = (await phone.pick(1, [ada])).map(({ link }) => link)

  await control('fail', { operation: 'updatePostV3', times: 1, status: 500 })
  expect(await updatePost(id, written, { photo })).toEqual({ result: 'failed' })
  expect(await updatePost(id, written, { caption: 'Lamp', photo })).toMatchObject({ result: 'saved' })
  // `toMatchObject` also compares the length of a list, so the failed attempt before must not have
  // queued the photo a first time.
  expect(phone.queue()).toMatchObject([{ postId: id, mediaType: 'photo', link: photo }])
  expect(stored()).toMatchObject([{ type: 'journal', caption: 'Lamp' }])
  expect(keywords()).toEqual(entry.tags)

  // An empty `photo` takes the picture away, whereas one that is left out of the changes leaves it
  // alone.
  expect(await updatePost(id, written, { photo: '' })).toMatchObject({ result: 'saved' })
  expect(stored()).toMatchObject([{ mediaUid: null }])
})

test('an edited entry leaves its day and place to who changes them meanwhile, and its words outlive its deletion', async () => {
  const [ada] = await newFamily()
  const { phone, stored, createPost, updatePost, latestEntry } = await parentWithJournal(ada)
  const { postId: id = '' } = await createPost(ada, entry)
  phone.StateHelper.setAll({ timelineId: ada })
  const moved = { uid: id, type: 'journal', date: '2026-05-09T20:00:00.000Z', location: 'Rome' }
  await phone.run(['timeline', 'updateTimelinePostMetadata'], moved)
  await latestEntry({ id }, []) // as its editor does before it saves
  // `written` still says Paris and the old day. Only the caption is among the changes, so Rome and
  // the new day must stay.
  expect(await updatePost(id, written, { caption: 'Lamp' })).toMatchObject({ result: 'saved' })
  expect(stored()).toMatchObject([{ caption: 'Lamp', location: 'Rome', date: moved.date }])

  // Written straight into the database, behind the phone's back. A save of the story alone must
  // not bring 'Lamp' back.
  server.service.db.run`UPDATE posts SET caption = 'The lamp' WHERE uid = ${id}`
  expect(await updatePost(id, written, { content: 'Again!' })).toMatchObject({ result: 'saved' })
  expect(stored()).toMatchObject([{ caption: 'The lamp', content: 'Again!' }])
  await control('fail', { operation: 'getActualDataForAccountV5', times: 2, status: 500 })
  // False says that the latest entry could not be fetched, so an old one is not passed off as new.
  expect(await latestEntry({ id }, [])).toBe(false)

  // One correction is in its editor, and another one was left there while it was being saved.
  const kept = ['It took an hour.', 'And another one.'].map((content) => ({
    ...written,
    content,
    changed: ['content'],
  }))
  phone.keepEntry('journal', id, kept[0])
  phone.letWait('journal', id, 'left', kept[1] as UnsavedEntries['journal'])
  deletePosts(server.service, [id])
  const outcome = await updatePost(id, written, { content: 'It took an hour.' })
  // The post is gone, which is told apart from the 'failed' of a server error.
  expect(outcome.result).toBe('refused')
  await outcome.sync?.()
  // Both corrections must now be found under the timeline, in their order, since the post they
  // belonged to no longer exists.
  expect(phone.unsavedEntriesFor('journal', ada).map(({ entry }) => entry)).toEqual(kept)
})

test('drafts of one day are told apart', async () => {
  const [ada] = await newFamily()
  const { phone, addToCard, updateDraft } = await parentWithJournal(ada)
  const card = { id: 'card', albumId: 'album' }
  await addToCard(card, ada, entry)
  await addToCard(card, ada, { ...entry, caption: 'Sun' })
  const drafts = () => phone.store.getState().contentForAdding
  // Both drafts have the same day. Only the id tells them apart, so 'Sun' becomes 'Star' and
  // 'Moon' stays.
  await updateDraft(drafts()[1]?.draftId ?? '', { caption: 'Star' })
  expect(drafts().map(({ caption }) => caption)).toEqual(['Moon', 'Star'])
})

test('an entry of a card takes its new text and photo, keeps its keywords, and outlives its place', async () => {
  const [ada] = await newFamily()
  const { phone, keywords, addToCard, latestEntry, updateDraft, updateItem } = await parentWithJournal(ada)
  const { uploadFilesToAlbumCard } = await import('@/workflows/uploads/uploadFilesToAlbumCard')
  await phone.run(['albums', 'getAlbumsData'])
  // Takes the first album of the child and, below, the first card in it; which ones they are does
  // not matter here.
  const [albumId = '', album] = Object.entries(phone.store.getState().albumsData?.[ada]?.brisvale ?? {})[0] ?? []
  const id = Object.keys(album?.albumCards.items ?? {})[0] ?? ''
  await addToCard({ id, albumId }, ada, entry)
  // Reads the drafts at the time of the call, so it can be used again below for another draft.
  const saveCard = () =>
    uploadFilesToAlbumCard({
      contentForAdding: phone.store.getState().contentForAdding,
      cardId: id,
      albumId,
      reorderSubmit: false,
      activityData: { albumCardName: '', albumName: '', subjectName: '' },
      uploadData: { timelineId: ada, albumUid: albumId, cardId: id },
    })
  await saveCard()
  const items = () => server.service.db.all`SELECT * FROM albumItems`
  const item = items()[0]?.uid
  const [photo = ''] = (await phone.pick(1, [ada])).map(({ link }) => link)

  await control('fail', { operation: 'updateAlbumCollectionMediaV3', times: 1, status: 500 })
  expect(await updateItem(item, { id, albumId }, { photo })).toEqual({ result: 'failed' })
  expect(await updateItem(item, { id, albumId }, { caption: 'Lamp', photo })).toMatchObject({ way: 'back' })
  // The story was not among the changes and must be as it was first saved.
  expect(items()).toMatchObject([{ caption: 'Lamp', journalText: entry.content }])
  // Compared as sets, since neither order nor repetition matters here.
  expect(new Set(keywords())).toEqual(new Set(entry.tags))
  // The photo is still on its way: an editor that lacked it would have people add it again.
  expect(await latestEntry({ albumCollectionMediaId: item }, [])).toMatchObject({ caption: 'Lamp', photo })

  // A draft that stands for an item already stored, named by `cardItemId`. Saving the card must
  // change that item and add no second one.
  const stored = {
    draftId: 'stored',
    picker: id,
    cardItemId: items()[0]?.uid,
    link: 'http://photo.jpg',
    postType: 'brisvale:journal' as const,
  }
  phone.StateHelper.setIn(['contentForAdding'], [stored])
  await updateDraft('stored', { caption: entry.caption, photo: '' })
  expect(await saveCard()).toBe('saved')
  expect(items()).toMatchObject([{ mediaUid: null, caption: entry.caption }])

  phone.letWait('journal', item, 'left', { ...written, content: 'At the moon!', changed: ['content'] })
  // The phone fetches the albums before the item is deleted, so it does not yet know of the
  // deletion when it saves.
  await phone.run(['albums', 'updateAlbumsData'])
  deleteItems(server.service, [item])
  const outcome = await updateItem(item, { id, albumId }, {})
  expect(outcome).toMatchObject({ result: 'refused', way: 'back' })
  await outcome.sync?.()
  // The waiting words have moved from the deleted item to the child's timeline, where they can be
  // taken up again.
  expect(phone.unsavedEntry('journal', ada)?.entry).toMatchObject({ content: 'At the moon!' })
})
