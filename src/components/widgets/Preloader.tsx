/*
 * Covers its parent or the screen with a waiting animation and an optional text while
 * `showPreloader` is true. Two timers keep short waits quiet: `useIsLate` decides when the
 * animation is mounted, and `late` delays the fade-in of the whole layer by `PATIENCE`. The colour
 * flags choose the animation, and the container styles have the last word on size and place.
 */
import { memo } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import {
  PreloaderBlackAndWhiteAnimation,
  PreloaderDefaultAnimation,
  PreloaderGrayAnimation,
  PreloaderWhiteAnimation,
} from '@/assets/animations/waiting/preloaders'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { PATIENCE, useIsLate } from '../loading/useIsLate'
import { Text } from '../Text'
import { black25, DeviceMetrics, transparent, white } from '../tokens'

interface PreloaderProps {
  showPreloader: boolean
  text?: string
  /** Stays within its parent and dims nothing. */
  isConfined?: boolean
  /**
   * Applied after the layer and confined styles, so it can override both. `SearchInput` shrinks
   * the layer to a small box in this way.
   */
  containerStyles?: StyleProp<ViewStyle>
  grayPreloader?: boolean
  blackAndWhitePreloader?: boolean
  whitePreloader?: boolean
}

/** Dims the screen while it waits. */
export const Preloader = memo(function Preloader({
  showPreloader,
  text,
  isConfined = false,
  containerStyles,
  grayPreloader,
  blackAndWhitePreloader,
  whitePreloader,
}: PreloaderProps) {
  const { t } = useTranslation()
  // Has to run before the early return below, since React needs the same hooks in each render.
  const isLate = useIsLate(showPreloader)
  if (!showPreloader) return null
  // The first flag that is set wins, in the order gray, black and white, white. With both gray and
  // white set, the gray one plays; with none, the default.
  const animation =
    (grayPreloader && PreloaderGrayAnimation) ||
    (blackAndWhitePreloader && PreloaderBlackAndWhiteAnimation) ||
    (whitePreloader && PreloaderWhiteAnimation) ||
    PreloaderDefaultAnimation
  // Until the wait counts as late, an empty view of the same 50 by 50 holds the animation's place,
  // so the text doesn't jump when it appears.
  return (
    <Animated.View
      entering={late}
      role="progressbar"
      aria-label={text ?? t('loading')}
      style={[styles.layer, isConfined && styles.confined, containerStyles]}
    >
      {isLate ? <AnimationView source={animation} style={styles.animation} /> : <View style={styles.animation} />}
      {!!text && (
        <Text variant="semiBold16" style={styles.text}>
          {text}
        </Text>
      )}
    </Animated.View>
  )
})

/** It is not held up by an animation that nobody sees yet. */
const late = FadeIn.delay(PATIENCE).duration(150)

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    zIndex: 10,
    width: DeviceMetrics.window.width,
    height: DeviceMetrics.screen.height,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: black25,
  },
  confined: { width: '100%', height: '100%', backgroundColor: transparent },
  animation: { width: 50, height: 50 },
  text: { lineHeight: 20, color: white },
})
