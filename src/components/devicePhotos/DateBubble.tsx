import dayjs from 'dayjs'
import { useState } from 'react'
import { type ScrollView, StyleSheet } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, {
  type AnimatedRef,
  type SharedValue,
  scrollTo,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { Text } from '../Text'
import { black, DeviceMetrics, white } from '../tokens'

interface DateBubbleProps {
  scroller: AnimatedRef<ScrollView>
  /** How far the list is scrolled. */
  offset: SharedValue<number>
  /** Of the list, and of all that is in it. */
  height: number
  length: number
  /** How much of the list lies behind something else at its lower end. */
  coveredHeight: number
  /** The date at a height of the content, in seconds. */
  dateAt: (offset: number) => number | undefined
}

const size = { width: 87, height: 34 }
const margin = 10

/** Says from which month the photos on screen are. Dragged, it leads to others in no time. */
export function DateBubble({ scroller, offset, height, length, coveredHeight, dateAt }: DateBubbleProps) {
  useTranslation()
  const [at, setAt] = useState(0)
  const start = useSharedValue(0)
  const way = Math.max(1, height - coveredHeight - size.height - 2 * margin)
  const toScroll = Math.max(1, length - height)

  const step = DeviceMetrics.window.width / 3
  useAnimatedReaction(
    () => Math.floor(Math.max(0, offset.value) / step) * step,
    (now, before) => {
      if (now !== before) scheduleOnRN(setAt, now)
    },
  )

  const drag = usePanGesture({
    minDistance: 0,
    onBegin() {
      start.value = offset.value
      scheduleOnRN(impact, 'heavy')
    },
    onUpdate: ({ translationY }) => scrollTo(scroller, 0, start.value + (translationY / way) * toScroll, false),
  })
  const place = useAnimatedStyle(() => ({
    transform: [{ translateY: Math.min(1, Math.max(0, offset.value / toScroll)) * way }],
  }))

  const seconds = dateAt(at)
  return (
    <GestureDetector gesture={drag}>
      <Animated.View aria-hidden style={[styles.bubble, place]}>
        <Text variant="bold14" style={styles.date}>
          {dayjs(seconds ? seconds * 1000 : undefined).format('MMM YYYY')}
        </Text>
      </Animated.View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  bubble: {
    ...size,
    position: 'absolute',
    top: margin,
    right: margin,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size.height / 2,
    backgroundColor: `${black}b3`,
  },
  date: { color: white },
})
