import { useTranslation } from '@/localization/translate'
import { Warning } from '../icons/Warning'
import { TwoButtonConfirmModal } from './TwoButtonConfirmModal'

interface LeaveModalProps {
  stateModal: boolean
  closeModal: () => void
  onLeave: () => void
  /** The big button leaves: what would be lost is quickly done again. */
  leavesFirst?: boolean
}

/** Asks before changes that are not saved are lost. */
export function LeaveModal({ stateModal, closeModal, onLeave, leavesFirst = false }: LeaveModalProps) {
  const { t } = useTranslation()
  const stay = { title: t('goBackAlertAccept'), act: closeModal }
  const leave = { title: t('leave'), act: onLeave }
  const [big, quiet] = leavesFirst ? [leave, stay] : [stay, leave]
  return (
    <TwoButtonConfirmModal
      stateModal={stateModal}
      closeModal={closeModal}
      icon={<Warning />}
      title={t('goBackAlertTitle')}
      description={t('goBackAlertSubtitle')}
      rejectButtonTitle={big.title}
      onRejectPress={big.act}
      acceptButtonTitle={quiet.title}
      onConfirmPress={quiet.act}
    />
  )
}
