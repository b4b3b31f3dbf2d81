import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Text } from '../Text'
import { accentDefault, bgDefault } from '../tokens'
import { Switch } from './Switch'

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
        <Switch
          isOn={tabState}
          onChange={onPressFirst}
          label={title}
          isSprung={false}
          knobColor={bgDefault}
          onColor={accentDefault}
          style={switchStyles}
        />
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
})
