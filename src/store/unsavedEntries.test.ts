import { beforeEach, expect, test } from 'vitest'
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
  expect([begin(ben), begin(ben), begin(ben)]).toEqual(['The sea', 'The moon', undefined])
})

test('without another Timeline it waits for the next one', async () => {
  phone.keepEntry('journal', ben, story('The sea'))
  await deleteElsewhere(ben)
  await deleteElsewhere(ada)
  await phone.run(['media', 'createTimeline'], { name: 'Leo', birthday: new Date(2026, 1, 3), type: 'child' })
  expect(begin(phone.store.getState().timelineId ?? '')).toBe('The sea')
})
