import { useRef, useState } from 'react'
import { rememberScreen } from '@/bridge/navigation'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { WorkflowRunner } from '@/store'
import { explainRefusedInvite } from '@/workflows/people/refusedInvite'
import {
  PermissionBottomSheet,
  PermissionBottomSheetType,
  type PermissionSheetRef,
} from '../popUps/PermissionBottomSheet'
import { useShare } from '../useShare'

interface ResentInvite {
  inviteeUid: string
  /** The child's or pet's name. */
  subjectName: string
}

/**
 * Sends a new link for an invitation that nobody has accepted. `reload` brings the lists that show it up to date. The
 * screen has to hold `wasSentSheet`, which asks what the device can't tell.
 */
export function useResendInvite(reload: () => unknown) {
  const { handleInviteShare } = useShare()
  const [resending, setResending] = useState<string>()
  const isRunning = useRef(false)
  const sheet = useRef<PermissionSheetRef>(null)

  const markAsSent = async (inviteeUid = '') => {
    const mark = () => WorkflowRunner.run(['invites', 'markRefreshedInviteeAsSent'], { inviteeUid })
    if (inviteeUid) (await mark()) || (await mark()) // else it goes on looking expired, although the new link is out
    await reload()
  }

  const resend = async ({ inviteeUid, subjectName }: ResentInvite) => {
    if (!inviteeUid || isRunning.current) return
    const isWanted = rememberScreen()
    isRunning.current = true
    setResending(inviteeUid)
    try {
      const invitation = await WorkflowRunner.run(['invites', 'refreshInviteeToken'], { inviteeUid })
      if (!invitation) {
        await reload()
        return void explainRefusedInvite(inviteeUid)
      }
      const answer = await handleInviteShare(invitation.token, subjectName, isWanted)
      if (answer?.success) return await markAsSent(inviteeUid)
      if (answer) sheet.current?.present(inviteeUid)
      await reload() // the old link is dead, and the new one has its own time
    } catch {
      somethingWentWrongPopUp()
    } finally {
      isRunning.current = false
      setResending(undefined)
    }
  }

  const wasSentSheet = (
    <PermissionBottomSheet
      refBottomSheet={sheet}
      type={PermissionBottomSheetType.INVITE_SENT}
      firstBtnFunc={markAsSent}
    />
  )
  return { resending, resend, wasSentSheet }
}
