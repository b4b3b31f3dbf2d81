/*
 * Plays through what becomes of a journal story whose save got no answer or failed, with a phone,
 * a server and its database. open stands for the editor: it offers the kept entry unless that is
 * on the Timeline already, and its save drops the entry only after a saved outcome. The cases
 * share one course: Monday's answer is lost, the case does its part, and the stored posts are
 * compared, so that a story lost or stored twice shows up.
 */
import { beforeEach, expect, test } from 'vitest'
import { now } from '@/../server/time.ts'
import { emptyStory } from '@/../test/emptyStory.ts'
import { loseAnswer } from '@/../test/lostAnswer.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'
import type { UnsavedEntries } from '@/store'

type Story = UnsavedEntries['journal']

/**
 * kill puts a reopened phone here, so the helpers read the variable at each use instead of holding
 * on to a phone.
 */
let phone: Awaited<ReturnType<typeof parentsPhone>>
let ada: string
let ben: string
beforeEach(async () => {
  ;[ada, ben] = await newFamily()
  phone = await parentsPhone()
})

/**
 * Covers the timelines of both children and leaves out deleted posts. The order is by content, not
 * by time, and the lists in the cases have to follow it.
 */
const stories = () =>
  server.service.db.all`
    SELECT content FROM posts WHERE type = 'journal' AND deletedAt IS NULL ORDER BY content`.map(
    ({ content }) => content,
  )

const day = { Monday: '2026-05-04T18:00:00.000Z', Tuesday: '2026-05-05T18:00:00.000Z' }
/**
 * The changes are spread last and win over the defaults, as the photo and the caption do in the
 * tests below.
 */
const story = (content: keyof typeof day, changes: Partial<Story> = {}): Story => ({
  ...{ ...emptyStory, caption: 'Mia', content, date: day[content] },
  tags: { tag: 'zoo', tagsArray: ['moon'] },
  ...changes,
})

/** Opens the editor: gives what it begins with, and a way to save what is written in it until it closes. */
async function open(timelineId = ada) {
  const { isOnTimeline, createPost } = await import('./journal/saveJournal')
  const { sentDetailsOf } = await import('./form/entryDetails')
  // One id for each opening: saves from the same editor share it, while an editor opened again
  // gets a new one.
  const draftId = crypto.randomUUID()
  const found = phone.unsavedEntry('journal', timelineId)?.entry
  const kept = found && !isOnTimeline(timelineId, found) ? found : undefined
  // If the story has arrived, undefined takes the place of the entry, so that the next opening
  // does not find it either.
  phone.keepEntry('journal', timelineId, kept)

  async function save(fields: Story) {
    // Kept before the request goes out, so that the story outlives a kill while there is no
    // answer.
    phone.keepEntry('journal', timelineId, fields)
    const outcome = await createPost(timelineId, { ...fields, ...sentDetailsOf(fields) }, draftId)
    if (outcome.result === 'saved') phone.keepEntry('journal', timelineId)
  }
  return { kept, save }
}

/**
 * The server stores the story although the phone hears nothing of it: the first case finds Monday
 * in the database without saving it again.
 */
const saveUnanswered = (fields: Story, { save }: Pick<Awaited<ReturnType<typeof open>>, 'save'>) =>
  loseAnswer('createJournalPostV3', () => save(fields))
const sync = () => phone.run(['media', 'getActualDataForAccount'])
async function kill() {
  phone = await phone.reopen()
}
async function writeTuesdayAnew() {
  const editor = await open()
  // After a sync the phone has to recognise Monday as stored, and the editor has to begin empty.
  expect(editor.kept).toBeUndefined()
  await editor.save(story('Tuesday'))
}
const photo = async () => (await phone.pick(1, [ada]))[0]?.link ?? ''

interface Case {
  /** What happens after Monday's story got no answer, until Tuesday's is saved. */
  until: () => Promise<unknown>
  stored: string[]
}

