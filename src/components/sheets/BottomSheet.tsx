import { type PropsWithChildren, type Ref, useCallback, useEffect, useImperativeHandle } from 'react'
import { Keyboard } from 'react-native'
import { SheetSurface } from '@/platform/views/SheetSurface'
import { useHardwareBack } from '../useHardwareBack'
import { openSheets } from './openSheets'
import { SheetBackground, type SheetColor } from './SheetBackground'
import { SheetHandle } from './SheetHandle'
import { useSheetPresence } from './useSheetPresence'

export interface BottomSheetRef {
  present(): void
  /** Ends when the sheet is gone. */
  dismiss(): Promise<void>
}

export interface BottomSheetProps extends PropsWithChildren {
  ref?: Ref<BottomSheetRef>
  /** Presents and dismisses it, where that is not done through its `ref`. */
  isShown?: boolean
  /**
   * Without a height the sheet is as high as its content, which scrolls where the screen ends. With one, the content
   * scrolls by itself, and only the handle moves the sheet.
   */
  height?: number | `${number}%`
  /** Whether a pull, a press beside it and the back button close the sheet. */
  isClosable?: boolean
  handle?: 'bar' | 'cross' | 'none'
  /** A gradient has to be the same record each time, or it is drawn anew. */
  background?: SheetColor
  /** For a sheet with a text field: it goes when the keyboard does. */
  closesWithKeyboard?: boolean
  /** What a screen reader calls the sheet. */
  label?: string
  /** The sheet is gone, by whatever way. */
  onDismiss?: () => void
}

/**
 * A sheet over the lower part of the screen. Its content is there only while it is open. It can navigate as the screen
 * can, but on phones no other context of the screen reaches it, such as that of a form.
 */
export function BottomSheet(props: BottomSheetProps) {
  const { ref, isShown, height, isClosable = true, handle = 'bar' } = props
  const { background, closesWithKeyboard = false, label, onDismiss, children } = props
  const { presence, present, dismiss, leave } = useSheetPresence(onDismiss)
  const isOpen = !!presence?.isShown

  useImperativeHandle(ref, () => ({ present, dismiss }), [present, dismiss])
  useHardwareBack(() => isClosable && dismiss(), isOpen)

  useEffect(() => {
    if (isShown) present()
    else if (isShown === false) dismiss()
  }, [isShown, present, dismiss])

  useEffect(() => {
    if (!isOpen || !closesWithKeyboard) return
    const subscription = Keyboard.addListener('keyboardDidHide', dismiss)
    return () => subscription.remove()
  }, [isOpen, closesWithKeyboard, dismiss])

  useEffect(() => {
    if (!isOpen) return
    openSheets.add(dismiss)
    return () => void openSheets.delete(dismiss)
  }, [isOpen, dismiss])

  const Handle = useCallback(
    () => <SheetHandle renderCrossButton={handle === 'cross'} onPress={dismiss} />,
    [handle, dismiss],
  )
  const Background = useCallback(() => <SheetBackground color={background} />, [background])

  if (!presence) return null
  return (
    <SheetSurface
      key={presence.id}
      isShown={isOpen}
      height={height}
      isClosable={isClosable}
      label={label}
      handle={handle === 'none' ? null : Handle}
      background={Background}
      onClose={dismiss}
      onGone={leave}
    >
      {children}
    </SheetSurface>
  )
}
