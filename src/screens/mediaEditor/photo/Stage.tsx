/*
 * Draws the photo with its edits to fit the room and turns fingers, wheel and keys into calls of
 * `Touch`. Three measures meet here: points of the stage, pixels of the visible frame, and pixels
 * of the whole photo. `scale` and `edge` lead from the first to the second, `toPhoto` and
 * `fromPhoto` between the other two. The stage changes no edits itself: whoever gets the touch
 * does, and the new edits come back as properties and are recorded as a new picture.
 */
import { type ComponentRef, useEffect, useMemo, useRef, useState } from 'react'
import { type KeyDownEvent, StyleSheet, View } from 'react-native'
import {
  GestureDetector,
  usePanGesture,
  usePinchGesture,
  useRotationGesture,
  useSimultaneousGestures,
} from 'react-native-gesture-handler'
import type { Size } from '@/components/crop/geometry'
import { LineIcon } from '@/components/icons/LineIcon'
import { accentDefault, white } from '@/components/tokens'
import { useWheel } from '@/platform/input/wheel'
import { Canvas, Picture, Skia } from '@/platform/media/skia'
import { drawPhoto } from './drawPhoto'
import { type Edits, frameOf, fromPhoto, heightOf, type PlacedLayer, type Point, toPhoto, upright } from './edits'
import type { OpenPhoto } from './savePhoto'

/** What happens to a finger on the photo. Places are pixels of the photo. */
export interface Touch {
  /**
   * `reach` is in pixels of the photo, too: 24 points at a scale of 0.25 are 96 pixels.
   */
  begin: (at: Point, reach: number) => void
  move: (to: Point) => void
  /**
   * Both are changes since the last call, not totals: `by` is a factor, where 1 keeps the size,
   * and `turned` is an angle in radians.
   */
  stretch?: (by: number, turned?: number) => void
  push?: (x: number, y: number) => void
  remove?: () => void
  /** What has a frame to hold it by. */
  layer?: PlacedLayer
}

interface StageProps {
  photo: OpenPhoto
  edits: Edits
  /** Without it the photo is only looked at. */
  touch?: Touch
}

const margin = 20
/** Of a finger, in points. */
const reach = 24

/** The photo as it will be, as large as there is room. */
export function Stage(props: StageProps) {
  // Unknown until the first layout, and nothing is drawn before, as the scale depends on it.
  const [stage, setStage] = useState<Size>()
  return (
    <View
      style={styles.stage}
      onLayout={({ nativeEvent: { layout } }) => setStage({ width: layout.width, height: layout.height })}
    >
      {stage && <Shown {...props} stage={stage} />}
    </View>
  )
}

