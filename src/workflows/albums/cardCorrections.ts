import isEqual from 'fast-deep-equal'
import { type CardContentDraft, type DraftInPicker, type Every, StateHelper, type WrittenInCard } from '@/store'
import { changedElsewhere, photoOf } from '../othersChanges'
import { keywordChanges, withChanges } from '../posts/tags'
import { changeDraftsIn, isCorrected, type PickerParams } from './cardDrafts'

/** Names of fields. */
export type DraftFields = (keyof CardContentDraft)[]

/** They are changed together. */
export const fileFields: DraftFields = ['link', 'localPath', 'fileSize', 'originalFilename']
export const photoFields: DraftFields = [...fileFields, 'deleteMedia']

/** Some fields of a draft. Without a photo its address is empty, as it is in an item. */
const only = ({ link = '', ...draft }: CardContentDraft, names: DraftFields): Partial<CardContentDraft> =>
  Object.fromEntries(names.map((name) => [name, name === 'link' ? link : draft[name]]))

/** Changes one of the things that a card is to hold, and notes what differs: of a stored item, only that is sent. */
export function changeCardDraft(draftId: string, changes: Partial<CardContentDraft>) {
  const change = (draft: DraftInPicker): DraftInPicker => {
    const { editedItem = [], replaces: [before, ...more] = [], givesWay } = draft
    const changed = (Object.keys(changes) as DraftFields).filter(
      (name) => !editedItem.includes(name) && !isEqual(draft[name], changes[name]),
    )
    return {
      ...draft,
      ...changes,
      editedItem: [...editedItem, ...changed],
      replaces: [{ ...only(draft, changed), ...before }, ...more],
      givesWay: givesWay?.filter((name) => !(name in changes)),
    }
  }
  StateHelper.updateIn(['contentForAdding'], (drafts) =>
    drafts.map((draft) => (draft.draftId === draftId ? change(draft) : draft)),
  )
}

/** What somebody else has written in an item since it was changed here. */
export function changedInItem(item: CardContentDraft, draft: CardContentDraft) {
  const { editedItem = [], replaces = [] } = draft
  const own = only(draft, editedItem)
  const known = [own, ...replaces].map(({ link }) => ({ photo: link }))
  const link = photoOf({ file_path: item.link, local_path: item.localPath }, known)
  const { caption, journalText, location, contentDate } = item
  const words = { caption, journalText, location } satisfies Every<Omit<WrittenInCard, 'tags'>>
  return changedElsewhere({ ...words, contentDate, link }, own, replaces)
}

/** An item as others have left it, with what was changed here. */
export function withOwnChanges(item: CardContentDraft, draft: CardContentDraft): CardContentDraft {
  const { draftId, originalUri, editedItem = [], givesWay = [], replaces: [before, ...more] = [] } = draft
  const others = changedInItem(item, draft)
  const own = editedItem.filter((name) => {
    const field = photoFields.includes(name) ? 'link' : name
    return !(field in others && givesWay.includes(field))
  })
  if (!own.length) return { ...item, draftId, originalUri }
  const { tags = [] } = item
  const ownTags = keywordChanges(before?.tags ?? tags, draft.tags ?? [])
  return {
    ...item,
    ...only(draft, own),
    ...(own.includes('tags') && { tags: withChanges(tags, ownTags) }),
    ...{ draftId, originalUri, givesWay, editedItem: own },
    replaces: [{ ...before, tags }, ...more],
  }
}

/** From now on, corrections may replace this, too: what was sent of them, and what somebody agreed to replace. */
export const letReplace = (card: PickerParams, formOf: (draft: CardContentDraft) => Partial<CardContentDraft>) =>
  changeDraftsIn(card, (drafts) =>
    drafts.map((draft) =>
      isCorrected(draft) ? { ...draft, replaces: [...(draft.replaces ?? [{}]), formOf(draft)] } : draft,
    ),
  )

/** To be called before corrections are sent: they may be stored, although no answer comes. */
export const noteSending = (card: PickerParams) => letReplace(card, (draft) => only(draft, draft.editedItem ?? []))

/** From now on, these fields give way to what others have written. */
export const letGiveWay = (card: PickerParams, fieldsOf: (draft: CardContentDraft) => DraftFields) =>
  changeDraftsIn(card, (drafts) =>
    drafts.map((draft) => ({ ...draft, givesWay: [...(draft.givesWay ?? []), ...fieldsOf(draft)] })),
  )
