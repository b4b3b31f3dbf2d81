/*
 * Draws the translated word for new in a bordered label, or nothing while `showBadge` is false. It
 * is placed absolutely, so it takes no room from its neighbours, and `style` comes last and can
 * move it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Text } from '../Text'
import { black, txtIcnDefault, white } from '../tokens'

/** Lies over the top left corner of what is new. */
export function NewBadge({ showBadge, style }: { showBadge: boolean; style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation()
  return (
    showBadge && (
      <View style={[styles.badge, style]}>
        <Text variant="bold12" style={styles.text}>
          {t('new')}
        </Text>
      </View>
    )
  )
}

/**
 * The width is a minimum, so a longer translation widens the label.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 15,
    left: 15,
    minWidth: 49,
    paddingHorizontal: 6,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: black,
    borderRadius: 9,
    backgroundColor: txtIcnDefault,
  },
  text: { color: white, textTransform: 'uppercase' },
})
