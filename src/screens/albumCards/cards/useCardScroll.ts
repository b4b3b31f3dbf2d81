import type { FlashListRef } from '@shopify/flash-list'
import { type RefObject, useEffect, useEffectEvent } from 'react'

/** The grid is laid out by then. */
const untilShown = 100

/** Brings a card into sight once, when the screen was opened for it. */
export function useCardScroll(
  list: RefObject<FlashListRef<any> | null>,
  { cardIds, target, rowHeight, onScroll }: Scroll,
) {
  const scroll = useEffectEvent(() => {
    list.current?.scrollToOffset({ offset: cardOffset(cardIds.indexOf(target ?? ''), rowHeight), animated: true })
    onScroll()
  })
  const isLoaded = cardIds.length > 0
  useEffect(() => {
    if (!target || !isLoaded) return
    const timer = setTimeout(scroll, untilShown)
    return () => clearTimeout(timer)
  }, [target, isLoaded])
}

interface Scroll {
  cardIds: string[]
  /** Nothing when there is no card to be brought. */
  target?: string
  rowHeight: number
  onScroll: () => void
}

/** One row stays above the card's. */
const cardOffset = (place: number, rowHeight: number) => rowHeight * Math.max(0, Math.floor(place / 2) - 1)
