/*
 * Binds the name field to the form that the caller owns, with a placeholder to suit the kind of
 * profile. While `disabledButtons` is set, the text can't be edited.
 */
import type { Control } from 'react-hook-form'
import { StyleSheet } from 'react-native'
import { FormInput } from '@/components/forms/FormInput'
import { handleEmojiValidation } from '@/components/forms/rules'
import { ELEMENTS_DIMENSIONS } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import type { SubjectKind } from './restoredFlow'

interface BabyNameProps {
  control: Control<{ name: string }>
  kind: SubjectKind
  disabledButtons: boolean
}

const placeholders = {
  pet: 'babyNamePlaceholderForPet',
  born: 'BabysName',
  expected: 'babyExpectingNamePlaceholder',
} as const

export function BabyName({ control, kind, disabledButtons }: BabyNameProps) {
  const { t } = useTranslation()
  // A falsy answer becomes a message, because react-hook-form takes a string from `validate` as a
  // failure.
  const validate = (name: string) => handleEmojiValidation(name) || t('nameWithoutEmoji')
  // The name must have 1 to 30 characters: one of 30 passes, one of 31 does not, and an empty one
  // already fails `required`.
  return (
    <FormInput
      control={control}
      name="name"
      rules={{ required: true, minLength: 1, maxLength: 30, validate }}
      error={t('EnterAValidBabyName')}
      showError
      placeholder={t(placeholders[kind])}
      autoCapitalize="sentences"
      autoComplete="name"
      editable={!disabledButtons}
      testID="nicknameInput"
      containerStyle={styles.field}
      style={styles.input}
    />
  )
}

const styles = StyleSheet.create({
  field: { marginTop: 10 },
  input: { height: ELEMENTS_DIMENSIONS.inputHeight },
})
