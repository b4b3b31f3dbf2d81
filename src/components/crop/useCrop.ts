import { type ComponentRef, useEffect, useRef } from 'react'
import type { KeyDownEvent, View } from 'react-native'
import { usePanGesture, usePinchGesture, useSimultaneousGestures } from 'react-native-gesture-handler'
import { clamp, type SharedValue, useDerivedValue, useSharedValue, withTiming } from 'react-native-reanimated'
import { useWheel } from '@/platform/input/wheel'
import { crop, type Size } from './geometry'

interface CropOptions {
  /** The still frame that a picture is moved beneath. */
  frame: Size
  /** Its middle in the view that takes the gestures. */
  centre: { x: number; y: number }
  /** The picture as it is drawn at no zoom: it covers the frame. */
  layout: Size
  zoom: SharedValue<number>
  maxZoom: number
  /** The part that is in the frame at first, in shares of the picture; otherwise its middle. */
  start?: { x: number; y: number; width: number; height: number }
}

const snapBack = { duration: 150 }
const keyStep = 12

/**
 * Moves a picture with one finger and brings it nearer with two, with the mouse and its wheel, or with the arrow keys
 * and plus and minus. Pulled beyond its edge it follows less and less, and springs back.
 */
export function useCrop({ frame, centre, layout, zoom, maxZoom, start }: CropOptions) {
  const view = useRef<ComponentRef<typeof View>>(null)
  // How far the picture was moved, as it would be at no zoom: what is in the middle stays there on coming nearer.
  const x = useSharedValue(start ? ((1 - start.width) / 2 - start.x) * layout.width : 0)
  const y = useSharedValue(start ? ((1 - start.height) / 2 - start.y) * layout.height : 0)

  /** Where it lies. */
  const place = useDerivedValue(() => ({
    x: yieldTo(x.value * zoom.value, layout.width * zoom.value, frame.width),
    y: yieldTo(y.value * zoom.value, layout.height * zoom.value, frame.height),
  }))

  const moveWithin = (toX: number, toY: number, scale: number, settle: (to: number) => number = (to) => to) => {
    'worklet'
    const [right, down] = [reach(layout.width * scale, frame.width), reach(layout.height * scale, frame.height)]
    x.value = settle(clamp(toX, -right, right) / scale)
    y.value = settle(clamp(toY, -down, down) / scale)
  }

  /** What lies under the fingers stays there. */
  const comeNearer = (factor: number, focusX = centre.x, focusY = centre.y) => {
    'worklet'
    const before = zoom.value
    const scale = clamp(before * factor, 1, maxZoom)
    const [fromX, fromY] = [focusX - centre.x, focusY - centre.y]
    const grown = scale / before
    zoom.value = scale
    moveWithin(fromX + (x.value * before - fromX) * grown, fromY + (y.value * before - fromY) * grown, scale)
  }

  const drag = usePanGesture({
    minDistance: 0,
    onUpdate({ changeX, changeY }) {
      x.value += changeX / zoom.value
      y.value += changeY / zoom.value
    },
    onFinalize() {
      moveWithin(x.value * zoom.value, y.value * zoom.value, zoom.value, (to) => withTiming(to, snapBack))
    },
  })
  const pinch = usePinchGesture({
    onUpdate: ({ scaleChange, focalX, focalY }) => comeNearer(scaleChange, focalX, focalY),
  })

  useEffect(() => view.current?.focus(), []) // the keys work at once
  useWheel(view, ({ nearer, x, y }) => comeNearer(Math.exp(nearer), x, y))

  const onKeyDown = (event: KeyDownEvent) => {
    const { key } = event.nativeEvent
    const moves: Record<string, [number, number]> = {
      ArrowLeft: [-keyStep, 0],
      ArrowRight: [keyStep, 0],
      ArrowUp: [0, -keyStep],
      ArrowDown: [0, keyStep],
    }
    const move = moves[key]
    if (move) moveWithin(x.value * zoom.value + move[0], y.value * zoom.value + move[1], zoom.value)
    else if (key === '+' || key === '=') comeNearer(1.15)
    else if (key === '-') comeNearer(1 / 1.15)
    else return
    event.preventDefault()
  }

  return {
    gestures: useSimultaneousGestures(drag, pinch),
    place,
    /** For the view that takes the gestures. */
    viewProps: { ref: view, tabIndex: 0 as const, onKeyDown },
    /** Puts the picture back to the middle. */
    centre() {
      x.value = 0
      y.value = 0
    },
    part: () =>
      crop({ layout, frame, position: { x: x.value * zoom.value, y: y.value * zoom.value }, scale: zoom.value }),
  }
}

/** How far a picture can go each way until its edge shows in the frame. */
function reach(length: number, framed: number) {
  'worklet'
  return Math.max(0, (length - framed) / 2)
}

/** Beyond its edge a picture follows the finger ever less. */
function yieldTo(moved: number, length: number, framed: number) {
  'worklet'
  const free = reach(length, framed)
  const pulled = 0.75 * Math.max(0, Math.abs(moved) - free)
  return Math.sign(moved) * (Math.min(Math.abs(moved), free) + (framed * pulled) / (framed + pulled))
}
