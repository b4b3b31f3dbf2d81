import { useCallback, useEffect, useRef, useState } from 'react'
import { hideAll } from '@/bridge/toasts'
import { DOUBLE_TAP, TL_PLUS_BUTTON_TIMING } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { impact } from '@/platform/device/haptics'
import { ftueSteps, useCustomSelector } from '@/store'
import { hasFirstMoment } from '../firstRun/restoreFTUE'
import { shownStep } from '../firstRun/shownStep'
import { UNTIL_OPEN } from './ActionButton'

/** Closes the menu, and opens something else when it has left. */
export type LeaveFor = (open: () => void) => void

/** Whether the menu is open. New parents find it open, with a tip that leads them to their first photos. */
export function useAddContentMenu() {
  const isFirstTime = useCustomSelector((state) => shownStep(state) === ftueSteps.STEP_7)
  const [isOpen, setIsOpen] = useState(false)
  const [isLeaving, setIsLeaving] = useState(false)
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)
  const { isShielded, shield } = useShield()
  const canAct = useIsOnFor(UNTIL_OPEN, isOpen)
  const isTipShown = useIsOnFor(TL_PLUS_BUTTON_TIMING.FTUE_TIPS * 2, isOpen && isFirstTime)

  useEffect(() => {
    if (!isFirstTime) return
    setIsOpen(true)
    shield(DOUBLE_TAP)
  }, [isFirstTime, shield])

  // The first photos may have been dropped on the page: the menu would go on covering them.
  const hasMoment = useCustomSelector(hasFirstMoment)
  useWhenever([hasMoment], () => {
    if (hasMoment) setIsOpen(false)
  })

  const toggle = () => {
    if (isShielded || isTipShown) return
    impact('light')
    hideAll() // notes would lie over the menu
    setIsOpen(!isOpen)
    shield(DOUBLE_TAP)
  }
  const close = () => isOpen && toggle()

  const leaveFor: LeaveFor = (open) => {
    if (leaving.current) return
    impact('light')
    setIsOpen(false)
    setIsLeaving(true)
    shield(TL_PLUS_BUTTON_TIMING.NAVIGATION_DELAY)
    leaving.current = setTimeout(() => {
      stay()
      open()
    }, TL_PLUS_BUTTON_TIMING.NAVIGATION_DELAY)
  }

  const stay = () => {
    clearTimeout(leaving.current)
    leaving.current = undefined
    setIsLeaving(false)
  }

  /** The back button has no second half of a tap: it closes the menu from the start, and calls off what was chosen. */
  const back = () => {
    if (isLeaving) stay()
    else if (!isTipShown) setIsOpen(false)
  }

  return { isOpen, isShielded, isTipShown, canAct, holdsBack: isOpen || isLeaving, toggle, close, back, leaveFor }
}

/** Keeps the second half of a double tap from what lies behind the menu. */
function useShield() {
  const [isShielded, setIsShielded] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  const shield = useCallback((duration: number) => {
    clearTimeout(timer.current)
    setIsShielded(true)
    timer.current = setTimeout(() => setIsShielded(false), duration)
  }, [])
  return { isShielded, shield }
}

/** Whether something has been on for a while. */
function useIsOnFor(duration: number, isOn: boolean) {
  const [isLongOn, setIsLongOn] = useState(false)

  useEffect(() => {
    if (!isOn) return setIsLongOn(false)
    const timer = setTimeout(() => setIsLongOn(true), duration)
    return () => clearTimeout(timer)
  }, [isOn, duration])

  return isOn && isLongOn
}
