/*
 * Draws a horizontally scrolling row of pill-shaped tabs and marks the chosen one. The choice
 * itself lives with the parent: a press reports the position through `onPress`, and the highlight
 * moves when a new `index` comes back. Only the scroll position of the row is steered from here,
 * after a press.
 */
import { type ComponentRef, useRef } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { foldersDefault, white } from '@/components/tokens'
import { Badge } from '@/components/widgets/Badge'

interface StudioTabsProps {
  /**
   * The title doubles as the React key, so two tabs must not share one.
   */
  tabs: readonly { title: string; isBadged?: boolean }[]
  index: number
  onPress: (index: number) => void
}

/** The parts of the Studio, side by side. */
export function StudioTabs({ tabs, index, onPress }: StudioTabsProps) {
  const row = useRef<ComponentRef<typeof ScrollView>>(null)
  const press = (next: number) => {
    onPress(next)
    // The last tab scrolls to the very end, the others by 50 per position: of four tabs, index 2
    // goes to x = 100 and index 3 to the end.
    if (next === tabs.length - 1) row.current?.scrollToEnd()
    else row.current?.scrollTo({ x: 50 * next })
  }

  return (
    <ScrollView
      ref={row}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.content}
    >
      {tabs.map(({ title, isBadged }, i) => (
        <CustomPressable
          key={title}
          role="tab"
          aria-selected={i === index}
          buttonStyle={[styles.pill, i === index && styles.selected]}
          onPress={() => press(i)}
        >
          <Text variant="semiBold14">{title}</Text>
          {isBadged && <Badge containerStyle={styles.badge} dotStyle={styles.dot} />}
        </CustomPressable>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  content: { gap: 10, paddingHorizontal: 15, paddingVertical: 12 },
  pill: { flexDirection: 'row', gap: 5, height: 40, paddingHorizontal: 18, borderRadius: 20, backgroundColor: white },
  selected: { backgroundColor: foldersDefault },
  badge: { width: 12, height: 12 },
  dot: { width: 9, height: 9 },
})
