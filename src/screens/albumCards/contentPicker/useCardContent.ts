import { useState } from 'react'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import type { CardContentDraft } from '@/store'
import { changeDraftsIn, isThereAlready } from '@/workflows/albums/cardDrafts'
import { withoutUnwantedCopy } from './keptDrafts'
import { useCardDrafts } from './useCardDrafts'

/** What a card is to hold, in its order, and what leaves it. It is all kept until the card is saved or left. */
export function useCardContent(card: AlbumCardParams) {
  const contentForAdding = useCardDrafts(card)
  /** Stored items that are deleted when the card is saved. */
  const [removed, setRemoved] = useState<string[]>([])
  /** How it was when the person began to rearrange it. */
  const [before, setBefore] = useState<{ contentForAdding: CardContentDraft[]; removed: string[] }>()
  const isNew = ({ copyToTimeline }: CardContentDraft) => copyToTimeline !== undefined
  const isNotThere = (draft: CardContentDraft) => isNew(draft) && !isThereAlready(card.albumId, draft)

  return {
    contentForAdding,
    removed,
    forgetRemoved: (deleted: string[]) => setRemoved((ids) => ids.filter((id) => !deleted.includes(id))),

    reorderMode: !!before,
    startRearranging: () => setBefore({ contentForAdding, removed }),
    endRearranging: () => setBefore(undefined),
    undoRearranging() {
      if (!before) return
      const unlessChanged = (draft: CardContentDraft) =>
        contentForAdding.find(({ draftId }) => draftId === draft.draftId) ?? withoutUnwantedCopy(card)(draft)
      changeDraftsIn(card, () => before.contentForAdding.map(unlessChanged))
      setRemoved(before.removed)
      setBefore(undefined)
    },
    arrange: (drafts: CardContentDraft[]) => changeDraftsIn(card, () => drafts),

    removeItem({ draftId, cardItemId }: CardContentDraft) {
      changeDraftsIn(card, (drafts) => drafts.filter((draft) => draft.draftId !== draftId))
      if (cardItemId) setRemoved((ids) => [...ids, cardItemId])
    },

    /** What is on the Timeline already is copied there only by its own tick. */
    canCopyAll: contentForAdding.some(isNotThere),
    /** Whether new items come to the Timeline, too. */
    isCopying: contentForAdding.some(({ copyToTimeline }) => copyToTimeline),
    toggleCopy: ({ draftId }: CardContentDraft) =>
      changeDraftsIn(card, (drafts) =>
        drafts.map((draft) =>
          draft.draftId === draftId ? { ...draft, copyToTimeline: !draft.copyToTimeline } : draft,
        ),
      ),
    copyAll: (copyToTimeline: boolean) =>
      changeDraftsIn(card, (drafts) =>
        drafts.map((draft) => ((copyToTimeline ? isNotThere : isNew)(draft) ? { ...draft, copyToTimeline } : draft)),
      ),
  }
}
