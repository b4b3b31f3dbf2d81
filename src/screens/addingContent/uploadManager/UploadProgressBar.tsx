/*
 * Draws a bar whose width glides to value / maxValue over half a second whenever that share
 * changes.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { accentDefault, btnDisabled } from '@/components/tokens'

/** How much of a file has arrived. */
export function UploadProgressBar({ label, value, maxValue }: { label: string; value: number; maxValue: number }) {
  const share = value / maxValue
  // Begins at 98% of the share, so a bar that appears half full grows from 49% to 50%. Only the
  // first render uses this; later changes go through the effect.
  const width = useSharedValue(share * 98)
  const filled = useAnimatedStyle(() => ({ width: `${width.value}%` }))

  useEffect(() => {
    width.value = withTiming(share * 100, { duration: 500 })
  }, [share, width])

  return (
    <View role="progressbar" aria-label={label} aria-valuenow={value} aria-valuemax={maxValue} style={styles.track}>
      <Animated.View style={[styles.bar, filled]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { height: 6, borderRadius: 10, overflow: 'hidden', backgroundColor: btnDisabled },
  bar: { height: '100%', borderRadius: 10, backgroundColor: accentDefault },
})
