import { randomId } from '@/platform/randomId'
import { type CardContentDraft, StateHelper } from '@/store'

/** Puts something new behind what a card is to hold. */
export const addCardDraft = (draft: Omit<CardContentDraft, 'draftId'>) =>
  StateHelper.mergeIn(['contentForAdding'], [{ ...draft, draftId: randomId() }])

/** Changes one of the things that a card is to hold. It is sent anew when the card is saved. */
export const changeCardDraft = (draftId: string, changes: Partial<CardContentDraft>) =>
  StateHelper.updateIn(['contentForAdding'], (drafts) =>
    drafts.map((draft) => (draft.draftId === draftId ? { ...draft, ...changes, editedItem: true } : draft)),
  )
