/*
 * Fills the area with a title, a subtitle, an arrow and a rain cloud. Which title is shown is
 * settled by calling isOnline during render.
 */
import { StyleSheet, View } from 'react-native'
import { isOnline } from '@/bridge/connection'
import { unlessOffline } from '@/bridge/popUps'
import { CloudRain } from '@/components/art/timeline/CloudRain'
import { ArrowDown } from '@/components/icons/ArrowDown'
import { Text } from '@/components/Text'
import { DeviceMetrics, txtQuiet } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** The posts could not be loaded. */
export function NoPostsErrorState() {
  const { t } = useTranslation()
  return (
    <View style={styles.area}>
      <Text variant="bold18" style={styles.text}>
        {t(isOnline() ? 'noPostsTimelineTitle' : 'emptySendLoveListTitle')}
      </Text>
      <Text variant="medium14" style={styles.text}>
        {unlessOffline(t('noPostsTimelineSubtitle'))}
      </Text>
      <ArrowDown style={styles.arrow} />
      <CloudRain />
    </View>
  )
}

/** The header and the tab bar take the rest of the screen. */
const height = DeviceMetrics.window.height - 168

/**
 * In a window 800 high the area is 632, and the arrow's bottom margin 632 / 2 - 250 = 66. Below a
 * window height of 668 that margin turns negative and draws the cloud upwards.
 */
const styles = StyleSheet.create({
  area: { height, alignItems: 'center', gap: 8, paddingTop: 50, paddingHorizontal: 20 },
  text: { textAlign: 'center', color: txtQuiet },
  arrow: { marginTop: 12, marginBottom: height / 2 - 250 },
})
