/*
 * Lets a finger, two fingers, the wheel or keys arrange the stickers and texts among the edits. A
 * drag runs from `begin`, which picks a thing and opens a step for undo, through calls of `move`,
 * which reckon from what was held at the start. `stretch` and `push` open no step, so without
 * `hand.begin` before them their changes join the last one.
 */
import { useRef } from 'react'
import { heightOf, isPlaced, type PlacedLayer, type Point } from './edits'
import type { OpenPhoto } from './savePhoto'
import type { EditsInHand } from './useEdits'

interface Arranging {
  hand: EditsInHand
  selected?: string
  select: (id?: string) => void
}

/** What a finger takes hold of, as it was at that moment. */
interface Held {
  layer: PlacedLayer
  from: Point
  byCorner: boolean
}

const smallest = 0.02

/** Moves, turns and stretches stickers and texts. All places are pixels of the photo. */
export function useArranging({ size }: OpenPhoto, { hand, selected, select }: Arranging) {
  const held = useRef<Held>(undefined)
  const placed = hand.edits.layers.filter(isPlaced)
  const layer = placed.find(({ id }) => id === selected)

  // Strokes are left alone, and `how` gets the layer as it is now, not as it was rendered.
  const replace = (id: string, how: (layer: PlacedLayer) => Partial<Omit<PlacedLayer, 'kind'>>) =>
    hand.change((edits) => ({
      ...edits,
      layers: edits.layers.map((each) => (each.id === id && isPlaced(each) ? { ...each, ...how(each) } : each)),
    }))
  // For a photo 1000 wide, widths stay between 20 and 3000.
  const within = (width: number) => Math.min(3 * size.width, Math.max(smallest * size.width, width))
  const isIn = (length: number, all: number) => Math.min(all, Math.max(0, length))

  return {
    layer,
    /** `reach` is how far from a thing a finger still takes hold of it. */
    begin(from: Point, reach: number) {
      // The corner of the selected thing goes first, even if another thing covers it. Otherwise
      // the last match wins, as later layers are drawn on top. A touch on nothing clears the
      // selection and opens no step.
      const corner = layer && cornerOf(layer)
      const byCorner = !!corner && distance(corner, from) < reach
      const found = byCorner ? layer : placed.findLast((each) => lies(each, from, reach))
      held.current = found && { layer: found, from, byCorner }
      select(found?.id)
      if (found) hand.begin()
    },
    move(to: Point) {
      if (!held.current) return
      const { layer, from, byCorner } = held.current
      if (!byCorner) {
        // Held at 520 with its middle at 500, a thing dragged to 620 gets its middle at 600: it
        // does not jump to the finger.
        const [x, y] = [layer.x + to.x - from.x, layer.y + to.y - from.y]
        return replace(layer.id, () => ({ x: isIn(x, size.width), y: isIn(y, size.height) }))
      }
      // From 100 right of the middle to 150 below it, the thing grows 1.5 times and turns a
      // quarter clockwise.
      const turned = direction(layer, to) - direction(layer, from)
      const grown = distance(layer, to) / distance(layer, from)
      replace(layer.id, () => ({ width: within(layer.width * grown), angle: layer.angle + turned }))
    },
    /** With two fingers, the wheel or the keys. */
    stretch(by: number, turned = 0) {
      if (layer) replace(layer.id, ({ width, angle }) => ({ width: within(width * by), angle: angle + turned }))
    },
    push(x: number, y: number) {
      if (layer) replace(layer.id, (at) => ({ x: isIn(at.x + x, size.width), y: isIn(at.y + y, size.height) }))
    },
    remove() {
      if (!layer) return
      hand.begin()
      hand.change((edits) => ({ ...edits, layers: edits.layers.filter(({ id }) => id !== layer.id) }))
      select()
    },
  }
}

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y)
const direction = (from: Point, to: Point) => Math.atan2(to.y - from.y, to.x - from.x)

/** The corner by which a thing is turned and stretched. */
function cornerOf(layer: PlacedLayer): Point {
  // The lower right corner, turned about the middle. At 200 by 100 it lies at (100, 50) from
  // there, and after a quarter turn at (-50, 100).
  const [x, y] = [layer.width / 2, heightOf(layer) / 2]
  const [cos, sin] = [Math.cos(layer.angle), Math.sin(layer.angle)]
  return { x: layer.x + x * cos - y * sin, y: layer.y + x * sin + y * cos }
}

function lies(layer: PlacedLayer, at: Point, reach: number) {
  // Turns the finger back into the thing's own axes. `reach` is the least half side, so tiny
  // things can still be caught.
  const [x, y] = [at.x - layer.x, at.y - layer.y]
  const [cos, sin] = [Math.cos(layer.angle), Math.sin(layer.angle)]
  const across = Math.abs(x * cos + y * sin)
  const down = Math.abs(y * cos - x * sin)
  return across < Math.max(reach, layer.width / 2) && down < Math.max(reach, heightOf(layer) / 2)
}
