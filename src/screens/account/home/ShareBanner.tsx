/*
 * Draws the head of the account screen: a gradient with a faint wave, an animation, and over them
 * the invitation with its button. Sizes come from the window as measured when the module loads,
 * while the top inset is read on rendering. Sharing itself is left to the parent's onPress.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SharingAnimation } from '@/assets/animations/sharing'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Text } from '@/components/Text'
import { albm4, bgDefault, DeviceMetrics, grdFog } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { Path, Svg } from '@/platform/views/svg'

/** Asks parents to tell others of the app. */
export function ShareBanner({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation()
  // The inset is added twice, as padding for the content and in the animation's offset, because an
  // absolutely placed view ignores its parent's padding.
  const { top } = useSafeAreaInsets()

  return (
    <LinearGradient colors={[...grdFog, bgDefault]} locations={[0.39, 0.75, 1]} style={{ paddingTop: top }}>
      <Svg viewBox="0 0 390 200" preserveAspectRatio="none" style={StyleSheet.absoluteFill} aria-hidden>
        <Path
          d="M-20 150C70 60 150 190 240 110C300 58 350 70 420 20V76C350 118 310 104 258 150C160 236 70 110 -20 204Z"
          fill={albm4}
          opacity={0.1}
        />
      </Svg>
      <AnimationView
        source={SharingAnimation}
        style={[styles.animation, { top: top + (isLow ? 42 : 50) - width * 0.24 }]}
      />
      <View style={styles.content}>
        <View style={styles.texts}>
          <Text role="heading" variant="bold20">
            {t('BannerSpreadLove')}
          </Text>
          <Text variant="medium14" style={styles.description}>
            {t('VipBannerDescription')}
          </Text>
        </View>
        <SolidButton
          title={t('ShareTitleVipBanner')}
          width="100%"
          height={isLow ? 44 : 50}
          titleSize={16}
          func={onPress}
        />
      </View>
    </LinearGradient>
  )
}

/**
 * Stands before the styles, which use these values as soon as they are created.
 */
const { width, height } = DeviceMetrics.window
/** On a low phone the list beneath needs the room. */
const isLow = height < 700

/**
 * The animation keeps its ratio of 345 to 230: a window 390 wide gives a height of 260. With an
 * inset of 47 on a tall phone its top is 47 + 50 - 93.6 = 3.4.
 */
const styles = StyleSheet.create({
  /** Behind the text, from edge to edge, with the bird beside it. */
  animation: { position: 'absolute', right: 0, width, height: (width * 230) / 345, pointerEvents: 'none' },
  content: { gap: isLow ? 10 : 14, paddingTop: isLow ? 14 : 24, paddingBottom: isLow ? 8 : 14, paddingHorizontal: 20 },
  texts: { width: '70%', gap: 6 },
  description: { lineHeight: 20 },
})
