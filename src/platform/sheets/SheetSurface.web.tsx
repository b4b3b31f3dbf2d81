import { use, useEffect } from 'react'
import { createPortal } from 'react-dom'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { holdBackBeneath } from '../browser/coveredPictures'
import { elementRef } from '../browser/elementOf'
import { useSheetMovement } from '../browser/useSheetMovement'
import { useDialogFocus } from '../input/useDialogFocus.web'
import { SheetLayer } from './SheetHost.web'
import type { SheetSurfaceProps } from './SheetSurface'

/**
 * The browser moves the sheet by itself, so that it stays smooth while the script is busy with what the sheet
 * shows. Only under a finger does the script say where it is.
 */
export function SheetSurface(props: SheetSurfaceProps) {
  const layer = use(SheetLayer)
  if (props.isInScreen) return <Surface {...props} />
  return layer && createPortal(<Surface {...props} />, layer)
}

function Surface(props: SheetSurfaceProps) {
  const { isShown, isInScreen, heights, isClosable, hasVeil, label, children } = props
  const { handle: Handle, background: Background, onClose } = props
  const { whole, veil, sheet, grip, hasCome } = useSheetMovement(props)
  const height = heights.at(-1)
  const screens = use(SheetLayer)?.previousElementSibling
  useDialogFocus(sheet as never, hasVeil && isShown) // the views of a page are its elements

  useEffect(() => {
    if (isShown && !isInScreen && sheet.current && screens) {
      return holdBackBeneath(sheet.current, screens)
    }
  }, [isShown, isInScreen, screens, sheet])

  return (
    <View ref={elementRef(whole)} pointerEvents="box-none" style={styles.whole}>
      {/* While the sheet leaves, its veil still keeps taps from what it covers: the second half of a double tap. */}
      {hasVeil && (
        <View ref={elementRef(veil)} style={[StyleSheet.absoluteFill, styles.veil]}>
          <Pressable
            style={[StyleSheet.absoluteFill, styles.plainCursor]}
            tabIndex={-1}
            aria-hidden
            onPress={() => isClosable && hasCome.current && onClose()} // not by a double tap on what opens the sheet
          />
        </View>
      )}
      <View
        ref={elementRef(sheet)}
        role={hasVeil ? 'dialog' : 'region'}
        aria-modal={hasVeil}
        aria-label={label}
        tabIndex={-1}
        style={[styles.sheet, height !== 'content' && { height }]}
      >
        <Background />
        <View ref={elementRef(grip)}>{Handle && <Handle />}</View>
        {height === 'content' ? (
          <ScrollView showsVerticalScrollIndicator={false}>{children}</ScrollView>
        ) : (
          <View style={styles.filled}>{children}</View>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  whole: { ...StyleSheet.absoluteFill, overflow: 'hidden', visibility: 'hidden' } as object,
  veil: { backgroundColor: '#00000066', opacity: 0 },
  plainCursor: { cursor: 'auto' },
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: '100%',
    maxHeight: '100%',
    userSelect: 'none',
    outlineWidth: 0,
  },
  filled: { flex: 1 },
})
