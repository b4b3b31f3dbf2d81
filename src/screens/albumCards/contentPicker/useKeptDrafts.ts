import { useEffect, useState } from 'react'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { bringBack, keepDrafts, leaveDrafts } from './keptDrafts'
import { useCardDrafts } from './useCardDrafts'

/**
 * Keeps what is written, recorded and chosen for a card, so that it is there again when the app was killed and somebody
 * comes back to fill the card, or another one if this one is gone. Gives whether something came back.
 */
export function useKeptDrafts(card: AlbumCardParams, timelineId: string) {
  const [hasComeBack] = useState(() => bringBack(card, timelineId))
  const drafts = useCardDrafts(card)
  useWhenever([drafts], () => keepDrafts(card, drafts))

  const leave = useStableCallback(() => leaveDrafts(card, timelineId))
  useEffect(() => leave, [leave]) // not before: the screen is seen while it goes
  return hasComeBack
}
