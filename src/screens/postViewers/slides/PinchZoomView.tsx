/*
 * Lets its children be enlarged and moved for as long as the fingers stay. Pinch and wheel both go
 * through `comeNearer`, which sets the scale and the offset that belongs to it, while the
 * two-finger drag writes a shift of its own. One animated style adds the two together. Everything
 * returns to rest when the gestures end or the mouse leaves.
 */
import { type ComponentRef, type PropsWithChildren, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture, usePinchGesture, useSimultaneousGestures } from 'react-native-gesture-handler'
import Animated, { clamp, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useTwoFingers } from '@/platform/input/twoFingers'
import { useWheel } from '@/platform/input/wheel'

const nearest = 5

/**
 * Two fingers bring its children nearer and move them; let go, they return to their place. The wheel of a mouse does the
 * same until the pointer leaves. Nothing of it passes through the script.
 */
export function PinchZoomView({ children }: PropsWithChildren) {
  // The outer view stays still while the inner one is transformed, so the positions of fingers and
  // wheel are measured against something that doesn't move with them.
  const view = useRef<ComponentRef<typeof View>>(null)
  const size = useSharedValue({ width: 0, height: 0 })
  const scale = useSharedValue(1)
  const focus = useSharedValue<{ x: number; y: number } | undefined>(undefined)
  // Kept apart from `pan`, because pinch and drag run at once and each would overwrite the other's
  // value.
  const offset = { x: useSharedValue(0), y: useSharedValue(0) }
  const pan = { x: useSharedValue(0), y: useSharedValue(0) }

  /** What lay under the fingers when they came stays there. */
  const comeNearer = (to: number, x: number, y: number) => {
    'worklet'
    // The first point is held until `focus` is cleared. If it followed the fingers, their movement
    // would count twice, here and in `pan`.
    focus.value ??= { x, y }
    scale.value = clamp(to, 1, nearest)
    // Scaling goes out from the centre, and this makes up for it. In a width of 400 with the focus
    // at 100, a scale of 2 would carry that point to 0; the offset (200 - 100) * 1 = 100 brings it
    // back to 100.
    offset.x.value = (size.value.width / 2 - focus.value.x) * (scale.value - 1)
    offset.y.value = (size.value.height / 2 - focus.value.y) * (scale.value - 1)
  }

  const comeBack = () => {
    'worklet'
    // Cleared so that the next gesture can choose its own point.
    focus.value = undefined
    scale.value = withTiming(1)
    offset.x.value = withTiming(0)
    offset.y.value = withTiming(0)
  }

  const pinch = usePinchGesture({
    // The gesture counts from 1 each time, so its scale is taken as it is; 7 is held at 5, and 0.5
    // at 1.
    onUpdate: ({ scale: grown, focalX, focalY }) => comeNearer(grown, focalX, focalY),
    onFinalize: comeBack,
  })
  // A single finger is not claimed, which leaves it to whatever surrounds this view.
  const drag = usePanGesture({
    minPointers: 2,
    maxPointers: 2,
    onUpdate({ translationX, translationY }) {
      pan.x.value = translationX
      pan.y.value = translationY
    },
    onFinalize() {
      pan.x.value = withTiming(0)
      pan.y.value = withTiming(0)
    },
  })
  // Without this, the gesture that starts first would shut out the other.
  const gestures = useSimultaneousGestures(pinch, drag)
  useTwoFingers(view)
  useWheel(view, ({ nearer, x, y }) => {
    // A wheel has no end to its turning. Being back at 1 serves as one, and the next turn starts
    // from where the pointer is then.
    if (scale.value === 1) focus.value = undefined
    // The exponent makes steps multiply: 0.5 in and 0.5 out give the same scale again, unless a
    // limit was reached between them.
    comeNearer(scale.value * Math.exp(nearer), x, y)
  })

  // The shifts stand before the scale, so they are not enlarged by it.
  const place = useAnimatedStyle(() => ({
    transform: [
      { translateX: pan.x.value + offset.x.value },
      { translateY: pan.y.value + offset.y.value },
      { scale: scale.value },
    ],
  }))

  return (
    <GestureDetector gesture={gestures}>
      <View
        ref={view}
        collapsable={false}
        style={styles.whole}
        onLayout={({ nativeEvent: { layout } }) => size.set({ width: layout.width, height: layout.height })}
        onPointerLeave={({ nativeEvent }) => nativeEvent.pointerType === 'mouse' && comeBack()}
      >
        <Animated.View style={[styles.whole, place]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({ whole: { flex: 1, alignSelf: 'stretch' } })
