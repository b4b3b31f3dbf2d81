/*
 * Draws a red dot inside a white disc that fades in once it is mounted, and gives it to a screen
 * reader as an image named with the translated word for new. Whether there is news is for the
 * parent to decide, by mounting it or not.
 */
import { useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useTranslation } from '@/localization/translate'
import { alertDefault, white } from '../tokens'

interface BadgeProps {
  /** For what is described by it. */
  id?: string
  containerStyle?: StyleProp<ViewStyle>
  dotStyle?: StyleProp<ViewStyle>
  /** Milliseconds until it fades in. */
  fadeInDelay?: number
}

/** A red dot on what has news. */
export function Badge({ id, containerStyle, dotStyle, fadeInDelay = 0 }: BadgeProps) {
  const { t } = useTranslation()
  // Built once, on mount: a later change of `fadeInDelay` does nothing. With a delay of 500 the
  // fade ends after 800 milliseconds.
  const [entering] = useState(() => FadeIn.duration(300).delay(fadeInDelay))
  return (
    <Animated.View
      id={id}
      testID="badge"
      role="img"
      aria-label={t('new')}
      entering={entering}
      style={[styles.disc, containerStyle]}
    >
      <View style={[styles.dot, dotStyle]} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  disc: {
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: white,
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: alertDefault },
})
