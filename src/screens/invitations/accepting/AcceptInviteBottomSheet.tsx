import { useEffect, useState } from 'react'
import { togglePauseQueue } from '@/bridge/popUpQueue'
import { later } from '@/components/loading/later'
import { missingSheet } from '@/components/loading/missingSheet'
import { useWhenever } from '@/components/useWhenever'
import { useCustomSelector } from '@/store'
import { takeUpInvitation, useAcceptance } from './acceptance'

const AcceptInviteContent = later(
  () => import('./AcceptInviteContent'),
  'AcceptInviteContent',
  null,
  missingSheet(() => ({ isShown: true })),
)

/** Waits for invitations, whoever is signed in. The script of what it shows comes with the first one. */
export function AcceptInviteBottomSheet() {
  const queued = useCustomSelector((state) => state.deepLinksQueue?.invite)
  const opened = useCustomSelector((state) => state.currentDeepLinkData?.inviteToken)
  const authorized = useCustomSelector((state) => state.authorized)
  const { step, isBusy } = useAcceptance()
  const isShown = isBusy || step.name !== 'none'
  const [wasShown, setWasShown] = useState(isShown)
  if (isShown && !wasShown) setWasShown(true)
  usePausedPopUps(isShown)

  // Any of them can bring an invitation.
  useWhenever([queued, opened, authorized], () => {
    takeUpInvitation()
  })

  return wasShown && <AcceptInviteContent />
}

/** No other message covers an invitation, and all of them come when it is gone, by whatever way. */
function usePausedPopUps(isHeld: boolean) {
  const isPaused = useCustomSelector((state) => state.popUpQueue.paused)

  useEffect(() => {
    if (isHeld && !isPaused) togglePauseQueue(true)
  }, [isHeld, isPaused])

  useEffect(() => {
    if (isHeld) return () => void togglePauseQueue(false)
  }, [isHeld])
}
