import { useFormContext } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'
import { FormInput } from '@/components/forms/FormInput'
import { passwordRules } from '@/components/forms/rules'
import { accentDefault, txtDisabled } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { inputError, wideInput } from '../inputs'
import { PasswordRequirements } from './PasswordRequirements'

export interface NewPassword {
  password: string
  cpassword: string
}

interface PasswordFieldsProps {
  showError: boolean
  onSubmitEditing: () => void
}

/** A new password, typed twice. */
export function PasswordFields({ showError, onSubmitEditing }: PasswordFieldsProps) {
  const { t } = useTranslation()
  const { control, formState, setFocus, watch } = useFormContext<NewPassword>()
  const { errors } = formState

  return (
    <>
      <FormInput
        control={control}
        name="password"
        rules={{ ...passwordRules, deps: 'cpassword' }}
        errors={errors.password}
        error={t('EnterAValidPasswordOfAtLeastNCharacters')}
        showError={showError}
        errorStyles={inputError}
        placeholder={t('CreatePassword')}
        autoComplete="new-password"
        returnKeyType="next"
        submitBehavior="submit"
        testID="passwordInput"
        style={wideInput}
        onSubmitEditing={() => setFocus('cpassword')}
      />
      <FormInput
        control={control}
        name="cpassword"
        rules={{ ...passwordRules, validate: (text, { password }) => text === password }}
        errors={errors.cpassword}
        error={t('EnterAValidPasswordConfirmation')}
        showError={showError}
        errorStyles={inputError}
        placeholder={t('ConfirmPassword')}
        autoComplete="new-password"
        returnKeyType="go"
        testID="cPasswordInput"
        style={wideInput}
        onSubmitEditing={onSubmitEditing}
      />
      <View style={styles.requirements}>
        <PasswordRequirements password={watch('password')} metColor={accentDefault} unmetColor={txtDisabled} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({ requirements: { alignSelf: 'stretch', marginTop: 12, paddingHorizontal: '12%' } })
