/*
 * Drives saveContent and the kept drafts from the phone's store down to the rows in the server's
 * database. A test usually puts drafts into the picker, calls save(), and compares the captions
 * stored for the card with the drafts still waiting. The helpers share phone, card, removed and
 * timeline, which are set up before each test, so whatever edit(), open() or a reopened phone
 * changes there holds for the calls that follow. Failures, lost answers and other people's changes
 * are brought about on the server between those calls.
 */
import { createElement } from 'react'
import { createRoot } from 'test-renderer'
import { beforeEach, expect, test } from 'vitest'
import { createItem } from '@/../server/albums/create.ts'
import { deleteCards, deleteItems, touchAlbums, touchItems } from '@/../server/albums/records.ts'
import type { Row } from '@/../server/data/database.ts'
import { setTags, tagsOf } from '@/../server/remarks/remarks.ts'
import { emptyStory } from '@/../test/emptyStory.ts'
import { loseAnswer } from '@/../test/lostAnswer.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { calls, control, server } from '@/../test/service.ts'
import type { SaveResult } from '@/api/failures'
import { type AlbumCardParams, pickerOf } from '@/bridge/routeRecords'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { type CardContentDraft, type DraftInPicker, ERROR_MESSAGE } from '@/store'

/**
 * Tests assign the result of phone.reopen() to this variable. The helpers read it at the moment of
 * the call, so they look into the store of the reopened app and not into the one before.
 */
let phone: Awaited<ReturnType<typeof parentsPhone>>
/**
 * edit() and open() replace this, and save(), drafts() and stored() follow it. After opening
 * another card, captions() therefore reads that other card.
 */
let card: AlbumCardParams
let removed: string[]
let timeline: string

beforeEach(async () => {
  ;[timeline] = await newFamily()
  phone = await parentsPhone()
  await phone.run(['albums', 'getAlbumsData'])
  // The first album of the family and its first card serve every test, and the empty defaults only
  // satisfy the types when something is absent.
  const [albumId = '', album] = Object.entries(phone.store.getState().albumsData?.[timeline]?.brisvale ?? {})[0] ?? []
  card = { id: Object.keys(album?.albumCards.items ?? {})[0] ?? '', albumId }
  removed = []
})

/** Presses "Save to album". */
async function save(): Promise<SaveResult> {
  const { saveContent } = await import('./saveContent')
  // What has been deleted leaves the list, so that a repeated save doesn't ask for it again. The
  // filter makes a new array, and the one handed to the running save stays as it was.
  const onDeleted = (ids: string[]) => {
    removed = removed.filter((id) => !ids.includes(id))
  }
  // Called once keepOwn is chosen. The second save runs apart from the first, which has already
  // ended as 'failed', and its promise is stored so that a test can wait for it.
  return saveContent(card, removed, onDeleted, () => {
    savedAgain = save()
  })
}
let savedAgain: Promise<string> | undefined
/** Answers the question of whose words are to stay, and gives what it has shown. */
async function choose(answer: 'keepOwn' | 'takeOthers') {
  // The others' texts come from the question as it stood before the answer. With no question open,
  // nothing is answered and the result is undefined, which makes the comparison in the test fail.
  const { whoseStays } = await import('@/bridge/othersChanges')
  const question = whoseStays.getState()
  question?.[answer]()
  return question?.others
}
/**
 * The store has one list for the drafts of all pickers, told apart by their picker value. A card
 * that is being edited and the same card being added to are two pickers.
 */
const drafts = () => phone.store.getState().contentForAdding.filter(({ picker }) => picker === pickerOf(card))
/**
 * Replaces the whole list, including what waits in other pickers. The order given here is the
 * order in which the card is arranged.
 */
const put = (drafts: CardContentDraft[]) => {
  const inPicker = drafts.map((draft) => ({ ...draft, picker: pickerOf(card) }))
  phone.StateHelper.setIn(['contentForAdding'], inPicker)
}
/**
 * The caption serves as draftId too, so a test can address a new draft by its name, as
 * correct('step', …) does. A draft made from a stored item has that item's uid instead.
 */
