/*
 * Leads through two modals, of which at most one is open: the parent's isShown says whether to ask
 * at all, and isSure says which question it is. Only the second can start the deletion, and only
 * once the typed text matches the phrase. After the service has deleted the account, the session
 * is left as well.
 */
import { useState } from 'react'
import { AnalyticsButtons } from '@/analytics/names'
import { leaveDeletedAccount } from '@/api/session/logout'
import { requestFailedPopUp } from '@/bridge/popUps'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { DialogField } from '@/components/modals/DialogField'
import { QuietButton } from '@/components/modals/QuietButton'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { WorkflowRunner } from '@/store'
import { logTap } from '../logTap'

interface DeleteAccountProps {
  isShown: boolean
  close: () => void
}

/** What has to be typed, in every language. */
const phrase = 'delete account'

/** Asks twice before the account is deleted for good. The second time, people type a few words. */
export function DeleteAccount({ isShown, close }: DeleteAccountProps) {
  const { t } = useTranslation()
  const [isSure, setIsSure] = useState(false)
  const [text, setText] = useState('')
  const [isBusy, run] = useBusy()

  // Closing either modal resets both answers, so the next attempt starts at the first question
  // with an empty field.
  const leave = () => {
    close()
    setIsSure(false)
    setText('')
  }
  const remove = () =>
    run(async () => {
      // A failure ends here, before anything is logged or the session is left. The dialog and the
      // typed text stay, so people can try again.
      if (!(await WorkflowRunner.run(['media', 'deleteAccount']))) return requestFailedPopUp()
      logTap(AnalyticsButtons.DeleteAccount)
      await leaveDeletedAccount()
    })

  return (
    <>
      <ConfirmModal
        stateModal={isShown && !isSure}
        closeModal={leave}
        icon={<Warning />}
        title={t('areYouSureQuestion')}
        description={t('alertDeleteAccountDescription')}
        buttonTitle={t('Continue')}
        onConfirmPress={() => setIsSure(true)}
        extraButton={<QuietButton title={t('Cancel')} onPress={leave} />}
      />
      <ConfirmModal
        stateModal={isShown && isSure}
        closeModal={leave}
        icon={<Warning />}
        title={t('checkDeleteAccountTitle')}
        description={t('checkDeleteAccountDescription')}
        confirmInput={
          <DialogField
            value={text}
            placeholder={t('checkDeleteAccountPlaceHolder')}
            editable={!isBusy}
            onChangeText={setText}
          />
        }
        buttonTitle={t('DeleteAccount')}
        disableButton={text !== phrase}
        isBusy={isBusy}
        onConfirmPress={remove}
      />
    </>
  )
}
