/*
 * Starts the localization once on mount and renders nothing until that has settled. Because of
 * finally, a failed start also lets the app appear.
 */
import { type PropsWithChildren, useEffect, useState } from 'react'
import { initializeLocalization } from '@/localization/initializeLocalization'
import { AnimatedSplashScreen } from './AnimatedSplashScreen'

/** Holds the app back until its texts are there. */
export function AnimatedAppLoader({ children }: PropsWithChildren) {
  const [isReady, setIsReady] = useState(false)

  useEffect(() => {
    initializeLocalization().finally(() => setIsReady(true))
  }, [])

  return isReady && <AnimatedSplashScreen>{children}</AnimatedSplashScreen>
}
