/*
 * Shows a scrollable row of pills and marks the one at `index`. It keeps no selection of its own:
 * a press reports the position through `onPress`, and the highlight moves once the caller passes
 * the new `index`. After a short wait the row also scrolls, so that tabs further along come into
 * view.
 */
import { type ComponentRef, useRef } from 'react'
import { type ScrollView, StyleSheet } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { DOUBLE_TAP, foldersDefault, txtIcnDefault, white } from '../tokens'
import { Badge } from './Badge'
import { Strip } from './Strip'

interface PillTabsProps {
  /**
   * Titles serve as React keys, so no two tabs may share one.
   */
  tabs: readonly { title: string; isBadged?: boolean }[]
  index: number
  onPress: (index: number) => void
  /** The one that is chosen stands out strongly. */
  isBold?: boolean
}

/** The parts of a screen, side by side. */
export function PillTabs({ tabs, index, onPress, isBold }: PillTabsProps) {
  // Filled by `Strip` with its scroll view. It is empty again after unmounting, which is why the
  // delayed scroll uses `?.`.
  const row = useRef<ComponentRef<typeof ScrollView>>(null)
  // The caller hears of the press at once; only the scrolling waits. With four tabs, pressing the
  // third (2) scrolls to x = 100, and pressing the last (3) goes to the end, however wide the
  // titles are.
  const press = (next: number) => {
    onPress(next)
    setTimeout(() => {
      if (next === tabs.length - 1) row.current?.scrollToEnd()
      else row.current?.scrollTo({ x: 50 * next })
    }, DOUBLE_TAP) // sooner, its neighbour would come under a finger that taps twice
  }

  return (
    <Strip ref={row} role="tablist" style={styles.row} contentContainerStyle={styles.content}>
      {tabs.map(({ title, isBadged }, i) => (
        <CustomPressable
          key={title}
          role="tab"
          aria-selected={i === index}
          buttonStyle={[styles.pill, i === index && (isBold ? styles.bold : styles.selected)]}
          onPress={() => press(i)}
        >
          <Text variant="semiBold14" style={isBold && i === index && styles.onBold}>
            {title}
          </Text>
          {isBadged && <Badge containerStyle={styles.badge} dotStyle={styles.dot} />}
        </CustomPressable>
      ))}
    </Strip>
  )
}

/**
 * `selected` and `bold` must come after `pill` in the style array, as they replace its white
 * background.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  content: { gap: 10, paddingHorizontal: 15, paddingVertical: 12 },
  pill: { flexDirection: 'row', gap: 5, height: 40, paddingHorizontal: 18, borderRadius: 20, backgroundColor: white },
  selected: { backgroundColor: foldersDefault },
  bold: { backgroundColor: txtIcnDefault },
  onBold: { color: white },
  badge: { width: 12, height: 12 },
  dot: { width: 9, height: 9 },
})
