import { StyleSheet } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { accentDefault, HIT_SLOP, txtIcnDefault } from '../tokens'

interface DoneButtonProps {
  disabled?: boolean
  /** There is nothing to keep yet, but it closes the sheet. */
  isPale?: boolean
  onPress: () => void
}

/** Ends the work in a sheet with a text field, from its upper corner. */
export function DoneButton({ disabled = false, isPale = false, onPress }: DoneButtonProps) {
  const { t } = useTranslation()
  return (
    <CustomPressable
      title={t('studioTemplateMultiInputButton')}
      disabled={disabled}
      hitSlop={HIT_SLOP.regular}
      buttonStyle={styles.button}
      titleStyle={[styles.title, isPale && styles.pale, disabled && styles.disabled]}
      onPress={onPress}
    />
  )
}

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 0, end: 15 },
  title: { fontSize: 16, lineHeight: 20, color: accentDefault },
  pale: { opacity: 0.5 },
  disabled: { color: txtIcnDefault, opacity: 0.3 },
})
