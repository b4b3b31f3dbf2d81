import { createStore } from 'zustand/vanilla'
import { type RootState, shownPlace, type TimelineFilter } from '@/store'

/** What is searched, and with which filter. */
export interface PostSearch {
  filter: TimelineFilter
  /** The Timeline or the group. */
  place?: string | null
}

export interface FoundPosts extends PostSearch {
  /** Missing when the search has failed. */
  ids?: Set<string>
}

/** What the filter of the Timeline has found last. */
export const foundPosts = createStore<{ latest?: FoundPosts }>(() => ({}))

export const isFor = (search: PostSearch, found?: FoundPosts): found is FoundPosts =>
  found?.filter === search.filter && found.place === search.place

/** The posts that the filter of the Timeline lets through, where there is one and it has found any. */
export function filteredIds(state: RootState, latest?: FoundPosts) {
  const { filterTimeline: filter } = state
  if (!filter || !isFor({ filter, place: shownPlace(state) }, latest)) return undefined
  return latest.ids?.size ? latest.ids : undefined
}
