/*
 * Checks how posts are cut into groups of ten and found again, with each group written as a string
 * of ids. An empty string stands for the empty group that ends a loaded feed.
 */
import { expect, test } from 'vitest'
import type { TimelinePost, TimelinePrompt } from '@/store'
import { placeOf, rowGroupsOf } from './rowGroups'

/**
 * What follows a comma in `file` changes the id of the medium but not its `original_filename`:
 * 'bath, sent again' is another file still named 'bath'.
 */
const post = (id: string, file = id) => {
  const [original_filename] = file.split(',')
  const media = [{ id: file, original_filename, file_size: 1 }]
  return { id, type: 'photo', date: 'today', media, likesCounter: 0, commentsCounter: 0 } as TimelinePost
}
const posts = (count: number) => Array.from({ length: count }, (_, at) => post(`${at}`))
const prompt = { id: 'prompt', type: 'brisvale' } as TimelinePrompt
const ids = (groups: { id: string }[][]) => groups.map((group) => group.map(({ id }) => id).join(' '))

// Ten posts and the prompt make 11 items: a full group, one with post 9 alone, and the empty one.
// With two posts the splice at 4 lands at the end; with one the prompt is left out.
test.each([
  { feed: { posts: undefined }, groups: [] },
  { feed: { posts: [] }, groups: [''] },
  { feed: { posts: posts(1), prompt }, groups: ['0', ''] },
  { feed: { posts: posts(2), prompt }, groups: ['0 1 prompt', ''] },
  { feed: { posts: posts(10), prompt }, groups: ['0 1 2 3 prompt 4 5 6 7 8', '9', ''] },
  { feed: { posts: posts(10) }, groups: ['0 1 2 3 4 5 6 7 8 9', ''] },
  { feed: { posts: posts(9), matching: new Set(['7', '3', 'gone']) }, groups: ['3 7', ''] },
  { feed: { posts: posts(9), matching: new Set<string>() }, groups: [''] },
])('the feed of $feed is cut into $groups', ({ feed, groups }) => {
  expect(ids(rowGroupsOf(feed))).toEqual(groups)
})

test('a post is found where the feed shows it, not where it stands without filter and suggestion', () => {
  const all = posts(30)
  // The prompt at place 4 pushes post 12 to 13, which is 10 * 1 + 3 in the second group.
  expect(placeOf(post('12'), rowGroupsOf({ posts: all, prompt }))).toBe(13)
  expect(placeOf(post('12'), rowGroupsOf({ posts: all, matching: new Set(['1', '12']) }))).toBe(1)
  expect(placeOf(post('3'), rowGroupsOf({ posts: all, matching: new Set(['1', '12']) }))).toBe(-1)
})

test('in a group, a photo of several children is one tile, which is found by the post of each', () => {
  const sameOfAnotherDay = { ...post('mia-evening', 'bath'), date: 'yesterday' }
  const sentAgain = post('leo-bath', 'bath, sent again')
  const all = [post('mia-bath', 'bath'), post('mia-park', 'park'), sentAgain, sameOfAnotherDay]
  const group = rowGroupsOf({ posts: all, isGroup: true })
  expect(ids(group)).toEqual(['mia-bath mia-park mia-evening', ''])
  expect(all.map((each) => placeOf(each, group))).toEqual([0, 1, 0, 2])

  const withComment = { ...sentAgain, commentsCounter: 1 }
  expect(ids(rowGroupsOf({ posts: [...all, withComment], isGroup: true }))).toEqual([
    'leo-bath mia-park mia-evening',
    '',
  ])

  // The filter comes before the merging of doubles: with mia-bath filtered out, leo-bath gets the
  // tile, behind mia-park as in `all`.
  const matching = new Set(['mia-park', 'leo-bath'])
  expect(ids(rowGroupsOf({ posts: all, isGroup: true, matching }))).toEqual(['mia-park leo-bath', ''])
  expect(ids(rowGroupsOf({ posts: all }))).toEqual(['mia-bath mia-park leo-bath mia-evening', ''])
})

test('a changed post renews its group only', () => {
  const before = rowGroupsOf({ posts: posts(30) })
  const changed = before.flat() as TimelinePost[]
  // Equal content in a new object: items are compared by identity, so the group of places 10 to 19
  // is renewed. The empty group is kept, as `every` holds for no items.
  changed[14] = post('14')
  const after = rowGroupsOf({ posts: changed }, before)
  expect(after.map((group, at) => group === before[at])).toEqual([true, false, true, true])
})
