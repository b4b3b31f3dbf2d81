/*
 * Shows a single tip: its animation above its text, under a header that leads back. Both come
 * whole in the route's params, so the screen reads nothing from the store and has no state for
 * loading or failure.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RootParams } from '@/bridge/routes'
import { Header } from '@/components/headers/Header'
import { Text } from '@/components/Text'
import { bgDefault, DeviceMetrics } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'

/** A tip, played over and over. */
export function TipScreen() {
  const { params } = useRoute<RouteProp<RootParams, 'Tip'>>()
  // The inset is added to the padding so that the end of a long text can scroll clear of the
  // system's bar: an inset of 34 gives 58.
  const { bottom } = useSafeAreaInsets()
  return (
    <View style={styles.screen}>
      <TipHeader />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 24 }]}>
        <AnimationView source={params.animation} style={styles.animation} />
        <Text variant="semiBold18" style={styles.text}>
          {params.text}
        </Text>
      </ScrollView>
    </View>
  )
}

function TipHeader() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  return <Header titleText={t('tipsTab.tipScreenHeaderTitle')} onPress={navigation.goBack} />
}

/**
 * Measured once, when the module loads. In a window 800 high the animation takes 480, and a longer
 * text scrolls.
 */
const { width, height } = DeviceMetrics.window

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  content: { flexGrow: 1, alignItems: 'center' },
  animation: { width, height: height * 0.6 },
  text: { paddingHorizontal: 28, lineHeight: 26, textAlign: 'center' },
})
