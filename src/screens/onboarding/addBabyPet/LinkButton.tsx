/*
 * Draws an underlined title with the role of a link; where it leads is left to onPress, and the
 * hit slop lets presses just beside it count.
 */
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { HIT_SLOP, textStyles } from '@/components/tokens'

/** The way to the other kind of profile. */
export const LinkButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <CustomPressable
    title={title}
    role="link"
    hitSlop={HIT_SLOP.small}
    buttonStyle={styles.link}
    titleStyle={styles.title}
    onPress={onPress}
  />
)

const styles = StyleSheet.create({
  link: { marginTop: 8, padding: 10 },
  title: { ...textStyles.medium15, textDecorationLine: 'underline' },
})
