import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { QuietButton } from '@/components/modals/QuietButton'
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
      extraButton={<QuietButton title={t('deleteFolder')} onPress={remove} />}
    />
  )
}
