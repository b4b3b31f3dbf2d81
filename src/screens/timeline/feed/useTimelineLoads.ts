import { useCallback, useRef, useState } from 'react'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useWhenever } from '@/components/useWhenever'
import { useIsConnected } from '@/platform/device/network'
import { everySubject, store, useCustomSelector, WorkflowRunner } from '@/store'
import { shownTimelines } from '@/workflows/posts/shownPosts'

/** Loads every Timeline that this device does not hold yet, the one on screen first. */
export function useTimelineLoads() {
  const [loading, setLoading] = useState<string[]>([])

  /** Shows a Timeline as busy for as long as something takes. */
  const whileLoading = useCallback(async <T>(timelineId: string, work: () => Promise<T>) => {
    setLoading((ids) => [...ids, timelineId])
    try {
      return await work()
    } finally {
      setLoading((ids) => ids.filter((_, at) => at !== ids.indexOf(timelineId)))
    }
  }, [])

  const getTimelineContent = useCallback(
    (showLoading = false, timelineId = store.getState().timelineId ?? '') => {
      const load = () => WorkflowRunner.run(['media', 'getAllPosts'], timelineId)
      return showLoading ? whileLoading(timelineId, load) : load()
    },
    [whileLoading],
  )

  return { loading, whileLoading, getTimelineContent, isWaiting: useMissingTimelines(getTimelineContent) }
}

/** Gives whether posts of what is on screen may still arrive. */
function useMissingTimelines(load: (showLoading: boolean, timelineId: string) => Promise<boolean>) {
  const authorized = useCustomSelector((state) => state.authorized)
  const media = useCustomSelector((state) => state.media)
  const subjectCount = useCustomSelector(
    (state) => state.accountSubjects.length + state.followingAccountSubjects.length,
  )
  const isConnected = useIsConnected()
  const [failed, setFailed] = useState(none)
  const isRunning = useRef(false)
  const isWanted = useRef(false)

  const loadMissing = async () => {
    isWanted.current = true
    if (isRunning.current) return
    isRunning.current = true
    let tried = none
    for (;;) {
      if (isWanted.current) tried = none
      isWanted.current = false
      const next = missing(tried)
      if (!next) break
      if (!(await load(true, next))) tried = new Set([...tried, next])
      setFailed(tried)
    }
    setFailed(tried) // what had failed may have come in another way
    isRunning.current = false
  }
  useWhenever([authorized, isConnected, media, subjectCount], () => {
    if (authorized && isConnected) loadMissing()
  })
  useRetryOnline(authorized && failed.size > 0, loadMissing)

  // Who has just signed up may still be on the way to the first Timeline: an invitation is being accepted.
  const isShownPending = useCustomSelector(
    (state) => !state.timelineId || shownTimelines(state).some((id) => !failed.has(id)),
  )
  return isConnected && isShownPending
}

const none: ReadonlySet<string> = new Set()

function missing(tried: ReadonlySet<string>) {
  const state = store.getState()
  const shown = shownTimelines(state)
  const ids = everySubject()
    .map(({ timelineId }) => timelineId)
    .filter((id) => !state.media?.[id] && !tried.has(id))
  return ids.find((id) => shown.includes(id)) ?? ids[0]
}
