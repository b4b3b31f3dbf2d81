import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'

interface AutoplayOptions {
  /** The scrolled row of pages. */
  row: { readonly current: { scrollTo(to: { x: number }): void } | null }
  count: number
  pageWidth: number
  /** Milliseconds for which a page is seen. The first one stays a little longer. */
  interval: number
  onTurn?: (index: number) => void
}

const delay = 2000

/** Turns the pages of a carousel, up to the last one, and waits while somebody holds it. `touch` goes to the scrolled row. */
export function useAutoplay({ row, count, pageWidth, interval, onTurn }: AutoplayOptions) {
  const [index, setIndex] = useState(0)
  const [isHeld, setIsHeld] = useState(false)
  const isFocused = useIsFocused()
  const isCalm = useReducedMotion()

  const isTurning = isFocused && !isHeld && !isCalm && index < count - 1
  useEffect(() => {
    if (!isTurning) return
    const turn = () => row.current?.scrollTo({ x: (index + 1) * pageWidth })
    const timer = setTimeout(turn, index ? interval : delay + interval)
    return () => clearTimeout(timer)
  }, [isTurning, index, row, pageWidth, interval])

  const touch = {
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const reached = Math.round(nativeEvent.contentOffset.x / pageWidth)
      if (reached === index) return
      setIndex(reached)
      onTurn?.(reached)
    },
    onTouchStart: () => setIsHeld(true),
    onTouchEnd: () => setIsHeld(false),
    onTouchCancel: () => setIsHeld(false),
  }
  return { index, touch }
}
