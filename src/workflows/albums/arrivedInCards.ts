import { claimCreated, correctionsOf, findUnanswered, forgetDrafts } from '@/api/unansweredDrafts'
import { cardOfPicker, pickersOf } from '@/bridge/routeRecords'
import { convertDateToStringForSending } from '@/formats/dates'
import { files } from '@/platform/files'
import {
  type CardContentDraft,
  type CardContentItem,
  type Every,
  keepEntry,
  StateHelper,
  store,
  type WrittenInCard,
} from '@/store'
import { type DraftFields, photoFields } from './cardCorrections'
import { draftOfItem, isUnsaved, keepDraftsAs } from './cardDrafts'
import { cardItems } from './cardItems'

interface StoredDraft {
  id: string
  postId: string | null
  /** What was corrected since it was sent, and how it was sent. */
  corrected?: DraftFields
  sent?: Partial<CardContentDraft>[]
}

/** Drafts that are stored are items of the card from now on, each in its place, also for an app that is killed. */
export function noteStored(cardId: string, stored: ReadonlyMap<string, StoredDraft>) {
  const asStored = <Draft extends CardContentDraft>(draft: Draft) => {
    const item = stored.get(draft.draftId)
    if (!item) return draft
    const { copyToTimeline: _, ...rest } = draft
    const { id, postId, corrected, sent } = item
    return { ...rest, cardItemId: id, postId, editedItem: corrected, replaces: corrected && sent }
  }
  const { contentForAdding, unsavedEntries } = store.getState()
  const [filler, editor] = pickersOf({ id: cardId })
  const edited = unsavedEntries.card?.[editor] ?? []
  const added = unsavedEntries.card?.[filler] ?? []
  keepDraftsAs(editor, edited.map(asStored))
  keepDraftsAs(filler, added.map(asStored).filter(isUnsaved))

  // Nor is a stored photo still chosen in the card's pickers.
  const sources = [...contentForAdding, ...edited, ...added].map(
    ({ draftId, originalUri }) => stored.has(draftId) && originalUri,
  )
  for (const picker of [filler, editor]) {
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
  const pickers = pickersOf({ id: cardId })
  const present = contentForAdding.filter(({ picker }) => cardOfPicker(picker) === cardId)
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
export function fieldsOf(corrected: Partial<Sent> = {}): DraftFields {
  const names = Object.keys(corrected) as Exclude<keyof Sent, 'cardId'>[]
  return names.includes('link') ? [...names, ...photoFields] : names
}
