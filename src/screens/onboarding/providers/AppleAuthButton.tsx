/*
 * Takes somebody from a tap to an account through Apple's sign-in. The handler goes to the
 * parent's take, and loading disables the button while some way in is under way. Ending the
 * sign-in without a credential shows no message, whereas a missing address gets an alert of its
 * own.
 */
import { AnalyticsButtons } from '@/analytics/names'
import { claimsOf } from '@/api/session/tokenClaims'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useTranslation } from '@/localization/translate'
import { systemAlert } from '@/platform/device/systemAlert'
import { signInProvider } from '@/platform/services/signInProvider'
import { WorkflowRunner } from '@/store'
import { retrieveClientConfig } from '@/workflows/account/account'
import { createAppleAccount } from '../session/enter'
import type { AuthButtonProps } from './GoogleAuthButton'
import { AppleIcon } from './icons'
import { SocialAuthButton } from './SocialAuthButton'

export function AppleAuthButton({ loading, take }: AuthButtonProps) {
  const { t } = useTranslation()

  const handleAppleAuth = async () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.ContinueWithAppleButton })
    // Started before Apple's dialog and awaited after it, so the two waits overlap.
    const config = retrieveClientConfig()
    try {
      const credential = await signInProvider.apple()
      if (!credential) return
      // The provider tells the address itself the first time only.
      const email = credential.email || claimsOf(credential.identityToken).email
      if (!email) return void systemAlert({ title: t('providerNeedsEmail'), buttons: [t('ok')] })
      const { rnoas } = await config
      // The address found above overrides the one in the credential, which may be empty. A false
      // result and a thrown error end in the same pop-up.
      if (!(await createAppleAccount({ ...credential, email }, !!rnoas))) requestFailedPopUp()
    } catch {
      requestFailedPopUp()
    }
  }

  return (
    <SocialAuthButton
      title={`${t('ContinueWith')}Apple`}
      icon={<AppleIcon />}
      disabled={loading}
      testID="appleLogin"
      func={() => take(handleAppleAuth)}
    />
  )
}
