import { StyleSheet, View } from 'react-native'
import { SavedAnimation } from '@/assets/animations/saved'
import { AnimationView } from '@/platform/views/AnimationView'
import { CustomPressable } from '../buttons/CustomPressable'
import { accentDefault, HIT_SLOP, txtIcnDefault } from '../tokens'

interface HeaderSaveButtonProps {
  title: string
  func?: () => void
  disabled?: boolean
  /** The work is saved: plays once over the title. */
  success?: boolean
}

export function HeaderSaveButton({ title, func, disabled = false, success = false }: HeaderSaveButtonProps) {
  return (
    <CustomPressable
      title={title}
      disabled={disabled}
      hitSlop={HIT_SLOP.middle}
      buttonStyle={disabled && styles.disabled}
      titleStyle={[styles.title, disabled && styles.disabledTitle]}
      onPress={func}
    >
      {success && (
        <View style={styles.success}>
          <AnimationView source={SavedAnimation} loop={false} style={styles.animation} />
        </View>
      )}
    </CustomPressable>
  )
}

const styles = StyleSheet.create({
  title: { fontSize: 14, color: accentDefault },
  disabled: { opacity: 0.3 },
  success: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  animation: { width: 55, height: 55 },
  disabledTitle: { color: txtIcnDefault },
})
