import { useIsFocused } from '@react-navigation/native'
import {
  type ComponentRef,
  type PropsWithChildren,
  type ReactNode,
  type RefObject,
  useLayoutEffect,
  useState,
} from 'react'
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { DeviceMetrics, transparent } from '../tokens'
import { Modal } from './Modal'

interface PopoverProps {
  /** What it belongs to. */
  anchor: RefObject<ComponentRef<typeof View> | null>
  isShown: boolean
  /** The side of the anchor. Where there is more room above, "below" comes there. */
  placement?: 'above' | 'below' | 'left'
  /** The height that it takes, where that is less than a long menu's. */
  needs?: number
  veilColor?: ColorValue
  /** The anchor once more, to lie above the veil. A tap on it is one beside the popover. */
  lifted?: ReactNode
  /** Where the anchor's list is seen, from the top of the window. What it has scrolled away stays away when lifted. */
  within?: { top: number; bottom: number }
  label?: string
  style?: StyleProp<ViewStyle>
  /** Asked by a tap beside it and the back button. */
  onClose: () => void
  /** Told which of its corners is the one at the anchor, such as "bottom right". */
  children: ReactNode | ((corner: string) => ReactNode)
}

/** Shows its children next to something on the screen, at the side of the screen where that is. */
export function Popover({
  anchor,
  isShown,
  placement = 'below',
  needs = longMenu,
  veilColor = transparent,
  lifted,
  within = { top: 0, bottom: DeviceMetrics.window.height },
  label,
  style,
  onClose,
  children,
}: PopoverProps) {
  const [place, setPlace] = useState<Place & { anchor: Frame }>()
  /** What lies over a screen that is covered would take the back button from the one above. */
  const isFocused = useIsFocused()

  useLayoutEffect(() => {
    if (!isShown) return setPlace(undefined)
    if (!isFocused) return // a covered screen lies beside the window
    anchor.current?.measureInWindow((x, y, width, height) => {
      const anchor = { x, y, width, height }
      setPlace({ ...placeBeside(anchor, placement, needs), anchor })
    })
  }, [anchor, isShown, isFocused, placement, needs])

  return (
    <Modal
      isMenu
      isShown={isShown && !!place && isFocused}
      backdropColor={veilColor}
      label={label}
      onClose={onClose}
      closesByTapOutside
    >
      {lifted && place && (
        <Lifted frame={place.anchor} within={within}>
          {lifted}
        </Lifted>
      )}
      <View style={[styles.layer, place?.style, style]} pointerEvents="box-none">
        <View style={[styles.room, { height: place?.roomAbove }]} />
        {typeof children === 'function' ? children(place?.corner ?? '') : children}
        <View style={[styles.room, { height: place?.roomBelow }]} />
      </View>
    </Modal>
  )
}

type LiftedProps = PropsWithChildren<{ frame: Frame; within: { top: number; bottom: number } }>

function Lifted({ frame, within, children }: LiftedProps) {
  const top = Math.max(frame.y, within.top)
  const bottom = Math.min(frame.y + frame.height, within.bottom)
  const seen = { left: frame.x, top, width: frame.width, height: bottom - top }
  return (
    <View aria-hidden pointerEvents="none" style={[styles.lifted, seen]}>
      <View style={{ marginTop: frame.y - top }}>{children}</View>
    </View>
  )
}

interface Frame {
  x: number
  y: number
  width: number
  height: number
}

/** The room that is left to the anchor gives way to what would not fit beside it otherwise. */
interface Place {
  style: ViewStyle
  corner: string
  roomAbove?: number
  roomBelow?: number
}

function placeBeside({ x, y, width, height }: Frame, placement: PopoverProps['placement'], needs: number): Place {
  const { window } = DeviceMetrics
  if (placement === 'left') {
    const style: ViewStyle = { bottom: window.height - 2 * y - height, right: window.width - x }
    return { style: { ...style, justifyContent: 'center' }, corner: 'right' }
  }
  const alignItems = x + width / 2 < window.width / 2 ? 'flex-start' : 'flex-end'
  const side = alignItems === 'flex-start' ? 'left' : 'right'
  const below = window.height - y - height
  const isAbove = placement === 'above' || below < Math.min(y, needs)
  return isAbove
    ? { style: { alignItems, justifyContent: 'flex-end' }, corner: `bottom ${side}`, roomBelow: window.height - y }
    : { style: { alignItems }, corner: `top ${side}`, roomAbove: y + height }
}

const longMenu = 460

const styles = StyleSheet.create({
  lifted: { position: 'absolute', overflow: 'hidden' },
  layer: StyleSheet.absoluteFill,
  room: { flexShrink: 1000 },
})
