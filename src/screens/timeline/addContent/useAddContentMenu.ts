import { useCallback, useEffect, useRef, useState } from 'react'
import { TL_PLUS_BUTTON_TIMING } from '@/components/tokens'
import { impact } from '@/platform/device/haptics'
import { ftueSteps, useCustomSelector } from '@/store'
import { shownStep } from '../firstRun/shownStep'
import { UNTIL_OPEN } from './ActionButton'

/** Closes the menu, and opens something else when it has left. */
export type LeaveFor = (open: () => void) => void

/** Whether the menu is open. New parents find it open, with a tip that leads them to their first photos. */
export function useAddContentMenu() {
  const isFirstTime = useCustomSelector((state) => shownStep(state) === ftueSteps.STEP_7)
  const [isOpen, setIsOpen] = useState(false)
  const isLeaving = useRef(false)
  const canAct = useIsOnFor(UNTIL_OPEN, isOpen)
  const isTipShown = useIsOnFor(TL_PLUS_BUTTON_TIMING.FTUE_TIPS * 2, isOpen && isFirstTime)

  useEffect(() => {
    if (isFirstTime) setIsOpen(true)
  }, [isFirstTime])

  const toggle = () => {
    if (isLeaving.current || isTipShown) return
    impact('medium')
    setIsOpen(!isOpen)
  }
  const close = () => isOpen && toggle()

  const leaveFor: LeaveFor = useCallback((open) => {
    if (isLeaving.current) return
    isLeaving.current = true
    impact('medium')
    setIsOpen(false)
    setTimeout(() => {
      isLeaving.current = false
      open()
    }, TL_PLUS_BUTTON_TIMING.NAVIGATION_DELAY)
  }, [])

  return { isOpen, isTipShown, canAct, toggle, close, leaveFor }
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
