/*
 * Turns the place of a finger or an arrow key into a value between `min` and 1. The value belongs
 * to the caller, and the knob moves when the new one comes back. A drag calls `onBegin` once and
 * then `onChange` for its moves, so a caller can make one step of it.
 */
import { useState } from 'react'
import { type KeyDownEvent, StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import { white, white35 } from '@/components/tokens'

interface SliderProps {
  label: string
  /** From `min` to 1. */
  value: number
  /**
   * With -1 the track gets a mark at its middle, which is 0.
   */
  min: 0 | -1
  /** A change begins. */
  onBegin: () => void
  onChange: (value: number) => void
}

const knob = 28

/** Chooses by degrees. */
export function Slider({ label, value, min, onBegin, onChange }: SliderProps) {
  // Zero until the layout is known. The knob then rests at the left, as its way is never taken as
  // less than 0.
  const [length, setLength] = useState(0)
  const set = (to: number) => {
    const inside = Math.min(1, Math.max(min, to))
    // From -1 to 1, a value of 0.03 becomes 0, while 0.05 stays. A slider from 0 has no such
    // resting place.
    onChange(min < 0 && Math.abs(inside) < 0.04 ? 0 : inside) // the middle is easy to find again
  }
  // The middle of the knob follows the finger, so its way is the length less one knob. With 328
  // points and `min` -1, x = 164 gives -1 + 150 / 300 * 2 = 0. `set` cuts off what lies beyond the
  // ends.
  const follow = ({ x }: { x: number }) => set(min + ((x - knob / 2) / (length - knob)) * (1 - min))
  const drag = usePanGesture({
    runOnJS: true,
    minDistance: 0,
    onBegin(event) {
      onBegin()
      // The value follows as soon as the finger is down, so a tap is enough to choose.
      follow(event)
    },
    onUpdate: (event) => follow(event),
  })

  const onKeyDown = (event: KeyDownEvent) => {
    // The step is larger than the resting place around 0, so a key press gets out of it. Other
    // keys give undefined and keep their usual effect.
    const step = { ArrowLeft: -0.1, ArrowDown: -0.1, ArrowRight: 0.1, ArrowUp: 0.1 }[event.nativeEvent.key]
    if (!step) return
    event.preventDefault()
    onBegin()
    set(value + step)
  }

  return (
    <GestureDetector gesture={drag}>
      <View
        role="slider"
        aria-label={label}
        aria-valuemin={100 * min}
        aria-valuemax={100}
        aria-valuenow={Math.round(100 * value)}
        tabIndex={0}
        style={styles.reach}
        onKeyDown={onKeyDown}
        onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}
      >
        <View style={styles.track} />
        {min < 0 && <View style={styles.middle} />}
        <View style={[styles.knob, { left: ((value - min) / (1 - min)) * Math.max(0, length - knob) }]} />
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  reach: { alignSelf: 'stretch', height: 44, justifyContent: 'center' },
  track: { height: 4, borderRadius: 2, backgroundColor: white35 },
  middle: { position: 'absolute', alignSelf: 'center', width: 2, height: 12, backgroundColor: white35 },
  knob: { position: 'absolute', width: knob, height: knob, borderRadius: knob / 2, backgroundColor: white },
})
