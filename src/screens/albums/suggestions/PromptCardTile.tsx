/*
 * Draws one suggestion and animates it between the large place above the button and a small box.
 * The place of the card decides the layout, and an effect compares it with the previous one to
 * choose which shared values to move. A second block fades the small cards out and in around a
 * shuffle. Position and opacity belong to the whole tile, scale to the picture alone, and the name
 * has its own opacity so that its change of style stays hidden.
 */
import { memo, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { DeviceMetrics, HIT_SLOP } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { Image } from '@/platform/views/Image'
import type { SuggestionCard } from './cards'
import {
  activeNameLine,
  activeNameTop,
  activeScale,
  initialValueOfActiveItemY,
  initialValueOfSmallItemY,
  promptCardWidth,
  promptMediaSize,
} from './promptSizes'

interface PromptCardTileProps {
  card: SuggestionCard
  /** Where the picture belongs. */
  left: number
  /** The suggestions are being exchanged. The one on show stays to be seen. */
  promptLoading: boolean
  /**
   * Called as the finger goes down, not on release. It runs for the card on show as well, so the
   * receiver has to sort that case out.
   */
  onPressItem: (card: SuggestionCard) => void
}

const rise = { mass: 2, damping: 39, stiffness: 422 }
const bounce = { duration: 1200, dampingRatio: 0.5 }
const toSide = { duration: 290, easing: Easing.ease }
/**
 * For the way back into a box: a plain ease without overshoot, where the way up uses springs.
 */
const toBox = { duration: 390, easing: Easing.inOut(Easing.poly(4)) }

/** A suggestion: large above the button, or small in its box, and on its way from one to the other. */
export const PromptCardTile = memo(function PromptCardTile(props: PromptCardTileProps) {
  const { card, left, promptLoading, onPressItem } = props
  const { prompt, place } = card
  const isActive = place === 0
  const x = useSharedValue(left)
  const y = useSharedValue(isActive ? initialValueOfActiveItemY : initialValueOfSmallItemY)
  const scale = useSharedValue(isActive ? activeScale : 1)
  // A small card begins unseen. Only the block on promptLoading below raises this value.
  const opacity = useSharedValue(isActive ? 1 : 0)
  const labelOpacity = useSharedValue(1)
  // What the last run of the effect saw. It starts with the current values, so the first run finds
  // no difference and the tile appears in place without moving.
  const before = useRef({ isActive, left })

  useEffect(() => {
    const { isActive: wasActive, left: wasAt } = before.current
    before.current = { isActive, left }
    // Same size as before, so at most the column has changed, as when a shuffle returns fewer
    // suggestions and the boxes close up. Then only x moves.
    if (isActive === wasActive) {
      if (left !== wasAt) x.value = withTiming(left, toSide)
      return
    }
    // The name switches between its small and large style in one step. It is hidden at once, and
    // the delayed fade below brings it back after 100 ms on the way up or 300 ms on the way down,
    // when the card is well under way.
    labelOpacity.value = 0
    scale.value = withSpring(isActive ? activeScale : 1)
    x.value = isActive ? withSpring(left, rise) : withTiming(left, toSide)
    y.value = isActive ? withSpring(initialValueOfActiveItemY, bounce) : withTiming(initialValueOfSmallItemY, toBox)
    labelOpacity.value = withDelay(isActive ? 100 : 300, withTiming(1))
  }, [isActive, left, x, y, scale, labelOpacity])

  useWhenever([promptLoading], () => {
    // The card on show keeps its opacity during a shuffle.
    if (isActive) return
    // Out in 200 ms when loading starts, back in 700 ms when it ends.
    opacity.value = withTiming(promptLoading ? 0 : 1, { duration: promptLoading ? 200 : 700, easing: Easing.ease })
    // On the way out the name fades with the whole tile. On the way back it waits 500 ms, so the
    // picture is seen first.
    if (promptLoading) return
    labelOpacity.value = 0
    labelOpacity.value = withDelay(500, withTiming(1))
  })

  const press = () => {
    // The card on show doesn't move when pressed, so a blink of its name answers the touch. A
    // small card gets its fade from the effect once its place changes.
    if (isActive) {
      labelOpacity.value = 0
      labelOpacity.value = withDelay(100, withTiming(1))
    }
    onPressItem(card)
  }

  const position = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{ translateX: x.value }, { translateY: y.value }],
  }))
  // Kept apart from position because the name sits in the same tile and must not be scaled with
  // the picture; it grows through its text variant instead.
  const size = useAnimatedStyle(() => ({ transform: [{ scale: scale.value }] }))
  const labelStyle = useAnimatedStyle(() => ({ opacity: labelOpacity.value }))

  return (
    <Animated.View style={[styles.card, position]}>
      <CustomPressable
        aria-label={prompt.name}
        aria-pressed={isActive}
        disabled={promptLoading}
        pressedOpacity={1}
        delayPressIn={0}
        hitSlop={isActive ? HIT_SLOP.middle : aroundSmallCard}
        onPressIn={press}
      >
        <Animated.View key={prompt.id} style={[styles.media, size]}>
          <Media {...prompt} />
        </Animated.View>
      </CustomPressable>
      <Animated.View style={[styles.label, isActive ? styles.activeLabel : styles.smallLabel, labelStyle]}>
        <Text
          variant={isActive ? 'bold20' : 'bold12'}
          numberOfLines={isActive ? 2 : 3}
          style={[styles.name, isActive && styles.activeName]}
        >
          {prompt.name}
        </Text>
      </Animated.View>
    </Animated.View>
  )
})

