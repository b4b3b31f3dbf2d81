/*
 * Offers the ways to log in by giving ChoiceScreen its text and an email button that is disabled
 * while the screen is busy.
 */
import { useTranslation } from '@/localization/translate'
import { ChoiceScreen } from '../providers/ChoiceScreen'
import { SignInButton } from './SignInButton'

export function LoginScreen() {
  const { t } = useTranslation()
  return (
    <ChoiceScreen
      text={t('LogInUsingYourEmail')}
      backTestId="loginBackButton"
      renderEmailButton={(isBusy) => <SignInButton loading={isBusy} />}
    />
  )
}
