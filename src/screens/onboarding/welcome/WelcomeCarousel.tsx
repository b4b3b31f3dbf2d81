/*
 * Shows the welcome slides in a paged row with dots below. useAutoplay turns the pages through the
 * shared ref, watches touches and yields the current index. That index lights the matching dot and
 * tells each slide whether it is the one on show. Each turn it reports is logged as a screen view.
 */
import { useIsFocused } from '@react-navigation/native'
import { type ComponentRef, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { SigninCarousel } from '@/analytics/names'
import { useAutoplay } from '@/components/animation/useAutoplay'
import { accentDefault, DeviceMetrics, white } from '@/components/tokens'
import { useMouseDrag } from '@/platform/input/mouseDrag'
import { WorkflowRunner } from '@/store'
import { scaled } from './scaled'
import { slides, WelcomeCarouselItem } from './WelcomeCarouselItem'

/**
 * Matched to slides by position, so both lists must keep the same order.
 */
const names = Object.values(SigninCarousel)
/**
 * The slides take their width from the same metrics. The two must stay equal, or an index would no
 * longer stand for one whole slide.
 */
const { width } = DeviceMetrics.window

/** What the app is good for, in five pictures that turn by themselves until somebody turns them. */
export function WelcomeCarousel() {
  const pages = useRef<ComponentRef<typeof ScrollView>>(null)
  // Without this the current slide would go on counting as shown while another screen covers this
  // one.
  const isFocused = useIsFocused()
  const { index, touch } = useAutoplay({
    row: pages,
    count: slides.length,
    pageWidth: width,
    interval: 4000,
    onTurn(reached) {
      // Undefined if there are more slides than names; such a turn is not logged.
      const screen = names[reached]
      if (screen) WorkflowRunner.run(['analytics', 'logScreenView'], { screen })
    },
  })
  useMouseDrag(pages)

  return (
    <View style={styles.carousel}>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        tabIndex={0}
        style={styles.pages}
        contentContainerStyle={styles.row}
        testID="welcomeCarousel"
        {...touch}
      >
        {slides.map((slide, i) => (
          <WelcomeCarouselItem key={slide} slide={slide} index={i} isShown={isFocused && i === index} />
        ))}
      </ScrollView>
      <View style={styles.dots}>
        {slides.map((slide, i) => (
          <View key={slide} style={styles.dot}>
            <Animated.View style={[styles.activeDot, fading, { opacity: i === index ? 1 : 0 }]} />
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * Used as a negative margin and as an equal padding inside the row. The two cancel out, so the
 * slides stay in place while the scroll view gains room in which the shadow is not cut off.
 */
const shadow = scaled(24)
/**
 * The active dot lies over every dot and only its opacity changes, so the old one fades out while
 * the new one fades in.
 */
const fading = { transitionProperty: 'opacity', transitionDuration: 300 } as const

const styles = StyleSheet.create({
  carousel: { flexShrink: 1 },
  /** The pictures throw a shadow upwards, too. */
  pages: { marginTop: -shadow, borderRadius: 12, outlineOffset: -4 },
  row: { paddingTop: shadow },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: scaled(10), marginVertical: scaled(20) },
  dot: { width: scaled(8), height: scaled(8), borderRadius: scaled(4), backgroundColor: white },
  activeDot: {
    ...StyleSheet.absoluteFill,
    borderRadius: scaled(4),
    backgroundColor: accentDefault,
  },
})
