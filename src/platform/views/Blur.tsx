import { BlurView, type BlurViewProps } from 'expo-blur'
import { useEffect } from 'react'
import { Platform, StyleSheet } from 'react-native'
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated'

/**
 * Android blurs nothing by itself: the library would have to draw all that lies behind a second time, which would be the
 * whole app. There a veil takes its place, dense enough to read what lies on it.
 */
const least = Platform.OS === 'android' ? 80 : 0

/** Blurs what lies behind it, by 1 to 100. */
export const BlurContainer = ({ intensity = 50, ...props }: BlurViewProps) => (
  <BlurView {...props} intensity={Math.max(least, intensity)} />
)

interface FadingBlurProps {
  isShown?: boolean
  intensity: number
  tint?: 'dark' | 'light'
}

const AnimatedBlur = Animated.createAnimatedComponent(BlurView)

/** Covers its parent with a blur that comes and goes by itself: within something half transparent nothing is blurred. */
export function FadingBlur({ isShown = true, intensity, tint = 'dark' }: FadingBlurProps) {
  const strength = useSharedValue(0)
  const goal = isShown ? Math.max(least, intensity) : 0
  useEffect(() => {
    strength.value = withTiming(goal, { duration: 300 })
  }, [goal, strength])
  const animatedProps = useAnimatedProps(() => ({ intensity: strength.value }))
  return <AnimatedBlur tint={tint} animatedProps={animatedProps} style={styles.cover} />
}

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, zIndex: 1 } })
