/*
 * Shows a titled switch with an optional description below. The position comes from `tabState`
 * alone, so the component has no state to keep in step.
 */
import { StyleSheet, View } from 'react-native'
import { Text } from '../Text'
import { accentDefault, bgDefault } from '../tokens'
import { CustomSwitcher } from './CustomSwitcher'

interface SwitchTabProps {
  /** Whether the switch is on. The caller flips it when the switch is pressed. */
  tabState: boolean
  title: string
  /**
   * Handed to the switch as its change handler.
   */
  onPressFirst: () => void
  description?: string
}

/** A setting that is on or off. */
export function SwitchTab({ tabState, title, onPressFirst, description }: SwitchTabProps) {
  return (
    <View>
      <View style={styles.row}>
        <Text variant="semiBold14" style={styles.title}>
          {title}
        </Text>
        <CustomSwitcher
          isOn={tabState}
          onChange={onPressFirst}
          label={title}
          isSprung={false}
          knobColor={bgDefault}
          onColor={accentDefault}
        />
      </View>
      {!!description && (
        <Text variant="medium13" style={styles.description}>
          {description}
        </Text>
      )}
    </View>
  )
}

/**
 * `flexShrink` lets a long title wrap instead of pushing the switch out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 15 },
  title: { flexShrink: 1 },
  description: { marginTop: 8 },
})
