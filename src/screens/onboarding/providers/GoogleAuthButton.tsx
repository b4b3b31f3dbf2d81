/*
 * Takes somebody from a tap to an account through Google's sign-in, and declares the props that
 * the button for Apple shares.
 */
import { AnalyticsButtons } from '@/analytics/names'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useTranslation } from '@/localization/translate'
import { signInProvider } from '@/platform/services/signInProvider'
import { WorkflowRunner } from '@/store'
import { createGoogleAccount } from '../session/enter'
import { GoogleIcon } from './icons'
import { SocialAuthButton } from './SocialAuthButton'

/**
 * Both values have to come from the same useBusy, or a button could stay enabled while another way
 * is running.
 */
export interface AuthButtonProps {
  /** Some way in is being taken on the screen. */
  loading: boolean
  /** Takes one way at a time. */
  take: (way: () => Promise<unknown>) => void
}

export function GoogleAuthButton({ loading, take }: AuthButtonProps) {
  const { t } = useTranslation()

  const handleGoogleAuth = async () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.ContinueWithGoogleButton })
    try {
      const account = await signInProvider.google()
      // No account means that the sign-in ended without one, and nothing is shown. A false result
      // after that gets the same pop-up as a thrown error.
      if (account && !(await createGoogleAccount(account))) requestFailedPopUp()
    } catch {
      requestFailedPopUp()
    }
  }

  return (
    <SocialAuthButton
      title={`${t('ContinueWith')}Google`}
      icon={<GoogleIcon />}
      disabled={loading}
      testID="googleLogin"
      func={() => take(handleGoogleAuth)}
    />
  )
}