const memory = (caption: string): CardContentDraft => ({
  ...{ draftId: caption, caption, journalText: `The story of ${caption}`, postType: 'brisvale:journal' },
  ...{ contentDate: '2026-05-08T10:00:00Z', copyToTimeline: true },
})
/**
 * Deleted items keep their row with deletedAt set, so they have to be filtered out. Items with
 * equal positions come in the order in which they were inserted.
 */
const stored = () =>
  server.service.db.all`
    SELECT uid, caption FROM albumItems WHERE cardUid = ${card.id} AND deletedAt IS NULL ORDER BY position, rowid`
const captions = () => stored().map(({ caption }) => caption)
/**
 * No test closes a message, so the number grows with each failed attempt: three failures in a row
 * give 1, 2 and 3.
 */
const messages = () => phone.store.getState().popUpQueue.queue.length
const countOf = async (operation: string) => (await calls()).filter((name) => name === operation).length

/** Opens what the card holds to be edited: right after a save that is what was saved. */
async function edit() {
  // Emptying the list first makes open() fill the picker from what is stored. The cast to three
  // drafts only helps the destructuring, as a card may hold fewer or none.
  card = { ...card, editingMode: true }
  phone.StateHelper.reset('contentForAdding')
  await open()
  return drafts() as [DraftInPicker, DraftInPicker, DraftInPicker]
}
/** Corrects something in its editor. */
async function correct(draftId: string, changes: Partial<CardContentDraft>) {
  const { changeCardDraft } = await import('@/workflows/albums/cardCorrections')
  changeCardDraft(draftId, changes)
}

test('whatever of a save fails is said, stays in the picker, and is all that the next attempt sends', async () => {
  put(['smile', 'tooth', 'word'].map(memory))
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['smile', 'tooth', 'word'])

  const [smile, tooth, word] = await edit()
  // One save now has all kinds of work: 'smile' is to go, 'word' moves to the front, 'step' is new
  // and 'tooth' comes last.
  put([word, memory('step'), tooth])
  removed = [smile.draftId]
  const before = await countOf('uploadBrisvaleContentV3')
  // The operations stand in the order in which a save reaches them, so each attempt gets one step
  // further than the one before. Deletion comes last, and the picker must show the same three
  // drafts after every failure.
  for (const [attempt, operation] of [
    'uploadBrisvaleContentV3',
    'reorderAlbumCollectionMediaV3',
    'bulkDeleteMediaV2',
  ].entries()) {
    await control('fail', { operation, times: 1, status: 500 })
    expect([operation, await save(), messages()]).toEqual([operation, 'failed', attempt + 1])
    expect(drafts().map(({ caption }) => caption)).toEqual(['word', 'step', 'tooth'])
  }
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['word', 'step', 'tooth'])
  // Deletion was called twice, once failing and once succeeding. So was the upload: the second
  // attempt stored 'step', and the third and fourth had nothing left to upload.
  expect([await countOf('bulkDeleteMediaV2'), (await countOf('uploadBrisvaleContentV3')) - before]).toEqual([2, 2])
})

test('a save that is refused takes nothing from the card, but what had to make room for the new', async () => {
  put(Array.from({ length: 9 }, (_, at) => memory(`${at}`)))
  await save()
  const refuse = () =>
    control('fail', { operation: 'uploadBrisvaleContentV3', times: 1, message: ERROR_MESSAGE.STORAGE_FULL })

  const [, ...others] = await edit()
  // A card takes 10 items. Nine stored and one new just fit, so nothing has to leave beforehand,
  // and the refused upload leaves all nine in place.
  removed = [stored()[0]?.uid]
  put([...others, memory('new')])
  await refuse()
  expect([await save(), captions().length, messages()]).toEqual(['refused', 9, 1])

  removed = stored()
    .slice(0, 3)
    .map(({ uid }) => uid)
  // Nine stored and three new are 12, two too many. Of the three items to be removed, '0' and '1'
  // go before the upload and '2' waits until after it, so a refusal leaves '2' to '8'.
  put([...others.slice(2), memory('new'), memory('newer'), memory('newest')])
  await refuse()
  expect([await save(), captions(), messages()]).toEqual(['refused', ['2', '3', '4', '5', '6', '7', '8'], 2])
  // By now seven are stored and three are coming, which makes exactly 10. The upload goes first
  // this time, and '2' is deleted once it has succeeded.
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['3', '4', '5', '6', '7', '8', 'new', 'newer', 'newest'])
})

