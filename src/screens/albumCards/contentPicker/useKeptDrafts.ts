import { useEffect, useRef, useState } from 'react'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { bringBack, dropDrafts, keepDrafts, leaveDrafts } from './keptDrafts'
import { useCardDrafts } from './useCardDrafts'

/**
 * Keeps what is written, recorded and chosen for a card until it is saved or thrown away: it is there again when somebody
 * comes back to fill the card, or another one if this one is gone.
 */
export function useKeptDrafts(card: AlbumCardParams, timelineId: string) {
  const [hasComeBack] = useState(() => bringBack(card, timelineId))
  const drafts = useCardDrafts(card)
  useWhenever([drafts], () => keepDrafts(card, drafts))

  const isOver = useRef(false)
  const leave = useStableCallback(() => (isOver.current ? dropDrafts(card) : leaveDrafts(card, timelineId)))
  useEffect(() => leave, [leave]) // not before: the screen is seen while it goes
  return {
    /** Whether something was there again. */
    hasComeBack,
    /** To be called once it is saved or thrown away. */
    finish() {
      isOver.current = true
    },
  }
}
