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
      titleStyle={[styles.title, disabled && styles.disabled]}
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
  disabled: { color: txtIcnDefault, opacity: 0.3 },
  success: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  animation: { width: 55, height: 55 },
})
