/*
 * Lets one of four reminder frequencies be picked and hands it to the notifications screen as a
 * route parameter. Nothing is stored here: the pick stays in local state until `back` navigates
 * with it, whether from the header or through `useScreenBack`. The row marked at first comes from
 * the parameter with which this screen was opened.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { RootParams } from '@/bridge/routes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { Text } from '@/components/Text'
import { bgDefault, black10, txtIcnDefault, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/**
 * Each entry is both the value that is handed back and the translation key of its row, so a new
 * one needs a text of the same name.
 */
const frequencies = ['daily', 'twiceAWeek', 'onceAWeek', 'off'] as const

/** How often parents are reminded who add nothing. The screen before this one saves what is chosen. */
export function NotificationsFrequencyScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RootParams, 'NotificationsFrequency'>>()
  const [picked, setPicked] = useState<(typeof frequencies)[number]>()
  // A pick made here wins over the value the screen was opened with. With neither, no row is
  // checked.
  const chosen = picked ?? params?.upload_reminders
  // Without a pick this passes undefined and no parameter. Tapping the row that was already marked
  // does count as a pick, so its value is handed back.
  const back = () => navigation.navigate('Notifications', picked && { upload_reminders: picked })
  // Must be the same `back` as in the header, or leaving this way would lose the pick.
  useScreenBack(back)

  return (
    <View style={styles.screen}>
      <Header onPress={back} titleText={t('reminders')} titleStyle={styles.header} />
      <ScrollView contentContainerStyle={styles.content}>
        <Text variant="medium14" style={styles.text}>
          {t('remindersTitle')}
        </Text>
        <Text variant="bold16">{t('frequency')}</Text>
        <View role="radiogroup" aria-label={t('frequency')} style={styles.card}>
          {frequencies.map((frequency, position) => {
            const isChosen = frequency === chosen
            return (
              <CustomPressable
                key={frequency}
                role="radio"
                aria-checked={isChosen}
                buttonStyle={[styles.row, position > 0 && styles.below]}
                onPress={() => setPicked(frequency)}
              >
                <Text variant="bold14" style={!isChosen && styles.other}>
                  {t(frequency)}
                </Text>
                <View style={styles.ring}>{isChosen && <View style={styles.dot} />}</View>
              </CustomPressable>
            )
          })}
        </View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  header: { fontSize: 18 },
  content: { gap: 16, padding: 20 },
  text: { lineHeight: 20 },
  card: { paddingHorizontal: 16, borderRadius: 16, backgroundColor: white },
  row: { flexDirection: 'row', justifyContent: 'space-between', height: 54 },
  below: { borderTopWidth: 1, borderColor: black10 },
  other: { opacity: 0.5 },
  ring: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 1.5,
    borderColor: txtIcnDefault,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: txtIcnDefault },
})
