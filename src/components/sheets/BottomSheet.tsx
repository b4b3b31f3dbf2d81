import {
  type PropsWithChildren,
  type Ref,
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react'
import { SheetSurface } from '@/platform/SheetSurface'
import { openSheets } from './openSheets'
import { SheetBackground, type SheetColor } from './SheetBackground'
import { SheetHandle } from './SheetHandle'
import { useBottomSheetBackHandler } from './useBottomSheetBackHandler'

export interface BottomSheetRef {
  present(): void
  /** Ends when the sheet is gone. */
  dismiss(): Promise<void>
}

export interface BottomSheetProps extends PropsWithChildren {
  ref: Ref<BottomSheetRef>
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
  onOpen?: () => void
  /** The sheet is gone, by whatever way. */
  onDismiss?: () => void
}

interface Presented {
  id: number
  isShown: boolean
}

/** A sheet over the lower part of the screen. Its content is there only while it is open. */
export function BottomSheet(props: BottomSheetProps) {
  const { ref, height, isClosable = true, handle = 'bar' } = props
  const { background, closesWithKeyboard = false, label, onOpen, onDismiss, children } = props
  const [presented, setPresented] = useState<Presented>()
  const latest = useRef<Presented>(undefined)
  const isWantedAgain = useRef(false)
  const waiting = useRef<(() => void)[]>([])

  const show = useCallback((next?: Presented) => {
    latest.current = next
    setPresented(next)
  }, [])

  const present = useCallback(() => {
    if (!latest.current) show({ id: Date.now(), isShown: true })
    else if (!latest.current.isShown) isWantedAgain.current = true
  }, [show])

  const dismiss = useCallback(async () => {
    isWantedAgain.current = false
    if (!latest.current) return
    if (latest.current.isShown) show({ ...latest.current, isShown: false })
    await new Promise<void>((resolve) => waiting.current.push(resolve))
  }, [show])

  const finish = useEffectEvent(() => {
    onDismiss?.()
    for (const resolve of waiting.current.splice(0)) resolve()
  })

  const leave = () => {
    show()
    finish()
    if (isWantedAgain.current) present()
    isWantedAgain.current = false
  }

  // The screen may close before the sheet has gone.
  useEffect(
    () => () => {
      if (latest.current?.isShown === false) finish()
    },
    [],
  )

  useImperativeHandle(ref, () => ({ present, dismiss }), [present, dismiss])
  useBottomSheetBackHandler({
    isOpen: !!presented?.isShown,
    closesWithKeyboard,
    onBack: isClosable ? dismiss : () => {},
  })

  const isOpen = !!presented?.isShown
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

  if (!presented) return null
  return (
    <SheetSurface
      key={presented.id}
      isShown={presented.isShown}
      height={height}
      isClosable={isClosable}
      label={label}
      handle={handle === 'none' ? null : Handle}
      background={Background}
      onOpened={() => onOpen?.()}
      onClose={dismiss}
      onGone={leave}
    >
      {children}
    </SheetSurface>
  )
}
