/*
 * Moves a box with the finger: the gesture writes the shared value, and the animated style reads
 * it without another render.
 */
import { StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'

/** A box that follows the finger, and nothing else: what dragging is measured against. */
export function BareBox() {
  const place = useSharedValue({ x: 0, y: 0 })
  const drag = usePanGesture({
    minDistance: 0,
    // Translations count from the start of each gesture, so a second drag sets out from the box's
    // first place again.
    onUpdate({ translationX: x, translationY: y }) {
      place.value = { x, y }
    },
  })
  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: place.value.x }, { translateY: place.value.y }],
  }))
  return (
    <View style={StyleSheet.absoluteFill}>
      <GestureDetector gesture={drag}>
        <Animated.View testID="dragged" style={[styles.box, style]} />
      </GestureDetector>
    </View>
  )
}

/**
 * Covers 130 to 260 across and 200 to 330 down, which includes 195, 260, where longFrames puts the
 * finger down.
 */
const styles = StyleSheet.create({
  box: { position: 'absolute', left: 130, top: 200, width: 130, height: 130, backgroundColor: 'teal' },
})
