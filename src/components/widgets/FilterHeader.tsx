/*
 * Lays out a heading between two optional text buttons, one that clears and one that applies. It
 * knows nothing of the choice itself: the parent gives the callbacks and says which button is
 * disabled for now.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { accentDefault, HIT_SLOP, textStyles, txtDisabled } from '../tokens'

interface FilterHeaderProps {
  /** Resets the choice. Without it there is no such button. */
  leftButtonCallback?: () => void
  /** Applies the choice. */
  rightButtonCallback?: () => void
  /**
   * Keeps the button in its place, but grey and without effect. It matters only together with
   * `leftButtonCallback`; leaving that out removes the button.
   */
  disableLeft?: boolean
  disableRight?: boolean
}

/** The head of a sheet in which something is filtered or sorted. */
export const FilterHeader = memo(function FilterHeader(props: FilterHeaderProps) {
  const { leftButtonCallback, rightButtonCallback, disableLeft, disableRight } = props
  const { t } = useTranslation()
  return (
    <View style={styles.row}>
      <View style={[styles.side, styles.left]}>
        {leftButtonCallback && <Action title={t('ClearAll')} isDisabled={disableLeft} onPress={leftButtonCallback} />}
      </View>
      <Text role="heading" variant="bold16">
        {t('FilterTimelineBy')}
      </Text>
      <View style={[styles.side, styles.right]}>
        {rightButtonCallback && <Action title={t('Apply')} isDisabled={disableRight} onPress={rightButtonCallback} />}
      </View>
    </View>
  )
})

/**
 * The grey comes last in the list of styles, so that it wins over the accent colour of `action`.
 */
const Action = ({ title, isDisabled, onPress }: { title: string; isDisabled?: boolean; onPress: () => void }) => (
  <CustomPressable
    title={title}
    disabled={isDisabled}
    hitSlop={HIT_SLOP.middle}
    titleStyle={[styles.action, isDisabled && styles.disabled]}
    onPress={onPress}
  />
)

/**
 * Both sides take an equal share of the row even when empty, which keeps the heading in the middle
 * when a button is absent or one title is longer.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20, paddingBottom: 15 },
  side: { flex: 1 },
  left: { alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  action: { ...textStyles.semiBold15, color: accentDefault },
  disabled: { color: txtDisabled },
})
