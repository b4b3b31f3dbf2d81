import isEqual from 'fast-deep-equal'
import { claimCreated, correctionsOf, findUnanswered, forgetDrafts } from '@/api/unansweredDrafts'
import { cardOfPicker, pickerOf } from '@/bridge/routeRecords'
import { convertDateToStringForSending } from '@/formats/dates'
import { files } from '@/platform/files'
import { randomId } from '@/platform/randomId'
import {
  type CardContentDraft,
  type CardContentItem,
  type DraftInPicker,
  type Every,
  keepEntry,
  type RootState,
  StateHelper,
  store,
  type WrittenInCard,
} from '@/store'
import { changedElsewhere } from '../othersChanges'
import { keywordChanges, withChanges } from '../posts/tags'
import { cardItems } from './cardItems'

type PickerParams = Parameters<typeof pickerOf>[0]
type Fields = NonNullable<CardContentDraft['editedItem']>

/** What is being put together in one picker. */
export const draftsIn =
  (card: PickerParams) =>
  ({ contentForAdding }: Pick<RootState, 'contentForAdding'>) =>
    contentForAdding.filter(({ picker }) => picker === pickerOf(card))

/** Changes that, and nothing in another one. */
export function changeDraftsIn(card: PickerParams, change: (drafts: DraftInPicker[]) => CardContentDraft[]) {
  const picker = pickerOf(card)
  StateHelper.updateIn(['contentForAdding'], (all) => [
    ...all.filter((draft) => draft.picker !== picker),
    ...change(draftsIn(card)({ contentForAdding: all })).map((draft) => ({ ...draft, picker })),
  ])
}

/** Puts something new behind what a card is to hold. */
export const addCardDraft = (card: PickerParams, draft: Omit<CardContentDraft, 'draftId'>) =>
  changeDraftsIn(card, (drafts) => [...drafts, { ...draft, draftId: randomId() }])

/** An item of a card as it is edited there. */
export const draftOfItem = (item: CardContentItem, place: number) =>
  ({
    draftId: item.id,
    cardItemId: item.id,
    place,
    link: item.media?.file_path ?? item.media?.local_path ?? '',
    localPath: item.media?.local_path ?? undefined,
    caption: item.caption ?? '',
    journalText: item.journalText ?? '',
    contentDate: convertDateToStringForSending(item.date),
    postType: item.type,
    location: item.location ?? '',
    duration: item.duration ?? undefined,
    tags: item.albumContentTags.map(({ name }) => name),
    postId: item.postId,
  }) satisfies CardContentDraft & Every<WrittenInCard>

/** No photo reads as in an item. */
const valuesOf = ({ link = '', ...draft }: CardContentDraft, names: Fields): Partial<CardContentDraft> =>
  Object.fromEntries(names.map((name) => [name, name === 'link' ? link : draft[name]]))

/** What somebody else has written in an item since it was changed here. */
export function changedInItem(item: CardContentDraft, { editedItem = [], replaces = [], ...draft }: CardContentDraft) {
  const own = valuesOf(draft, editedItem)
  const { caption, journalText, location, contentDate } = item
  const words = { caption, journalText, location } satisfies Every<Omit<WrittenInCard, 'tags'>>
  // A photo has one address on the device that it came from, and another once it is stored.
  const isFromHere = [own, ...replaces].some(({ link }) => link && link === item.localPath)
  const link = isFromHere ? item.localPath : item.link
  return changedElsewhere({ ...words, contentDate, link }, own, replaces)
}

/** An item as others have left it, with what was changed here. What nobody has seen here gives way to them. */
export function withOwnChanges(item: CardContentDraft, draft: CardContentDraft): CardContentDraft {
  const { draftId, originalUri, editedItem = [], replaces: [before, ...more] = [], unseen } = draft
  const others = changedInItem(item, draft)
  const isOwn = (name: keyof CardContentDraft) => {
    const field = photoFields.includes(name) ? 'link' : name
    return !(field in others && unseen?.includes(field))
  }
  const own = editedItem.filter(isOwn)
  if (!own.length) return { ...item, draftId, originalUri }
  const { tags = [] } = item
  const merged = withChanges(tags, keywordChanges(before?.tags ?? tags, draft.tags ?? []))
  return {
    ...{ ...item, ...valuesOf(draft, own), draftId, originalUri, editedItem: own, unseen },
    ...(own.includes('tags') && { tags: merged }),
    replaces: [{ ...before, tags }, ...more],
  }
}

