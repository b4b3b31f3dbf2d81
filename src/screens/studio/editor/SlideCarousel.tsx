import type { ComponentRef } from 'react'
import { Pressable, type ScrollView, StyleSheet } from 'react-native'
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedRef,
  useAnimatedStyle,
  useScrollOffset,
} from 'react-native-reanimated'
import { useAutoplay } from '@/components/animation/useAutoplay'
import { EditorSlide, slideNames } from '@/components/art/studio/EditorSlides'
import { DeviceMetrics, white } from '@/components/tokens'
import { useMouseDrag } from '@/platform/input/mouseDrag'
import { centredRow } from '@/platform/views/pagedRow'

const { width, height } = DeviceMetrics.window
/** On a low screen it leaves room for the words and the button. On a narrow one they need more lines. */
const size = Math.min(width * 0.59, (height - (width < 350 ? 440 : 400)) / 1.458)
const slide = { width: size, height: size * 1.458 }
const paged = centredRow(slide.width)

/** Shows what the editor can do, one picture after the other. */
export function SlideCarousel({ onPress }: { onPress: () => void }) {
  const row = useAnimatedRef<ComponentRef<typeof ScrollView>>()
  const offset = useScrollOffset(row)
  const { touch } = useAutoplay({ row, count: slideNames.length, pageWidth: slide.width, interval: 2500 })
  useMouseDrag(row, slide.width)

  return (
    <Animated.ScrollView
      ref={row}
      horizontal
      aria-hidden
      showsHorizontalScrollIndicator={false}
      {...paged.row}
      scrollEventThrottle={16}
      style={[styles.row, paged.row.style]}
      contentContainerStyle={styles.content}
      {...touch}
    >
      {slideNames.map((name, i) => (
        <Slide key={name} name={name} index={i} offset={offset} onPress={onPress} />
      ))}
    </Animated.ScrollView>
  )
}

interface SlideProps {
  name: string
  index: number
  offset: SharedValue<number>
  onPress: () => void
}

/** The one in the middle is larger, and its picture moves a little within its frame. */
function Slide({ name, index, offset, onPress }: SlideProps) {
  const away = [index - 1, index, index + 1].map((at) => at * slide.width)
  const frame = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(offset.value, away, [0.9, 1, 0.9], 'clamp') }],
  }))
  const picture = useAnimatedStyle(() => ({
    transform: [{ translateX: interpolate(offset.value, away, [-shift, 0, shift], 'clamp') }],
  }))

  return (
    <Animated.View style={[styles.slide, paged.page, frame]}>
      {/* For the eyes only: the button below says the same. */}
      <Pressable tabIndex={-1} accessible={false} onPress={onPress}>
        <Animated.View style={picture}>
          <EditorSlide name={name} width={slide.width + 2 * shift} height={slide.height} />
        </Animated.View>
      </Pressable>
    </Animated.View>
  )
}

const shift = slide.width * 0.08

const styles = StyleSheet.create({
  row: { flexGrow: 0, width, height: slide.height + 24 },
  content: { paddingHorizontal: (width - slide.width) / 2, paddingVertical: 12 },
  slide: {
    ...slide,
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: 25,
    backgroundColor: white,
  },
})
