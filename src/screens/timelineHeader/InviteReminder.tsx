import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { AnalyticsButtons } from '@/analytics/names'
import { togglePauseQueue } from '@/bridge/popUpQueue'
import type { TimelineTabParams } from '@/bridge/routes'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { InviteReminderBottomSheet } from '@/components/sheets/InviteReminderBottomSheet'
import { useWhenever } from '@/components/useWhenever'
import { useWhenQuiet } from '@/components/useWhenQuiet'
import { useAppState } from '@/platform/app/useAppState'
import { hasSettledIn, may, type RootState, shownPlace, useCustomSelector, WorkflowRunner } from '@/store'
import { openInvitation } from '@/workflows/openInvitation'
import { isReminderDue } from './isReminderDue'

/** How long nothing else lies over the Timeline before. */
const quietTime = 2000
/** Whoever comes with an invitation has something else to do first. */
const afterInvitation = 10_000

/** Asks parents whom nobody follows to invite somebody, once at each occasion. */
export function InviteReminder() {
  const sheet = useRef<BottomSheetRef>(null)
  const isFocused = useIsFocused()
  const isAwaited = useAwaitedInvitation()
  const isDue = useCustomSelector(isReminderDue) && isFocused && !isAwaited
  const sessionCount = useCustomSelector((state) => state.sessionCount)
  const [remindedAt, setRemindedAt] = useState<number>()
  useInvitees()

  useWhenQuiet(isDue && remindedAt !== sessionCount, quietTime, () => {
    setRemindedAt(sessionCount)
    togglePauseQueue(true)
    sheet.current?.present()
  })

  // It asks for the child on screen. A notification can show one to whom the user may invite nobody.
  const place = useCustomSelector(shownPlace)
  useWhenever([place], () => void sheet.current?.dismiss())

  return (
    <InviteReminderBottomSheet
      refBottomSheet={sheet}
      onPressInvite={() => openInvitation({ from: 'popup', button: AnalyticsButtons.ButtonInvitePopUp })}
    />
  )
}

/** Whether an invitation waits to be accepted, or did a moment ago. */
function useAwaitedInvitation() {
  const { params } = useRoute<RouteProp<TimelineTabParams, 'Timeline'>>()
  const isWaiting = useCustomSelector((state) => !!state.deepLinksQueue?.invite) || !!params?.inviteToken
  const [isHeld, setIsHeld] = useState(isWaiting)

  useEffect(() => {
    if (isWaiting) return setIsHeld(true)
    const timer = setTimeout(() => setIsHeld(false), afterInvitation)
    return () => clearTimeout(timer)
  }, [isWaiting])

  return isHeld
}

const mayAskForInvitees = (state: RootState) => may('create_invitee')(state) && hasSettledIn(state)

/** Keeps the list of those who were invited to the Timeline on screen. */
function useInvitees() {
  const timelineId = useCustomSelector((state) => state.timelineId)
  const isWanted = useCustomSelector(mayAskForInvitees)
  const { state } = useAppState()

  useEffect(() => {
    if (timelineId && isWanted && state === 'active') WorkflowRunner.run(['media', 'getAllInvitees'], { timelineId })
  }, [timelineId, isWanted, state])
}
