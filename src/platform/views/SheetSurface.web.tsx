import { use, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { createPortal } from 'react-dom'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { watchPullDown } from '../browser/pullDown'
import { useDialogFocus } from '../input/useDialogFocus.web'
import { SheetLayer } from './SheetHost.web'
import type { SheetSurfaceProps } from './SheetSurface'

const isCalm = matchMedia('(prefers-reduced-motion: reduce)')

/**
 * The browser moves the sheet by itself, so that it stays smooth while the script is busy with what the sheet
 * shows. Only under a finger does the script say where it is.
 */
export function SheetSurface(props: SheetSurfaceProps) {
  const layer = use(SheetLayer)
  return layer && createPortal(<Surface {...props} />, layer)
}

function Surface(props: SheetSurfaceProps) {
  const { isShown, height, isClosable, label, children } = props
  const { handle: Handle, background: Background, onClose, onGone } = props
  const isFitted = height === undefined
  const veil = useRef<HTMLElement>(null)
  const sheet = useRef<HTMLElement>(null)
  const grip = useRef<HTMLElement>(null)
  const hasCome = useRef(false)

  useDialogFocus(sheet as never)

  const close = useEffectEvent(onClose)
  const leave = useEffectEvent(onGone)

  useLayoutEffect(() => {
    const [sheetElement, veilElement] = [sheet.current, veil.current]
    if (!sheetElement || !veilElement) return
    const below = sheetElement.offsetHeight
    const timing = { duration: isCalm.matches ? 0 : 320, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' }
    const isFirst = !sheetElement.style.transform
    const from = isFirst ? below : offsetOf(sheetElement)
    place(sheetElement, veilElement, isShown ? 0 : below)
    veilElement.animate({ opacity: [1 - from / below, isShown ? 1 : 0] }, timing)
    const movement = sheetElement.animate(
      { transform: [`translateY(${from}px)`, `translateY(${isShown ? 0 : below}px)`] },
      timing,
    )
    movement.onfinish = () => {
      hasCome.current = true
      if (!isShown) leave()
    }
    return () => movement.cancel()
  }, [isShown])

  useLayoutEffect(() => {
    const [sheetElement, veilElement] = [sheet.current, veil.current]
    const pulled = isFitted ? sheetElement : grip.current
    if (!isShown || !isClosable || !sheetElement || !veilElement || !pulled) return
    return watchPullDown(pulled, {
      onMove: (distance) => place(sheetElement, veilElement, distance),
      onEnd(distance, speed) {
        if (speed > 0.4 || (speed >= 0 && distance > sheetElement.offsetHeight / 3)) return close()
        place(sheetElement, veilElement, 0)
        sheetElement.animate(
          { transform: [`translateY(${distance}px)`, 'none'] },
          { duration: 200, easing: 'ease-out' },
        )
      },
    })
  }, [isShown, isClosable, isFitted])

  return (
    // While the sheet leaves, its veil still keeps taps from what it covers: the second half of a double tap.
    <View style={StyleSheet.absoluteFill}>
      <View ref={veil as never} style={[StyleSheet.absoluteFill, styles.veil]}>
        <Pressable
          style={[StyleSheet.absoluteFill, styles.plainCursor]}
          tabIndex={-1}
          aria-hidden
          onPress={() => isClosable && hasCome.current && onClose()} // not by a double tap on what opens the sheet
        />
      </View>
      <View
        ref={sheet as never}
        role="dialog"
        aria-modal
        aria-label={label}
        tabIndex={-1}
        pointerEvents={isShown ? 'auto' : 'none'}
        style={[styles.sheet, { height }]}
      >
        <Background />
        <View ref={grip as never}>{Handle && <Handle />}</View>
        {isFitted ? (
          <ScrollView showsVerticalScrollIndicator={false}>{children}</ScrollView>
        ) : (
          <View style={styles.filled}>{children}</View>
        )}
      </View>
    </View>
  )
}

const offsetOf = (element: HTMLElement) => new DOMMatrix(getComputedStyle(element).transform).m42

function place(sheet: HTMLElement, veil: HTMLElement, distance: number) {
  sheet.style.transform = `translateY(${distance}px)`
  veil.style.opacity = String(1 - distance / sheet.offsetHeight)
}

const styles = StyleSheet.create({
  veil: { backgroundColor: '#00000066' },
  plainCursor: { cursor: 'auto' },
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '100%',
    userSelect: 'none',
    outlineWidth: 0,
  },
  filled: { flex: 1 },
})