/** Changes one of the things that a card is to hold, and notes what differs: of a stored item, only that is sent. */
export function changeCardDraft(draftId: string, changes: Partial<CardContentDraft>) {
  const change = (draft: DraftInPicker): DraftInPicker => {
    const { editedItem = [], replaces: [before, ...more] = [], unseen } = draft
    const changed = (Object.keys(changes) as Fields).filter(
      (name) => !editedItem.includes(name) && !isEqual(draft[name], changes[name]),
    )
    return {
      ...{ ...draft, ...changes, ...noteFields([...editedItem, ...changed]) },
      replaces: [{ ...valuesOf(draft, changed), ...before }, ...more],
      unseen: unseen?.filter((name) => !(name in changes)),
    }
  }
  StateHelper.updateIn(['contentForAdding'], (drafts) =>
    drafts.map((draft) => (draft.draftId === draftId ? change(draft) : draft)),
  )
}

const noteFields = (names: Fields) => ({ editedItem: names.length ? names : undefined })

/** From now on, the changes of stored items may replace this, too: what they are told, and what somebody agreed to. */
export const noteReplaceable = (card: PickerParams, formOf: (draft: CardContentDraft) => Partial<CardContentDraft>) =>
  changeDraftsIn(card, (drafts) =>
    drafts.map((draft) =>
      draft.cardItemId && draft.editedItem
        ? { ...draft, replaces: [...(draft.replaces ?? [{}]), formOf(draft)] }
        : draft,
    ),
  )

/** To be called before they are sent: they may be stored, although no answer comes. */
export const noteSending = (card: PickerParams) =>
  noteReplaceable(card, (draft) => valuesOf(draft, draft.editedItem ?? []))

/** Lets these fields be as others have written them, once the drafts are brought up to date. */
export const giveWay = (card: PickerParams, fieldsOf: (draft: CardContentDraft) => Fields) =>
  changeDraftsIn(card, (drafts) =>
    drafts.map((draft) => ({ ...draft, unseen: [...(draft.unseen ?? []), ...fieldsOf(draft)] })),
  )

/** What is lost unless it is saved. */
export const isUnsaved = ({ cardItemId, editedItem }: CardContentDraft) => !cardItemId || !!editedItem

interface StoredDraft {
  id: string
  postId: string | null
  /** What was corrected since it was sent, and how it was sent. */
  corrected?: Fields
  sent?: Partial<CardContentDraft>[]
}

/** Drafts that are stored are items of the card from now on, each in its place, also for an app that is killed. */
export function noteStored(cardId: string, stored: ReadonlyMap<string, StoredDraft>) {
  const asStored = <Draft extends CardContentDraft>(draft: Draft) => {
    const item = stored.get(draft.draftId)
    if (!item) return draft
    const { copyToTimeline: _, ...rest } = draft
    const corrections = { ...noteFields(item.corrected ?? []), replaces: item.corrected && item.sent }
    return { ...rest, cardItemId: item.id, postId: item.postId, ...corrections }
  }
  const { contentForAdding, unsavedEntries } = store.getState()
  const editor = pickerOf({ id: cardId, editingMode: true })
  const edited = unsavedEntries.card?.[editor] ?? []
  if (edited.length) keepEntry('card', editor, edited.map(asStored))
  const added = unsavedEntries.card?.[cardId] ?? []
  const unsaved = added.map(asStored).filter(isUnsaved)
  keepEntry('card', cardId, unsaved.length ? unsaved : undefined)

  // Nor is a stored photo still chosen in the card's pickers.
  const sources = [...contentForAdding, ...edited, ...added].map(
    ({ draftId, originalUri }) => stored.has(draftId) && originalUri,
  )
  for (const picker of [cardId, editor]) {
    const chosen = unsavedEntries.selection?.[picker]?.filter(({ uri }) => !sources.includes(uri))
    keepEntry('selection', picker, chosen?.length ? chosen : undefined)
  }
  StateHelper.setIn(['contentForAdding'], contentForAdding.map(asStored))
}

