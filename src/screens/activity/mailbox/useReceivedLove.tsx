/*
 * Opens a received message in a preview modal and marks it as seen on the first opening. The
 * caller hears of that through onSeen once the marking has finished.
 */
import { useState } from 'react'
import { useStableCallback } from '@/components/useStableCallback'
import { type AccountActivity, WorkflowRunner } from '@/store'
import { SendLoveModal, sendLoveModalState } from '../love/SendLoveModal'

/** Shows a message from a follower in full. It belongs to the screen: rows of the list are used again for others. */
export function useReceivedLove(onSeen: () => void) {
  const [message, setMessage] = useState<AccountActivity>()
  const [isShown, setIsShown] = useState(false)

  const openLove = useStableCallback(async (item: AccountActivity) => {
    setMessage(item)
    setIsShown(true)
    // The modal is already open by now, so the request does not delay it. A seen message needs no
    // request, and onSeen is not called for it.
    if (item.isSeen) return
    await WorkflowRunner.run(['activity', 'markActivitiesForAccountAsSeenById'], item.activityUid)
    onSeen()
  })

  // The message stays in state after closing, so the modal keeps its content. Missing texts become
  // empty strings.
  const loveModal = message && (
    <SendLoveModal
      visible={isShown}
      closeModal={setIsShown}
      modalState={sendLoveModalState.OWNER_PREVIEW}
      subjectName={message.subjectName ?? ''}
      item={{
        id: 0,
        name: '',
        animationUrl: message.loveAnimationUrl ?? '',
        title: message.loveTitle ?? '',
        description: message.loveDescription ?? '',
      }}
    />
  )
  return { openLove, loveModal }
}
