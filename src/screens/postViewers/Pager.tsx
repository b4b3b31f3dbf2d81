import { useIsFocused } from '@react-navigation/native'
import { type ComponentRef, type ReactNode, useDeferredValue, useLayoutEffect, useRef } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native'
import { DeviceMetrics } from '@/components/tokens'
import { useArrowKeys } from '@/platform/input/arrowKeys'
import { useMouseDrag } from '@/platform/input/mouseDrag'
import { PageStops, pagedRow } from '@/platform/views/pagedRow'

interface PagerProps<Item extends { id: string }> {
  items: readonly Item[]
  focusIndex: number
  /** Somebody has turned to another page. */
  onFocus: (index: number) => void
  isLocked?: boolean
  renderPage: (item: Item, index: number) => ReactNode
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
  /** The page at which the row stands. */
  const reached = useRef(-1)
  /** Until it stands there, what it reports is from before. */
  const isMoving = useRef(false)
  const isInFront = useIsFocused()
  useMouseDrag(row)

  useLayoutEffect(() => {
    if (reached.current === focusIndex) return
    reached.current = focusIndex
    isMoving.current = true
    row.current?.scrollTo({ x: focusIndex * width, animated: false })
  }, [focusIndex])

  useArrowKeys(isInFront && !isLocked, (step) => row.current?.scrollTo({ x: (focusIndex + step) * width }))

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const index = Math.min(Math.max(Math.round(nativeEvent.contentOffset.x / width), 0), items.length - 1)
    if (index === reached.current) isMoving.current = false
    else if (!isMoving.current) {
      reached.current = index
      onFocus(index)
    }
  }

  // New pages come when there is time for them: those beside the one in view have been there since the last turn.
  const settled = useDeferredValue(focusIndex)
  const middle = Math.abs(settled - focusIndex) > 1 ? focusIndex : settled
  const from = Math.max(middle - ahead, 0)
  const to = Math.min(middle + ahead, items.length - 1)

  return (
    <ScrollView
      ref={row}
      horizontal
      {...pagedRow.row}
      scrollEnabled={!isLocked}
      contentOffset={{ x: focusIndex * width, y: 0 }}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      testID="pages"
      onScroll={follow}
      onScrollBeginDrag={() => {
        isMoving.current = false
      }}
    >
      <View style={{ width: items.length * width }}>
        <PageStops count={items.length} around={focusIndex} width={width} />
        {items.slice(from, to + 1).map((item, i) => (
          <View
            key={item.id}
            aria-hidden={from + i !== focusIndex}
            testID={from + i === focusIndex ? 'page' : undefined}
            style={[styles.page, { left: (from + i) * width }]}
          >
            {renderPage(item, from + i)}
          </View>
        ))}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({ page: { position: 'absolute', top: 0, bottom: 0, width, overflow: 'hidden' } })
