/*
 * Offers two answers in a confirm modal: the reject button stands for the arrival, the accept
 * button for another due date, and isPet picks the wording of both.
 */
import { HappyHeart } from '@/components/icons/HappyHeart'
import { TwoButtonConfirmModal } from '@/components/modals/TwoButtonConfirmModal'
import { useTranslation } from '@/localization/translate'

interface DueDateChoiceModalProps {
  stateModal: boolean
  /**
   * The type admits false alone: the modal can ask to be closed, not to be opened.
   */
  closeModal: (isShown: false) => void
  onFirstButton: () => void
  onSecondButton: () => void
  isPet: boolean
}

/** The day on which somebody is expected was pressed: they are there, or come on another day. */
export function DueDateChoiceModal(props: DueDateChoiceModalProps) {
  const { stateModal, closeModal, onFirstButton, onSecondButton, isPet } = props
  const { t } = useTranslation()
  // Closing comes first, so the parent hears of it before the answer can open something else.
  const choose = (answer: () => void) => () => {
    closeModal(false)
    answer()
  }

  return (
    <TwoButtonConfirmModal
      stateModal={stateModal}
      closeModal={closeModal}
      icon={<HappyHeart />}
      rejectButtonTitle={t(isPet ? 'littleOneArrived' : 'babyWasBorn')}
      onRejectPress={choose(onFirstButton)}
      acceptButtonTitle={t(isPet ? 'updateDueDatePet' : 'updateDueDate')}
      onConfirmPress={choose(onSecondButton)}
    />
  )
}
