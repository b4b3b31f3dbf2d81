/*
 * Checks, case by case, which picture stands for a card and whether the service has finished with
 * it. Each row gives a name, the items, the expected link and the expected readiness.
 */
import { expect, test } from 'vitest'
import { type AlbumCard, getCorrectCardData, isProcessed } from './albumCards'

/**
 * One empty size is enough, as the code looks only at the length of the list.
 */
const mediaSizes = [{}]
const photo = { file_path: 'http://storage/a.jpg', local_path: 'file:///a.jpg' }
const video = { file_path: 'http://storage/b.mp4', local_path: 'file:///b.mp4' }

/** Items of a card, as they came into it. */
const cardOf = (...items: object[]) =>
  ({
    metadata: { coverUrl: 'http://cdn/teddy.png' },
    cardContent: Object.fromEntries(items.map((item, id) => [`item ${id}`, { mediaOrder: id, ...item }])),
  }) as AlbumCard

// Types appear with and without their prefix, and both spellings have to count as the same kind.
// In the last row the photo has order 1 and the entry order 2, so the photo is the cover.
test.for([
  ['an empty card', [], 'http://cdn/teddy.png', false],
  ['a photo', [{ type: 'brisvale:photo', media: { ...photo, mediaSizes } }], 'http://storage/a_squared.jpg', true],
  ['a video', [{ type: 'video', media: { ...video, mediaSizes } }], 'http://storage/b_thumbnail.jpg', true],
  ['a photo on its way', [{ type: 'photo', media: { ...photo, mediaSizes: [] } }], 'file:///a.jpg', false],
  ['a written entry', [{ type: 'brisvale:journal', media: null }], null, true],
  [
    'an entry with a photo',
    [{ type: 'journal', media: { ...photo, mediaSizes } }],
    'http://storage/a_squared.jpg',
    true,
  ],
  [
    'a photo that was dragged before an entry',
    [
      { type: 'journal', mediaOrder: 2 },
      { type: 'photo', mediaOrder: 1, media: { ...photo, mediaSizes } },
    ],
    'http://storage/a_squared.jpg',
    true,
  ],
] as const)('%s gives a card its cover', ([, items, link, isReady]) => {
  const card = cardOf(...items)
  expect(getCorrectCardData(card).link).toBe(link)
  expect(isProcessed(card)).toBe(isReady)
})
