/*
 * Loses the server's answer after something was created, saves the same draft again with other
 * text, and checks in the service's database that it is there once, as last written. A table holds
 * one such case for each kind of correction; two tests of their own cover a lost correction and
 * photos for several Timelines. Each test starts with a new family and phone, which the helpers
 * read when they run.
 */
import { beforeEach, expect, test } from 'vitest'
import { loseAnswer } from '@/../test/lostAnswer.ts'
import { newFamily, parentsPhone, shownPosts } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'

type Phone = Awaited<ReturnType<typeof parentsPhone>>

let ada: string
let ben: string
let phone: Phone
beforeEach(async () => {
  ;[ada, ben] = await newFamily()
  phone = await parentsPhone()
  // `card` takes its album from the state that this fills.
  await phone.run(['albums', 'getAlbumsData'])
})

/**
 * The fixed `draftId` makes two saves one draft: without it, changed text would count as something
 * new.
 */
const entry = () => ({
  timelineUid: ada,
  date: '2026-05-08T10:00:00.000Z',
  location: '',
  is_commentable: 1,
  tags: ['moon'],
  draftId: 'entry',
})
/**
 * Later spreads win, so `text` replaces only the fields it names. The inner function lets `phone`
 * be read at the time of saving.
 */
const journal = (text: object) => () =>
  phone.run(['media', 'createJournalPost'], {
    ...{ ...entry(), caption: 'Moon', content: 'She pointed at the lmap.', mimetype: '', file_size: 0 },
    ...text,
  })
const note = (details: object) => async () => {
  const file_path = await phone.files.keep('data:audio/mp4;base64,AAAA', 'laugh.m4a')
  const file = { file_path, content: file_path, mimetype: 'm4a', file_size: 3 }
  const { date, tags, draftId } = entry()
  return phone.run(['media', 'createAudioPost'], {
    date,
    tags,
    draftId,
    timelineId: ada,
    duration: 900,
    ...file,
    ...details,
  })
}
const measurement = (weight: number) => () =>
  phone.run(['media', 'createMeasurementPost'], {
    ...{ timelineUid: ada, date: entry().date, draftId: 'entry' },
    ...{ weight, height: 70 },
  })
const group = (groupName: string) => () =>
  phone.run(['subjects', 'createTimelineGroup'], { groupName, timelines: [ada, ben], draftId: 'group' })
const child = (name: string) => () =>
  phone.run(['media', 'createTimeline'], { name, birthday: new Date(2026, 1, 3), type: 'child', draftId: 'child' })
const card = (title: string) => () => {
  const [albumId = ''] = Object.keys(phone.store.getState().albumsData?.[ada]?.brisvale ?? {})
  return phone.run(['albums', 'createAlbumCollection'], { title, albumId, draftId: 'card' })
}

/**
 * `operation` is the one whose answer is lost during `save`. `saveCorrected` has to use the same
 * `draftId`, and `wanted` needs to name only the fields that matter.
 */
interface Correction {
  operation: string
  save: () => Promise<unknown>
  saveCorrected: () => Promise<unknown>
  /** What the service holds of it. */
  stored: () => unknown[]
  wanted: object
}

const { db } = server.service
const posts = (type: string) => () => db.all`SELECT * FROM posts WHERE type = ${type} AND deletedAt IS NULL`

/**
 * Built as the module loads, before `beforeEach` has set `phone` and `ada`: so the entries hold
 * functions and call nothing on the phone yet.
 */
const corrections: Record<string, Correction> = {
  'a story': {
    operation: 'createJournalPostV3',
    save: journal({}),
    saveCorrected: journal({ content: 'She pointed at the lamp.' }),
    stored: posts('journal'),
    wanted: { content: 'She pointed at the lamp.', caption: 'Moon' },
  },
  'the title of a story': {
    operation: 'createJournalPostV3',
    save: journal({}),
    saveCorrected: journal({ caption: 'Lamp' }),
    stored: posts('journal'),
    wanted: { caption: 'Lamp' },
  },
  'a recording': {
    operation: 'createAudioPostV3',
    save: note({}),
    saveCorrected: note({ caption: 'First laugh' }),
    stored: posts('audio'),
    wanted: { caption: 'First laugh' },
  },
  'a measurement': {
    operation: 'createMeasurementPostV2',
    save: measurement(7),
    saveCorrected: measurement(7.5),
    stored: posts('measurement'),
    wanted: { weight: 7.5, height: 70 },
  },
  'a group': {
    operation: 'createTimelineGroupV2',
    save: group('Evrybody'),
    saveCorrected: group('Everybody'),
    stored: () => db.all`SELECT * FROM timelineGroups`,
    wanted: { name: 'Everybody' },
  },
  'a child': {
    operation: 'createNewAccountSubjectV4',
    save: child('Lae'),
    saveCorrected: child('Lea'),
    // Finds `Lae` as well as `Lea`, so that a second child under the old name would show.
    stored: () => db.all`SELECT * FROM subjects WHERE name LIKE 'L%'`,
    wanted: { name: 'Lea' },
  },
  'a card': {
    operation: 'createAlbumCollectionV3',
    save: card('Fist hicups'),
    saveCorrected: card('First hiccups'),
    // `%icups` matches the misspelt `Fist hicups`, `%iccups` the corrected title: a leftover of
    // either shows.
    stored: () => db.all`SELECT * FROM albumCards WHERE name LIKE '%icups' OR name LIKE '%iccups'`,
    wanted: { name: 'First hiccups' },
  },
}

test.for(Object.entries(corrections))(
  '%s that is corrected after a lost answer is there once, as it was corrected',
  async ([, { operation, save, saveCorrected, stored, wanted }]) => {
    await loseAnswer(operation, save)
    expect(stored()).toHaveLength(1)
    await saveCorrected()
    // An array in `toMatchObject` has to have the same length, so a second record fails here even
    // if one of them is right.
    expect(stored()).toMatchObject([wanted])
    expect(phone.store.getState().unansweredDrafts).toEqual({})
  },
)

test('the correction itself can go unanswered', async () => {
  await loseAnswer('createJournalPostV3', journal({}))
  // This save finds the story, notes the corrected form and then loses the answer to its change.
  // The third text still finds the story, by the forms remembered under the draft.
  await loseAnswer('updatePostV3', journal({ content: 'She pointed at the lamp.' }))
  phone = await phone.reopen()
  await journal({ content: 'She pointed at the lamp again.' })()
  expect(posts('journal')()).toMatchObject([{ content: 'She pointed at the lamp again.' }])
})

test('photos that were sent to one Timeline, and then to two, stand once on each', async () => {
  const posts = await phone.pick(2, [ada])
  await loseAnswer('createPostsV3', () => phone.run(['media', 'handleCreatePosts'], { posts }))
  // The two photos already sent to one Timeline are chosen again with a third, for both and with
  // `contentDate` set anew. Three stand on each afterwards; creating the two again would leave
  // five on the first.
  const again = (await phone.pick(3, [ada, ben])).map((draft) => ({ ...draft, contentDate: '2026-06-01T10:00:00' }))
  expect(await phone.run(['media', 'handleCreatePosts'], { posts: again })).toHaveLength(5)
  await phone.upload()
  expect(shownPosts([ada, ben])).toEqual([
    [true, true, true],
    [true, true, true],
  ])
})
