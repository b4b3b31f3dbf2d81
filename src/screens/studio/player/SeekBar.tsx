/*
 * Draws how far a film has come and lets a finger or the arrow keys choose another moment. While a
 * finger is down the bar follows `touched` instead of `value`. The parent hears of the start
 * through `onStart` and of the chosen share through `onEnd`, but not of the moves between them.
 */
import { useState } from 'react'
import { type KeyDownEvent, StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import { white, white20 } from '@/components/tokens'

interface SeekBarProps {
  label: string
  /** How much has been seen, from 0 to 1. */
  value: number
  /** Nothing can be sought before the length is known. */
  disabled: boolean
  onStart: () => void
  onEnd: (value: number) => void
}

const inside = (value: number) => Math.min(1, Math.max(0, value))

/** Fills as a film goes on. A finger on it chooses another moment. */
export function SeekBar({ label, value, disabled, onStart, onEnd }: SeekBarProps) {
  // Starts at 1, and a layout of 0 becomes 1 too, because touches are divided by it.
  const [width, setWidth] = useState(1)
  const [touched, setTouched] = useState<number>()

  // The handlers set React state, so they have to run on the JS thread.
  const drag = usePanGesture({
    runOnJS: true,
    enabled: !disabled,
    minDistance: 0,
    onActivate({ x }) {
      onStart()
      // On a bar 200 wide, x = 50 gives 0.25. A finger that slides out to x = -20 gives 0, not a
      // negative share.
      setTouched(inside(x / width))
    },
    onUpdate: ({ x }) => setTouched(inside(x / width)),
    onDeactivate({ x }) {
      setTouched(undefined)
      onEnd(inside(x / width))
    },
  })
  const windByKey = (event: KeyDownEvent) => {
    // Other keys yield no step and keep their usual effect. From 0.95 the right arrow leads to 1,
    // as `inside` cuts off the rest.
    const step = { ArrowLeft: -0.1, ArrowRight: 0.1 }[event.nativeEvent.key]
    if (!step || disabled) return
    event.preventDefault()
    onEnd(inside(value + step))
  }

  return (
    <GestureDetector gesture={drag}>
      <View
        role="slider"
        aria-label={label}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(100 * value)}
        tabIndex={0}
        style={styles.reach}
        onKeyDown={windByKey}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || 1)}
      >
        <View style={styles.track}>
          <View style={[styles.seen, { width: `${100 * (touched ?? value)}%` }]} />
        </View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  reach: { flex: 1, height: 44, justifyContent: 'center' },
  track: {
    height: 6,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: white,
    borderRadius: 3,
    backgroundColor: white20,
  },
  seen: { height: '100%', backgroundColor: white },
})
