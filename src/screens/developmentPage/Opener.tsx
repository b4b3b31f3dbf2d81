/*
 * Wraps the shared pressable in one fixed look for the buttons of the samples, passing title and
 * handler straight through.
 */
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { btnDisabled } from '@/components/tokens'

/** A plain button that shows what it names. */
export const Opener = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <CustomPressable title={title} buttonStyle={styles.button} titleStyle={styles.title} onPress={onPress} />
)

/**
 * Titles start at the left, and a minimum height of 44 keeps short ones easy to press.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'flex-start',
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 12,
    backgroundColor: btnDisabled,
  },
  title: { fontSize: 14 },
})
