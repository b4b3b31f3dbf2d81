/*
 * Plays an app update on a test phone. A story, a comment and an album card are first saved with
 * the server, then the store is overwritten with unsaved work in older shapes and with forms that
 * were sent but got no answer. After the phone is reopened, the same three savings run again. The
 * unsaved work must have come back, while post, comment and album item must still exist once. The
 * order matters, because the leftovers are keyed by the post id that the first saving returns.
 */
import { expect, test } from 'vitest'
import { emptyStory } from '@/../test/emptyStory.ts'
import { newFamily, parentsPhone, shownPosts } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'
import type { AlbumCardParams } from '@/bridge/routeRecords'

/** What the version of the app before this one has kept on a phone. */
test('after an update, what was not saved is there, and what was saved without an answer is there once', async () => {
  const [ada] = await newFamily()
  const userId = server.service.db.get`SELECT uid FROM users`?.uid
  let phone = await parentsPhone()
  await phone.run(['albums', 'getAlbumsData'])
  const [albumId = '', album] = Object.entries(phone.store.getState().albumsData?.[ada]?.brisvale ?? {})[0] ?? []
  const card: AlbumCardParams = { id: Object.keys(album?.albumCards.items ?? {})[0] ?? '', albumId }
  const date = '2026-05-08T10:00:00Z'
  const memory = { draftId: 'smile', caption: 'Smile', journalText: 'So wide', contentDate: date, tags: ['teeth'] }
  const story = { caption: 'Mia', content: 'She pointed at the moon.', location: '', date, tags: ['moon'] }

  /** Gives how much waited for the card. */
  const fillCard = async () => {
    const { bringBack } = await import('@/screens/albumCards/contentPicker/keptDrafts')
    const { saveContent } = await import('@/screens/albumCards/contentPicker/saveContent')
    // Emptied first, so that the count below holds only what `bringBack` puts there and nothing
    // from an earlier call.
    phone.StateHelper.reset('contentForAdding')
    bringBack(card, ada)
    const waiting = phone.store.getState().contentForAdding.length
    const nothing = () => {}
    expect(await saveContent(card, [], nothing, nothing)).toBe('saved')
    return waiting
  }
  const saveStory = async () => {
    const { createPost } = await import('@/screens/postEditors/journal/saveJournal')
    return createPost(ada, { ...emptyStory, ...story }, crypto.randomUUID())
  }
  const say = async (postId: string) => {
    phone.StateHelper.setIn(['userId'], userId)
    await phone.run(['media', 'createComment'], { postId, text: 'So big!' })
    const page = { postUid: postId, limit: 50, offset: 0 }
    const comments = await phone.run(['media', 'getTimelinePostComments'], page)
    return typeof comments === 'object' ? comments.itemCount : undefined
  }

  const { postId = '' } = (await saveStory()) ?? {}
  await say(postId)
  // This entry is saved by the next `fillCard` and then set again further down. The reopened phone
  // so holds a draft whose content the server already has, and the second `fillCard` has to find 0
  // waiting.
  const unsavedEntries = { card: { [card.id]: [{ ...memory, postType: 'brisvale:journal' as const }] } }
  phone.StateHelper.setAll({ unsavedEntries })
  await fillCard()

  const unanswered = (form: object) => ({ sent: [JSON.stringify(form)], before: [] })
  const type = 'journal'
  // The timestamp is in seconds, while `Date.parse` gives milliseconds: 10:00 UTC on this date
  // becomes 1778234400.
  const taken = { id: '/device/photo.jpg', uri: '/device/photo.jpg', timestamp: Date.parse(date) / 1000 }
  const comment = { about: postId, comment: 'So big!' }
  // The older groups come back under other names: `tagsArray` is read below as `added`, `edit` as
  // `file` with a `photo`, and the `caption …` key of `text` as a `caption` entry.
  phone.StateHelper.setAll({
    unsavedEntries: {
      ...unsavedEntries,
      ...{ keywords: { [postId]: { tag: '', tagsArray: ['moon', 'lamp'] } }, edit: { [postId]: 'moon.jpg' } },
      selection: { [ada]: [taken] },
      text: { [`caption ${postId}`]: 'Mia and the mo' },
    } as never,
    leftBehind: { aunt: { uploads: [], unsaved: { unsavedEntries: {} } as never } }, // of a version that kept less
    unansweredDrafts: {
      [`journal ${ada}`]: unanswered({
        ...story,
        location: undefined, // as if that field were new
        timelineUid: ada,
        is_commentable: 1,
        type,
        media: null,
        timelineId: ada,
      }),
      [JSON.stringify(comment)]: unanswered(comment),
      smile: unanswered({ cardId: card.id, type: 'brisvale:journal', text: memory.journalText, date, file: '' }),
    },
  })
  phone = await phone.reopen()
  await phone.run(['albums', 'updateAlbumsData'])

  // Only "lamp" is checked, since "moon" was already among the tags of the saved story.
  const { added = [] } = phone.unsavedEntry('keywords', postId)?.entry ?? {}
  expect(added).toContain('lamp')
  const written = { caption: 'Mia and the mo', photo: 'moon.jpg' }
  expect({
    ...phone.unsavedEntry('caption', postId)?.entry,
    ...phone.unsavedEntry('file', postId)?.entry,
  }).toMatchObject(written)
  const { takenPhotos } = await import('@/workflows/uploads/takenPhotos')
  expect(takenPhotos.waitingFor(ada)).toMatchObject([taken])
  expect(await fillCard()).toBe(0)
  await saveStory()
  expect(shownPosts([ada])[0]).toHaveLength(1)
  expect(await say(postId)).toBe(1)
  expect(server.service.db.all`SELECT uid FROM albumItems`).toHaveLength(1)
})