test('a photo that is taken out of a story is there as long as the save fails', async () => {
  const link = (await phone.pick(1, [timeline]))[0]?.link
  put([{ ...memory('smile'), link, localPath: link }])
  await save()
  const photos = () => server.service.db.all`SELECT mediaUid FROM albumItems`.map(({ mediaUid }) => !!mediaUid)
  const [smile] = await edit()
  await correct(smile.draftId, { link: undefined, deleteMedia: true })
  // Whichever of the two requests fails, the stored item must still point to its photo. Only the
  // save that goes through may clear it.
  for (const operation of ['uploadBrisvaleContentV3', 'updateAlbumCollectionMediaV3']) {
    await control('fail', { operation, times: 1, status: 500 })
    expect([operation, await save(), photos()]).toEqual([operation, 'failed', [true]])
  }
  expect([await save(), photos()]).toEqual(['saved', [false]])
})

test.each(['before', 'while'])(
  'what arrived without an answer, and is found %s it is saved again, comes once, as it was arranged and described since',
  async (moment) => {
    put(['smile', 'tooth'].map(memory))
    await loseAnswer('uploadBrisvaleContentV3', async () => expect(await save()).toBe('failed'))

    const [smile, tooth] = drafts() as [DraftInPicker, DraftInPicker]
    // The first save has stored both memories, but the phone doesn't know it. Order and caption
    // change before the next attempt, which has to match the drafts with the stored items and
    // bring the changes to those, not add two more.
    put([tooth, smile])
    await correct(smile.draftId, { caption: 'wide smile' })
    // With the update failing, the check at the start of the save can't tell that the memories
    // have arrived. They have to be recognised while they are being sent again.
    if (moment === 'while') await control('fail', { operation: 'getAlbumUpdates', status: 502 })
    expect(await save()).toBe('saved')
    expect(captions()).toEqual(['tooth', 'wide smile'])
  },
)

test('whoever corrects a title leaves to others all that they have changed in the card meanwhile', async () => {
  put(['smile', 'tooth', 'word'].map(memory))
  await save()
  const [smile, tooth] = await edit()
  const { db } = server.service
  const { userUid } = db.get`SELECT userUid FROM albumItems WHERE uid = ${smile.draftId}` as Row
  const day = '2026-04-01T08:00:00.000Z'
  // Moves 'smile' behind 'word', as somebody else's rearrangement. Nothing is moved in this
  // picker, so the save must not send its own older order over it.
  db.run`UPDATE albumItems SET position = position + 5 WHERE uid = ${smile.draftId}`
  db.run`UPDATE albumItems SET location = 'Rome', journalText = 'So wide', date = ${day} WHERE uid = ${tooth.draftId}`
  setTags(db, tooth.draftId, ['white'])
  touchItems(db, [smile.draftId, tooth.draftId])
  createItem(db, { cardUid: card.id, userUid, type: 'brisvale:journal', date: day, caption: 'step' })

  // Spreading the draft passes the old location, text and date along, as an editor would that
  // hands back all its fields. Only what differs from before may count as corrected, or Rome and
  // the new text would be overwritten.
  await correct(tooth.draftId, { ...tooth, caption: 'first tooth', tags: ['sharp'] })
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['first tooth', 'word', 'smile', 'step'])
  expect(db.get`SELECT location, journalText, date FROM albumItems WHERE uid = ${tooth.draftId}`).toMatchObject({
    ...{ location: 'Rome', journalText: 'So wide', date: day },
  })
  // Tags are merged, not replaced: 'white' was added by the other person and 'sharp' here, and
  // both started from an item without tags.
  expect(tagsOf(db, tooth.draftId)).toEqual(['white', 'sharp'])
})

