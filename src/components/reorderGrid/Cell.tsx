/*
 * Places one item of a grid whose cells are all positioned absolutely and moved by transforms. The
 * parent shares order and held: a change in either runs the reaction, which follows the hand or
 * glides to the item's place in the order. The keyboard takes another way, through onStep, and the
 * cell moves once the order has changed.
 */
import type { PropsWithChildren } from 'react'
import { type KeyDownEvent, StyleSheet, View } from 'react-native'
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

export interface Grid {
  /**
   * The position of an id in this list is its place in the grid, counted row by row.
   */
  order: SharedValue<string[]>
  /**
   * The item in the hand, with x and y in the same coordinates as left and top; null when nothing
   * is held.
   */
  held: SharedValue<{ key: string; x: number; y: number } | null>
  columns: number
  cellWidth: number
  cellHeight: number
  left: number
  top: number
}

interface CellProps extends PropsWithChildren {
  id: string
  /** Where it is when it comes. */
  index: number
  grid: Grid
  /** Only what can be moved has one. */
  label?: string
  /**
   * Gets a signed distance within the order. The cell doesn't check whether the target exists.
   */
  onStep: (id: string, by: number) => void
}

const moving = { duration: 220 }

/** Lies where its item belongs, or in the hand. */
export function Cell({ id, index, grid, label, onStep, children }: CellProps) {
  const { order, held, columns, cellWidth, cellHeight, left, top } = grid
  // With 3 columns, index 4 starts in column 1 of row 1, both counted from 0.
  const x = useSharedValue(left + (index % columns) * cellWidth)
  const y = useSharedValue(top + Math.floor(index / columns) * cellHeight)
  const lift = useSharedValue(0)

  useAnimatedReaction(
    () => ({ place: order.value.indexOf(id), hand: held.value?.key === id ? held.value : null }),
    ({ place, hand }, before) => {
      // The hand is followed without animation, as easing would lag behind it. Only the first run
      // after the grab starts the lift.
      if (hand) {
        x.value = hand.x
        y.value = hand.y
        if (!before?.hand) lift.value = withTiming(1, moving)
        return
      }
      if (before?.hand) lift.value = withTiming(0, moving)
      // Stays put if the id isn't in the order or its place is unchanged. A cell just let go must
      // pass even with the same place, or it would stay where the hand left it.
      if (place < 0 || (before && before.place === place && !before.hand)) return
      const to = { x: left + (place % columns) * cellWidth, y: top + Math.floor(place / columns) * cellHeight }
      // The first run has nothing to glide from and sets the place directly.
      x.value = before ? withTiming(to.x, moving) : to.x
      y.value = before ? withTiming(to.y, moving) : to.y
    },
    [id, grid],
  )
  // Stays above the others until the lift is back at 0, so a dropped item doesn't slip beneath its
  // neighbours on the way.
  const position = useAnimatedStyle(() => ({
    zIndex: lift.value > 0 ? 1 : 0,
    transform: [{ translateX: x.value }, { translateY: y.value }, { scale: 1 + 0.06 * lift.value }],
  }))

  const onKeyDown = (event: KeyDownEvent) => {
    const { key } = event.nativeEvent
    // Up and down move by a whole row: with 3 columns, by -3 and 3.
    const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columns, ArrowDown: columns }
    const by = steps[key]
    if (by) onStep(id, by)
    else if (key !== ' ') return // which would scroll the page
    event.preventDefault()
  }

  return (
    <Animated.View style={[styles.cell, { width: cellWidth, height: cellHeight }, position]}>
      {children}
      {label && <View role="button" aria-label={label} tabIndex={0} onKeyDown={onKeyDown} style={styles.keys} />}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  cell: { position: 'absolute', left: 0, top: 0 },
  /** For the keyboard and the screen reader. Beside the item, because that would be drawn anew within a button. */
  keys: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})
