/*
 * The address input of the sign-up form. It keeps no value itself but writes to the form around
 * it, while the parent decides when errors show and what submitting does.
 */
import { useFormContext } from 'react-hook-form'
import { FormInput } from '@/components/forms/FormInput'
import { emailField } from '@/components/forms/rules'
import { useTranslation } from '@/localization/translate'

interface EmailProps {
  showError: boolean
  onSubmitEditing: () => void
}

export function Email({ showError, onSubmitEditing }: EmailProps) {
  const { t } = useTranslation()
  // Needs a FormProvider above it; without one there is no context to take control from.
  const { control } = useFormContext<{ email: string }>()
  return (
    <FormInput
      control={control}
      {...emailField}
      error={t('EnterAValidEmail')}
      showError={showError}
      placeholder={t('yourEmail')}
      autoComplete="email"
      returnKeyType="go"
      testID="signupEmailInput"
      onSubmitEditing={onSubmitEditing}
    />
  )
}
