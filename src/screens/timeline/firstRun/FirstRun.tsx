import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { isReferredByPavrin } from '@/components/partners/codes'
import { InviteWarningModal } from '@/components/popUps/InviteWarningModal'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { InviteReminderBottomSheet } from '@/components/sheets/InviteReminderBottomSheet'
import { BADGE_ALBUM_TAB_DELAY, TOOLTIP_ALBUM_TAB_ENTER_DELAY } from '@/components/tokens'
import { useWhenQuiet } from '@/components/useWhenQuiet'
import { type FtueStep, ftueSteps, useCustomSelector } from '@/store'
import { FtueAlbumsTipModal } from './FtueAlbumsTipModal'
import { FtueClosingTooltipModal } from './FtueClosingTooltipModal'
import { FtueCongratulationModal } from './FtueCongratulationModal'
import { goOnAfterFirstMoment, hasFirstMoment } from './restoreFTUE'
import { shownStep } from './shownStep'
import { useNewUserNotifPermissionsHandler } from './useNewUserNotifPermissionsHandler'
import { useRestore, type WhileLoading } from './useRestore'

const greeted: FtueStep[] = [ftueSteps.STEP_1, ftueSteps.STEP_3, ftueSteps.STEP_4, ftueSteps.STEP_5]
/** The first photos have their moment first. */
const untilReminder = 2500

/** Leads new parents from their first child to the first photos, to the family and to the albums. */
export function FirstRun({ whileLoading }: { whileLoading: WhileLoading }) {
  const isFocused = useIsFocused()
  const reached = useCustomSelector(shownStep)
  const step = isFocused ? reached : undefined
  const isPavrinPartner = useCustomSelector((state) => isReferredByPavrin(state.referredBy))
  const reminder = useRef<BottomSheetRef>(null)
  useRestore(whileLoading)
  useNewUserNotifPermissionsHandler()

  // Not when the step changes: whoever is on the way to the photos gets there.
  const hasMoment = useCustomSelector(hasFirstMoment)
  useEffect(() => {
    if (isFocused && hasMoment) goOnAfterFirstMoment()
  }, [isFocused, hasMoment])

  useWhenQuiet(step === ftueSteps.STEP_9, untilReminder, () => reminder.current?.present())
  const untilTip = isPavrinPartner ? 0 : BADGE_ALBUM_TAB_DELAY + TOOLTIP_ALBUM_TAB_ENTER_DELAY
  const isTipDue = useIsDue(step === ftueSteps.STEP_10, untilTip)

  return (
    <>
      {!!step && greeted.includes(step) && <FtueCongratulationModal />}
      {isTipDue && (isPavrinPartner ? <FtueClosingTooltipModal /> : <FtueAlbumsTipModal />)}
      {isFocused && <InviteWarningModal />}
      <InviteReminderBottomSheet refBottomSheet={reminder} isPavrinPartner={isPavrinPartner} />
    </>
  )
}

/**
 * Whether a step has been there for a while, with nothing over the screen: what is open, such as the menu of the plus,
 * comes first. The service may only now say that the first run has ended elsewhere.
 */
function useIsDue(isReached: boolean, delay: number) {
  const [isDue, setIsDue] = useState(false)
  useWhenQuiet(isReached, delay, () => setIsDue(true))

  useEffect(() => {
    if (!isReached) setIsDue(false)
  }, [isReached])

  return isReached && isDue
}
