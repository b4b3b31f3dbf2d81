import { useMemo, useRef, useState } from 'react'
import { useStore } from 'zustand'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useWhenever } from '@/components/useWhenever'
import { useIsConnected } from '@/platform/device/network'
import { shownPlace, store, type TimelinePost, useCustomSelector, WorkflowRunner } from '@/store'
import { type FoundPosts, foundPosts, isFor, type PostSearch } from '@/workflows/posts/foundPosts'
import { shownTimelines } from '@/workflows/posts/shownPosts'

/** What the list is drawn with. */
interface Result {
  place?: string | null
  filterState: 'off' | 'searching' | 'found' | 'failed'
  matching?: Set<string>
}

/** For so long the sheet in which a filter was chosen still covers the posts. Most answers come sooner. */
const untilUncovered = 300

/**
 * Finds the posts that the filter lets through, anew whenever the posts change. An answer counts for the filter and the
 * Timeline that it was asked for; what was found stays when it can't be found again.
 */
export function useFilterSearch(posts?: TimelinePost[]) {
  const filter = useCustomSelector((state) => state.filterTimeline)
  const place = useCustomSelector(shownPlace)
  const { latest } = useStore(foundPosts)
  const isConnected = useIsConnected()
  const [retries, setRetries] = useState(0)
  const [uncovered, setUncovered] = useState<typeof filter>()
  const drawn = useRef<Result>({ filterState: 'off' })

  useWhenever([filter, place, posts, isConnected, retries], () => {
    if (!filter) return
    let isWanted = true
    const timer = setTimeout(() => setUncovered(filter), untilUncovered)
    search({ filter, place }).then((answer) => {
      if (isWanted && (answer.ids || !isFor(answer, foundPosts.getState().latest))) {
        foundPosts.setState({ latest: answer })
      }
    })
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  })

  const result = useMemo(() => {
    const answer = filter && isFor({ filter, place }, latest) ? latest : undefined
    const isCovered = filter && !answer && filter !== uncovered && drawn.current.place === place
    if (!isCovered) drawn.current = { place, ...(filter ? resultOf(answer) : { filterState: 'off' }) }
    return drawn.current
  }, [filter, place, latest, uncovered])
  useRetryOnline(result.filterState === 'failed', () => setRetries(retries + 1))
  return result
}

function resultOf(answer?: FoundPosts): Result {
  if (!answer) return { filterState: 'searching', matching: nothing }
  return { filterState: answer.ids ? 'found' : 'failed', matching: answer.ids ?? nothing }
}

const nothing = new Set<string>()

async function search({ filter, place }: PostSearch): Promise<FoundPosts> {
  const state = store.getState()
  const timelines = state.groupsOfSubjectsId ? shownTimelines(state) : undefined
  const query = { timelineId: state.timelineId ?? '', filters: filter, limit: 10_000, skip: 0, timelines }
  const ids = await WorkflowRunner.run(['media', 'getFilteredPosts'], query)
  return { filter, place, ids: ids && new Set(ids) }
}
