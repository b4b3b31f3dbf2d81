/*
 * Asks for confirmation, then cancels a pending invitation or removes somebody who has joined,
 * with isPending choosing both the wording and the workflow. A refusal is checked against freshly
 * loaded lists before it is reported, and onRemoved runs only when the person counts as gone.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { requestFailedPopUp } from '@/bridge/popUps'
import { PandaArt } from '@/components/art/PandaArt'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { DeletionModal } from '@/components/modals/DeletionModal'
import { alertDefault, HIT_SLOP } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { nameOn, useCustomSelector, WorkflowRunner } from '@/store'
import { explainRefusedInvite } from '@/workflows/people/refusedInvite'

interface RemoveInviteeProps {
  timelineId: string
  isPending: boolean
  inviteeUid: string
  name: string
  onRemoved: () => void
}

/** Takes an invitation back, or the access of somebody who has joined. */
export function RemoveInvitee({ timelineId, isPending, inviteeUid, name, onRemoved }: RemoveInviteeProps) {
  const { t } = useTranslation()
  const babyName = useCustomSelector(nameOn(timelineId))
  const [isAsked, setIsAsked] = useState(false)

  const remove = async () => {
    const answer = await WorkflowRunner.run(['media', isPending ? 'cancelInvite' : 'deleteInvitee'], { inviteeUid })
    // Only an exact false triggers the lookup; any other answer counts as done. If the answer is
    // false but the uid is no longer listed, onRemoved still runs. If it is listed, a pending
    // invitation gets an explanation and a joined person the general failure pop-up.
    const isStillThere = answer === false && (await isListed(timelineId, inviteeUid))
    if (!isStillThere) onRemoved()
    else if (isPending) explainRefusedInvite(inviteeUid)
    else requestFailedPopUp()
  }

  return (
    <>
      <CustomPressable
        title={t(isPending ? 'cancelInvite' : 'removeInvitee')}
        titleStyle={styles.link}
        hitSlop={HIT_SLOP.middle}
        onPress={() => setIsAsked(true)}
      />
      <DeletionModal
        isAsked={isAsked}
        icon={<PandaArt shockPanda />}
        title={t(isPending ? 'cancelInviteQuestion' : 'removeInvitee')}
        description={
          isPending ? t('confirmToCancelInvite') : t('confirmToRemoveInvitee', { inviteeName: name, babyName })
        }
        keepTitle={t('alertCancelTitle')}
        deleteTitle={isPending ? t('Cancel', { context: 'invite' }) : t('remove')}
        onClose={() => setIsAsked(false)}
        remove={remove}
      />
    </>
  )
}

/** The server may have acted although its answer got lost. */
async function isListed(timelineId: string, inviteeUid: string) {
  const lists = await WorkflowRunner.run(['media', 'getAllInvitees'], { timelineId })
  // Without lists nothing proves the removal, so the person counts as still there and the failure
  // is reported.
  if (!lists) return true
  const { acceptedInvitees, pendingInvitees } = lists
  // Both lists are searched, because a pending person may have joined in the meantime and would
  // then be missing from the pending one.
  const uids = [...acceptedInvitees.map(({ uid }) => uid), ...pendingInvitees.map(({ inviteesUid }) => inviteesUid)]
  return uids.includes(inviteeUid)
}

const styles = StyleSheet.create({
  link: { fontSize: 14, color: alertDefault },
})
