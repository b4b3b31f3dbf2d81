import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { accentDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

interface DeleteCardModalProps {
  /** Nothing is asked without a card. */
  cardId?: string
  onClose: () => void
  onDelete: (cardId: string) => void
}

/** Asks before a card leaves its album with all that it holds. */
export function DeleteCardModal({ cardId, onClose, onDelete }: DeleteCardModalProps) {
  const { t } = useTranslation()
  const remove = () => {
    onClose()
    if (cardId) onDelete(cardId)
  }
  return (
    <ConfirmModal
      stateModal={!!cardId}
      closeModal={onClose}
      icon={<Warning />}
      title={`${t('deleteFolder')}?`}
      description={t('deleteAlbumCardText')}
      buttonTitle={t('keepFolder')}
      onConfirmPress={onClose}
      extraButton={
        <CustomPressable
          title={t('deleteFolder')}
          buttonStyle={styles.delete}
          titleStyle={styles.deleteTitle}
          onPress={remove}
        />
      }
    />
  )
}

const styles = StyleSheet.create({
  delete: { marginTop: 20 },
  deleteTitle: { fontSize: 16, lineHeight: 20, color: accentDefault },
})
