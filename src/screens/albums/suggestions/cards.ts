import type { TimelineAlbums, TimelinePrompt } from '@/store'

/** A card of the sheet. It stays the same card when a shuffle puts another suggestion on it. */
export interface SuggestionCard {
  id: number
  prompt: TimelinePrompt
  /** 0 for the one on show, then the boxes from left to right. */
  place: number
}

/** One on show and three boxes. */
const room = 4

export const deal = (prompts: readonly TimelinePrompt[]): SuggestionCard[] =>
  prompts.slice(0, room).map((prompt, place) => ({ id: place, prompt, place }))

export const onShow = (cards: readonly SuggestionCard[]) => cards.find(({ place }) => place === 0)

/** Puts a card on show. The one that was there takes its box. */
export function swap(cards: SuggestionCard[], chosen: number): SuggestionCard[] {
  const box = cards.find(({ id }) => id === chosen)?.place
  if (!box) return cards
  return cards.map((card) =>
    card.id === chosen ? { ...card, place: 0 } : card.place === 0 ? { ...card, place: box } : card,
  )
}

/** The card on show stays, the others get what was suggested now. Those that nothing is left for go. */
export function refill(cards: readonly SuggestionCard[], prompts: readonly TimelinePrompt[]): SuggestionCard[] {
  const shown = onShow(cards)?.prompt.id
  const others = prompts.filter(({ id }) => id !== shown)
  const filled = cards.flatMap((card) => {
    if (card.place === 0) return card
    const prompt = others.shift()
    return prompt ? { ...card, prompt } : []
  })
  const taken = filled.map(({ place }) => place).sort((one, other) => one - other)
  return filled.map((card) => ({ ...card, place: taken.indexOf(card.place) }))
}

/** Whether the suggested card is not in the albums any more. Albums that are not loaded prove nothing. */
export function isMissing({ id, album }: TimelinePrompt, albums?: TimelineAlbums['brisvale']) {
  return !!albums && !albums[album.id]?.albumCards.items[id]
}
