import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { getNotificationPermissionStatus } from '@/deviceAccess/notifications'
import { ftueSteps, useCustomSelector } from '@/store'

/** Offers notifications when new users come back to the Timeline for the first time after their first run. */
export function useNewUserNotifPermissionsHandler() {
  const step = useCustomSelector((state) => state.ftueStatus?.step)
  const isFocused = useIsFocused()
  const before = useRef(step)
  const isOwed = useRef(false)

  useEffect(() => {
    if (before.current && before.current !== ftueSteps.STEP_END && step === ftueSteps.STEP_END) isOwed.current = true
    before.current = step
  }, [step])

  useEffect(() => {
    if (!isFocused || !isOwed.current) return
    isOwed.current = false
    getNotificationPermissionStatus()
  }, [isFocused])
}
