import { type CSSProperties, type MouseEvent, type PointerEvent, useRef } from 'react'
import type { PressAreaProps } from './PressArea'

const longPress = 500
/** A finger is never quite still. */
const slop = 10

/** A button of the browser's own: what the other ones can do besides takes too long, a thousand times. */
export function PressArea({ label, disabled, onPress, onLongPress, style, children }: PressAreaProps) {
  const held = useRef<{ x: number; y: number; timer: ReturnType<typeof setTimeout>; isLong: boolean }>(undefined)

  const press = ({ clientX: x, clientY: y, button }: PointerEvent) => {
    release()
    held.current = undefined
    if (!onLongPress || button) return
    const timer = setTimeout(() => {
      if (held.current) held.current.isLong = true
      onLongPress()
    }, longPress)
    held.current = { x, y, timer, isLong: false }
  }
  const release = () => clearTimeout(held.current?.timer)
  const move = ({ clientX, clientY }: PointerEvent) => {
    if (held.current && Math.hypot(clientX - held.current.x, clientY - held.current.y) > slop) release()
  }
  const click = () => {
    const wasLong = held.current?.isLong
    held.current = undefined
    if (!wasLong) onPress?.()
  }
  const openMenu = (event: MouseEvent) => {
    event.preventDefault()
    release()
    if (!held.current?.isLong) onLongPress?.()
  }

  return (
    <button
      type="button"
      aria-label={label}
      disabled={disabled}
      style={{ ...plain, ...style }}
      onClick={click}
      onPointerDown={press}
      onPointerMove={move}
      onPointerUp={release}
      onPointerCancel={release}
      onContextMenu={openMenu}
    >
      {children}
    </button>
  )
}

const plain: CSSProperties = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  boxSizing: 'border-box',
  margin: 0,
  padding: 0,
  overflow: 'hidden',
  borderStyle: 'solid',
  background: 'none',
  textAlign: 'start',
  cursor: 'pointer',
  touchAction: 'manipulation',
}
