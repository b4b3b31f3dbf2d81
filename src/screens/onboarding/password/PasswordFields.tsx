import { useFormContext } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'
import { FormInput } from '@/components/forms/FormInput'
import { passwordRules } from '@/components/forms/rules'
import { accentDefault, txtDisabled } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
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
  const { control, setFocus, watch } = useFormContext<NewPassword>()

  return (
    <>
      <FormInput
        control={control}
        name="password"
        rules={{ ...passwordRules, deps: 'cpassword' }}
        error={t('EnterAValidPasswordOfAtLeastNCharacters')}
        showError={showError}
        placeholder={t('CreatePassword')}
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
        placeholder={t('ConfirmPassword')}
        autoComplete="new-password"
        returnKeyType="go"
        testID="cPasswordInput"
        onSubmitEditing={onSubmitEditing}
      />
      <View style={styles.requirements}>
        <PasswordRequirements password={watch('password')} metColor={accentDefault} unmetColor={txtDisabled} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({ requirements: { alignSelf: 'stretch', marginTop: 12, paddingHorizontal: '12%' } })
