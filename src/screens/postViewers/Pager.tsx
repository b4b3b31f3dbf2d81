import { useIsFocused } from '@react-navigation/native'
import { type ComponentRef, type ReactNode, useDeferredValue, useLayoutEffect, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native'
import { DeviceMetrics } from '@/components/tokens'
import { useArrowKeys } from '@/platform/input/arrowKeys'
import { useMouseDrag } from '@/platform/input/mouseDrag'
import { outOfView, PageStops, pagedRow } from '@/platform/views/pagedRow'

interface Place {
  index: number
  /** Whether the page is the one in view. A page learns it a moment later, so that a swipe doesn't wait for it. */
  isFocused: boolean
  /** Whether it is that one or next to it. */
  isNear: boolean
}

interface PagerProps<Item extends { id: string }> {
  items: readonly Item[]
  focusIndex: number
  /** Somebody has turned to another page. */
  onFocus: (index: number) => void
  isLocked?: boolean
  renderPage: (item: Item, place: Place) => ReactNode
}

const { width } = DeviceMetrics.window
/** Pages that are there on each side of the one in view. */
const ahead = 2

/**
 * Pages side by side, one of which is in view. Only those next to it exist, so that thousands cost no more than five; a
 * page that stays keeps all it holds when others come or go before it.
 */
export function Pager<Item extends { id: string }>(props: PagerProps<Item>) {
  const { items, focusIndex, onFocus, isLocked = false, renderPage } = props
  const row = useRef<ComponentRef<typeof ScrollView>>(null)
  /** Where the row stands. */
  const offset = useRef(0)
  /** A phone moves the row each time this changes, which would stop a swipe. */
  const [start] = useState({ x: focusIndex * width, y: 0 })
  /** The page that somebody has turned to, until it is in focus. */
  const turnedTo = useRef<{ id?: string; index: number }>(undefined)
  /** A jump that the row has not reported yet. */
  const jump = useRef<{ from: number; to: number }>(undefined)
  const isInFront = useIsFocused()
  useMouseDrag(row)

  // Pages came or went before the one in view, or another one is asked for. Whoever is just pulling it keeps hold of it.
  const id = items[focusIndex]?.id
  useLayoutEffect(() => {
    const isTurned = turnedTo.current?.id === id && turnedTo.current?.index === focusIndex
    turnedTo.current = undefined
    if (isTurned) return // the row shows the page already, or somebody has swiped on
    const from = offset.current
    const pages = focusIndex - Math.round(from / width)
    if (!pages) return
    const to = from + pages * width
    jump.current = { from, to }
    offset.current = to
    row.current?.scrollTo({ x: to, animated: false })
  }, [focusIndex, id])

  useArrowKeys(isInFront && !isLocked, (step) => row.current?.scrollTo({ x: (focusIndex + step) * width }))

  // The page in view is the one in focus, whatever moved the row.
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (!nativeEvent.layoutMeasurement.width) return // a covered row reports 0, wherever it stands
    const { x } = nativeEvent.contentOffset
    const { from, to } = jump.current ?? { from: x, to: x }
    if (Math.abs(x - from) < Math.abs(x - to)) return // a phone can still report where it stood before the jump
    jump.current = undefined
    offset.current = x
    const index = Math.min(Math.max(Math.round(x / width), 0), items.length - 1)
    turnedTo.current = index === focusIndex ? undefined : { id: items[index]?.id, index }
    if (index !== focusIndex) onFocus(index)
  }

  // New pages come when there is time for them: those beside the one in view have been there since the last turn.
  const settled = useDeferredValue(focusIndex)
  const settledId = useDeferredValue(id)
  const middle = Math.abs(settled - focusIndex) > 1 ? focusIndex : settled
  const from = Math.max(middle - ahead, 0)
  const to = Math.min(middle + ahead, items.length - 1)

  return (
    <ScrollView
      ref={row}
      horizontal
      {...pagedRow.row}
      scrollEnabled={!isLocked}
      contentOffset={start}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      testID="pages"
      onScroll={follow}
      onScrollBeginDrag={() => {
        jump.current = undefined
      }}
    >
      <View style={{ width: items.length * width }}>
        <PageStops count={items.length} around={focusIndex} width={width} />
        {items.slice(from, to + 1).map((item, i) => (
          <View
            key={item.id}
            {...outOfView(from + i !== focusIndex)}
            testID={from + i === focusIndex ? 'page' : undefined}
            style={[styles.page, { left: (from + i) * width }]}
          >
            {renderPage(item, {
              index: from + i,
              isFocused: item.id === settledId,
              isNear: Math.abs(from + i - settled) < 2,
            })}
          </View>
        ))}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({ page: { position: 'absolute', top: 0, bottom: 0, width, overflow: 'hidden' } })
