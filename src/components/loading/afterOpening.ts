import { createContext, startTransition, use, useEffect, useState } from 'react'

/** What people came for comes first. */
const firstScreen = 300

/**
 * For an effect that nobody waits for: it begins later, so that it does not hold up the first screen. Gives what ends it,
 * or calls it off.
 */
export function afterOpening(effect: () => undefined | (() => void)) {
  let end: undefined | (() => void)
  const timer = setTimeout(() => {
    end = effect()
  }, firstScreen)
  return () => {
    clearTimeout(timer)
    end?.()
  }
}

/** Whether the first screen is there by now: what nobody sees yet is drawn after it. */
export function useIsOpened() {
  const [isOpened, setIsOpened] = useState(false)
  useEffect(() => afterOpening(() => void setIsOpened(true)), [])
  return isOpened
}

/** Whether somebody signs in: then every screen is new at the same time. At a start the splash covers that. */
export const IsComingIn = createContext(false)

/**
 * Whether a large screen has drawn what stands around its content. After a sign-in the content follows as a transition,
 * between the frames: all at once they would hold up a slow phone.
 */
export function useIsFrameDrawn() {
  const isComingIn = use(IsComingIn)
  const [isDrawn, setIsDrawn] = useState(!isComingIn)
  useEffect(() => startTransition(() => setIsDrawn(true)), [])
  return isDrawn
}
