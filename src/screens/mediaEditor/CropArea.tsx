import { type Ref, useEffect, useImperativeHandle, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture, usePinchGesture, useSimultaneousGestures } from 'react-native-gesture-handler'
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { getCorrectImageSize } from '@/api/mediaFiles'
import { white, white45 } from '@/components/tokens'
import { maxZoom } from './ZoomBar'

interface Size {
  width: number
  height: number
}

export interface CropAreaRef {
  /** What the frame shows, in shares of the turned picture. */
  part(): { x: number; y: number; width: number; height: number } | undefined
}

interface CropAreaProps {
  ref: Ref<CropAreaRef>
  source: string
  /** Quarter turns to the left. */
  turns: number
  /** Width by height of the part that stays; the picture's own if it is not given. */
  aspect?: number
  zoom: SharedValue<number>
}

const margin = 20

/** A still frame over a picture that is moved and brought nearer beneath it. */
export function CropArea({ ref, source, turns, aspect, zoom }: CropAreaProps) {
  const [stage, setStage] = useState<Size>()
  const [picture, setPicture] = useState<Size>()
  useEffect(() => getCorrectImageSize(source, (_, width, height) => setPicture({ width, height })), [source])

  return (
    <View
      style={styles.stage}
      onLayout={({ nativeEvent: { layout } }) => setStage({ width: layout.width, height: layout.height })}
    >
      {stage && picture && <Frame {...{ ref, source, turns, aspect, zoom, stage, picture }} />}
    </View>
  )
}

function Frame({ ref, source, turns, aspect, zoom, stage, picture }: CropAreaProps & { stage: Size; picture: Size }) {
  const turned = turns % 2 ? { width: picture.height, height: picture.width } : picture
  const frame = fit(aspect ?? turned.width / turned.height, stage)
  /** The size at which the turned picture just covers the frame. */
  const cover = Math.max(frame.width / turned.width, frame.height / turned.height)
  const covered = { width: turned.width * cover, height: turned.height * cover }
  const drawn = fit(picture.width / picture.height, stage)

  // How far the picture was moved, as it would be at no zoom: what is in the middle stays there on coming nearer.
  const x = useSharedValue(0)
  const y = useSharedValue(0)
  const start = useSharedValue({ x: 0, y: 0, zoom: 1 })

  /** Where the picture lies; never so that the frame shows what is not there. */
  const place = useDerivedValue(() => {
    const reach = (length: number, framed: number) => Math.max(0, (length * zoom.value - framed) / 2)
    const [right, down] = [reach(covered.width, frame.width), reach(covered.height, frame.height)]
    const between = (most: number, value: number) => Math.min(most, Math.max(-most, value))
    return { x: between(right, x.value * zoom.value), y: between(down, y.value * zoom.value) }
  })

  const begin = () => {
    'worklet'
    start.value = { x: place.value.x / zoom.value, y: place.value.y / zoom.value, zoom: zoom.value }
  }
  const drag = usePanGesture({
    minDistance: 0,
    onBegin: begin,
    onUpdate({ translationX, translationY }) {
      x.value = start.value.x + translationX / zoom.value
      y.value = start.value.y + translationY / zoom.value
    },
  })
  const pinch = usePinchGesture({
    onBegin: begin,
    onUpdate({ scale }) {
      zoom.value = Math.min(maxZoom, Math.max(1, start.value.zoom * scale))
    },
  })
  const gestures = useSimultaneousGestures(drag, pinch)

  useImperativeHandle(ref, () => ({
    part() {
      const width = frame.width / (covered.width * zoom.value)
      const height = frame.height / (covered.height * zoom.value)
      return {
        x: 0.5 - width / 2 - place.value.x / (covered.width * zoom.value),
        y: 0.5 - height / 2 - place.value.y / (covered.height * zoom.value),
        width,
        height,
      }
    },
  }))

  // biome-ignore lint/correctness/useExhaustiveDependencies: another side up is another picture to choose from
  useEffect(() => {
    x.value = 0
    y.value = 0
    zoom.value = withTiming(1)
  }, [turns])

  const scale = (covered.width / (turns % 2 ? drawn.height : drawn.width)) as number
  const pictureStyle = useAnimatedStyle(() => ({
    transform: [
      { translateX: place.value.x },
      { translateY: place.value.y },
      { rotate: withTiming(`${-90 * turns}deg`) },
      { scale: withTiming(scale) },
      { scale: zoom.value },
    ],
  }))
  const frameStyle = useAnimatedStyle(() => ({ width: withTiming(frame.width), height: withTiming(frame.height) }))

  return (
    <GestureDetector gesture={gestures}>
      <View style={styles.stage}>
        <Animated.Image source={{ uri: source }} style={[drawn, pictureStyle]} />
        <Animated.View style={[styles.frame, frameStyle]}>
          <View style={[styles.line, styles.across, { top: '33.3%' }]} />
          <View style={[styles.line, styles.across, { top: '66.6%' }]} />
          <View style={[styles.line, styles.down, { left: '33.3%' }]} />
          <View style={[styles.line, styles.down, { left: '66.6%' }]} />
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

/** The largest size of a shape that fits the stage. */
function fit(aspect: number, stage: Size): Size {
  const width = Math.min(stage.width - 2 * margin, (stage.height - 2 * margin) * aspect)
  return { width, height: width / aspect }
}

const styles = StyleSheet.create({
  stage: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  frame: {
    position: 'absolute',
    borderRadius: 4,
    borderWidth: 2,
    borderColor: white,
    boxShadow: '0 0 0 2000px #251934b3',
    pointerEvents: 'none',
  },
  line: { position: 'absolute', backgroundColor: white45 },
  across: { left: 0, right: 0, height: StyleSheet.hairlineWidth },
  down: { top: 0, bottom: 0, width: StyleSheet.hairlineWidth },
})
