import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { useIsConnected } from '@/platform/device/network'
import { useCustomSelector } from '@/store'
import { copyOriginals } from '@/workflows/uploads/copyOriginals'
import { processQueue } from '@/workflows/uploads/processQueue'
import { rebuildOncePerSession } from '@/workflows/uploads/rebuildQueue'
import { takeOverCreated } from '@/workflows/uploads/takeOverCreated'
import { askForUnanswered } from '@/workflows/uploads/unansweredFiles'

/** Carries the files of new posts and album items into the storage, for as long as the app runs. */
export function TimelineUploadObserver() {
  const created = useCustomSelector((state) => state.timelinePostsToUpload)
  const queue = useCustomSelector((state) => state.timelineUploadingQueue)
  const authorized = useCustomSelector((state) => state.authorized)
  const unanswered = useCustomSelector((state) => state.unansweredDrafts)
  const sessionId = useCustomSelector((state) => state.sessionId)
  const permissions = useCustomSelector((state) => state.permissions)
  const isConnected = useIsConnected()
  const { state } = useAppState()

  useWhenever([created, queue, authorized, isConnected, state], () => {
    takeOverCreated()
    copyOriginals()
    processQueue()
  })

  // The session of a sign-in has begun before somebody is in.
  useWhenever([authorized, sessionId, isConnected, state, permissions], () => {
    if (authorized && sessionId) rebuildOncePerSession()
  })

  useWhenever([authorized, unanswered], () => {
    if (authorized) askForUnanswered()
  })

  return null
}
