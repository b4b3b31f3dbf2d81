/*
 * Shows a bar of tabs above a row of pages and keeps both in step with the caller's `index`. A
 * press on a tab asks for the change through `onChange`, and the effect then scrolls to the new
 * `index`. A swipe goes the other way: the scroll handler finds the page and calls `onChange`. The
 * refs `reached` and `goal` stop these two paths from setting each other off.
 */
import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react'
import { type LayoutChangeEvent, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { useAnimatedStyle, useReducedMotion, useSharedValue } from 'react-native-reanimated'
import { outOfView, pagedRow } from '@/platform/views/pagedRow'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { accentDefault, txtDisabled, white } from '../tokens'

interface Tab {
  title: string
  page: () => ReactNode
  /** Lies over the title. */
  mark?: ReactNode
}

interface TabPagesProps {
  /** Always as many, in the same order. */
  tabs: Tab[]
  /** The page on screen. */
  index: number
  onChange: (index: number) => void
  /** Of the bar above the pages. */
  height: number
  /** All of them are there from the beginning. */
  drawsAll?: boolean
}

/** Pages side by side, to be swiped or chosen above them. Each is drawn when it is first shown. */
export function TabPages({ tabs, index, onChange, height, drawsAll = false }: TabPagesProps) {
  const pages = useRef<ComponentRef<typeof ScrollView>>(null)
  // The window's width is only a first guess, until `measure` brings the real one.
  const [width, setWidth] = useState(useWindowDimensions().width)
  const [seen, setSeen] = useState([index])
  const offset = useSharedValue(0)
  const isCalm = useReducedMotion()
  // The page last settled on or headed for. Being equal to `index`, it tells the effect that there
  // is nothing to scroll.
  const reached = useRef(index)
  /** On its way there it passes, or leaves, pages that nobody has swiped to. */
  const goal = useRef<number>(undefined)
  // Setting state while rendering is allowed here because the check ends it: the next pass finds
  // `index` in the list. Pages are never taken out, so one that was drawn keeps its state.
  if (!seen.includes(index)) setSeen([...seen, index])

  useEffect(() => {
    if (reached.current === index) return
    reached.current = index
    goal.current = index
    pages.current?.scrollTo({ x: index * width, animated: !isCalm })
  }, [index, width, isCalm])

  // After a change of width the old offset no longer fits the page: page 2 lies at 780 with a
  // width of 390, but at 1600 with 800. The jump uses the width just measured, as the state still
  // has the old one. Page 0 is at 0 for any width.
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width } = nativeEvent.layout
    setWidth(width)
    if (reached.current) pages.current?.scrollTo({ x: reached.current * width, animated: false })
  }
  const tabWidth = width / tabs.length
  const underTab = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value * tabWidth }] }))

  return (
    <View style={styles.whole} onLayout={measure}>
      <View role="tablist" style={[styles.bar, { height }]}>
        {tabs.map(({ title, mark }, i) => (
          <CustomPressable
            key={i}
            role="tab"
            aria-selected={i === index}
            pressedOpacity={0.5}
            buttonStyle={styles.tab}
            onPress={() => onChange(i)}
          >
            <Text variant="semiBold16" style={[styles.title, i !== index && styles.otherTitle]}>
              {title}
            </Text>
            {mark}
          </CustomPressable>
        ))}
        <Animated.View style={[styles.indicator, { width: tabWidth }, underTab]} />
      </View>
      <ScrollView
        ref={pages}
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        {...pagedRow.row}
        onTouchStart={() => {
          // A finger takes over from a scroll under way, so whichever page it settles on counts.
          goal.current = undefined
        }}
        onScroll={({ nativeEvent }) => {
          // Counted in pages: 585 of 390 is 1.5, which puts the indicator halfway between the
          // second and third tab.
          offset.value = nativeEvent.contentOffset.x / width
          const page = Math.round(offset.value)
          const hasArrived = Math.abs(offset.value - page) < 0.02
          // On the way from page 0 to 2 the row passes page 1, which is ignored because the goal
          // is 2. Without a goal, any page within 0.02 of its place counts as reached.
          if (!hasArrived || (goal.current ?? page) !== page) return
          goal.current = undefined
          if (page === reached.current) return
          // Must be set before `onChange`: the new `index` then equals it, and the effect doesn't
          // scroll again.
          reached.current = page
          onChange(page)
        }}
      >
        {tabs.map(({ page }, i) => (
          <View key={i} style={[pagedRow.page, { width }]} {...outOfView(i !== index)}>
            {(drawsAll || seen.includes(i)) && page()}
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  bar: { flexDirection: 'row', gap: 1, backgroundColor: white },
  tab: { flex: 1 },
  title: { textAlign: 'center' },
  otherTitle: { color: txtDisabled },
  indicator: { position: 'absolute', left: 0, bottom: 0, height: 3, borderRadius: 2, backgroundColor: accentDefault },
})