test('whoever takes the photo out of a story leaves one that somebody else has put there since', async () => {
  const { db } = server.service
  const { uid: userUid } = db.get`SELECT uid FROM users` as Row
  // The uid is also the name of the stored file, which is why the photo shown in the question can
  // be recognised by the word 'newer'.
  const photo = (uid: string) => {
    db.run`
      INSERT INTO media (uid, key, isStored, mimetype, uploadProcessKey, createdAt)
      VALUES (${uid}, ${`${userUid}/${uid}.jpg`}, 1, 'jpg', ${uid}, '2026')`
    return uid
  }
  const [first, second] = ['first', 'second'].map((caption) =>
    createItem(db, {
      cardUid: card.id,
      userUid,
      type: 'brisvale:journal',
      date: new Date(),
      caption,
      mediaUid: photo(caption),
    }),
  ) as [string, string]
  await phone.run(['albums', 'updateAlbumsData'])
  await edit()
  for (const id of [first, second]) await correct(id, { link: undefined, deleteMedia: true })
  // Comes after the correction, so the photo that was to be taken out of the second story is no
  // longer the one that stands there. The first story has no such conflict.
  db.run`UPDATE albumItems SET mediaUid = ${photo('newer')} WHERE uid = ${second}`
  touchItems(db, [second])
  // Failed here means that the question was asked and nothing was sent. Once the other photo is
  // accepted, the next save still takes the photo out of the first story.
  expect(await save()).toBe('failed')
  expect(await choose('takeOthers')).toMatchObject([{ photo: expect.stringContaining('newer') }])
  expect(await save()).toBe('saved')
  const left = db.all`SELECT caption, mediaUid FROM albumItems ORDER BY position`
  expect(left).toMatchObject([{ mediaUid: null }, { mediaUid: 'newer' }])

  // Nobody else has done what was done here without an answer.
  await edit()
  await correct(second, { link: undefined, deleteMedia: true })
  // The removal reaches the server and only its answer is lost. The stored story then differs from
  // what the phone had listed, but through its own doing, so choosing another photo must save
  // without a question.
  await loseAnswer('uploadBrisvaleContentV3', save)
  const link = (await phone.pick(1, [timeline]))[0]?.link
  await correct(second, { link, localPath: link, deleteMedia: false })
  expect(await save()).toBe('saved')
})

test('new content comes behind what a card holds, which counts', async () => {
  const { roomLeft } = await import('./saveContent')
  put(Array.from({ length: 8 }, (_, at) => memory(`${at}`)))
  await save()
  const [first] = stored()
  deleteItems(server.service, [first?.uid])
  await phone.run(['albums', 'updateAlbumsData'])

  put(['smile', 'tooth'].map(memory))
  // Seven items are left after the deletion and two drafts wait, so of 10 places one remains.
  expect(roomLeft(card)(phone.store.getState())).toBe(1)
  expect(await save()).toBe('saved')
  expect(captions().slice(-3)).toEqual(['7', 'smile', 'tooth'])
})

test('a card is filled on its own Timeline, whichever child a notification brings on screen meanwhile', async () => {
  const { accountSubjects, timelineId: own } = phone.store.getState()
  const other = accountSubjects.find(({ timelineId }) => timelineId !== own)
  put([memory('smile')])
  await save()
  put([memory('tooth')])
  // Switches the child on screen, not the card. The save has to take its Timeline from the album;
  // with the current one 'tooth' would go astray.
  phone.StateHelper.setIn(['timelineId'], other?.timelineId ?? '')
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['smile', 'tooth'])

  put([memory('word')])
  await control('fail', { operation: 'uploadBrisvaleContentV3', times: 1, status: 500 })
  expect([await save(), drafts().map(({ caption }) => caption)]).toEqual(['failed', ['word']])
})

test('what somebody else has deleted meanwhile does not keep the rest from being saved, nor a text that was changed', async () => {
  put(['smile', 'tooth', 'word'].map(memory))
  await save()
  const [smile, tooth, word] = await edit()
  // 'smile' was to be removed here anyway, so its absence is no obstacle. 'word' is about to be
  // corrected, and a correction of an item that is gone can't be saved as such.
  deleteItems(server.service, [smile.draftId, word.draftId])
  removed = [smile.draftId]
  put([word, memory('step'), tooth])
  await correct(word.draftId, { caption: 'first word' })

  expect([await save(), messages()]).toEqual(['refused', 1])
  expect(drafts().map(({ caption }) => caption)).toEqual(['first word', 'step', 'tooth'])
  // The refusal has turned 'first word' from a correction into something new, so pressing save
  // again adds it to the card in the place it had in the picker.
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['first word', 'step', 'tooth'])
})

