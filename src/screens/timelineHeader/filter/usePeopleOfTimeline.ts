/*
 * Loads the people of the current Timeline and gives back those the user may filter by. It loads
 * again when the Timeline, the state of the app or the count of retries changes.
 */
import isEqual from 'fast-deep-equal'
import { useState } from 'react'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { may, useCustomSelector, WorkflowRunner } from '@/store'

type People = NonNullable<Awaited<ReturnType<typeof loadPeople>>>

const loadPeople = () => WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: true })

/** Whose posts, comments and likes can be looked for. Who only looks at a Timeline finds just their own. */
export function usePeopleOfTimeline() {
  const timelineId = useCustomSelector((state) => state.timelineId)
  const userId = useCustomSelector((state) => state.userId)
  const seesEverybody = useCustomSelector(may('update_timeline'))
  const appState = useAppState()
  // The id is kept with the list, so that after a switch the people of the former Timeline are not
  // offered.
  const [known, setKnown] = useState<{ timelineId: typeof timelineId; people: People }>()
  const [isLoading, setIsLoading] = useState(true)
  const [retries, setRetries] = useState(0)

  useWhenever([timelineId, appState, retries], () => {
    // Belongs to one load: once the cleanup has cleared it, a late answer is ignored.
    let isWanted = true
    setIsLoading(true)
    loadPeople().then((people) => {
      if (!isWanted) return
      setIsLoading(false)
      const latest = people && { timelineId, people }
      // An equal list keeps the old object, which spares a render. A load without a result leaves
      // the known list alone.
      if (latest) setKnown((before) => (isEqual(before, latest) ? before : latest))
    })
    return () => {
      isWanted = false
    }
  })

  const everybody = known?.timelineId === timelineId ? known?.people : undefined
  useRetryOnline(!isLoading && !everybody, () => setRetries(retries + 1))
  const people = seesEverybody ? everybody : everybody?.filter(({ id }) => id === userId)
  // Loading again behind a known list does not count as loading.
  return { people, isLoading: isLoading && !people }
}
