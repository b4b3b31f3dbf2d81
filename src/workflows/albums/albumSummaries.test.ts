/*
 * Checks order, counts and identity of album summaries on small hand-built states. Each number in
 * `cards` is how many contents one card holds, and the same `firsts` object goes into both states,
 * so its record has to come back.
 */
import { expect, test } from 'vitest'
import type { AlbumEntry, RootState } from '@/store'
import { albumSummaries } from './albumSummaries'

const album = (name: string, order: number, cards: number[]) =>
  ({
    metadata: { id: name, name, order },
    albumCards: {
      items: Object.fromEntries(
        cards.map((count, card) => [card, { cardContent: Object.fromEntries(Array(count).entries()) }]),
      ),
    },
  }) as unknown as AlbumEntry
const stateOf = (brisvale: Record<string, AlbumEntry>) =>
  ({ timelineId: 'mia', albumsData: { mia: { brisvale, recentlyAdded: [] } } }) as unknown as RootState

test('albums stand in their order with their counts, and stay the same records until they change', () => {
  const firsts = album('Firsts', 1, [0, 2, 1])
  // The nameless album is left out, and cards with 0, 2 and 1 contents count as three, two of them
  // filled.
  const before = albumSummaries()(stateOf({ firsts, arriving: album('', 2, []), garden: album('Garden', 0, []) }))
  expect(before).toMatchObject([
    { name: 'Garden', total_album_collections: 0, filled_album_collections: 0 },
    { name: 'Firsts', total_album_collections: 3, filled_album_collections: 2 },
  ])

  const after = albumSummaries()(stateOf({ firsts, garden: album('Garden', 2, [1]) }))
  expect(after?.map(({ name }) => name)).toEqual(['Firsts', 'Garden'])
  expect(after?.[0]).toBe(before?.[1])
  expect(albumSummaries('brisvale', 'leo')(stateOf({}))).toBeUndefined()
})