/** Opens the picker, as the screen does, and gives what is in it. */
async function open(params = card) {
  const { bringBack, keepDrafts } = await import('./keptDrafts')
  card = params
  // keepDrafts receives the list as bringBack has left it. Calling open() again after put() is
  // therefore how a test gets new drafts kept before the app is closed.
  bringBack(card, timeline)
  keepDrafts(card, drafts())
  return drafts().map(({ caption }) => caption)
}

test('what is refused for want of room stays with its card, and what is thrown away does not', async () => {
  await control('settings', { storageMb: 0 })
  const [photo] = await phone.pick(1, [timeline])
  put([{ ...photo, draftId: 'photo', caption: 'smile', postType: 'brisvale:photo' }])
  expect(await save()).toBe('refused')
  const { leaveDrafts } = await import('./keptDrafts')
  leaveDrafts(card, timeline)
  const { shownToasts } = await import('@/bridge/toasts')
  expect(shownToasts.getState()).toMatchObject([{ id: 'keptForNextTime' }]) // nobody has asked whether to throw it away
  await control('settings', { storageMb: null })
  phone = await phone.reopen()
  expect(await open()).toEqual(['smile'])
  // Imported again after the phone was reopened. The functions fetched before reopen() are not
  // used after it, here or in the other tests.
  const { dropDrafts } = await import('./keptDrafts')
  dropDrafts(card)
  expect(await open()).toEqual([])
})

test('what a card has no room for, since somebody else has added to it, waits until there is some', async () => {
  put(Array.from({ length: 8 }, (_, at) => memory(`${at}`)))
  await save()
  const { userId: userUid = '' } = phone.store.getState()
  await open()
  put([memory('new'), memory('newer')])
  await open() // which keeps them
  phone = await phone.reopen()
  createItem(server.service.db, {
    cardUid: card.id,
    userUid,
    type: 'brisvale:journal',
    date: new Date(),
    caption: 'theirs',
  })
  await phone.run(['albums', 'updateAlbumsData'])
  // The other person's item makes nine, so only the first of the two kept drafts fits. 'newer'
  // goes on waiting outside the picker.
  expect(await open()).toEqual(['new'])
  expect(await save()).toBe('saved')
  const { dropDrafts } = await import('./keptDrafts')
  // Throwing away what the picker holds must not touch 'newer', which was not shown. It appears
  // once a deletion brings the card from 10 items down to nine, and only then can it be thrown
  // away.
  dropDrafts(card)
  expect(await open()).toEqual([])

  deleteItems(server.service, [stored()[0]?.uid])
  await phone.run(['albums', 'updateAlbumsData'])
  expect(await open()).toEqual(['newer'])
  dropDrafts(card)
  expect(await open()).toEqual([])
})

test('what was put together for a card that somebody else has deleted begins the next one', async () => {
  const { items } = phone.store.getState().albumsData?.[timeline]?.brisvale[card.albumId]?.albumCards ?? {}
  // Taken before the deletion: the second card of the same album, which is to inherit the drafts.
  const [, next = ''] = Object.keys(items ?? {})
  await open()
  put([memory('smile')])
  deleteCards(server.service, [card.id])
  expect([await save(), messages(), drafts().length]).toEqual(['refused', 1, 1])

  const { isHomeless, leaveDrafts } = await import('./keptDrafts')
  expect(isHomeless(card, timeline)).toBe(true)
  // With its card gone the draft leaves this picker, but it is kept for the album, so the next
  // card opened there begins with it.
  leaveDrafts(card, timeline)
  expect(drafts()).toEqual([])
  phone = await phone.reopen()
  expect(await open({ ...card, id: next })).toEqual(['smile'])
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['smile'])
})

