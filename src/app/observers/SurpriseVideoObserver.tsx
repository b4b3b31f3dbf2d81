/*
 * Raises `showStudioSurpriseVideo` for a waiting surprise while the Studio is not in front.
 * Raising it ends the waiting, and with it the listening.
 */
import { useEffect } from 'react'
import { navigationRef } from '@/bridge/navigation'
import { StateHelper, useCustomSelector } from '@/store'

/** A surprise waits until somebody comes to the Studio: nobody is interrupted there. */
export function SurpriseVideoObserver() {
  const isWaiting = useCustomSelector((state) => !!state.studioSurpriseVideo && !state.showStudioSurpriseVideo)

  useEffect(() => {
    if (!isWaiting) return
    const look = () => {
      if (!isStudioInFront()) StateHelper.setIn(['showStudioSurpriseVideo'], true)
    }
    // The first look can't wait for a change of screen, which may not come.
    look()
    return navigationRef.addListener('state', look)
  }, [isWaiting])

  return null
}

function isStudioInFront() {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined
  const tabs = root?.routes[root.index]?.state
  // Before navigation is ready there are no tabs, and the Studio counts as not in front. Tabs
  // without an index are read at the first.
  return tabs?.routes[tabs.index ?? 0]?.name === 'StudioTab'
}
