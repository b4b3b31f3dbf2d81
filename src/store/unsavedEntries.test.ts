/*
 * Checks that an unsaved journal entry outlives the loss of the Timeline, post or album item it
 * was kept under. The tests keep entries on a simulated phone, delete their place on the test
 * server and let the phone fetch the change. Then they look at what a story begins with on a
 * Timeline that remains or is new.
 */
import { beforeEach, expect, test } from 'vitest'
import { createItem } from '@/../server/albums/create.ts'
import { deleteItems } from '@/../server/albums/records.ts'
import { createPosts } from '@/../server/posts/create.ts'
import { deletePosts } from '@/../server/posts/delete.ts'
import { emptyStory } from '@/../test/emptyStory.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'

let phone: Awaited<ReturnType<typeof parentsPhone>>
let ada: string
let ben: string
beforeEach(async () => {
  ;[ada, ben] = await newFamily()
  phone = await parentsPhone()
})

const story = (content: string) => ({ ...emptyStory, content })
/** What a new story begins with. Whoever opens the editor takes it over. */
function begin(timelineId: string) {
  const found = phone.unsavedEntry('journal', timelineId)
  // Keeping nothing under an id forgets it, so the next call gets whatever waits behind this
  // entry.
  if (found) phone.keepEntry('journal', found.id)
  return found?.entry.content
}

async function deleteElsewhere(timelineId: string) {
  server.service.db.run`DELETE FROM subjects WHERE timelineUid = ${timelineId}`
  await phone.run(['subjects', 'getSubjectsPaginated'])
}

test('a story for a Timeline that is deleted elsewhere begins the next one, behind what waits there', async () => {
  phone.keepEntry('journal', ada, story('The moon'))
  phone.keepEntry('journal', ben, story('The sea'))
  await deleteElsewhere(ada)
  expect(phone.hasLostPlace(ada)).toBe(true)
  // Ben's own entry comes first, then the one that lost its place with Ada's Timeline; the third
  // call finds nothing, as each call before took one away.
  expect([begin(ben), begin(ben), begin(ben)]).toEqual(['The sea', 'The moon', undefined])
})

test.each(['post', 'item'])(
  'a half-corrected story begins the next one when its %s is deleted elsewhere',
  async (kind) => {
    const { db } = server.service
    const entry = { userUid: phone.store.getState().userId ?? '', date: new Date(), caption: 'The moon' }
    const [post = ''] = createPosts(server.service, [{ ...entry, timelineUid: ada, type: 'journal' }])
    const cardUid = db.get`
    SELECT albumCards.uid FROM albumCards JOIN albums ON albums.uid = albumUid WHERE timelineUid = ${ada}`?.uid
    const item = createItem(db, { ...entry, cardUid, type: 'brisvale:journal' })
    const sync = () =>
      Promise.all([phone.run(['media', 'getActualDataForAccount']), phone.run(['albums', 'updateAlbumsData'])])
    await phone.run(['albums', 'getAlbumsData'])
    await sync()
    const corrected = { ...story('The moon is round'), photo: 'https://moon.jpg', changed: ['content'] }
    phone.keepEntry('journal', kind === 'post' ? post : item, corrected)
    phone = await phone.reopen()
    await sync()
    // The entry is kept under the id of a post or item that still exists, so a new story is not
    // offered it.
    expect(phone.unsavedEntry('journal', ada)).toBeUndefined()

    if (kind === 'post') deletePosts(server.service, [post])
    else deleteItems(server.service, [item])
    await sync()
    const kept = phone.unsavedEntry('journal', ada)?.entry
    const { restoredForm } = await import('@/components/forms/entryForm')
    // The text carries over, but the photo address does not: that field is back to what
    // `emptyStory` holds.
    expect(kept && restoredForm(emptyStory, kept, false).fields).toEqual(story('The moon is round'))
  },
)

test('without another Timeline it waits for the next one', async () => {
  phone.keepEntry('journal', ben, story('The sea'))
  await deleteElsewhere(ben)
  await deleteElsewhere(ada)
  await phone.run(['media', 'createTimeline'], { name: 'Leo', birthday: new Date(2026, 1, 3), type: 'child' })
  // With no Timeline left, the entry's heir is the empty id, which matches any Timeline among the
  // subjects, here the new one.
  expect(begin(phone.store.getState().timelineId ?? '')).toBe('The sea')
})