test('what was written for a card that somebody else deletes while the app is closed begins the next one there', async () => {
  await open()
  put([memory('smile')])
  await open()
  const story = { ...emptyStory, caption: 'Half a tit' }
  // A half-written story is kept under the card's id. After the card has disappeared it must be
  // found under the Timeline instead, while the finished draft moves on to the next card.
  phone.keepEntry('journal', card.id, story)
  phone = await phone.reopen()
  const [next = ''] = Object.keys(
    phone.store.getState().albumsData?.[timeline]?.brisvale[card.albumId]?.albumCards.items ?? {},
  ).filter((id) => id !== card.id)
  deleteCards(server.service, [card.id])
  await phone.run(['albums', 'updateAlbumsData'])
  expect(await open({ ...card, id: next })).toEqual(['smile'])
  expect(phone.unsavedEntry('journal', timeline)?.entry).toMatchObject({ caption: story.caption })
})

test('an app that is killed while a card is saved sends nothing again, and leaves each item in its place', async () => {
  put(['smile', 'tooth'].map(memory))
  await save()
  const [smile, tooth] = await edit()
  await open()
  put([smile, memory('step'), tooth])
  await open()
  phone = await phone.reopen()
  await edit()
  expect(await open()).toEqual(['smile', 'step', 'tooth'])

  // The request is carried out and only its answer is missing: the card ends up in the arranged
  // order although no further save follows. After the restart nothing may be waiting to be sent a
  // second time.
  await control('fail', { operation: 'reorderAlbumCollectionMediaV3', drop: true })
  await save()
  phone = await phone.reopen()
  card = { ...card, editingMode: false }
  expect(await open()).toEqual([])
  expect(captions()).toEqual(['smile', 'step', 'tooth'])
})

test('a memory that was stored without an answer stands in its card once, also after the app was killed', async () => {
  put([memory('smile')])
  await save()
  const [smile] = await edit()
  const chosen = { uri: 'word.jpg' } as DeviceAsset
  // The selection still lists the photo that 'word' was made from, matched by its uri. Once 'word'
  // is known to be stored, this entry must go, or the photo would be offered once more.
  phone.keepEntry('selection', card.id, [chosen])
  put([smile, memory('step'), { ...memory('word'), originalUri: chosen.uri }])
  await loseAnswer('uploadBrisvaleContentV3', async () => expect(await save()).toBe('failed'))
  // Changed after the upload whose answer was lost, so the server has 'step' and the phone 'big
  // step'. The restart must join the two into one item and keep the newer caption to be saved.
  await correct('step', { caption: 'big step' })
  await open()
  phone = await phone.reopen()
  await phone.run(['albums', 'updateAlbumsData'])
  await edit()
  expect(await open()).toEqual(['smile', 'big step', 'word'])
  expect(phone.unsavedEntry('selection', card.id)).toBeUndefined()
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['smile', 'big step', 'word'])
})

test('a memory that was stored without an answer does not come back once it is deleted', async () => {
  put([memory('smile'), memory('tooth')])
  await control('fail', { operation: 'uploadBrisvaleContentV3', drop: true })
  // Without these failures the phone would learn from an update that both memories had arrived. So
  // the save ends as failed, with the drafts still kept.
  await control('fail', { operation: 'getAlbumUpdates', times: 3, status: 502 })
  await open()
  expect(await save()).toBe('failed')
  phone = await phone.reopen()
  // Runs while both memories are stored, so the phone has seen them before one is deleted.
  // Otherwise the missing one would look as if it had never arrived.
  await phone.run(['albums', 'updateAlbumsData'])
  deleteItems(server.service, [stored()[0]?.uid])
  await phone.run(['albums', 'updateAlbumsData'])
  expect(await open()).toEqual([])
})

test('a correction that an earlier version of the app has kept is not lost', async () => {
  put([memory('smile')])
  await save()
  const [smile] = await edit()
  // Gives the kept draft an older shape, with editedItem and without place. It holds no record of
  // what the item said before, which is why the save has to ask even though nobody else has
  // changed the caption.
  const { place: _, ...kept } = { ...smile, caption: 'wide smile', editedItem: true as never }
  phone.keepEntry('card', `${card.id} edited`, [kept])
  phone = await phone.reopen()
  await edit()
  expect(await open()).toEqual(['wide smile'])
  await save()
  expect(await choose('keepOwn')).toEqual([{ caption: 'smile' }]) // nobody knows what had stood there
  expect(await savedAgain).toBe('saved')
  expect(captions()).toEqual(['wide smile'])
})

