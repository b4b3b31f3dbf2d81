/*
 * Shows the chosen posts in a tray that is open while the selection is not empty, asks for
 * confirmation, and deletes them. The tray's button opens the question, and confirming runs send
 * through useBusy and the caller's whileLoading. After success the selection is flushed, a toast
 * is shown and updates are requested. The selection belongs to the parent and changes here just
 * through the two callbacks, while what is drawn and sent comes from latest, the last selection
 * that was not empty.
 */
import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { requestFailedPopUp } from '@/bridge/popUps'
import { showToast } from '@/bridge/toasts'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SelectionTrayList } from '@/components/devicePhotos/SelectionTrayList'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { useWhatStays } from '@/components/modals/useWhatStays'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { btnDefault, btnDisabled, HIT_SLOP, textStyles, txtIcnDefault, txtMute } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { store, type TimelinePost, WorkflowRunner } from '@/store'
import { getUpdatedPosts } from '@/workflows/updates'

interface TimelineMultipleDeleteTrayProps {
  postsSelectedForDelete: Record<string, TimelinePost>
  toggleSelectedForDelete: (post: TimelinePost) => void
  flushAllSelectedToDelete: () => void
  /** Shows a Timeline as busy for as long as something takes. */
  whileLoading: <T>(timelineId: string, work: () => Promise<T>) => Promise<T>
  timelineId: string
}

/**
 * The const assertion keeps these as pairs of literal strings, where they would otherwise widen to
 * arrays of string.
 */
const copiesStay = [
  ['folder', 'alsoInFolderStays'],
  ['otherTimeline', 'alsoOnOtherTimelineStays'],
] as const

/** Holds the posts that are to be deleted together. */
export function TimelineMultipleDeleteTray({
  postsSelectedForDelete,
  toggleSelectedForDelete,
  flushAllSelectedToDelete,
  whileLoading,
  timelineId,
}: TimelineMultipleDeleteTrayProps) {
  const { t } = useTranslation()
  const [isConfirming, setIsConfirming] = useState(false)
  const [isDeleting, run] = useBusy()
  const isOpen = Object.keys(postsSelectedForDelete).length > 0
  /** The tray leaves as it was. */
  const latest = useRef(postsSelectedForDelete)
  // When the last post is unticked the selection is empty, but latest still holds that post, so
  // the sheet closes with its picture and a count of 1 instead of going blank. It is written
  // during render so that the lines below already use it.
  if (isOpen) latest.current = postsSelectedForDelete
  const posts = Object.values(latest.current)
  const count = posts.length
  const whatStays = useWhatStays(isConfirming, () => posts.map(({ id }) => id), copiesStay)
  // The question goes with the selection: it would come back for the next one.
  if (isConfirming && !isOpen) setIsConfirming(false)

  const deleteThem = () => {
    setIsConfirming(false)
    // Once the selection has emptied, posts still holds the old ones through latest. Without this
    // check they would be deleted although nobody has them chosen any more.
    if (isOpen) run(() => whileLoading(timelineId, send))
  }

  async function send() {
    // Taken before the wait as the mark of this round of choosing, to be compared with the store
    // afterwards.
    const { timelineMultipleDeleteInitialPost: first } = store.getState()
    // posts belongs to the render in which the deletion was confirmed, so a selection changed
    // during the wait alters neither the ids sent nor the count in the toast.
    const isDone = await WorkflowRunner.run(['media', 'deletePosts'], { postIds: posts.map(({ id }) => id) })
    // A falsy result leaves the selection as it is, so the same posts can be tried again from the
    // tray.
    if (!isDone) return requestFailedPopUp()
    // Whoever has given up waiting may be choosing others by now.
    if (store.getState().timelineMultipleDeleteInitialPost === first) flushAllSelectedToDelete()
    showToast('timelineMultipleDeleteToast', { count }, { id: 'timelineMultipleDeleteToast' })
    getUpdatedPosts()
  }

  return (
    <>
      <BottomSheet isShown={isOpen} hasVeil={false} isClosable={false} handle="none" height={deleteTrayHeight}>
        <SelectionTrayList
          selectedImages={posts}
          imageCount={t('multipleDeleteTimelineSelected', { count })}
          buttonTitle={t('Delete')}
          disableButton={isDeleting || !isOpen}
          headerStyles={styles.header}
          buttonStyles={styles.button}
          buttonTextStyles={styles.buttonText}
          buttonDisabledStyles={styles.disabledButton}
          onButtonPress={() => setIsConfirming(true)}
          onPressSelectedImage={(post) => !isDeleting && toggleSelectedForDelete(post)}
        />
      </BottomSheet>
      <ConfirmModal
        stateModal={isConfirming}
        closeModal={setIsConfirming}
        icon={<Warning />}
        title={t('timelineMultiDeleteWarningTitle', { count })}
        description={t('timelineMultiDeleteWarningBody', { count }) + whatStays}
        buttonTitle={t('Delete')}
        onConfirmPress={deleteThem}
        extraButton={
          <CustomPressable
            title={t('Cancel')}
            hitSlop={HIT_SLOP.regular}
            buttonStyle={styles.cancel}
            titleStyle={styles.cancelText}
            onPress={() => setIsConfirming(false)}
          />
        }
      />
    </>
  )
}

export const deleteTrayHeight = 190

const styles = StyleSheet.create({
  header: { height: 70, paddingTop: 12 },
  button: { height: 40, minWidth: 110, paddingHorizontal: 15, borderRadius: 50, backgroundColor: btnDefault },
  buttonText: { color: txtIcnDefault },
  disabledButton: { backgroundColor: btnDisabled },
  cancel: { marginTop: 20 },
  cancelText: { ...textStyles.semiBold16, lineHeight: 20, color: txtMute },
})
