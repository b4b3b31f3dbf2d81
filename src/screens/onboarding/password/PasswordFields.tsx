/*
 * Puts the two password inputs above a list of requirements that follows the typing. Both read one
 * form from the context, so a FormProvider has to surround them. The props go through to the
 * inputs unchanged, while the texts are chosen here.
 */
import { useFormContext } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'
import { accentDefault, txtDisabled } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { type NewPassword, NewPasswordInputs } from './NewPasswordInputs'
import { PasswordRequirements } from './PasswordRequirements'

interface PasswordFieldsProps {
  showError: boolean
  onSubmitEditing: () => void
}

/** A first password, and what it needs. */
export function PasswordFields(props: PasswordFieldsProps) {
  const { t } = useTranslation()
  // The list asks for the length of the text at once, so the form has to give password a default
  // value: undefined would throw there.
  const { watch } = useFormContext<NewPassword>()

  return (
    <>
      <NewPasswordInputs
        placeholder={t('CreatePassword')}
        confirmPlaceholder={t('ConfirmPassword')}
        error={t('EnterAValidPasswordOfAtLeastNCharacters')}
        {...props}
      />
      <View style={styles.requirements}>
        <PasswordRequirements password={watch('password')} metColor={accentDefault} unmetColor={txtDisabled} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({ requirements: { alignSelf: 'stretch', marginTop: 12, paddingHorizontal: '12%' } })
