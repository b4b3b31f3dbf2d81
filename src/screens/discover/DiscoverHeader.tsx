/*
 * Draws the top bar of the tab: the avatar and the title in the middle, and at the end a button
 * that opens the activity, with a dot when the store holds something unseen.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Text } from '@/components/Text'
import { ELEMENTS_DIMENSIONS, white } from '@/components/tokens'
import { CurrentSubjectAvatar } from '@/components/widgets/CurrentSubjectAvatar'
import { hasUnseenActivity, InviteButton, openActivity } from '@/components/widgets/InviteButton'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'

/** Whose days the tab thinks of, and the way to what the family does. */
export function DiscoverHeader() {
  const { t } = useTranslation()
  // Becomes padding on the outer bar, so its white reaches up behind the status bar while the row
  // below keeps its fixed height.
  const { top } = useSafeAreaInsets()
  const hasNews = useCustomSelector(hasUnseenActivity)

  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <View style={styles.content}>
        <CurrentSubjectAvatar />
        <Text role="heading" variant="bold16">
          {t('discover')}
        </Text>
        <InviteButton isDotVisible={hasNews} style={styles.bell} onPress={openActivity} />
      </View>
    </View>
  )
}

/**
 * The bell is taken out of the row, so avatar and title stay centred as a pair. Using end lets it
 * change sides in right-to-left layouts.
 */
const styles = StyleSheet.create({
  bar: { backgroundColor: white },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    height: ELEMENTS_DIMENSIONS.headerHeight,
  },
  bell: { position: 'absolute', end: 15 },
})
