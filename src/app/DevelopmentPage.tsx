import { lazy, Suspense, useEffect, useState } from 'react'
import { onDevelopmentPage } from '@/platform/developmentPage'

const ComponentsScreen = lazy(() => import('@/screens/components'))

/** Every component of the app in its states, for those who build it. Lies over the app when it is asked for. */
export function DevelopmentPage() {
  const [isOpen, setIsOpen] = useState(false)
  useEffect(() => {
    onDevelopmentPage(() => setIsOpen(true))
  }, [])

  return (
    isOpen && (
      <Suspense>
        <ComponentsScreen />
      </Suspense>
    )
  )
}