/** A draft as it is sent, by which it is known again after a lost answer. */
export const sentForm = (cardId: string, draft: CardContentDraft) => ({
  cardId,
  cardItemId: draft.cardItemId,
  postType: draft.postType,
  ...({
    caption: draft.caption ?? '',
    journalText: draft.journalText ?? '',
    location: draft.location ?? '',
    tags: draft.tags ?? [],
  } satisfies Every<WrittenInCard>),
  contentDate: convertDateToStringForSending(draft.contentDate ?? draft.date),
  link: (draft.link && files.isOnDevice(draft.link) && (draft.localPath ?? draft.link)) || '',
})

type Sent = ReturnType<typeof sentForm>

/** What a card holds that can have become of a new item: others may have corrected its text since, but hardly its time. */
export const itemsAlike = (albumId: string, cardId: string) => (sent: Sent) => {
  if (sent.cardItemId || sent.cardId !== cardId) return []
  const isSameText = ({ journalText }: CardContentItem) => (journalText ?? '') === sent.journalText
  return cardItems(store.getState(), albumId, cardId)
    .filter(
      (item) =>
        item.type === sent.postType &&
        Date.parse(item.date) === Date.parse(sent.contentDate) &&
        (item.media?.local_path ?? '') === sent.link,
    )
    .sort((one, other) => +isSameText(other) - +isSameText(one))
}

/** Notes as stored what the albums have brought of the drafts whose saving was not answered. */
export function noteArrivedInCard(albumId: string, cardId: string) {
  const { contentForAdding, unsavedEntries } = store.getState()
  const pickers = [pickerOf({ id: cardId }), pickerOf({ id: cardId, editingMode: true })]
  const present = contentForAdding.filter(({ picker }) => pickers.includes(picker))
  const kept = pickers.flatMap((name) => unsavedEntries.card?.[name] ?? [])
  const arrived = new Map<string, StoredDraft>()
  for (const draft of [...present, ...kept]) {
    const found =
      !draft.cardItemId && findUnanswered(draft.draftId, sentForm(cardId, draft), itemsAlike(albumId, cardId))
    if (!found) continue
    claimCreated([found.created.id])
    forgetDrafts([draft.draftId])
    // An earlier version of the app noted less of what it sent: what reads as in the item needs no correction.
    const stored = sentForm(cardId, draftOfItem(found.created, 0))
    const corrected = found.corrected && correctionsOf(found.corrected, [stored])
    arrived.set(draft.draftId, { ...found.created, corrected: fieldsOf(corrected), sent: found.sent })
  }
  if (arrived.size) noteStored(cardId, arrived)
}

/**
 * To be called after each sync: what has come can be deleted again before its card is opened. Whoever is filling a card
 * sees to that with `noteArrivedInCard`.
 */
export function noteArrivedInCards() {
  const { albumsData, contentForAdding, unsavedEntries } = store.getState()
  const waiting = new Set(Object.keys(unsavedEntries.card ?? {}).map(cardOfPicker))
  for (const { picker } of contentForAdding) waiting.delete(cardOfPicker(picker))
  if (!waiting.size) return
  for (const { brisvale, custom } of Object.values(albumsData ?? {})) {
    for (const [albumId, { albumCards }] of Object.entries({ ...brisvale, ...custom })) {
      for (const cardId of waiting) if (cardId in albumCards.items) noteArrivedInCard(albumId, cardId)
    }
  }
}

/** The fields of a draft that belong to what was corrected in its sent form. */
export function fieldsOf(corrected: Partial<Sent> = {}): Fields {
  const names = Object.keys(corrected) as Exclude<keyof Sent, 'cardId'>[]
  return names.includes('link') ? [...names, ...photoFields] : names
}

export const fileFields: Fields = ['link', 'localPath', 'fileSize', 'originalFilename']
const photoFields: Fields = [...fileFields, 'deleteMedia']
