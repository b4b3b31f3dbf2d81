import { type PropsWithChildren, useEffect, useState } from 'react'
import { finishLeaving } from '@/api/session/logout'
import { persist } from '@/store'

/** Renders nothing, not even a placeholder, until the kept state is back. */
export function PersistGate({ children }: PropsWithChildren) {
  const [isRestored, setIsRestored] = useState(false)

  useEffect(() => {
    persist.restored.then(() => {
      finishLeaving()
      setIsRestored(true)
    })
  }, [])

  return isRestored ? children : null
}
