import { type PropsWithChildren, useEffect, useState } from 'react'
import { loadScript } from '@/platform/app/loadScript'
import { persist, store } from '@/store'

/** Renders nothing, not even a placeholder, until the kept state is back. */
export function PersistGate({ children }: PropsWithChildren) {
  const [isRestored, setIsRestored] = useState(false)

  useEffect(() => {
    restore().then(() => setIsRestored(true))
  }, [])

  return isRestored ? children : null
}

async function restore() {
  await persist.restored
  if (!store.getState().leaving) return
  // The app was killed in the middle of a sign-out: nobody sees anything before that is done.
  const { finishLeaving } = await loadScript(() => import('@/api/session/logout'))
  finishLeaving()
}
