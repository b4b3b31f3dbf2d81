import { useEffect, useState } from 'react'
import { type CardContentDraft, persist, StateHelper, store, useCustomSelector } from '@/store'

/**
 * Keeps what is written, recorded and chosen for a card, so that it is there again when the app was killed and somebody
 * comes back to fill the card. Whoever saves or leaves it has no need of that any more. Gives whether something came
 * back.
 */
export function useKeptDrafts(cardId: string) {
  const [hasComeBack] = useState(() => bringBack(cardId))
  const drafts = useCustomSelector((state) => state.contentForAdding)

  useEffect(
    () =>
      keep(
        cardId,
        drafts.filter(({ cardItemId }) => !cardItemId),
      ),
    [cardId, drafts],
  )
  useEffect(() => () => keep(cardId, []), [cardId])
  return hasComeBack
}

function bringBack(cardId: string) {
  const { unsavedEntries, contentForAdding } = store.getState()
  const present = new Set(contentForAdding.map(({ draftId }) => draftId))
  const missing = unsavedEntries.card?.[cardId]?.filter(({ draftId }) => !present.has(draftId))
  if (!missing?.length) return false
  StateHelper.setIn(['contentForAdding'], [...missing, ...contentForAdding])
  return true
}

function keep(cardId: string, drafts: CardContentDraft[]) {
  StateHelper.updateIn(['unsavedEntries'], ({ card: { [cardId]: _, ...others } = {}, ...all }) => ({
    ...all,
    card: drafts.length ? { ...others, [cardId]: drafts } : others,
  }))
  persist.flush()
}
