import { NavigationContext } from '@react-navigation/native'
import {
  type PropsWithChildren,
  type Ref,
  use,
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react'
import type { SharedValue } from 'react-native-reanimated'
import { hardwareBack } from '@/platform/input/hardwareBack'
import { onKeyboardGone } from '@/platform/input/keyboard'
import { type SheetHeight, SheetSurface } from '@/platform/sheets/SheetSurface'
import { TapGuard } from '../TapGuard'
import { openSheets } from './openSheets'
import { SheetBackground, type SheetColor } from './SheetBackground'
import { SheetHandle } from './SheetHandle'
import { useSheetPresence } from './useSheetPresence'

export interface BottomSheetRef {
  present(): void
  /** Ends when the sheet is gone. */
  dismiss(): Promise<void>
  /** Moves an open sheet to another one of its heights, counted from 0. */
  moveTo(rest: number): void
}

export interface BottomSheetProps extends PropsWithChildren {
  ref?: Ref<BottomSheetRef>
  /** Presents and dismisses it, where that is not done through its `ref`. */
  isShown?: boolean
  /**
   * Without a height the sheet is as high as its content, which scrolls where the screen ends. With one, the content
   * scrolls by itself, and only the handle moves the sheet. With several, the lowest first, it opens at the first and
   * can be pulled to the others; the last can be `'content'`.
   */
  height?: SheetHeight | SheetHeight[]
  /** A sheet with one height can be pulled down by its content, too. For what does not scroll. */
  isPulledAnywhere?: boolean
  /** Whether a pull, a press beside it and the back button close the sheet. */
  isClosable?: boolean
  /**
   * Without a veil the screen behind stays in use: touch, focus and the back button are left to it. Such a sheet
   * belongs to its screen, as the last of its views, and screens that open later cover it.
   */
  hasVeil?: boolean
  /** The content is there before the sheet opens, and stays when it closes. Such a sheet belongs to its screen, too. */
  keepsContent?: boolean
  handle?: 'bar' | 'cross' | 'none'
  /** A gradient or an element has to be the same each time, or it is drawn anew. */
  background?: SheetColor
  /** For a sheet with a text field: it goes when the keyboard does. */
  closesWithKeyboard?: boolean
  /** Follows the upper edge of the sheet, in points from the top of what it lies in. */
  position?: SharedValue<number>
  /** What a screen reader calls the sheet. */
  label?: string
  /** The sheet has come to rest: at its only height, or at which of several. */
  onRest?: (rest: number) => void
  /** The sheet begins to leave, by whatever way. What somebody waited for in it is not wanted any more. */
  onClosing?: () => void
  /** The sheet is gone, by whatever way. */
  onDismiss?: () => void
}

/**
 * A sheet over the lower part of the screen. Its content is there only while it is open. It can navigate as the screen
 * can, but on phones no other context of the screen reaches it, such as that of a form.
 */
export function BottomSheet(props: BottomSheetProps) {
  const { ref, isShown, height = 'content', isClosable = true, hasVeil = true, keepsContent = false } = props
  const { isPulledAnywhere = false } = props
  const { handle = 'bar', background, closesWithKeyboard = false, position, label, children } = props
  const { presence, present, dismiss, leave } = useSheetPresence(props.onDismiss, props.onClosing)
  const navigation = use(NavigationContext)
  const isOpen = !!presence?.isShown
  const isInScreen = !hasVeil || keepsContent
  const heights = [height].flat()
  const { rest, moveTo, settle, start } = useRest(props.onRest)

  useImperativeHandle(ref, () => ({ present, dismiss, moveTo }), [present, dismiss, moveTo])
  const back = useEffectEvent(() => {
    if (isInScreen && navigation && !navigation.isFocused()) return false // a later screen lies over both
    if (isClosable) dismiss()
    return true
  })
  useEffect(() => {
    if (isOpen && hasVeil) return hardwareBack.listen(() => back())
  }, [isOpen, hasVeil])

  useEffect(() => {
    if (isShown) present()
    else if (isShown === false) dismiss()
  }, [isShown, present, dismiss])

  useEffect(() => {
    if (isOpen && closesWithKeyboard) return onKeyboardGone(dismiss)
  }, [isOpen, closesWithKeyboard, dismiss])

  useEffect(() => {
    if (!isOpen || !hasVeil) return
    openSheets.add(dismiss)
    return () => void openSheets.delete(dismiss)
  }, [isOpen, hasVeil, dismiss])

  const canRestElsewhere = heights.length > 1
  const highest = heights.length - 1
  const pressHandle = useCallback(() => {
    if (canRestElsewhere) moveTo((now) => (now === highest ? 0 : highest))
    else dismiss()
  }, [canRestElsewhere, highest, moveTo, dismiss])
  const Handle = useCallback(
    () => (
      <SheetHandle
        renderCrossButton={handle === 'cross'}
        label={canRestElsewhere ? label : undefined}
        onPress={pressHandle}
      />
    ),
    [handle, canRestElsewhere, label, pressHandle],
  )
  const Background = useCallback(
    () => <SheetBackground color={background} isRaised={!hasVeil} />,
    [background, hasVeil],
  )

  if (!presence && !keepsContent) return null
  return (
    <SheetSurface
      key={keepsContent ? 'kept' : presence?.id}
      isShown={isOpen}
      heights={heights}
      rest={rest}
      isClosable={isClosable}
      isPulledAnywhere={isPulledAnywhere}
      hasVeil={hasVeil}
      isInScreen={isInScreen}
      position={position}
      label={label}
      handle={handle === 'none' ? null : Handle}
      background={Background}
      onClose={dismiss}
      onRest={settle}
      onGone={() => {
        start()
        leave()
      }}
    >
      {children}
      {isOpen && <TapGuard key={presence.id} />}
    </SheetSurface>
  )
}

/** At which of its heights the sheet rests, from the first one each time it comes. */
function useRest(onRest?: (rest: number) => void) {
  const [rest, moveTo] = useState(0)
  const told = useRef<number>(undefined)

  const settle = (next: number) => {
    moveTo(next)
    if (told.current === next) return
    told.current = next
    onRest?.(next)
  }
  const start = () => {
    moveTo(0)
    told.current = undefined
  }
  return { rest, moveTo, settle, start }
}
