/*
 * Runs two endless animations from mounting on, one moving the arrow and one showing and hiding
 * it, and joins them in a single animated style. They keep time only because their rounds are
 * equally long.
 */
import { useEffect } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import { ArrowDown } from '../icons/ArrowDown'
import { accentDefault, verticalScale } from '../tokens'

/**
 * A function, because the movement stands twice in the sequence and each place gets an animation
 * of its own.
 */
const nudge = () => withTiming(10, { duration: 500, easing: Easing.ease })
const back = { duration: 0 }

/** Points down at the tray, again and again. The caller places it. */
export function SelectionTrayListArrow({ containerStyles }: { containerStyles?: StyleProp<ViewStyle> }) {
  const offset = useSharedValue(0)
  const opacity = useSharedValue(1)

  useEffect(() => {
    // A round lasts 2000 ms: two nudges of 500, each followed by a jump back, then a rest of 1000.
    offset.value = withRepeat(
      withSequence(nudge(), withTiming(0, back), nudge(), withTiming(0, back), withDelay(1000, withTiming(0, back))),
      -1,
    )
    // Also 2000 ms: visible during the nudges, hidden during the rest. Changing one duration alone
    // would make them drift apart.
    opacity.value = withRepeat(
      withSequence(withDelay(1000, withTiming(0, back)), withDelay(1000, withTiming(1, back))),
      -1,
    )
  }, [offset, opacity])

  const movement = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{ translateY: offset.value }],
  }))
  return (
    <Animated.View aria-hidden style={[styles.strip, containerStyles, movement]}>
      <ArrowDown width={35} height={35} stroke={accentDefault} strokeWidth={3} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    width: '100%',
    height: verticalScale(45),
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
