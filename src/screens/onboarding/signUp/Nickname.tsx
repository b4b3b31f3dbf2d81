/*
 * The name input of the sign-up form, bound to the surrounding form's nickname field. The same
 * maxLength limits typing and serves as a validation rule.
 */
import { useFormContext } from 'react-hook-form'
import { FormInput } from '@/components/forms/FormInput'
import { nicknameRules } from '@/components/forms/rules'
import { useTranslation } from '@/localization/translate'

interface NicknameProps {
  showError: boolean
  /** Whether another field follows. */
  hasNext?: boolean
  onSubmitEditing: () => void
}

/**
 * With hasNext the key reads next and submitting keeps the focus, so the parent can move it on
 * without the keyboard closing. Without it the key reads go and the field blurs.
 */
export function Nickname({ showError, hasNext = false, onSubmitEditing }: NicknameProps) {
  const { t } = useTranslation()
  const { control } = useFormContext<{ nickname: string }>()
  return (
    <FormInput
      control={control}
      name="nickname"
      rules={nicknameRules}
      error={t('PleaseEnterAValidNickname')}
      showError={showError}
      placeholder={t('NameOrNickname')}
      maxLength={nicknameRules.maxLength}
      autoCapitalize="sentences"
      autoComplete="name"
      returnKeyType={hasNext ? 'next' : 'go'}
      submitBehavior={hasNext ? 'submit' : 'blurAndSubmit'}
      testID="signupNicknameInput"
      onSubmitEditing={onSubmitEditing}
    />
  )
}
