/*
 * Shows the label and the input for a name in one row and passes text and focus on to the parent,
 * which owns both. Through its ref the parent can signal that the name is missing: the row shakes,
 * the input takes the focus and the background turns red a little later. Any text that arrives
 * takes the red away again.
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
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { bgDefault, btnDisabled, cinnabar55, DeviceMetrics, selectorDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

interface NameFieldProps {
  value: string
  onChange: (value: string) => void
  onFocusChange: (isFocused: boolean) => void
  ref: Ref<{ signalEmptyTitle: () => void }>
}

/**
 * Serves both ways, to the red and back from it.
 */
const toRed = { duration: 500, easing: Easing.out(Easing.cubic) }

/** The name of an album. It shakes its head and blushes when it is wanted and missing. */
export function NameField({ value, onChange, onFocusChange, ref }: NameFieldProps) {
  const { t } = useTranslation()
  const input = useRef<ComponentRef<typeof TextInput>>(null)
  const rotation = useSharedValue(0)
  const bgColor = useSharedValue(0)
  const style = useAnimatedStyle(() => ({
    transform: [{ rotate: `${rotation.value}deg` }],
    backgroundColor: interpolateColor(bgColor.value, [0, 1], [bgDefault, cinnabar55]),
  }))

  // The handle is made anew at each render, which does no harm: it touches just the shared values
  // and the input's ref, and these stay the same.
  useImperativeHandle(ref, () => ({
    signalEmptyTitle() {
      // Tilts to -2 degrees, then swings between 2 and -2. The six swings alternate and so end at
      // -2, from where the last step levels the row. In all it takes 50 + 6 * 100 + 50 = 700 ms.
      rotation.value = withSequence(
        withTiming(-2, { duration: 50 }),
        withRepeat(withTiming(2, { duration: 100 }), 6, true),
        withTiming(0, { duration: 50 }),
      )
      input.current?.focus()
      // The red waits until 300 ms after the shaking has ended.
      bgColor.value = withDelay(1000, withTiming(1, toRed))
    },
  }))
  // A new animation replaces the one that is under way or still waiting, so a name typed within
  // the first second keeps the row from turning red at all. An empty value leaves the colour as it
  // is.
  useEffect(() => {
    if (value) bgColor.value = withTiming(0, toRed)
  }, [value, bgColor])

  return (
    <Animated.View style={[styles.row, style]}>
      <Text variant="semiBold14">{t('Title').toUpperCase()}</Text>
      <TextInput
        ref={input}
        value={value}
        maxLength={25}
        aria-label={t('Title')}
        placeholder={`${t('NameYour')} ${t('album')}`}
        placeholderTextColor={btnDisabled}
        selectionColor={selectorDefault}
        style={styles.input}
        onChangeText={onChange}
        onFocus={() => onFocusChange(true)}
        onBlur={() => onFocusChange(false)}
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
