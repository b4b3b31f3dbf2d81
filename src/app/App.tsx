import { lazy, Suspense, useEffect } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { PersistGate } from './PersistGate'
import { AnimatedAppLoader } from './splash/AnimatedAppLoader'
import { startOutsideServices } from './startOutsideServices'

const loadMain = () => import('./Main')
const Main = lazy(loadMain)
const Sessions = lazy(() => import('./observers/Sessions'))

/**
 * The root of the app. Nothing renders before the kept state is back, and no screen before the texts are there
 * and the splash has played; meanwhile the rest of the script arrives.
 */
export function App() {
  useEffect(() => {
    startOutsideServices()
    loadMain()
  }, [])

  return (
    <SafeAreaProvider>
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
    </SafeAreaProvider>
  )
}
