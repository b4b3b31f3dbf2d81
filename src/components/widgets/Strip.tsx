import { type ComponentRef, type Ref, useImperativeHandle, useRef } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'
import { useMouseDrag } from '@/platform/input/mouseDrag'

type Scroller = ComponentRef<typeof ScrollView>

/** A row that may be wider than the screen. A mouse without a wheel can pull it, too. */
export function Strip({ ref, ...props }: Omit<ScrollViewProps, 'horizontal' | 'ref'> & { ref?: Ref<Scroller> }) {
  const row = useRef<Scroller>(null)
  useImperativeHandle(ref, () => row.current as Scroller)
  useMouseDrag(row, 'free')
  return <ScrollView {...props} ref={row} horizontal showsHorizontalScrollIndicator={false} />
}
