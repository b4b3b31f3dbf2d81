import { requestFailedPopUp } from '@/bridge/popUps'
import { showToast } from '@/bridge/toasts'
import { t } from '@/localization/translate'
import { store } from '@/store'

/**
 * Says why an invitation could not be changed, once the lists that show it are up to date: somebody may have accepted it
 * meanwhile. One that was taken back is not there any more, which says enough.
 */
export function explainRefusedInvite(inviteeUid: string) {
  const { invitees, accountActivities } = store.getState()
  const joined = invitees?.acceptedInvitees.find(({ uid }) => uid === inviteeUid)
  const isOpen =
    invitees?.pendingInvitees.some(({ inviteesUid }) => inviteesUid === inviteeUid) ||
    accountActivities.some((entry) => entry.inviteeUid === inviteeUid)
  if (joined) showToast('extraToast', { text: t('inviteAcceptedMeanwhile', { inviteeName: joined.inviteeName }) })
  else if (isOpen) requestFailedPopUp()
}
