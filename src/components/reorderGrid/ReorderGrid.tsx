import { type ComponentRef, type ReactNode, useMemo, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, { clamp, scrollTo, useAnimatedRef, useFrameCallback, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useWhenever } from '@/components/useWhenever'
import { impact } from '@/platform/device/haptics'
import { dragAfterHold, useHeldDrag } from '@/platform/input/heldDrag'
import { useStableCallback } from '../useStableCallback'
import { Cell, type Grid } from './Cell'
import { moveInOrder } from './moveInOrder'

interface ReorderGridProps<Item> {
  /** In their order. A new order goes to `onReorder`, and has to come back here. */
  data: readonly Item[]
  keyOf: (item: Item) => string
  /** What a screen reader calls an item. */
  labelOf: (item: Item) => string
  renderItem: (item: Item, index: number) => ReactNode
  onReorder: (items: Item[]) => void
  columns: number
  /** Of an item with the room around it. */
  cellWidth: number
  cellHeight: number
  /** How long a finger holds an item before it can be dragged. */
  holdDelay: number
  /** Without it the items lie still. */
  isSortable?: boolean
  /** The keys of those that keep their places. */
  fixed?: readonly string[]
  /** Free room around the items. */
  left?: number
  top?: number
  bottom?: number
}

/** So near to the edge, a held item scrolls the grid. */
const edge = 90
/** Points a millisecond at the very edge. */
const scrollSpeed = 0.9
/** How many rows are there beyond the ones on the screen. */
const spareRows = 4

/**
 * A grid whose items are dragged into another order: with a finger that has held one for a moment, with the mouse, or
 * with the arrow keys. What moves does so without the script.
 */
export function ReorderGrid<Item>(props: ReorderGridProps<Item>) {
  const { data, keyOf, labelOf, renderItem, columns, cellWidth, cellHeight, holdDelay } = props
  const { isSortable = true, fixed = none, left = 0, top = 0, bottom = 0 } = props
  const keys = data.map(keyOf)
  const rows = Math.ceil(data.length / columns)
  const length = top + rows * cellHeight + bottom

  const content = useRef<ComponentRef<typeof View>>(null)
  const scroller = useAnimatedRef<Animated.ScrollView>()
  const offset = useSharedValue(0)
  const height = useSharedValue(0)
  const order = useSharedValue(keys)
  /** The item in the hand, and where its corner is. */
  const held = useSharedValue<{ key: string; x: number; y: number } | null>(null)
  /** The finger in the content, and where it took hold of the item. */
  const finger = useSharedValue({ x: 0, y: 0, withinX: 0, withinY: 0 })
  const [heldKey, setHeldKey] = useState<string>()
  const [firstRow, setFirstRow] = useState(0)
  const [rowsInSight, setRowsInSight] = useState(8)

  const keyList = keys.join()
  useWhenever([keyList], () => {
    held.value = null
    order.value = keys
  })

  const settle = useStableCallback((next: string[]) => {
    setHeldKey(undefined)
    impact('heavy')
    if (next.join() !== keyList) props.onReorder(next.flatMap((key) => data[keys.indexOf(key)] ?? []))
  })

  /** Takes the held item to where the finger is, and the others out of its way. */
  const follow = () => {
    'worklet'
    if (!held.value) return
    const { key } = held.value
    const x = finger.value.x - finger.value.withinX
    const y = finger.value.y - finger.value.withinY
    held.value = { key, x, y }
    const column = clamp(Math.floor((x - left) / cellWidth + 0.5), 0, columns - 1)
    const row = clamp(Math.floor((y - top) / cellHeight + 0.5), 0, rows - 1)
    const to = Math.min(row * columns + column, order.value.length - 1)
    const next = moveInOrder(order.value, order.value.indexOf(key), to, fixed)
    if (next === order.value) return
    order.value = next
    scheduleOnRN(impact, 'medium')
  }

  const scrolling = useFrameCallback(({ timeSincePreviousFrame }) => {
    if (!held.value) return
    const above = offset.value + edge - finger.value.y
    const below = finger.value.y - (offset.value + height.value - edge)
    const pull = Math.min(1, Math.max(above, below, 0) / edge) * (above > below ? -1 : 1)
    const to = clamp(
      offset.value + pull * scrollSpeed * (timeSincePreviousFrame ?? 16),
      0,
      Math.max(0, length - height.value),
    )
    const moved = to - offset.value
    if (!moved) return
    scrollTo(scroller, 0, to, false)
    offset.value = to
    finger.value = { ...finger.value, y: finger.value.y + moved }
    follow()
  }, false)

  const begin = useStableCallback((key: string) => {
    setHeldKey(key)
    scrolling.setActive(true)
    impact('heavy')
  })
  const end = useStableCallback((next: string[]) => {
    scrolling.setActive(false)
    settle(next)
  })

  const { activateAfterLongPress, minDistance } = dragAfterHold(holdDelay)
  const drag = usePanGesture({
    activateAfterLongPress,
    minDistance,
    enabled: isSortable,
    maxPointers: 1,
    // Each time these settings are renewed, the one of the detector is lost. The types don't know it here.
    ['touchAction' as string]: 'pan-y',
    onActivate({ x, y, translationX, translationY }) {
      const [startX, startY] = [x - translationX, y - translationY]
      const column = Math.floor((startX - left) / cellWidth)
      const row = Math.floor((startY - top) / cellHeight)
      const key = column >= 0 && column < columns && row >= 0 ? order.value[row * columns + column] : undefined
      if (key === undefined || fixed.includes(key)) return
      const corner = { x: left + column * cellWidth, y: top + row * cellHeight }
      finger.value = { x, y, withinX: startX - corner.x, withinY: startY - corner.y }
      held.value = { key, ...corner }
      scheduleOnRN(begin, key)
    },
    onUpdate({ changeX, changeY }) {
      if (!held.value) return
      finger.value = { ...finger.value, x: finger.value.x + changeX, y: finger.value.y + changeY }
      follow()
    },
    onFinalize() {
      if (!held.value) return
      held.value = null
      scheduleOnRN(end, order.value)
    },
  })
  useHeldDrag(content, () => !!held.value)

  const step = useStableCallback((key: string, by: number) => {
    const from = keys.indexOf(key)
    const next = moveInOrder(keys, from, clamp(from + by, 0, keys.length - 1), fixed)
    if (next === keys) return
    props.onReorder(next.flatMap((each) => data[keys.indexOf(each)] ?? []))
    const y = top + Math.floor(next.indexOf(key) / columns) * cellHeight
    const isSeen = y >= offset.value && y + cellHeight <= offset.value + height.value
    if (!isSeen) scroller.current?.scrollTo({ y: y - (height.value - cellHeight) / 2, animated: true })
  })

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.value = nativeEvent.contentOffset.y
    setFirstRow(Math.max(0, Math.floor((nativeEvent.contentOffset.y - top) / cellHeight / 2) * 2))
  }

  const grid = useMemo<Grid>(
    () => ({ order, held, columns, cellWidth, cellHeight, left, top }),
    [order, held, columns, cellWidth, cellHeight, left, top],
  )
  const from = (firstRow - spareRows) * columns
  const to = (firstRow + rowsInSight + spareRows) * columns

  return (
    <Animated.ScrollView
      ref={scroller}
      style={styles.whole}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={onScroll}
      onLayout={({ nativeEvent }) => {
        height.value = nativeEvent.layout.height
        setRowsInSight(Math.ceil(nativeEvent.layout.height / cellHeight) + 1)
      }}
    >
      <GestureDetector gesture={drag} touchAction="pan-y">
        <View ref={content} collapsable={false} style={{ height: length }}>
          {data.map((item, index) => {
            const key = keys[index] as string
            if ((index < from || index >= to) && key !== heldKey) return null
            return (
              <Cell
                key={key}
                id={key}
                index={index}
                grid={grid}
                label={isSortable && !fixed.includes(key) ? labelOf(item) : undefined}
                onStep={step}
              >
                {renderItem(item, index)}
              </Cell>
            )
          })}
        </View>
      </GestureDetector>
    </Animated.ScrollView>
  )
}

const none: string[] = []

const styles = StyleSheet.create({ whole: { flex: 1 } })
