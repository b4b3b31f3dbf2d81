/*
 * Lays translated captions over an animation. Sizes and positions are given in the animation's own
 * units and multiplied by one scale, so the text stays in place at any width. The ref goes to the
 * animation view, which leaves its control to the caller.
 */
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { MomentsAnimation, places } from '@/assets/animations/moments'
import { useTranslation } from '@/localization/translate'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { Text } from '../../Text'
import { FONT_MONTSERRAT } from '../../tokens'

interface MomentsSlideProps {
  width?: number
  ref?: Ref<AnimationHandle>
}

/** Six moments with their captions, each filled after the other. */
export function MomentsSlide({ width = 182, ref }: MomentsSlideProps) {
  const { t } = useTranslation()
  const scale = width / MomentsAnimation.w
  // 146 is twice the 73 taken from x below, so each caption is centred on its x. At a scale of
  // 0.5, an x of 100 gives left 13.5 and width 73, with the middle at 50.
  const caption = { width: 146 * scale, height: 58 * scale }
  const text = { fontSize: 20 * scale, lineHeight: 24 * scale }

  return (
    <View style={{ width, height: MomentsAnimation.h * scale }}>
      <AnimationView ref={ref} source={MomentsAnimation} style={StyleSheet.absoluteFill} />
      {places.map(([x, y], index) => (
        <View key={`${x} ${y}`} style={[styles.caption, caption, { left: (x - 73) * scale, top: (y + 42) * scale }]}>
          <Text style={[styles.text, text]}>{t('placeholderMomentsLottieCard', { context: index + 1 })}</Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  caption: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  text: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, textAlign: 'center' },
})
