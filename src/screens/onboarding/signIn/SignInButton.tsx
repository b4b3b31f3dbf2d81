/*
 * Draws the email choice among the sign-in buttons. A tap is logged and then leads to the
 * LoginEmail route; while loading is true the button is disabled, so that no second way in starts
 * beside a running one.
 */
import { useNavigation } from '@react-navigation/native'
import { AnalyticsButtons } from '@/analytics/names'
import { useTranslation } from '@/localization/translate'
import { WorkflowRunner } from '@/store'
import { EmailIcon } from '../providers/icons'
import { SocialAuthButton } from '../providers/SocialAuthButton'

export function SignInButton({ loading }: { loading: boolean }) {
  const { t } = useTranslation()
  const navigation = useNavigation()

  const open = () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.SignIn })
    navigation.navigate('LoginEmail')
  }

  return (
    <SocialAuthButton
      title={t('signInEmailButton')}
      icon={<EmailIcon />}
      disabled={loading}
      testID="signInEmailButton"
      func={open}
    />
  )
}
