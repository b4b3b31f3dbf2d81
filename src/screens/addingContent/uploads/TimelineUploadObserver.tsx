import { useEffect } from 'react'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { useIsConnected } from '@/platform/device/network'
import { useCustomSelector } from '@/store'
import { processQueue } from '@/workflows/uploads/processQueue'
import { rebuildQueue } from '@/workflows/uploads/rebuildQueue'
import { takeOverCreated } from '@/workflows/uploads/takeOverCreated'

/** Carries the files of new posts and album items into the storage, for as long as the app runs. */
export function TimelineUploadObserver() {
  const created = useCustomSelector((state) => state.timelinePostsToUpload)
  const queue = useCustomSelector((state) => state.timelineUploadingQueue)
  const authorized = useCustomSelector((state) => state.authorized)
  const sessionId = useCustomSelector((state) => state.sessionId)
  const isConnected = useIsConnected()
  const { state } = useAppState()

  useWhenever([created, queue, authorized, isConnected, state], () => {
    takeOverCreated()
    processQueue()
  })

  // Every session begins with a look for lost uploads. The one of a sign-in has begun before somebody is in.
  useEffect(() => {
    if (authorized && sessionId) rebuildQueue()
  }, [authorized, sessionId])

  return null
}