const cases: Record<string, Case> = {
  'the app is killed, and a sync comes first': {
    async until() {
      await kill()
      await sync()
      await writeTuesdayAnew()
    },
    stored: ['Monday', 'Tuesday'],
  },
  'the app is killed, and Monday is corrected on the Timeline before the editor opens': {
    async until() {
      await kill()
      await sync()
      // The stored text now differs from the one kept on the phone, so comparing the content alone
      // would not recognise the story.
      server.service.db.run`UPDATE posts SET content = 'On Monday', updatedAt = ${now()} WHERE content = 'Monday'`
      await sync()
      await kill()
      await writeTuesdayAnew()
    },
    stored: ['On Monday', 'Tuesday'],
  },
  'the app is killed, and the editor opens before any sync, and once more after it': {
    async until() {
      await kill()
      // Before a sync the phone cannot know that Monday arrived, so the editor still offers it.
      expect((await open()).kept?.content).toBe('Monday')
      await kill()
      await sync()
      await writeTuesdayAnew()
    },
    stored: ['Monday', 'Tuesday'],
  },
  'the app is killed, and Monday is saved again before any sync': {
    async until() {
      await kill()
      const editor = await open()
      // Saves the kept Monday under a new draft id, which must not store it a second time.
      await editor.save(editor.kept ?? story('Tuesday'))
      await (await open()).save(story('Tuesday'))
    },
    stored: ['Monday', 'Tuesday'],
  },
  'the app is killed, and Tuesday is written over Monday before any sync': {
    async until() {
      await kill()
      const editor = await open()
      // Only the content changes, and the date stays that of Monday. It still has to become a
      // story of its own instead of replacing the one that arrived.
      await editor.save({ ...(editor.kept ?? story('Monday')), content: 'Tuesday' })
    },
    stored: ['Monday', 'Tuesday'],
  },
  'somebody leaves the editor, and writes the next story': {
    until: async () => (await open()).save(story('Tuesday')),
    stored: ['Monday', 'Tuesday'],
  },
  'the same is written for another child': {
    async until() {
      await sync()
      // Content and date are the same as in the first story, so only the timeline tells the two
      // apart.
      await (await open(ben)).save(story('Monday'))
    },
    stored: ['Monday', 'Monday'],
  },
  'nobody answers Tuesday either, and both arrive': {
    async until() {
      await kill()
      await saveUnanswered(story('Tuesday'), await open())
      await kill()
      await sync()
      expect((await open()).kept).toBeUndefined()
    },
    stored: ['Monday', 'Tuesday'],
  },
}

// Each case runs twice, without and with a photo in Monday's story.
test.for(
  Object.entries(cases).flatMap(([name, each]) => [false, true].map((hasPhoto) => ({ name, hasPhoto, ...each }))),
)('Monday is stored, and Tuesday beside it: $name (with a photo: $hasPhoto)', async ({ until, stored, hasPhoto }) => {
  const monday = story('Monday', hasPhoto ? { photo: await photo() } : {})
  await saveUnanswered(monday, await open())
  await until()
  expect(stories()).toEqual(stored)
})

test('a correction that never got there is in the editor again, although the story stands on the Timeline', async () => {
  const { save } = await open()
  await saveUnanswered(story('Monday'), { save })
  await control('fail', { operation: 'updatePostV3', times: 1, status: 500 })
  // The same editor saves again, so this goes out as an update of the stored story, and that is
  // the request made to fail.
  await save(story('Monday', { caption: 'Mia and Leo' }))
  await kill()
  await sync()
  // The kept caption differs from the stored one, so the entry must not pass for the story on the
  // Timeline.
  expect((await open()).kept?.caption).toBe('Mia and Leo')
})

test('a story that never got there is in the editor again days later, and stands once', async () => {
  const { save } = await open()
  // Here the request itself fails and nothing is stored, unlike with loseAnswer, so saving the
  // kept story later has to create it.
  await control('fail', { operation: 'createJournalPostV3', times: 1, status: 502 })
  await save(story('Monday'))
  await kill()
  await sync()
  const editor = await open()
  await editor.save(editor.kept ?? story('Tuesday'))
  expect(stories()).toEqual(['Monday'])
})
