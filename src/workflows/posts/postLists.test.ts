/*
 * Checks joinPages and mergePosts on plain objects, without a store or a server. The helpers fill
 * in what merging reads, so that each test states just what matters to it.
 */
import { expect, test } from 'vitest'
import type { TimelinePost } from '@/store'
import { joinPages, mergePosts } from './postLists'

const post = (id: string, other: object = {}) =>
  ({
    id,
    date: '2026-01-01T00:00:00Z',
    updatedAt: '2026-01-01 00:00:00.000',
    displayLikes: [],
    displayComments: [],
    media: [],
    ...other,
  }) as unknown as TimelinePost

/**
 * The day has to be a single digit, as a 0 is written before it.
 */
const like = (uid: string, day: number) => ({ uid, userUid: uid, created_at: `2026-01-0${day}T00:00:00Z` })
const file = (...sizes: string[]) => [{ id: 'file', mediaSizes: sizes.map((id) => ({ id })) }]

test('a post through which the end of a page goes is whole again', () => {
  const first = post('b', { displayLikes: [like('x', 3), like('y', 2)], media: file('small', 'squared') })
  const second = post('b', {
    displayLikes: [like('y', 2), like('z', 4)],
    media: file('squared', 'middle'),
    isLikedByMe: 1,
  })
  // Both halves of b have the same updatedAt, so neither is newer and joinHalves unites them: like
  // y and size squared, which both carry, stay once.
  const joined = [
    ...joinPages([
      [post('c'), first],
      [second, post('a')],
    ]).values(),
  ]
  expect(joined.map(({ id }) => id)).toEqual(['c', 'b', 'a'])
  expect(joined[1]).toMatchObject({
    isLikedByMe: 1,
    displayLikes: [{ uid: 'z' }, { uid: 'x' }, { uid: 'y' }],
    media: file('small', 'squared', 'middle'),
  })
})

test('posts find their place: the latest first, and on one date the larger id', () => {
  const later = { date: '2026-01-02T00:00:00Z' }
  const list = [post('m', later), post('m1'), post('k')]
  const arrived = [post('z', later), post('l'), post('a', later), post('a0'), post('x', { deletedAt: '2026' })]
  // On 2 January z, m, a; on the 1st m1, l, k, a0. The deleted x does not get in.
  expect(mergePosts(list, arrived).map(({ id }) => id)).toEqual(['z', 'm', 'a', 'm1', 'l', 'k', 'a0'])
})

test('the newer version of a post stays, in whatever form the times are written', () => {
  const held = post('a', { caption: 'newer', updatedAt: '2026-01-01T10:00:00.000Z' })
  const arrived = post('a', { caption: 'older', updatedAt: '2026-01-01 09:00:00.000' })
  expect(mergePosts([held], [arrived])).toEqual([held])
  // The other way round, the newer version arrives and replaces the one in the list.
  expect(mergePosts([arrived], [held])).toEqual([held])
})
