/*
 * Checks that a filter, a selection and a copy begun in one place end when another comes on
 * screen, and outlast a mere renaming. The cases share one store.
 */
import { expect, test } from 'vitest'
import type { RootState, TimelinePost } from '@/store'
import { StateHelper, store } from '@/store'

const filterTimeline = { keywords: 'sea' }
const timelineMultipleDeleteInitialPost = { id: 'first' } as TimelinePost
const begun = { filterTimeline, timelineMultipleDeleteInitialPost, copyToAlbum: true }

test.each<[string, Partial<RootState>, isKept: boolean]>([
  ['another child', { timelineId: 'biscuit' }, false],
  ['a group', { groupsOfSubjectsId: 'cousins' }, false],
  ['the same child, renamed', { timelineId: 'mia', baby_name: 'Mia Rose' }, true],
])('what was begun on a Timeline, when there comes %s', (_, arriving, isKept) => {
  // Clears the group 'cousins' that the case before leaves, which would otherwise outrank any
  // `timelineId`. It comes before `begun`, since a change of place afterwards would end that.
  StateHelper.setAll({ timelineId: 'mia', groupsOfSubjectsId: null })
  StateHelper.setAll(begun)
  StateHelper.setAll(arriving)
  const none = { filterTimeline: null, timelineMultipleDeleteInitialPost: null, copyToAlbum: false }
  expect(store.getState()).toMatchObject(isKept ? begun : none)
})
