import { useEffect, useState } from 'react'
import { navigationRef } from '@/bridge/navigation'
import { later } from '@/components/loading/later'
import { onDevelopmentPage } from '@/platform/app/developmentPage'

const ComponentsScreen = later(() => import('@/screens/developmentPage/ComponentsScreen'), 'ComponentsScreen')

/** Every component of the app in its states, for those who build it. Lies over the app until a screen is opened. */
export function DevelopmentPage() {
  const [isOpen, setIsOpen] = useState(false)
  useEffect(() => {
    onDevelopmentPage(() => setIsOpen(true))
    return navigationRef.addListener('state', ({ data }) => {
      if (data.state && data.state.routes.length > 1) setIsOpen(false)
    })
  }, [])

  return isOpen && <ComponentsScreen />
}
