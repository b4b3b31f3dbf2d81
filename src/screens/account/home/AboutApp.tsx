/*
 * Shows the app's name and version beneath a button that copies the user's id. The id comes from
 * the store and goes to the clipboard, and a toast or a failure pop-up tells how that went. A ref
 * remembers the last tap, so that quick repeats neither copy again nor stack up toasts.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { requestFailedPopUp } from '@/bridge/popUps'
import { showToast } from '@/bridge/toasts'
import { AppMark } from '@/components/art/Mark'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { txtIcnDefault, txtQuiet } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { appVersion } from '@/platform/app/appVersion'
import { copyText } from '@/platform/device/clipboard'
import { useCustomSelector } from '@/store'

/** What somebody who needs help is asked for. */
export function AboutApp() {
  const { t } = useTranslation()
  return (
    <View style={styles.about}>
      <Diagnostics />
      <View style={styles.name}>
        <AppMark height={16} />
        <Text variant="semiBold14">{t('appName')}</Text>
      </View>
      <Text variant="regular12">{t('appVersion', { version: appVersion }).toLowerCase()}</Text>
    </View>
  )
}

/** Taps that follow each other this closely copy once. */
const pause = 2500

function Diagnostics() {
  const { t } = useTranslation()
  const userId = useCustomSelector((state) => state.userId)
  // Starting at 0 puts the last tap far in the past, so the first one copies. A ref is enough, as
  // nothing on screen depends on it.
  const lastTap = useRef(0)

  const copy = async () => {
    const isLate = Date.now() - lastTap.current >= pause
    // Ignored taps are noted too, so the wait starts over with each: of taps at 0, 2000 and 4000
    // ms only the first copies, though the third comes more than 2500 ms after it.
    lastTap.current = Date.now()
    if (!isLate) return
    try {
      await copyText(userId)
      showToast('extraToast', { text: t('diagnostics.successCopyToast'), bottomIndent: aboveTabs }, { duration: pause })
    } catch {
      requestFailedPopUp()
    }
  }

  return (
    <CustomPressable buttonStyle={styles.diagnostics} onPress={copy}>
      <Text variant="semiBold14">{t('diagnostics.title')}</Text>
      <View style={styles.id}>
        <Text variant="medium12" numberOfLines={1}>
          {userId}
        </Text>
      </View>
      <Text variant="medium12" style={styles.hint}>
        {t('diagnostics.copyLabel')}
      </Text>
    </CustomPressable>
  )
}

const aboveTabs = 100

/**
 * The frame of the id is a pill: its radius of 20 is half its height of 40.
 */
const styles = StyleSheet.create({
  about: { alignItems: 'center', gap: 8 },
  diagnostics: { alignSelf: 'stretch', gap: 8, marginTop: 10, marginBottom: 12 },
  id: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    height: 40,
    paddingHorizontal: 14,
    borderRadius: 20,
    borderWidth: 2,
    borderColor: txtIcnDefault,
  },
  hint: { color: txtQuiet },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
})
