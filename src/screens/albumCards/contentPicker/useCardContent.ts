import { useState } from 'react'
import { type CardContentDraft, StateHelper, store, useCustomSelector } from '@/store'

/** What a card is to hold, in its order, and what leaves it. It is all kept until the card is saved or left. */
export function useCardContent() {
  const contentForAdding = useCustomSelector((state) => state.contentForAdding)
  /** Stored items that are deleted when the card is saved. */
  const [removed, setRemoved] = useState<string[]>([])
  /** How it was when the person began to rearrange it. */
  const [before, setBefore] = useState<{ contentForAdding: CardContentDraft[]; removed: string[] }>()
  const isNew = ({ copyToTimeline }: CardContentDraft) => copyToTimeline !== undefined

  return {
    contentForAdding,
    removed,
    forgetRemoved: () => setRemoved([]),

    reorderMode: !!before,
    startRearranging: () => setBefore({ contentForAdding: store.getState().contentForAdding, removed }),
    endRearranging: () => setBefore(undefined),
    undoRearranging() {
      if (!before) return
      StateHelper.setIn(['contentForAdding'], before.contentForAdding)
      setRemoved(before.removed)
      setBefore(undefined)
    },
    arrange: (drafts: CardContentDraft[]) => StateHelper.setIn(['contentForAdding'], drafts),

    removeItem({ draftId, cardItemId }: CardContentDraft) {
      StateHelper.updateIn(['contentForAdding'], (drafts) => drafts.filter((draft) => draft.draftId !== draftId))
      if (cardItemId) setRemoved((ids) => [...ids, cardItemId])
    },

    hasNewItems: contentForAdding.some(isNew),
    /** Whether new items come to the Timeline, too. */
    isCopying: contentForAdding.some(({ copyToTimeline }) => copyToTimeline),
    toggleCopy: ({ draftId }: CardContentDraft) =>
      StateHelper.updateIn(['contentForAdding'], (drafts) =>
        drafts.map((draft) =>
          draft.draftId === draftId ? { ...draft, copyToTimeline: !draft.copyToTimeline } : draft,
        ),
      ),
    copyAll: (copyToTimeline: boolean) =>
      StateHelper.updateIn(['contentForAdding'], (drafts) =>
        drafts.map((draft) => (isNew(draft) ? { ...draft, copyToTimeline } : draft)),
      ),
  }
}
