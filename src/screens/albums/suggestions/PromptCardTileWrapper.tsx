/*
 * Draws the empty box that a small card lies over, and fills it with a looping choice of
 * placeholder animations while loading is true. The animation is mounted only for that time and
 * fades out when it leaves. On return to the foreground it is started again if it is there.
 */
import { memo, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import {
  ShufflePlaceholderAnimation1,
  ShufflePlaceholderAnimation2,
  ShufflePlaceholderAnimation3,
} from '@/assets/animations/waiting/shufflePlaceholders'
import { FadeOut150 } from '@/components/animation/motion'
import { white20 } from '@/components/tokens'
import { useAppState } from '@/platform/app/useAppState'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { boxMargin, promptCardHeight, promptCardWidth } from './promptSizes'

/**
 * Chosen by index % 3, so boxes 0, 1 and 2 differ and a box 3 would begin again with the first.
 */
const animations = [ShufflePlaceholderAnimation1, ShufflePlaceholderAnimation2, ShufflePlaceholderAnimation3]

interface PromptCardTileWrapperProps {
  /**
   * Turning false unmounts the animation, and the exiting fade lets it go softly while the new
   * cards appear.
   */
  loading: boolean
  /** What the box is for: something new begins its animation anew. */
  customKey: string
  /** From the left. */
  index: number
}

/** The box under a small card. It keeps one company while the suggestions are exchanged. */
export const PromptCardTileWrapper = memo(function PromptCardTileWrapper(props: PromptCardTileWrapperProps) {
  const { loading, customKey, index } = props
  const animation = useRef<AnimationHandle>(null)
  const { isBackToForeground } = useAppState()
  useEffect(() => {
    // Outside of loading there is no animation and the ref is null, so nothing happens.
    if (isBackToForeground) animation.current?.play()
  }, [isBackToForeground])

  return (
    <View style={styles.box}>
      {loading && (
        <Animated.View key={customKey} exiting={FadeOut150} style={StyleSheet.absoluteFill}>
          <AnimationView
            ref={animation}
            source={animations[index % animations.length] ?? ShufflePlaceholderAnimation1}
            style={styles.animation}
          />
        </Animated.View>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  box: {
    width: promptCardWidth,
    height: promptCardHeight,
    marginHorizontal: boxMargin,
    borderRadius: 12,
    backgroundColor: white20,
    overflow: 'hidden',
  },
  animation: { flex: 1 },
})
