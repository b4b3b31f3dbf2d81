/*
 * Follows unsaved corrections of one post through several syncs, and checks after each which of
 * them the phone still keeps. They end once the server holds the same values or the phone has
 * deleted the post itself.
 */
import { expect, test } from 'vitest'
import { now } from '@/../server/time.ts'
import { emptyStory } from '@/../test/emptyStory.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'

test('a correction ends when a sync has brought it, so that others can write on from there', async () => {
  const [ada] = await newFamily()
  const phone = await parentsPhone()
  const sync = () => phone.run(['media', 'getActualDataForAccount'])
  const entry = { content: 'We saw the sea.', caption: 'Sea', tags: [], location: '', date: emptyStory.date }
  const file = { file: null, file_size: 0, mimetype: '', is_commentable: 1, timelineUid: ada }
  const { id } = (await phone.run(['media', 'createJournalPost'], { ...entry, ...file })) as { id: string }
  await sync()
  // Gives the caption, the journal text and the journal copy waiting under the name "left", in
  // that order; undefined means that the entry has ended.
  const kept = () => {
    const { caption, journal } = phone.store.getState().unsavedEntries
    return [caption?.[id]?.caption, journal?.[id]?.content, journal?.left?.content]
  }
  const story = { ...emptyStory, caption: 'Sea', content: 'We saw the sea. It was cold.' }
  phone.keepEntry('caption', id, { caption: 'The sea', changed: ['caption'] })
  phone.keepEntry('journal', id, { ...story, changed: ['content'] })
  phone.letWait('journal', id, 'left', { ...story, changed: ['content'] })
  await sync()
  // The server still has "Sea" and the shorter text, so no changed field matches and all three
  // stay.
  expect(kept()).toEqual(['The sea', story.content, story.content])

  server.service.db.run`
    UPDATE posts SET caption = 'The sea', content = ${story.content}, updatedAt = ${now()} WHERE uid = ${id}`
  await sync()
  expect(kept()).toEqual([undefined, undefined, undefined])

  // The post may know of a photo whose file is on this device only.
  phone.keepEntry('journal', id, { ...story, photo: 'sea.jpg', changed: ['content', 'photo'] })
  await sync()
  // The text matches by now, but a photo is never among the stored fields compared, so this entry
  // outlasts the sync.
  expect(kept()).toEqual([undefined, story.content, undefined])

  await phone.run(['media', 'deletePosts'], { postIds: [id] })
  await sync()
  expect(kept()).toEqual([undefined, undefined, undefined])
})
