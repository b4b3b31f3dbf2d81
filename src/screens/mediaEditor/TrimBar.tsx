/*
 * Shows stills of a video and lets a thumb drag either end of the chosen range, or the whole of
 * it. The range and the playing time are shared values owned by the parent, so the frame and the
 * hand follow them without rendering again. Each drag writes the range through `dragRange`, then
 * tells the parent which moment to show. Positions convert through `second`, the number of points
 * that one second takes up.
 */
import { useEffect, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { accentDefault, txtIcnDefault, white } from '@/components/tokens'
import { videoStill } from '@/platform/video/videoStill'
import { dragRange, type Grip, type TrimRange } from './trimRange'

interface TrimBarProps {
  source: string
  /** Seconds, like all times here. */
  duration: number
  /**
   * The most seconds the range may span; infinite when there is no limit.
   */
  longest: number
  range: SharedValue<TrimRange>
  /** Where the video stands. */
  time: SharedValue<number>
  /** Called with the moment to look at while an end is dragged. */
  onDrag: (time: number) => void
}

const stills = 8
/**
 * Width of a grip. The strip is inset by as much on both sides, so moment 0 lies at x = 18, not at
 * the edge.
 */
const grip = 18
/** How far from an end a thumb still takes hold of it. */
const reach = 36

/** The video as a strip of pictures, with the part that stays between two grips. */
export function TrimBar({ source, duration, longest, range, time, onDrag }: TrimBarProps) {
  const [length, setLength] = useState(0)
  const pictures = useStills(source, duration)
  // The range as it was when the thumb came down. `translationX` counts from there too, so adding
  // it to the current range would count the same movement again with each update.
  const start = useSharedValue<{ range: TrimRange; held: Grip }>({ range: { start: 0, end: 0 }, held: 'both' })
  // A bar 336 wide leaves 300 for the strip; with a video of 30 seconds that makes 10 points a
  // second.
  const second = (length - 2 * grip) / duration

  const drag = usePanGesture({
    minDistance: 0,
    onBegin({ x }) {
      // With 10 points a second and a range from 5 to 20, a touch at x = 70 is 2 away from the
      // start and takes hold of it. At x = 150 the distances are 82 and 68, both beyond `reach`,
      // so the whole range moves. At equal distances the end is taken.
      const left = Math.abs(x - grip - range.value.start * second)
      const right = Math.abs(x - grip - range.value.end * second)
      start.value = {
        range: range.value,
        held: Math.min(left, right) > reach ? 'both' : left < right ? 'start' : 'end',
      }
    },
    onUpdate({ translationX }) {
      const { held } = start.value
      range.value = dragRange(start.value.range, held, translationX / second, duration, longest)
      // Gesture callbacks run on the UI thread, while `onDrag` belongs to the JS thread. Dragging
      // the whole range shows its start.
      scheduleOnRN(onDrag, held === 'end' ? range.value.end : range.value.start)
    },
  })

  const before = useAnimatedStyle(() => ({ width: grip + range.value.start * second }))
  const after = useAnimatedStyle(() => ({ width: grip + (duration - range.value.end) * second }))
  // The grips lie outside the part that stays: a range from 5 to 20 at 10 points a second gives
  // left 50 and width 186, so the opening runs from 68 to 218.
  const frame = useAnimatedStyle(() => ({
    left: range.value.start * second,
    width: (range.value.end - range.value.start) * second + 2 * grip,
  }))
  const hand = useAnimatedStyle(() => ({ transform: [{ translateX: grip + time.value * second }] }))

  return (
    <GestureDetector gesture={drag}>
      <View style={styles.bar} onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}>
        <View style={styles.strip}>
          {pictures.map((picture, at) => (
            <View key={at} style={styles.still}>
              {picture && <Image source={{ uri: picture }} style={StyleSheet.absoluteFill} />}
            </View>
          ))}
        </View>
        <Animated.View style={[styles.cut, { left: 0 }, before]} />
        <Animated.View style={[styles.cut, { right: 0 }, after]} />
        <Animated.View style={[styles.hand, hand]} />
        <Animated.View style={[styles.frame, frame]}>
          <View style={styles.notch} />
          <View style={styles.notch} />
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

/** Pictures from all over the video, as they become ready. */
function useStills(source: string, duration: number) {
  const [pictures, setPictures] = useState<(string | undefined)[]>(() => Array(stills).fill(undefined))

  useEffect(() => {
    let isWanted = true
    const take = async () => {
      // One still after another, not all at once, so that a new source or unmounting ends the work
      // after the current one.
      for (let at = 0; at < stills && isWanted; at++) {
        // Taken from the middle of each eighth: 40 seconds give 2.5, 7.5 and so on up to 37.5. A
        // still that fails leaves its place blank, and the next one is tried.
        const picture = await videoStill(source, ((at + 0.5) / stills) * duration).catch(() => undefined)
        if (isWanted) setPictures((before) => before.with(at, picture))
      }
    }
    take()
    return () => {
      isWanted = false
    }
  }, [source, duration])

  return pictures
}

const styles = StyleSheet.create({
  bar: { height: 60, justifyContent: 'center', userSelect: 'none' },
  strip: { flexDirection: 'row', height: 52, marginHorizontal: grip, borderRadius: 4, overflow: 'hidden' },
  still: { flex: 1, backgroundColor: `${white}14` },
  cut: { position: 'absolute', height: 52, backgroundColor: `${txtIcnDefault}b3` },
  frame: {
    position: 'absolute',
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 7 - 4,
    borderRadius: 12,
    borderWidth: 4,
    borderLeftWidth: grip,
    borderRightWidth: grip,
    borderColor: accentDefault,
  },
  notch: { width: 4, height: 20, marginHorizontal: -15, borderRadius: 2, backgroundColor: white },
  hand: { position: 'absolute', left: -1, width: 2, height: 52, backgroundColor: white },
})
