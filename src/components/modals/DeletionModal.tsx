import { useState } from 'react'
import { useBusy } from '../useBusy'
import { Preloader } from '../widgets/Preloader'
import { ConfirmModal } from './ConfirmModal'
import type { DialogProps } from './Dialog'
import { QuietButton } from './QuietButton'

interface DeletionModalProps extends Pick<DialogProps, 'icon' | 'title' | 'description'> {
  isAsked: boolean
  keepTitle: string
  deleteTitle: string
  /** It was kept, or the deletion has ended. */
  onClose: () => void
  /** Says whether it may be deleted. Whoever closes the question before that answers keeps it. */
  check?: () => Promise<boolean>
  /** Sends the deletion. Nothing takes it back any more: the question rests until this ends. */
  remove: () => Promise<unknown>
}

/** Asks before something is deleted for good, and stays until that is done. */
export function DeletionModal(props: DeletionModalProps) {
  const { isAsked, keepTitle, deleteTitle, onClose, check, remove, ...dialog } = props
  const [isBusy, run] = useBusy(isAsked)
  const [isSent, setIsSent] = useState(false)

  const confirm = () =>
    run(async (isWanted) => {
      const mayDelete = !check || (await check())
      if (mayDelete && isWanted()) {
        setIsSent(true)
        await remove().finally(() => setIsSent(false))
      }
      if (isWanted()) onClose()
    })

  return (
    <ConfirmModal
      stateModal={isAsked}
      closeModal={onClose}
      isResting={isSent}
      buttonTitle={keepTitle}
      onConfirmPress={onClose}
      extraButton={
        <QuietButton aria-label={deleteTitle} title={isBusy ? '' : deleteTitle} disabled={isBusy} onPress={confirm}>
          <Preloader showPreloader={isBusy} isConfined />
        </QuietButton>
      }
      {...dialog}
    />
  )
}
