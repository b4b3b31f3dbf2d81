import { useEffect, useMemo } from 'react'
import { useStore } from 'zustand'
import { store, type TimelinePost, useCustomSelector, WorkflowRunner } from '@/store'
import { type FoundPosts, foundPosts, isFor, type PostSearch, shownPlace } from '@/workflows/posts/foundPosts'
import { shownTimelines } from '@/workflows/posts/shownPosts'

/**
 * Finds the posts that the filter lets through, anew whenever the posts change. An answer counts for the filter and the
 * Timeline that it was asked for; what was found stays when it can't be found again.
 */
export function useFilterSearch(posts?: TimelinePost[]) {
  const filter = useCustomSelector((state) => state.filterTimeline)
  const place = useCustomSelector(shownPlace)
  const { latest } = useStore(foundPosts)

  // biome-ignore lint/correctness/useExhaustiveDependencies: other posts are a reason to search again
  useEffect(() => {
    if (!filter) return
    let isWanted = true
    search({ filter, place }).then((answer) => {
      if (isWanted && (answer.ids || !isFor(answer, foundPosts.getState().latest))) {
        foundPosts.setState({ latest: answer })
      }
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

async function search({ filter, place }: PostSearch): Promise<FoundPosts> {
  const state = store.getState()
  const timelines = state.groupsOfSubjectsId ? shownTimelines(state) : undefined
  const query = { timelineId: state.timelineId ?? '', filters: filter, limit: 10_000, skip: 0, timelines }
  const ids = await WorkflowRunner.run(['media', 'getFilteredPosts'], query)
  return { filter, place, ids: ids && new Set(ids) }
}
