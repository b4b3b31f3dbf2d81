import { Suspense, useEffect } from 'react'
import { later } from './navigation/later'
import { PersistGate } from './PersistGate'
import { AnimatedAppLoader } from './splash/AnimatedAppLoader'
import { startOutsideServices } from './startOutsideServices'

const loadMain = () => import('./Main')
const Main = later(loadMain, 'Main')
const Sessions = later(() => import('./observers/Sessions'), 'Sessions')

/**
 * The root of the app. Nothing renders before the kept state is back, and no screen before the texts are there
 * and the splash has played; meanwhile the rest of the script arrives.
 */
export function App() {
  useEffect(() => {
    startOutsideServices()
    loadMain().catch(() => {}) // asked for again when it is needed
  }, [])

  return (
    <PersistGate>
      <Suspense>
        <Sessions />
      </Suspense>
      <AnimatedAppLoader>
        <Suspense>
          <Main />
        </Suspense>
      </AnimatedAppLoader>
    </PersistGate>
  )
}
