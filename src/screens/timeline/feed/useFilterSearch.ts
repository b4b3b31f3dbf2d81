import { useEffect, useMemo, useState } from 'react'
import {
  type RootState,
  store,
  type TimelineFilter,
  type TimelinePost,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { shownTimelines } from '@/workflows/posts/shownPosts'

interface Search {
  filter: TimelineFilter
  /** The Timeline or the group that is searched. */
  place?: string | null
}

interface Answer extends Search {
  /** Missing when the search has failed. */
  ids?: Set<string>
}

const shownPlace = ({ groupsOfSubjectsId, timelineId }: RootState) => groupsOfSubjectsId ?? timelineId

/**
 * Finds the posts that the filter lets through, anew whenever the posts change. An answer counts for the filter and the
 * Timeline that it was asked for; what was found stays when it can't be found again.
 */
export function useFilterSearch(posts?: TimelinePost[]) {
  const filter = useCustomSelector((state) => state.filterTimeline)
  const place = useCustomSelector(shownPlace)
  const [latest, setLatest] = useState<Answer>()

  // biome-ignore lint/correctness/useExhaustiveDependencies: other posts are a reason to search again
  useEffect(() => {
    if (!filter) return
    let isWanted = true
    search({ filter, place }).then((answer) => {
      if (isWanted) setLatest((known) => (answer.ids || !isFor(answer, known) ? answer : known))
    })
    return () => {
      isWanted = false
    }
  }, [filter, place, posts])

  return useMemo(() => {
    if (!filter) return { filterState: 'off' as const, matching: undefined }
    const answer = isFor({ filter, place }, latest) ? latest : undefined
    const filterState = answer ? (answer.ids ? ('found' as const) : ('failed' as const)) : ('searching' as const)
    return { filterState, matching: answer?.ids ?? nothing }
  }, [filter, place, latest])
}

const nothing = new Set<string>()

const isFor = (search: Search, answer?: Answer): answer is Answer =>
  answer?.filter === search.filter && answer.place === search.place

async function search({ filter, place }: Search): Promise<Answer> {
  const state = store.getState()
  const timelines = state.groupsOfSubjectsId ? shownTimelines(state) : undefined
  const query = { timelineId: state.timelineId ?? '', filters: filter, limit: 10_000, skip: 0, timelines }
  const ids = await WorkflowRunner.run(['media', 'getFilteredPosts'], query)
  return { filter, place, ids: ids && new Set(ids) }
}
