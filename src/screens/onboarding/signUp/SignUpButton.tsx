/*
 * Draws the email choice among the sign-up buttons. A tap is logged before the route changes, and
 * loading disables the button.
 */
import { useNavigation } from '@react-navigation/native'
import { AnalyticsButtons } from '@/analytics/names'
import { useTranslation } from '@/localization/translate'
import { WorkflowRunner } from '@/store'
import { EmailIcon } from '../providers/icons'
import { SocialAuthButton } from '../providers/SocialAuthButton'

export function SignUpButton({ loading }: { loading: boolean }) {
  const { t } = useTranslation()
  const navigation = useNavigation()

  const open = () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.CreateAccount })
    // No params are passed, so SignUpEmailScreen begins with the name and the address, not with
    // the name-only step.
    navigation.navigate('SignUpEmail')
  }

  return (
    <SocialAuthButton
      title={t('signUpEmailButton')}
      icon={<EmailIcon />}
      disabled={loading}
      testID="signUpEmailButton"
      func={open}
    />
  )
}