test('a text gives way to what somebody else has written since, unless whoever corrected it chooses otherwise', async () => {
  put([memory('smile'), memory('tooth')])
  await save()
  const [smile] = await edit()
  await open()
  await correct(smile.draftId, { caption: 'wide smi' })
  await open()
  phone = await phone.reopen()
  const [, tooth] = await edit()
  expect(await open()).toEqual(['wide smi', 'tooth'])
  await correct(tooth.draftId, { caption: 'first tooth' })
  // Has no condition, so both captions change and both corrections now collide: 'smile' was
  // corrected before the restart, 'tooth' after it. Only the second leads to a question, and the
  // first gives way.
  server.service.db.run`UPDATE albumItems SET caption = caption || '!'`
  touchItems(server.service.db, [smile.draftId, tooth.draftId])

  expect(await save()).toBe('failed')
  expect(captions()).toEqual(['smile!', 'tooth!'])
  expect(await choose('keepOwn')).toEqual([{ caption: 'tooth!' }]) // the picker shows no texts: the other had come back unseen
  expect(await savedAgain).toBe('saved')
  expect(captions()).toEqual(['smile!', 'first tooth'])
})

test('what was added last to a card that is being edited is there again after the app was killed', async () => {
  put([memory('smile')])
  await save()
  const [smile] = await edit()
  put([smile, memory('tooth')])
  await open()
  phone = await phone.reopen()
  await edit()
  expect(await open()).toEqual(['smile', 'tooth'])
})

test('what is new in a private album is not meant for the Timeline, even if it was before the album became private', async () => {
  const { addCardDraft } = await import('@/workflows/albums/cardDrafts')
  const ticks = () => drafts().map(({ copyToTimeline }) => copyToTimeline)
  await open()
  addCardDraft(card, memory('smile'))
  expect(ticks()).toEqual([true])
  await open()
  // Makes the album private. The draft kept before this still says that it is to be copied to the
  // Timeline, and opening it again has to take that back.
  await phone.run(['albums', 'updateAlbumPrivacy'], { albumUid: card.albumId, timelineUid: timeline, flag: false })
  phone = await phone.reopen()
  await phone.run(['albums', 'updateAlbumsData'])
  await open()
  const again = await import('@/workflows/albums/cardDrafts')
  again.addCardDraft(card, memory('tooth'))
  expect(ticks()).toEqual([false, false])
})

test('a photo that was added to the Timeline, by its picker or with a folder, is not meant to come there again', async () => {
  const { addCardDraft } = await import('@/workflows/albums/cardDrafts')
  const picked = await phone.pick(3, [timeline])
  const photos = picked.map((photo) => ({ ...photo, originalUri: photo.link, originalFilename: photo.link }))
  const ticks = () => {
    // Empties the picker first, so each call judges the three photos anew. The poll below repeats
    // this and would otherwise pile up drafts.
    put([])
    for (const photo of photos) addCardDraft(card, { ...photo, postType: 'brisvale:photo' })
    return drafts().map(({ copyToTimeline }) => copyToTimeline)
  }
  await phone.run(['media', 'handleCreatePosts'], { posts: photos.slice(0, 1) })
  await phone.run(['media', 'getOriginalMediaData'], { timelineId: timeline })
  expect(ticks()).toEqual([false, true, true])
  put(drafts().slice(0, 2))
  expect(await save()).toBe('saved')
  // Saving copied the second photo to the Timeline, so it loses its tick as well. That becomes
  // known only some time after the save, hence the poll.
  await expect.poll(ticks).toEqual([false, false, true])
})

