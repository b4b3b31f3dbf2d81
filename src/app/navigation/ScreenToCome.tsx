/*
 * Turns a long wait into an explained one. `ScreenToCome` begins with a spinner and a timer; when
 * the timer fires, `LateScreen` takes over, with a spinner of its own and a way back. The script's
 * arrival isn't watched here: whoever renders this placeholder has to take it away.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PandaArt } from '@/components/art/PandaArt'
import { showIncomplete } from '@/components/loading/later'
import { MissingScreen } from '@/components/loading/MissingScreen'
import { Text } from '@/components/Text'
import { ELEMENTS_DIMENSIONS, txtMute } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { useIsConnected } from '@/platform/device/network'

/** Holds the place of a screen whose script is on its way. If it doesn't come, says why, and leads back. */
export function ScreenToCome() {
  const isConnected = useIsConnected()
  const [isLate, setIsLate] = useState(false)

  useEffect(() => {
    // A change of connection clears the timer and starts the wait anew: going offline after 5
    // seconds brings the message at 5.3, not at 8. Nothing sets `isLate` back, so a reconnect
    // doesn't return to the bare spinner.
    const timer = setTimeout(() => setIsLate(true), isConnected ? 8000 : 300)
    return () => clearTimeout(timer)
  }, [isConnected])

  return isLate ? <LateScreen isConnected={isConnected} /> : <Preloader showPreloader isConfined />
}

/**
 * The title shows only while there is no connection, and goes when it returns; the description
 * stays in both cases.
 */
function LateScreen({ isConnected }: { isConnected: boolean }) {
  const { t } = useTranslation()
  const { canGoBack, goBack } = useNavigation()
  useEffect(showIncomplete, [])

  return (
    <MissingScreen onBack={canGoBack() ? goBack : undefined}>
      <View role="status" style={styles.message}>
        <PandaArt shockPanda />
        {!isConnected && (
          <Text variant="bold18" style={styles.title}>
            {t('emptySendLoveListTitle')}
          </Text>
        )}
        <Text variant="medium14" style={styles.text}>
          {t('emptySendLoveListDescription')}
        </Text>
        <View style={styles.preloader}>
          <Preloader showPreloader isConfined />
        </View>
      </View>
    </MissingScreen>
  )
}

const styles = StyleSheet.create({
  message: {
    flex: 1,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    paddingBottom: 80,
  },
  title: { textAlign: 'center' },
  text: { lineHeight: 20, color: txtMute, textAlign: 'center' },
  preloader: { width: 50, height: 50 },
})
