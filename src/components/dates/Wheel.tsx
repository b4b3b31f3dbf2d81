import { LinearGradient } from 'expo-linear-gradient'
import { type ComponentRef, memo, useCallback, useLayoutEffect, useRef, useState } from 'react'
import { type KeyDownEvent, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useWheel } from '@/platform/input/wheel'
import { Text } from '../Text'
import { bgDefault, white } from '../tokens'

const rowHeight = 44
const rowsAround = [0, 1]
/** How far the mouse, or two fingers on a touch pad, turn from one value to the next, as `useWheel` counts. */
const turnOfRow = 0.05
/** After a pause of so many milliseconds, a turn is a new notch of the mouse. Some computers make slow ones very small. */
const pause = 100

interface WheelProps {
  values: number[]
  value: number
  /** How the values are written, where not as numbers. */
  labels?: string[]
  width: number
  /** What a screen reader calls it. */
  label: string
  onChange: (value: number) => void
}

/** A column of values, of which the one in the middle counts. Turned by a swipe, the mouse, a tap or the arrow keys. */
export function Wheel({ values, value, labels, width, label, onChange }: WheelProps) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const index = values.indexOf(value)
  const start = values[0]
  /** A phone moves the column each time this changes, which would stop it while it rolls. */
  const [offset] = useState({ x: 0, y: index * rowHeight })
  /** The row that the wheel has turned to, and the value its column starts with. */
  const turned = useRef({ index: -1, start })

  // The column follows its value, also where other values than before stand above it.
  useLayoutEffect(() => {
    if (turned.current.index === index && turned.current.start === start) return
    turned.current = { index, start }
    scroller.current?.scrollTo({ y: index * rowHeight, animated: false })
  }, [index, start])

  const choose = (wanted: number) => {
    const next = values[Math.min(Math.max(wanted, 0), values.length - 1)]
    if (next !== undefined && next !== value) onChange(next)
  }

  const rollTo = useCallback((row: number) => scroller.current?.scrollTo({ y: row * rowHeight, animated: true }), [])

  const view = useRef<ComponentRef<typeof View>>(null)
  /** How far the mouse has turned since the last value, and when it last turned. */
  const mouse = useRef({ way: 0, time: 0 })
  useWheel(view, ({ nearer }) => {
    const time = performance.now()
    const isNewNotch = time - mouse.current.time > pause
    const way = mouse.current.way + nearer
    const isNextRow = isNewNotch || Math.abs(way) >= turnOfRow
    mouse.current = { way: isNextRow ? 0 : way, time }
    if (isNextRow) choose(index - Math.sign(nearer))
  })

  const chooseByKey = (event: KeyDownEvent) => {
    const steps: Record<string, number> = { ArrowUp: -1, ArrowDown: 1, PageUp: -10, PageDown: 10 }
    const step = steps[event.nativeEvent.key]
    if (!step) return
    event.preventDefault()
    choose(index + step)
  }

  return (
    <View
      ref={view}
      role="slider"
      aria-label={label}
      aria-valuenow={value}
      aria-valuemin={start}
      aria-valuemax={values.at(-1)}
      aria-valuetext={labels?.[index] ?? String(value)}
      tabIndex={0}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => choose(index + (nativeEvent.actionName === 'increment' ? 1 : -1))}
      onKeyDown={chooseByKey}
      style={[styles.wheel, { width }]}
    >
      <ScrollView
        ref={scroller}
        tabIndex={-1} // a browser would stop at it, too
        contentOffset={offset}
        // A browser stops at the edges of the rows, a phone at the multiples of their height.
        pagingEnabled
        snapToInterval={rowHeight}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          if (!nativeEvent.layoutMeasurement.height) return // it has just gone, and seems to stand at its start
          const row = Math.round(nativeEvent.contentOffset.y / rowHeight)
          if (row === turned.current.index) return
          turned.current.index = row
          choose(row)
        }}
      >
        {rowsAround.map((row) => (
          <View key={`above ${row}`} style={styles.row} />
        ))}
        {values.map((each, row) => (
          <Row key={each} row={row} label={labels?.[row] ?? String(each)} onPress={rollTo} />
        ))}
        {rowsAround.map((row) => (
          <View key={`below ${row}`} style={styles.row} />
        ))}
      </ScrollView>
      <LinearGradient colors={[white, `${white}00`]} style={[styles.fade, styles.top]} />
      <LinearGradient colors={[`${white}00`, white]} style={[styles.fade, styles.bottom]} />
    </View>
  )
}

/** Marks the row that counts, across the wheels that stand side by side. Place it before them. */
export const WheelBand = () => <View style={styles.band} />

const Row = memo(function Row({ row, label, onPress }: { row: number; label: string; onPress: (row: number) => void }) {
  return (
    <Pressable aria-hidden tabIndex={-1} style={styles.row} onPress={() => onPress(row)}>
      <Text variant="semiBold18">{label}</Text>
    </Pressable>
  )
})

const styles = StyleSheet.create({
  wheel: { height: rowHeight * (1 + 2 * rowsAround.length), borderRadius: 12 },
  row: { height: rowHeight, alignItems: 'center', justifyContent: 'center' },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: rowsAround.length * rowHeight,
    height: rowHeight,
    borderRadius: 12,
    backgroundColor: bgDefault,
  },
  fade: { position: 'absolute', left: 0, right: 0, height: 1.75 * rowHeight, pointerEvents: 'none' },
  top: { top: 0 },
  bottom: { bottom: 0 },
})
