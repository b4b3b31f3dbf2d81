import { useSeenContent } from '@/components/albums/useSeenContent'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { QuietButton } from '@/components/modals/QuietButton'
import { useTranslation } from '@/localization/translate'

interface DeleteCardModalProps {
  albumId: string
  /** Nothing is asked without a card. */
  cardId?: string
  onClose: () => void
  /** With what the card held when this was asked. */
  onDelete: (cardId: string, seen: string[]) => void
}

/** Asks before a card leaves its album with all that it holds. */
export function DeleteCardModal({ albumId, cardId, onClose, onDelete }: DeleteCardModalProps) {
  const { t } = useTranslation()
  const seen = useSeenContent(!!cardId, albumId, cardId)
  const remove = () => {
    onClose()
    if (cardId) onDelete(cardId, seen.current)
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
