import { useEffect } from 'react'
import { later } from '@/components/loading/later'
import { applyUpdate } from './applyUpdate'
import { CrashBoundary } from './CrashBoundary'
import { PersistGate } from './PersistGate'
import { AnimatedAppLoader } from './splash/AnimatedAppLoader'

const loadMain = () => import('./Main')
const Main = later(loadMain, 'Main')
const SessionsObserver = later(
  () => import('./observers/SessionsObserver'),
  'SessionsObserver',
  null,
  () => null,
)

/**
 * The root of the app. Nothing renders before the kept state is back, and no screen before the texts are there
 * and the splash has played; meanwhile the rest of the script arrives.
 */
export function App() {
  useEffect(() => {
    applyUpdate().catch(() => {}) // there will be another start
    loadMain().catch(() => {}) // asked for again when it is needed
  }, [])

  return (
    <PersistGate>
      <CrashBoundary>
        <SessionsObserver />
        <AnimatedAppLoader>
          <Main />
        </AnimatedAppLoader>
      </CrashBoundary>
    </PersistGate>
  )
}
