/*
 * Turns the position of a thumb on a track into a zoom from 1 to `maxZoom`, and the zoom back into
 * the place of the knob. The shared value is the only link between the two, so the knob also
 * follows a zoom that is set elsewhere.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { Text } from '@/components/Text'
import { white, white35 } from '@/components/tokens'

export const maxZoom = 5
const knob = 28

/** Comes as near as two fingers would, with one thumb. */
export function ZoomBar({ zoom }: { zoom: SharedValue<number> }) {
  const [length, setLength] = useState(0)

  const follow = ({ x }: { x: number }) => {
    'worklet'
    // Half a knob is taken off so that its middle sits under the thumb. On a track of 228, x = 114
    // gives (114 - 14) / 200 = 0.5, and 5 to the power of 0.5 is about 2.24.
    const share = Math.min(1, Math.max(0, (x - knob / 2) / (length - knob)))
    zoom.value = maxZoom ** share // each step feels the same
  }
  const drag = usePanGesture({ minDistance: 0, onBegin: follow, onUpdate: follow })

  // The inverse of `follow`; change both together, or the knob leaves the thumb.
  const place = useAnimatedStyle(() => ({
    transform: [{ translateX: (Math.log(zoom.value) / Math.log(maxZoom)) * (length - knob) }],
  }))

  return (
    <View style={styles.row}>
      <Text variant="medium13" style={styles.end}>
        1×
      </Text>
      <GestureDetector gesture={drag}>
        <View style={styles.reach} onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}>
          <View style={styles.track} />
          <Animated.View style={[styles.knob, place]} />
        </View>
      </GestureDetector>
      <Text variant="medium13" style={styles.end}>
        {maxZoom}×
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  end: { color: white },
  reach: { flex: 1, height: 44, justifyContent: 'center' },
  track: { height: 4, borderRadius: 2, backgroundColor: white35 },
  knob: { position: 'absolute', width: knob, height: knob, borderRadius: knob / 2, backgroundColor: white },
})
