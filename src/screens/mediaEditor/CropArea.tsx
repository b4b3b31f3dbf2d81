import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { type SharedValue, useAnimatedStyle, withTiming } from 'react-native-reanimated'
import type { Size } from '@/components/crop/geometry'
import { useCrop } from '@/components/crop/useCrop'
import { usePictureToCrop } from '@/components/crop/usePictureToCrop'
import { txtIcnDefault, white, white45 } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { maxZoom } from './ZoomBar'

export interface CropAreaRef {
  /** What the frame shows, in shares of the turned picture. */
  part(): Part | undefined
}

interface Part {
  x: number
  y: number
  width: number
  height: number
}

interface CropAreaProps {
  ref: Ref<CropAreaRef>
  source: string
  /** Quarter turns to the left. */
  turns: number
  /** Width by height of the part that stays; the picture's own if it is not given. */
  aspect?: number
  /** What the frame shows at first, and after each step back. */
  start: Part
  stepsBack: number
  zoom: SharedValue<number>
}

const margin = 20

/** A still frame over a picture that is moved and brought nearer beneath it. */
export function CropArea(props: CropAreaProps) {
  const { source, stepsBack } = props
  const [stage, setStage] = useState<Size>()
  const picture = usePictureToCrop(source)

  return (
    <View
      style={styles.stage}
      onLayout={({ nativeEvent: { layout } }) => setStage({ width: layout.width, height: layout.height })}
    >
      {stage && picture && <Frame key={stepsBack} {...props} stage={stage} picture={picture} />}
    </View>
  )
}

function Frame({
  ref,
  turns,
  aspect,
  start,
  zoom,
  stage,
  picture,
}: CropAreaProps & { stage: Size; picture: Size & { uri: string } }) {
  const upright = turns % 2 ? { width: picture.height, height: picture.width } : picture
  const frame = fit(aspect ?? upright.width / upright.height, stage)
  /** The size at which the turned picture just covers the frame. */
  const cover = Math.max(frame.width / upright.width, frame.height / upright.height)
  const covered = { width: upright.width * cover, height: upright.height * cover }
  const drawn = fit(picture.width / picture.height, stage)

  const crop = useCrop({
    frame,
    layout: covered,
    zoom,
    maxZoom,
    centre: { x: stage.width / 2, y: stage.height / 2 },
    start,
  })
  const { place } = crop
  useImperativeHandle(ref, () => ({ part: crop.part }))

  // biome-ignore lint/correctness/useExhaustiveDependencies: only at first
  useLayoutEffect(() => {
    zoom.value = Math.max(1, frame.width / (covered.width * start.width))
  }, [])

  const turned = useRef(turns)
  useWhenever([turns], () => {
    if (turned.current === turns) return
    turned.current = turns
    crop.centre()
    zoom.value = 1 // at once: the editor now notes for this step what the frame shows
  })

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
    <GestureDetector gesture={crop.gestures}>
      <View {...crop.viewProps} style={styles.stage}>
        <Animated.Image source={{ uri: picture.uri }} style={[drawn, pictureStyle]} />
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
    boxShadow: `0 0 0 2000px ${txtIcnDefault}b3`,
    pointerEvents: 'none',
  },
  line: { position: 'absolute', backgroundColor: white45 },
  across: { left: 0, right: 0, height: StyleSheet.hairlineWidth },
  down: { top: 0, bottom: 0, width: StyleSheet.hairlineWidth },
})
