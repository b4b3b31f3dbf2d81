import { useShallow } from 'zustand/react/shallow'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import { useCustomSelector } from '@/store'
import { draftsIn } from '@/workflows/albums/cardDrafts'

/** What is being put together for a card at the moment. */
export const useCardDrafts = (card: AlbumCardParams) => useCustomSelector(useShallow(draftsIn(card)))
