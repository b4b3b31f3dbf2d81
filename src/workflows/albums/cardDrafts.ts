import { randomId } from '@/platform/randomId'
import { type CardContentDraft, keepEntry, StateHelper, store } from '@/store'

/** Puts something new behind what a card is to hold. */
export const addCardDraft = (draft: Omit<CardContentDraft, 'draftId'>) =>
  StateHelper.mergeIn(['contentForAdding'], [{ ...draft, draftId: randomId() }])

/** Changes one of the things that a card is to hold. It is sent anew when the card is saved. */
export const changeCardDraft = (draftId: string, changes: Partial<CardContentDraft>) =>
  StateHelper.updateIn(['contentForAdding'], (drafts) =>
    drafts.map((draft) => (draft.draftId === draftId ? { ...draft, ...changes, editedItem: true } : draft)),
  )

/** Under which name a card's own items are kept while they are edited, with what is new among them. */
export const editedCard = (cardId: string) => `${cardId} edited`
export const cardOfDrafts = (name: string) => name.replace(/ edited$/, '')

/** Drafts that are stored are items of the card from now on, each in its place, also for an app that is killed. */
export function noteStored(cardId: string, stored: ReadonlyMap<string, { id: string; postId: string | null }>) {
  const asStored = (draft: CardContentDraft) => {
    const item = stored.get(draft.draftId)
    if (!item) return draft
    const { copyToTimeline: _, editedItem: __, deleteMedia: ___, ...rest } = draft
    return { ...rest, cardItemId: item.id, postId: item.postId }
  }
  const { contentForAdding, unsavedEntries } = store.getState()
  const edited = unsavedEntries.card?.[editedCard(cardId)]
  if (edited) keepEntry('card', editedCard(cardId), edited.map(asStored))
  const added = unsavedEntries.card?.[cardId]?.filter(({ draftId }) => !stored.has(draftId))
  keepEntry('card', cardId, added?.length ? added : undefined)
  StateHelper.setIn(['contentForAdding'], contentForAdding.map(asStored))
}
