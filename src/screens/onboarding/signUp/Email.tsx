import { useFormContext } from 'react-hook-form'
import { FormInput } from '@/components/forms/FormInput'
import { emailRules } from '@/components/forms/rules'
import { useTranslation } from '@/localization/translate'
import { inputError, wideInput } from '../inputs'

interface EmailProps {
  showError: boolean
  onSubmitEditing: () => void
}

export function Email({ showError, onSubmitEditing }: EmailProps) {
  const { t } = useTranslation()
  const { control, formState } = useFormContext<{ email: string }>()
  return (
    <FormInput
      control={control}
      name="email"
      rules={emailRules}
      errors={formState.errors.email}
      error={t('EnterAValidEmail')}
      showError={showError}
      errorStyles={inputError}
      placeholder={t('yourEmail')}
      maxLength={emailRules.maxLength}
      keyboardType="email-address"
      autoComplete="email"
      returnKeyType="go"
      testID="signupEmailInput"
      style={wideInput}
      onSubmitEditing={onSubmitEditing}
    />
  )
}
