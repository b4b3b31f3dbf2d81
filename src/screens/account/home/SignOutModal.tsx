/*
 * Asks for confirmation before signing out, and adds to the text what the store says would be left
 * behind. The main button cancels and leaves the session alone; only the quiet extra button runs
 * `signOut`, which closes the dialog, logs the tap and then logs out.
 */
import { AnalyticsButtons } from '@/analytics/names'
import { leavesUploads, losesWork } from '@/api/session/leftBehind'
import { logout } from '@/api/session/logout'
import { AppMark } from '@/components/art/Mark'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { QuietButton } from '@/components/modals/QuietButton'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { logTap } from '../logTap'

interface SignOutModalProps {
  isShown: boolean
  close: () => void
}

export function SignOutModal({ isShown, close }: SignOutModalProps) {
  const { t } = useTranslation()
  // Both selectors test `isShown` first, so for a hidden dialog they give a plain false and the
  // checks on the store do not run.
  const isUploading = useCustomSelector((state) => isShown && leavesUploads(state))
  const isUnsaved = useCustomSelector((state) => isShown && losesWork(state))
  const body = t('logoutPopupBody', { context: isUploading ? 'uploading' : undefined })
  const signOut = () => {
    close()
    logTap(AnalyticsButtons.SignOut)
    logout()
  }

  return (
    <ConfirmModal
      stateModal={isShown}
      closeModal={close}
      icon={<AppMark />}
      title={t('logoutPopupTitle')}
      description={isUnsaved ? `${body} ${t('logoutPopupUnsaved')}` : body}
      buttonTitle={t('Cancel')}
      onConfirmPress={close}
      extraButton={<QuietButton title={t('logoutPopupConfirm')} onPress={signOut} />}
    />
  )
}
