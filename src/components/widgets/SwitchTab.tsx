import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { accentDefault, bgDefault, HIT_SLOP, txtDisabled } from '../tokens'

interface SwitchTabProps {
  /** Whether the switch is on. The caller flips it when the switch is pressed. */
  tabState: boolean
  title: string
  onPressFirst: () => void
  description?: string
  subtitleStyles?: StyleProp<TextStyle>
  descriptionStyles?: StyleProp<TextStyle>
  switchStyles?: StyleProp<ViewStyle>
}

/** A setting that is on or off. */
export function SwitchTab({
  tabState,
  title,
  onPressFirst,
  description,
  subtitleStyles,
  descriptionStyles,
  switchStyles,
}: SwitchTabProps) {
  return (
    <View>
      <View style={styles.row}>
        <Text variant="semiBold14" style={[styles.title, subtitleStyles]}>
          {title}
        </Text>
        <CustomPressable
          role="switch"
          aria-label={title}
          aria-checked={tabState}
          hitSlop={HIT_SLOP.regular}
          buttonStyle={[styles.track, tabState && styles.trackOn, switchStyles]}
          onPress={onPressFirst}
        >
          <View style={[styles.knob, tabState && styles.knobOn]} />
        </CustomPressable>
      </View>
      {!!description && (
        <Text variant="medium13" style={[styles.description, descriptionStyles]}>
          {description}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 15 },
  title: { flexShrink: 1 },
  description: { marginTop: 8 },
  track: { width: 50, height: 30, borderRadius: 30, alignItems: 'flex-start', backgroundColor: txtDisabled },
  trackOn: { backgroundColor: accentDefault },
  knob: { width: 22, height: 22, marginLeft: 5, borderRadius: 11, backgroundColor: bgDefault },
  knobOn: { marginLeft: 23 },
})