function Shown({ photo, edits, touch, stage }: StageProps & { stage: Size }) {
  const frame = frameOf(edits, photo.size)
  // The narrower direction decides. A frame of 4000 by 3000 on a stage of 400 by 600 gets min(360
  // / 4000, 560 / 3000) = 0.09, which is 360 by 270 points with the edge at 20, 165. The lower
  // limit keeps the scale above 0 on a stage smaller than its margins, since places are divided by
  // it.
  const scale = Math.max(
    0.001,
    Math.min((stage.width - 2 * margin) / frame.width, (stage.height - 2 * margin) / frame.height),
  )
  const size = { width: frame.width * scale, height: frame.height * scale }
  const edge = { x: (stage.width - size.width) / 2, y: (stage.height - size.height) / 2 }
  const picture = usePicture(photo, edits, scale)

  const view = useRef<ComponentRef<typeof View>>(null)
  const start = useRef<Point>({ x: 0, y: 0 })
  // Takes away the room around the photo, then the scale, and leaves crop and turns to `toPhoto`.
  // Places outside the photo are not cut off here.
  const inPhoto = ({ x, y }: Point) => toPhoto(edits, photo.size, { x: (x - edge.x) / scale, y: (y - edge.y) / scale })

  const drag = usePanGesture({
    runOnJS: true,
    minDistance: 0,
    onBegin({ x, y }) {
      start.current = { x, y }
      // Comes with the finger going down, before any move, so a layer can be picked or a stroke
      // started by a tap.
      touch?.begin(inPhoto({ x, y }), reach / scale)
    },
    onUpdate({ translationX, translationY }) {
      // The place is the start plus the way since then, both in points, and is converted as a
      // whole.
      touch?.move(inPhoto({ x: start.current.x + translationX, y: start.current.y + translationY }))
    },
  })
  const pinch = usePinchGesture({ runOnJS: true, onUpdate: ({ scaleChange }) => touch?.stretch?.(scaleChange) })
  const turn = useRotationGesture({
    runOnJS: true,
    // A factor of 1 leaves the size to the pinch, which runs at the same time.
    onUpdate: ({ rotationChange }) => touch?.stretch?.(1, rotationChange),
  })
  const gestures = useSimultaneousGestures(drag, pinch, turn)
  // The exponential makes a factor of any distance: 0 gives 1, and the same way back undoes the
  // way there exactly.
  useWheel(view, ({ nearer }) => touch?.stretch?.(Math.exp(nearer)))

  const onKeyDown = (event: KeyDownEvent) => {
    // Without a layer in hand there is nothing for keys to move, and they keep their usual effect.
    if (!touch?.layer) return
    const { key } = event.nativeEvent
    const moves: Record<string, Point> = {
      ArrowLeft: { x: -8, y: 0 },
      ArrowRight: { x: 8, y: 0 },
      ArrowUp: { x: 0, y: -8 },
      ArrowDown: { x: 0, y: 8 },
    }
    const move = moves[key]
    if (move) {
      // The difference of two converted places leaves a pure shift, in the directions of the photo
      // even when it is shown turned. At a scale of 0.25 the 8 points become 32 pixels.
      const [from, to] = [inPhoto({ x: 0, y: 0 }), inPhoto(move)]
      touch.push?.(to.x - from.x, to.y - from.y)
    } else if (key === '+' || key === '=') touch.stretch?.(1.1)
    else if (key === '-') touch.stretch?.(1 / 1.1)
    else if (key === 'Delete' || key === 'Backspace') touch.remove?.()
    else return
    event.preventDefault()
  }

  return (
    <GestureDetector gesture={gestures}>
      <View ref={view} tabIndex={touch?.layer ? 0 : -1} style={styles.stage} onKeyDown={onKeyDown}>
        <Canvas style={size}>
          <Picture picture={picture} />
        </Canvas>
        {touch?.layer && <Frame layer={touch.layer} {...{ photo, edits, scale, edge }} />}
      </View>
    </GestureDetector>
  )
}

/** The photo with its edits as one drawing, made anew when they change. */
function usePicture(photo: OpenPhoto, edits: Edits, scale: number) {
  // Recorded again only for another photo, other edits or another scale. A selection alone keeps
  // the picture.
  const picture = useMemo(() => {
    const { width, height } = frameOf(edits, photo.size)
    const recorder = Skia.PictureRecorder()
    const canvas = recorder.beginRecording(Skia.XYWHRect(0, 0, width * scale, height * scale))
    drawPhoto(canvas, photo.preview, photo.size, edits, { scale })
    return recorder.finishRecordingAsPicture()
  }, [photo, edits, scale])

  // The screen may still be drawing it.
  useEffect(() => () => void setTimeout(() => picture.dispose(), 1000), [picture])
  return picture
}

interface FrameProps {
  layer: PlacedLayer
  photo: OpenPhoto
  edits: Edits
  scale: number
  edge: Point
}

/** Goes round what is in hand, with a corner to stretch and turn it by. */
function Frame({ layer, photo, edits, scale, edge }: FrameProps) {
  // The middle of the layer in pixels of the frame. The view is placed by its middle, since it
  // also turns around it.
  const middle = fromPhoto(edits, photo.size, layer)
  const [width, height] = [layer.width * scale, heightOf(layer) * scale]
  const place = {
    width,
    height,
    left: edge.x + middle.x * scale - width / 2,
    top: edge.y + middle.y * scale - height / 2,
    transform: [{ rotate: `${layer.angle - upright(edits)}rad` }],
  }
  return (
    <View style={[styles.frame, place]}>
      <View style={styles.corner}>
        <LineIcon name="stretch" size={16} color={white} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  stage: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', outlineWidth: 0 },
  frame: { position: 'absolute', borderWidth: 1.5, borderRadius: 4, borderColor: white, pointerEvents: 'none' },
  corner: {
    position: 'absolute',
    right: -13,
    bottom: -13,
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: accentDefault,
  },
})
