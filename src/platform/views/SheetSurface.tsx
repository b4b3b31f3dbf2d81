import {
  BottomSheetBackdrop,
  type BottomSheetBackdropProps,
  BottomSheetModal,
  BottomSheetScrollView,
} from '@gorhom/bottom-sheet'
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { type FC, type PropsWithChildren, type ReactNode, use, useEffect, useRef } from 'react'

export interface SheetSurfaceProps extends PropsWithChildren {
  /** It comes in when it is mounted, and goes when this becomes false. */
  isShown: boolean
  /** Without a height the sheet is as high as its content, which scrolls where the screen ends. */
  height?: number | `${number}%`
  /** Whether a pull or a press beside it closes it. */
  isClosable: boolean
  /** What a screen reader calls it. */
  label?: string
  handle: FC | null
  background: FC
  /** The sheet has been pulled down, or pressed away. */
  onClose: () => void
  onGone: () => void
}

const backdrop = (pressBehavior: 'close' | 'none') => (props: BottomSheetBackdropProps) => (
  <BottomSheetBackdrop {...props} appearsOnIndex={0} disappearsOnIndex={-1} pressBehavior={pressBehavior} />
)
const CustomBackdrop = backdrop('close')
const FixedBackdrop = backdrop('none')

/** A sheet that comes up from the lower edge of the screen, over everything else. */
export function SheetSurface(props: SheetSurfaceProps): ReactNode {
  const { isShown, height, isClosable, label, children } = props
  const { handle, background, onClose, onGone } = props
  const sheet = useRef<BottomSheetModal>(null)
  const navigation = use(NavigationContext)
  const route = use(NavigationRouteContext)

  useEffect(() => {
    if (isShown) sheet.current?.present()
    else sheet.current?.dismiss()
  }, [isShown])

  return (
    <BottomSheetModal
      ref={sheet}
      snapPoints={height === undefined ? undefined : [height]}
      enableDynamicSizing={height === undefined}
      enablePanDownToClose={isClosable}
      enableHandlePanningGesture={isClosable}
      enableContentPanningGesture={isClosable && height === undefined}
      enableOverDrag={false}
      stackBehavior="push"
      keyboardBehavior="interactive"
      android_keyboardInputMode="adjustResize"
      handleComponent={handle}
      backgroundComponent={background}
      backdropComponent={isClosable ? CustomBackdrop : FixedBackdrop}
      accessibilityLabel={label}
      onAnimate={(_, to) => to === -1 && onClose()}
      onDismiss={onGone}
    >
      {/* The sheet is drawn elsewhere in the tree, but belongs to the screen that opened it. */}
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>
          {height === undefined ? <BottomSheetScrollView bounces={false}>{children}</BottomSheetScrollView> : children}
        </NavigationRouteContext>
      </NavigationContext>
    </BottomSheetModal>
  )
}
