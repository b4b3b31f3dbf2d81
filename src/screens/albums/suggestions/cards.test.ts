/*
 * Checks dealing, swapping and refilling of the suggestion cards. Prompts are single letters, and
 * the results are read as a string in the order of the places.
 */
import { expect, test } from 'vitest'
import type { TimelinePrompt } from '@/store'
import { deal, refill, type SuggestionCard, swap } from './cards'

/**
 * Only id is filled in, as that is all the tested functions read of a prompt.
 */
const prompts = (names: string) => [...names].map((id) => ({ id }) as TimelinePrompt)
/** From the card on show to the last box. */
const shown = (cards: SuggestionCard[]) =>
  cards
    .toSorted((one, other) => one.place - other.place)
    .map(({ prompt }) => prompt.id)
    .join('')

test('a chosen card changes places with the one on show', () => {
  // Card 2 holds c. It goes to place 0 and a takes place 2, which reads c, b, a, d.
  const cards = swap(deal(prompts('abcd')), 2)
  expect(shown(cards)).toBe('cbad')
  expect(shown(swap(cards, 3))).toBe('dbac')
  // Card 2 is already on show, so the very same array comes back.
  expect(swap(cards, 2)).toBe(cards)
})

test.each([
  { stored: 'wxyz', after: 'cxwy' },
  { stored: 'cxyz', after: 'cyxz' },
  { stored: 'xc', after: 'cx' },
  { stored: 'c', after: 'c' },
])('a shuffle to $stored keeps the card on show', ({ stored, after }) => {
  // New prompts are dealt in array order, not by place. The array is a, b, c, d at places 2, 1, 0,
  // 3, so w lands on place 2, x on 1 and y on 3: c, x, w, y.
  const cards = refill(swap(deal(prompts('abcd')), 2), prompts(stored))
  expect(shown(cards)).toBe(after)
  // Places stay without gaps when cards drop out. For 'xc' places 0 and 2 are left, and 2 becomes
  // 1.
  expect(cards.map(({ place }) => place).sort()).toEqual([...after].map((_, place) => place))
})
