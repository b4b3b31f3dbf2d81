/*
 * Cross-fades two copies of one banner, one inside the list and one fixed below the top inset, as
 * the scroll offset passes the place that `measure` takes from a layout event.
 */
import type { ComponentRef } from 'react'
import type { ScrollView } from 'react-native'
import { interpolate, useAnimatedRef, useAnimatedStyle, useScrollOffset, useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** The warning scrolls with the list, and stays at the top of the screen when it would leave it. */
export function useWarningBanner() {
  const list = useAnimatedRef<ComponentRef<typeof ScrollView>>()
  const offset = useScrollOffset(list)
  // Until `measure` has run, 1000 keeps the fixed copy invisible at offsets up to 995.
  const place = useSharedValue(1000)
  const listBanner = useAnimatedStyle(() => ({
    opacity: interpolate(offset.value, [place.value - 5, place.value + 5], [1, 0], 'clamp'),
  }))
  const fixedBanner = useAnimatedStyle(() => ({
    opacity: interpolate(offset.value, [place.value - 5, place.value + 5], [0, 1], 'clamp'),
    pointerEvents: offset.value > place.value + 5 ? 'auto' : 'none',
  }))
  const { top } = useSafeAreaInsets()
  return {
    list,
    listBanner,
    fixedBanner: [fixedBanner, { top }],
    measure: ({ nativeEvent }: { nativeEvent: { layout: { y: number } } }) => {
      // With y at 300 and an inset of 50 the place is 250: at offset 245 only the copy in the list
      // is seen, at 255 only the fixed one.
      place.value = nativeEvent.layout.y - top
    },
  }
}
