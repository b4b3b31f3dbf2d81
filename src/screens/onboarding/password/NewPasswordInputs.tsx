/*
 * Renders two password fields that belong to a form further up. They find it through the context
 * of react-hook-form, so a FormProvider has to surround them and its values need both names. Enter
 * in the first field moves on to the second, and there it calls the parent's handler.
 */
import { useFormContext } from 'react-hook-form'
import { FormInput } from '@/components/forms/FormInput'
import { passwordRules } from '@/components/forms/rules'
import { useTranslation } from '@/localization/translate'

export interface NewPassword {
  password: string
  cpassword: string
}

interface NewPasswordInputsProps {
  placeholder: string
  confirmPlaceholder: string
  /** What the first field says of itself, if anything. */
  error?: string
  showError: boolean
  onSubmitEditing: () => void
}

/** A new password, typed twice. */
export function NewPasswordInputs(props: NewPasswordInputsProps) {
  const { placeholder, confirmPlaceholder, error, showError, onSubmitEditing } = props
  const { t } = useTranslation()
  const { control, setFocus } = useFormContext<NewPassword>()

  // The second field compares itself with the first, so deps has it validated again when an edit
  // validates the first. With "Panda2027" in both, changing the first to "Panda2028" makes the
  // untouched second one wrong.
  return (
    <>
      <FormInput
        control={control}
        name="password"
        rules={{ ...passwordRules, deps: 'cpassword' }}
        error={error}
        showError={showError}
        placeholder={placeholder}
        autoComplete="new-password"
        returnKeyType="next"
        submitBehavior="submit"
        testID="passwordInput"
        onSubmitEditing={() => setFocus('cpassword')}
      />
      <FormInput
        control={control}
        name="cpassword"
        rules={{ ...passwordRules, validate: (text, { password }) => text === password }}
        error={t('EnterAValidPasswordConfirmation')}
        showError={showError}
        placeholder={confirmPlaceholder}
        autoComplete="new-password"
        returnKeyType="go"
        testID="cPasswordInput"
        onSubmitEditing={onSubmitEditing}
      />
    </>
  )
}
