import { expect, test } from 'vitest'
import type { RootState, TimelinePost } from '@/store'
import { StateHelper, store } from '@/store'

const filterTimeline = { keywords: 'sea' }
const timelineMultipleDeleteInitialPost = { id: 'first' } as TimelinePost

test.each<[string, Partial<RootState>, isKept: boolean]>([
  ['another child', { timelineId: 'biscuit' }, false],
  ['a group', { groupsOfSubjectsId: 'cousins' }, false],
  ['the same child, renamed', { timelineId: 'mia', baby_name: 'Mia Rose' }, true],
])('the filter and the selection, when there comes %s', (_, arriving, isKept) => {
  StateHelper.setAll({ timelineId: 'mia', groupsOfSubjectsId: null })
  StateHelper.setAll({ filterTimeline, timelineMultipleDeleteInitialPost })
  StateHelper.setAll(arriving)
  const state = store.getState()
  expect([!!state.filterTimeline, !!state.timelineMultipleDeleteInitialPost]).toEqual([isKept, isKept])
})
