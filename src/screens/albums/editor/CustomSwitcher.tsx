/*
 * Draws a switch whose state belongs to the parent. A press reports the opposite value through the
 * callback and moves nothing by itself; once the parent passes the new value, the track changes
 * colour at once and the thumb springs to its other place.
 */
import { useEffect } from 'react'
import { type ColorValue, StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { txtDisabled, txtIcnDefault, white } from '@/components/tokens'

interface CustomSwitcherProps {
  /** While it is set the switch is off: the thumb is at the left. */
  value: boolean
  onChangeValue: (value: boolean) => void
  width: number
  label: string
  circleColor?: ColorValue
  activeBackgroundColor?: ColorValue
  inActiveBackgroundColor?: ColorValue
}

/** Turns something off that is a matter of course otherwise, such as that an album can be seen. */
export function CustomSwitcher({
  value,
  onChangeValue,
  width,
  label,
  circleColor = white,
  activeBackgroundColor = txtIcnDefault,
  inActiveBackgroundColor = txtDisabled,
}: CustomSwitcherProps) {
  // All measures follow from the width. With a width of 50 the track is 30 high and the thumb 22.5
  // wide; it rests at 5 while the value is set and at 22.5 otherwise, so 5 stay free on either
  // side.
  const height = 0.6 * width
  const thumb = 0.75 * height
  const place = value ? 0.1 * width : 0.9 * width - thumb
  const left = useSharedValue(place)
  const position = useAnimatedStyle(() => ({ transform: [{ translateX: left.value }] }))

  // The shared value starts at the first place, so nothing moves on mounting. Later a changed
  // value or width gives another place to spring to.
  useEffect(() => {
    if (left.value !== place) left.value = withSpring(place, { mass: 0.5 })
  }, [left, place])

  return (
    <CustomPressable
      role="switch"
      aria-label={label}
      aria-checked={!value}
      pressedOpacity={1}
      buttonStyle={[
        styles.track,
        { width, height, borderRadius: height / 2 },
        { backgroundColor: value ? inActiveBackgroundColor : activeBackgroundColor },
      ]}
      onPress={() => onChangeValue(!value)}
    >
      <Animated.View
        style={[{ width: thumb, height: thumb, borderRadius: thumb / 2, backgroundColor: circleColor }, position]}
      />
    </CustomPressable>
  )
}

const styles = StyleSheet.create({ track: { alignItems: 'flex-start' } })
