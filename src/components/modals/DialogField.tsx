import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { TextInput } from '../TextInput'
import { bgDefault, textStyles, txtDisabled } from '../tokens'

/** What a dialog asks to be typed. Nothing is corrected: it is a word to be repeated, a password or a code. */
export const DialogField = ({ placeholder, ...field }: ComponentProps<typeof TextInput>) => (
  <TextInput
    placeholder={placeholder}
    aria-label={placeholder}
    placeholderTextColor={txtDisabled}
    autoCapitalize="none"
    autoCorrect={false}
    style={styles.field}
    {...field}
  />
)

const styles = StyleSheet.create({
  field: {
    height: 51,
    marginTop: 18,
    paddingHorizontal: 10,
    borderRadius: 14,
    backgroundColor: bgDefault,
    ...textStyles.semiBold18,
    textAlign: 'center',
  },
})
