/*
 * A bar with a title and a chevron that reports a press and keeps no state; what opens then is up
 * to `onPressHandle`.
 */
import { StyleSheet } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { ArrowChevron } from '../icons/ArrowChevron'
import { Text } from '../Text'
import { accentDefault, ELEMENTS_DIMENSIONS, white } from '../tokens'

/** Names the album that a picker shows, and leads to the others. */
export const ContentPickerSubHeader = ({ title, onPressHandle }: { title: string; onPressHandle: () => void }) => (
  <CustomPressable buttonStyle={styles.bar} testID="albumSelector" onPress={onPressHandle}>
    <Text numberOfLines={1} variant="bold16" style={styles.title}>
      {title}
    </Text>
    <ArrowChevron stroke={accentDefault} />
  </CustomPressable>
)

/**
 * The height comes from the shared dimensions. The title may shrink, so a long name is cut off on
 * its one line instead of pushing the chevron out.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: ELEMENTS_DIMENSIONS.contentPickerSubHeaderHeight,
    paddingHorizontal: 30,
    gap: 4,
    backgroundColor: white,
  },
  title: { flexShrink: 1, color: accentDefault },
})
