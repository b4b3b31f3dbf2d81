/*
 * Opens three kinds of dialog, one at a time, from a button each. The pressed button's name is
 * stored, each dialog compares it with its own, and the dialogs' callbacks clear it again. The
 * deletion dialog also gets two slow promises in place of real work.
 */
import { useState } from 'react'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { DeletionModal } from '@/components/modals/DeletionModal'
import { TwoButtonConfirmModal } from '@/components/modals/TwoButtonConfirmModal'
import { Example } from './Example'

/**
 * The third argument of setTimeout is handed to resolve, so the promise yields true after three
 * seconds. It never rejects, and each call starts a wait of its own.
 */
const aWhile = () => new Promise<boolean>((resolve) => setTimeout(resolve, 3000, true))

export function ModalsSection() {
  // The strings in the button list must equal those compared below; a name that differs would open
  // nothing.
  const [shown, setShown] = useState<string>()
  const close = () => setShown(undefined)

  return (
    <Example name="Dialogs">
      {['ConfirmModal', 'DeletionModal', 'TwoButtonConfirmModal'].map((name) => (
        <SolidButton key={name} title={name} titleSize={16} func={() => setShown(name)} />
      ))}
      <ConfirmModal
        stateModal={shown === 'ConfirmModal'}
        closeModal={close}
        icon={<Warning />}
        title="Delete album?"
        description="You are about to permanently delete <bold>this album</bold> and all its content. Are you sure?"
        buttonTitle="Keep album"
        onConfirmPress={close}
        closeByTapOnOverlay
      />
      <DeletionModal
        isAsked={shown === 'DeletionModal'}
        icon={<Warning />}
        title="Delete folder?"
        description="It can be kept until the deletion is sent."
        keepTitle="Keep folder"
        deleteTitle="Delete folder"
        onClose={close}
        check={aWhile}
        remove={aWhile}
      />
      <TwoButtonConfirmModal
        stateModal={shown === 'TwoButtonConfirmModal'}
        closeModal={close}
        title="Leave without saving?"
        description="Your changes will be lost."
        rejectButtonTitle="Leave"
        onRejectPress={close}
        acceptButtonTitle="Continue editing"
        onConfirmPress={close}
      />
    </Example>
  )
}
