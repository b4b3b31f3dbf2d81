import { useFormContext } from 'react-hook-form'
import { FormInput } from '@/components/forms/FormInput'
import { nicknameRules } from '@/components/forms/rules'
import { useTranslation } from '@/localization/translate'
import { inputError, wideInput } from '../inputs'

interface NicknameProps {
  showError: boolean
  /** Whether another field follows. */
  hasNext?: boolean
  onSubmitEditing: () => void
}

export function Nickname({ showError, hasNext = false, onSubmitEditing }: NicknameProps) {
  const { t } = useTranslation()
  const { control, formState } = useFormContext<{ nickname: string }>()
  return (
    <FormInput
      control={control}
      name="nickname"
      rules={nicknameRules}
      errors={formState.errors.nickname}
      error={t('PleaseEnterAValidNickname')}
      showError={showError}
      errorStyles={inputError}
      placeholder={t('NameOrNickname')}
      maxLength={nicknameRules.maxLength}
      autoCapitalize="sentences"
      autoComplete="name"
      returnKeyType={hasNext ? 'next' : 'go'}
      submitBehavior={hasNext ? 'submit' : 'blurAndSubmit'}
      testID="signupNicknameInput"
      style={wideInput}
      onSubmitEditing={onSubmitEditing}
    />
  )
}
