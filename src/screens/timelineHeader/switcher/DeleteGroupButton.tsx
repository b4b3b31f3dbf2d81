/*
 * Shows a round bin button that asks before it deletes. A press opens the question, and the given
 * onDelete runs when it is confirmed.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { bgDefault, HIT_SLOP } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** Deletes the group once that is confirmed. Its Timelines stay. */
export function DeleteGroupButton({ onDelete }: { onDelete: () => void }) {
  const { t } = useTranslation()
  // Its setter is handed to the modal as closeModal, so the modal can put the question away
  // without anything being deleted.
  const [isAsking, setIsAsking] = useState(false)

  // The question closes first, so it does not stay on screen while the deletion runs.
  const confirm = () => {
    setIsAsking(false)
    onDelete()
  }

  return (
    <>
      <CustomPressable
        aria-label={t('Delete')}
        hitSlop={HIT_SLOP.small}
        buttonStyle={styles.button}
        onPress={() => setIsAsking(true)}
      >
        <LineIcon name="bin" />
      </CustomPressable>
      <ConfirmModal
        stateModal={isAsking}
        closeModal={setIsAsking}
        icon={<Warning />}
        title={t('areYouSureQuestion')}
        description={t('deleteGroupModalDescription')}
        buttonTitle={t('Confirm')}
        onConfirmPress={confirm}
      />
    </>
  )
}

const styles = StyleSheet.create({ button: { width: 40, height: 40, borderRadius: 20, backgroundColor: bgDefault } })
