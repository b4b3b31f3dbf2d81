/*
 * Draws a track with a round knob whose sizes and places all follow from `width`. The switch keeps
 * no on or off of its own: a press hands the opposite of `isOn` to the caller, and the knob moves
 * only when `isOn` comes back changed.
 */
import { useEffect } from 'react'
import { type ColorValue, StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { CustomPressable } from '../buttons/CustomPressable'
import { HIT_SLOP, txtDisabled, txtIcnDefault, white } from '../tokens'

interface CustomSwitcherProps {
  isOn: boolean
  /** Gets what the person wants it to be. The caller turns it. */
  onChange: (isOn: boolean) => void
  label: string
  width?: number
  /** Whether the knob slides over with a spring, or is there at once. */
  isSprung?: boolean
  knobColor?: ColorValue
  onColor?: ColorValue
  offColor?: ColorValue
}

/** Turns something on and off. */
export function CustomSwitcher({
  isOn,
  onChange,
  label,
  width = 50,
  isSprung = true,
  knobColor = white,
  onColor = txtIcnDefault,
  offColor = txtDisabled,
}: CustomSwitcherProps) {
  const height = 0.6 * width
  const knob = Math.floor(0.75 * height)
  // Leaves a tenth of the width free on either side. A width of 50 gives a height of 30 and a knob
  // of 22, which lies at 5 when off and at 23 when on.
  const place = isOn ? 0.9 * width - knob : 0.1 * width
  const left = useSharedValue(place)
  const position = useAnimatedStyle(() => ({ transform: [{ translateX: left.value }] }))

  useEffect(() => {
    // The shared value takes `place` on the first render only, so later changes have to be written
    // here. On mount both are equal and nothing moves.
    if (left.value !== place) left.value = isSprung ? withSpring(place, { mass: 0.5 }) : place
  }, [left, place, isSprung])

  return (
    <CustomPressable
      role="switch"
      aria-label={label}
      aria-checked={isOn}
      pressedOpacity={1}
      hitSlop={HIT_SLOP.regular}
      buttonStyle={[
        styles.track,
        { width, height, borderRadius: height / 2, backgroundColor: isOn ? onColor : offColor },
      ]}
      onPress={() => onChange(!isOn)}
    >
      <Animated.View
        style={[{ width: knob, height: knob, borderRadius: knob / 2, backgroundColor: knobColor }, position]}
      />
    </CustomPressable>
  )
}

const styles = StyleSheet.create({ track: { alignItems: 'flex-start' } })