/**
 * An animation goes before a cover, and with neither the space stays empty. The view around this
 * is keyed by prompt.id, so another suggestion on the same card mounts it anew.
 */
function Media({ animationUrl, coverUrl }: Pick<SuggestionCard['prompt'], 'animationUrl' | 'coverUrl'>) {
  const animation = useRef<AnimationHandle>(null)
  const { isBackToForeground } = useAppState()
  useEffect(() => {
    // Starts the animation again on return to the app. The ref is null for a still picture, hence
    // the optional call.
    if (isBackToForeground) animation.current?.play()
  }, [isBackToForeground])

  return (
    <View style={styles.picture}>
      {animationUrl ? (
        <AnimationView ref={animation} source={getCachedUrl(animationUrl)} style={StyleSheet.absoluteFill} />
      ) : (
        !!coverUrl && (
          <Image
            source={getCachedUrl(coverUrl)}
            contentFit="contain"
            accessibilityLabel=""
            style={StyleSheet.absoluteFill}
          />
        )
      )}
    </View>
  )
}

/**
 * Reaches down over the name, which takes no touches itself. The name starts 10 below the picture,
 * so a bottom of 50 covers its first 40.
 */
const aroundSmallCard = { left: 10, top: 30, right: 10, bottom: 50 }
/**
 * May be wider than the tile, in which case the left of activeLabel is negative and keeps it
 * centred: a width of 330 on a tile of 130 would give (130 - 330) / 2 = -100.
 */
const activeLabelWidth = DeviceMetrics.window.width - 60

const styles = StyleSheet.create({
  card: { position: 'absolute', left: 0, top: 0, width: promptMediaSize, height: promptMediaSize },
  media: { width: promptMediaSize, height: promptMediaSize },
  picture: { flex: 1, transform: [{ scale: 1.2 }] },
  label: { position: 'absolute', pointerEvents: 'none' },
  smallLabel: {
    top: promptMediaSize + 10,
    left: (promptMediaSize - promptCardWidth) / 2,
    width: promptCardWidth,
    paddingHorizontal: promptCardWidth < 90 ? 3 : 7,
  },
  activeLabel: {
    top: activeNameTop,
    left: (promptMediaSize - activeLabelWidth) / 2,
    width: activeLabelWidth,
  },
  name: { textAlign: 'center' },
  activeName: { lineHeight: activeNameLine },
})