test('a photo of the Timeline that is chosen for a folder from the phone stands once in both, whichever is copied', async () => {
  const { isShownOn } = await import('@/workflows/posts/createPostsOnce')
  const { copyCurrentPost } = await import('@/workflows/albums/copyToCard')
  const { cardItems } = await import('@/workflows/albums/cardItems')
  const posts = (await phone.pick(1, [timeline])).map((photo) => ({ ...photo, originalFilename: 'ph://1' }))
  await phone.run(['media', 'handleCreatePosts'], { posts })
  await phone.upload()
  await phone.run(['media', 'getActualDataForAccount'])
  put(posts.map((photo) => ({ ...photo, draftId: 'photo', postType: 'brisvale:photo', copyToTimeline: false })))
  expect(await save()).toBe('saved')
  const items = () => cardItems(phone.store.getState(), card.albumId, card.id)
  // The item has no post of its own, yet its photo counts as shown on the Timeline: the two are
  // matched by the picture. Copying the post to the card afterwards must find the same picture and
  // add nothing.
  expect(items().map(({ postId, media }) => [postId, media && isShownOn(timeline, media)])).toEqual([[null, true]])

  await phone.upload()
  await phone.run(['albums', 'updateAlbumsData'])
  phone.StateHelper.setIn(['currentPost'], phone.store.getState().media?.[timeline]?.[0] ?? null)
  await copyCurrentPost({ metadata: { id: card.id, albumId: card.albumId } })
  expect(items()).toHaveLength(1)
})

test('what is being put together when its album becomes private elsewhere is not copied to the Timeline', async () => {
  await open()
  put([memory('smile')])
  // Changed on the server only, so the draft still asks for a copy. The update at the start of the
  // save has to bring the news before anything is uploaded.
  server.service.db.run`UPDATE albums SET isPublic = 0 WHERE uid = ${card.albumId}`
  touchAlbums(server.service.db, [card.albumId])
  expect(await save()).toBe('saved')
  expect(server.service.db.all`SELECT postUid FROM albumItems`).toEqual([{ postUid: null }])
})

test('a photo that is chosen again after its album became private is not meant for the Timeline any more', async () => {
  const { useCardSelection } = await import('./useCardSelection')
  let selection = {} as ReturnType<typeof useCardSelection>
  // Shows nothing and only hands out what the hook returns. Each render replaces selection, so the
  // polls see the latest state.
  const Picker = () => {
    selection = useCardSelection(card, () => {})
    return null
  }
  const root = createRoot()
  root.render(createElement(Picker))
  const photo = { id: 'photo', uri: 'photo', mediaType: 'photo' } as DeviceAsset
  const isChosen = () => selection.selectedImages?.length === 1
  put([{ ...memory('smile'), originalUri: photo.uri }])
  await expect.poll(() => selection.add?.([photo])).toBe(true)
  await expect.poll(isChosen).toBe(true)
  // Takes the photo out and later puts it back. The draft returns with its caption, but the tick
  // for the Timeline is decided again by what the album is now.
  selection.toggleSelection(photo)
  await expect.poll(isChosen).toBe(false)
  await phone.run(['albums', 'updateAlbumPrivacy'], { albumUid: card.albumId, timelineUid: timeline, flag: false })
  await phone.run(['albums', 'updateAlbumsData'])
  selection.toggleSelection(photo)
  expect(drafts()).toMatchObject([{ caption: 'smile', copyToTimeline: false }])
  root.unmount()
})

test('what waits in two open pickers of a card stays in its own', async () => {
  const { addCardDraft } = await import('@/workflows/albums/cardDrafts')
  await edit()
  addCardDraft(card, memory('smile'))
  await open()
  expect(await open({ ...card, editingMode: false })).toEqual([])
  addCardDraft(card, memory('tooth'))
  // Saves the picker for adding only, so 'smile' still waits in the one for editing. It is stored
  // by the second save and therefore stands behind 'tooth'.
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['tooth'])
  card = { ...card, editingMode: true }
  expect(await save()).toBe('saved')
  expect(captions()).toEqual(['tooth', 'smile'])
})

test('what was put together stays when the right to add it is taken back, and is there once when it returns', async () => {
  const { isHomeless, leaveDrafts } = await import('./keptDrafts')
  const { permissions } = phone.store.getState()
  await open()
  put([memory('smile')])
  // With nothing but the right to read, the card counts as gone for these drafts although it still
  // exists.
  phone.StateHelper.setIn(['permissions'], { ...permissions, [timeline]: ['read_album'] })
  expect(isHomeless(card, timeline)).toBe(true)
  leaveDrafts(card, timeline)
  phone.StateHelper.setIn(['permissions'], permissions)
  // Leaving has put the draft aside for the album. Coming back to the same card must bring it
  // once, not from there and from the card's own kept drafts as well.
  expect(await open()).toEqual(['smile'])
})
