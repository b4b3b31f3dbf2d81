import { StyleSheet } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { accentDefault, HIT_SLOP, txtIcnDefault } from '../tokens'

interface HeaderSaveButtonProps {
  title: string
  func?: () => void
  disabled?: boolean
  /** The work is saved: plays once over the title. */
  success?: boolean
}

export function HeaderSaveButton({ title, func, disabled = false }: HeaderSaveButtonProps) {
  return (
    <CustomPressable
      title={title}
      disabled={disabled}
      hitSlop={HIT_SLOP.middle}
      buttonStyle={disabled && styles.disabled}
      titleStyle={[styles.title, disabled && styles.disabledTitle]}
      onPress={func}
    />
  )
}

const styles = StyleSheet.create({
  title: { fontSize: 14, color: accentDefault },
  disabled: { opacity: 0.3 },
  disabledTitle: { color: txtIcnDefault },
})
