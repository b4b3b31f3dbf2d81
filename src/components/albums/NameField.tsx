/*
 * A controlled text field in a row whose tilt and colour are animated. The text lives with the
 * parent: typing goes out through `onChange` and comes back as `value`. The parent asks for the
 * warning through `ref`; two shared values carry it to the style of the row, and a `value` that is
 * not empty takes the red away again.
 */
import { type ComponentRef, type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet } from 'react-native'
import Animated, {
  Easing,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import { useTranslation } from '@/localization/translate'
import { Text } from '../Text'
import { TextInput } from '../TextInput'
import { bgDefault, cinnabar55, DeviceMetrics, selectorDefault } from '../tokens'

interface NameFieldProps {
  value: string
  placeholder: string
  maxLength: number
  /** Behind it. */
  color?: string
  onChange: (value: string) => void
  onFocusChange?: (isFocused: boolean) => void
  ref: Ref<{ signalEmptyTitle: () => void }>
}

const toRed = { duration: 500, easing: Easing.out(Easing.cubic) }

/** The name of an album or a card. It shakes its head and blushes when it is wanted and missing. */
export function NameField(props: NameFieldProps) {
  const { value, placeholder, maxLength, color = bgDefault, onChange, onFocusChange, ref } = props
  const { t } = useTranslation()
  const input = useRef<ComponentRef<typeof TextInput>>(null)
  const rotation = useSharedValue(0)
  // A share, not a colour: 0 is the plain `color`, 1 is the red, and 0.5 lies halfway between
  // them.
  const bgColor = useSharedValue(0)
  const style = useAnimatedStyle(() => ({
    transform: [{ rotate: `${rotation.value}deg` }],
    backgroundColor: interpolateColor(bgColor.value, [0, 1], [color, cinnabar55]),
  }))

  // Without a list of dependencies the handle is made anew with each render, so that it calls the
  // latest `onChange`.
  useImperativeHandle(ref, () => ({
    signalEmptyTitle() {
      onChange('') // blanks hide the example
      // Out to -2 degrees in 50 ms, then six swings of 100 ms between 2 and -2, and upright again
      // in 50 ms: 700 ms in all. An even number of swings ends at -2.
      rotation.value = withSequence(
        withTiming(-2, { duration: 50 }),
        withRepeat(withTiming(2, { duration: 100 }), 6, true),
        withTiming(0, { duration: 50 }),
      )
      input.current?.focus()
      // The red waits for the shaking to end: it begins after 1000 ms and is full after 1500 ms.
      // Typing before that calls it off, because the effect below gives `bgColor` another
      // animation.
      bgColor.value = withDelay(1000, withTiming(1, toRed))
    },
  }))
  // An empty `value` is passed over, or the blanking in `signalEmptyTitle` would work against its
  // own red.
  useEffect(() => {
    if (value) bgColor.value = withTiming(0, toRed)
  }, [value, bgColor])

  return (
    <Animated.View style={[styles.row, style]}>
      <Text variant="semiBold14">{t('Title').toUpperCase()}</Text>
      <TextInput
        ref={input}
        value={value}
        maxLength={maxLength}
        aria-label={t('Title')}
        placeholder={placeholder}
        selectionColor={selectorDefault}
        style={styles.input}
        onChangeText={onChange}
        onFocus={() => onFocusChange?.(true)}
        onBlur={() => onFocusChange?.(false)}
      />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    width: DeviceMetrics.window.width - 30,
    height: 50,
    paddingHorizontal: 15,
    borderRadius: 12,
  },
  input: { flex: 1, height: '100%', fontSize: 16 },
})
