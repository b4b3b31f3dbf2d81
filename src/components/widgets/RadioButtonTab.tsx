/*
 * Shows a titled pair of radio buttons, with an optional description below. The choice lives with
 * the caller: `tabState` decides which `Option` has the dot, and a press only calls that option's
 * own handler. The dot moves when the caller passes a new `tabState`.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { alertDefault, txtIcnDefault } from '../tokens'

interface RadioButtonTabProps {
  /** Whether the second option is the chosen one. Without it none is. */
  tabState: boolean | undefined
  title: string
  firstTabTitle: string
  secondTabTitle: string
  /**
   * Also called when the first option is already the chosen one, as the press isn't filtered here.
   * The same holds for `onPressSecond`.
   */
  onPressFirst: () => void
  onPressSecond: () => void
  description?: string
}

/** A choice between two. */
export function RadioButtonTab(props: RadioButtonTabProps) {
  // The strict comparisons below keep three cases apart: `false` marks the first option, `true`
  // the second, and `undefined` leaves both rings empty. A plain truth test would mark the first
  // option before anything was chosen.
  const { tabState, title, firstTabTitle, secondTabTitle, onPressFirst, onPressSecond, description } = props
  return (
    <View>
      <Text variant="semiBold14" style={styles.title}>
        {title}
      </Text>
      <View role="radiogroup" aria-label={title} style={styles.options}>
        <Option title={firstTabTitle} isChosen={tabState === false} onPress={onPressFirst} />
        <Option title={secondTabTitle} isChosen={tabState === true} onPress={onPressSecond} />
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
 * The ring is there in both states, so choosing moves nothing. Its 18 less two borders of 1.5
 * leaves 15 inside, and the dot of 12 has 1.5 of room on each side.
 */
const Option = ({ title, isChosen, onPress }: { title: string; isChosen: boolean; onPress: () => void }) => (
  <CustomPressable role="radio" aria-checked={isChosen} buttonStyle={styles.option} onPress={onPress}>
    <View style={styles.ring}>{isChosen && <View style={styles.dot} />}</View>
    <Text variant="medium14" style={styles.label}>
      {title}
    </Text>
  </CustomPressable>
)

const styles = StyleSheet.create({
  title: { alignSelf: 'flex-start' },
  options: { flexDirection: 'row', marginTop: 4 },
  option: { flex: 1, flexDirection: 'row', justifyContent: 'flex-start', gap: 10, minHeight: 44 },
  ring: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 1.5,
    borderColor: txtIcnDefault,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: alertDefault },
  label: { flexShrink: 1 },
  description: { marginTop: 4, lineHeight: 18 },
})
