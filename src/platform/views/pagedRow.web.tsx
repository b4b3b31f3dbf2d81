import { type ComponentProps, memo, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type {
  PageStops as PhonePageStops,
  centredRow as phoneCentredRow,
  outOfView as phoneOutOfView,
  pagedRow as phonePagedRow,
} from './pagedRow'

const styles = StyleSheet.create({
  row: { scrollSnapType: 'x mandatory', overscrollBehaviorX: 'contain' } as object,
  page: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object,
  centredPage: { scrollSnapAlign: 'center', scrollSnapStop: 'always' } as object,
  stop: { position: 'absolute', top: 0, height: 1 },
})

export const pagedRow: typeof phonePagedRow = { row: { style: styles.row }, page: styles.page }
export const centredRow: typeof phoneCentredRow = () => ({ row: { style: styles.row }, page: styles.centredPage })

export const outOfView: typeof phoneOutOfView = (isOut) => ({ 'aria-hidden': isOut, inert: isOut }) as object

const portion = 40
const untilCalm = 1000

/**
 * When a page that is a place to stop at comes or goes, the browser returns to the last one, and a swipe would be lost.
 * These stay while somebody turns pages.
 */
export const PageStops = memo(function PageStops({ count, around, width }: ComponentProps<typeof PhonePageStops>) {
  const [middle, setMiddle] = useState(around)
  const isFar = Math.abs(around - middle) > 2 * portion
  if (isFar) setMiddle(around)

  useEffect(() => {
    if (Math.abs(around - middle) < portion) return
    const timer = setTimeout(() => setMiddle(around), untilCalm)
    return () => clearTimeout(timer)
  }, [around, middle])

  const first = Math.max(0, middle - 3 * portion)
  const last = Math.min(count, middle + 3 * portion)
  return Array.from({ length: Math.max(0, last - first) }, (_, i) => (
    <View key={first + i} style={[styles.page, styles.stop, { left: (first + i) * width, width }]} />
  ))
})
