/*
 * Draws the like heart, and lets it swell and spring back when isLiked turns from false to true.
 */
import { useEffect, useRef } from 'react'
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { NewHeart } from '../icons/viewer/NewHeart'
import { alertDefault, transparent, white } from '../tokens'

/** Beats once when it is given. */
export function BeatingHeart({ isLiked }: { isLiked: boolean }) {
  const scale = useSharedValue(1)
  // Starts with the first value, so a heart that is already liked when it appears stays still.
  const before = useRef(isLiked)

  useEffect(() => {
    if (isLiked && !before.current) {
      // Grows to 1.3 within 90 ms, then springs back to 1.
      scale.value = withSequence(withTiming(1.3, { duration: 90 }), withSpring(1, { damping: 12, stiffness: 260 }))
    }
    before.current = isLiked
  }, [isLiked, scale])

  const beat = useAnimatedStyle(() => ({ transform: [{ scale: scale.value }] }))
  return (
    <Animated.View style={beat}>
      <NewHeart fill={isLiked ? alertDefault : white} stroke={isLiked ? transparent : undefined} />
    </Animated.View>
  )
}
