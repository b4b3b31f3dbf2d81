import { useTranslation } from '@/localization/translate'
import { Warning } from '../icons/Warning'
import { TwoButtonConfirmModal } from './TwoButtonConfirmModal'

interface LeaveModalProps {
  stateModal: boolean
  closeModal: () => void
  onLeave: () => void
}

/** Asks before changes that are not saved are lost. */
export function LeaveModal({ stateModal, closeModal, onLeave }: LeaveModalProps) {
  const { t } = useTranslation()
  return (
    <TwoButtonConfirmModal
      stateModal={stateModal}
      closeModal={closeModal}
      icon={<Warning />}
      title={t('goBackAlertTitle')}
      description={t('goBackAlertSubtitle')}
      rejectButtonTitle={t('leave')}
      onRejectPress={onLeave}
      acceptButtonTitle={t('goBackAlertAccept')}
      onConfirmPress={closeModal}
    />
  )
}
