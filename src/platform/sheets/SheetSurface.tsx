import GorhomSheet, {
  BottomSheetBackdrop,
  type BottomSheetBackdropProps,
  BottomSheetModal,
  BottomSheetScrollView,
} from '@gorhom/bottom-sheet'
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import {
  type FC,
  type PropsWithChildren,
  type ReactNode,
  use,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react'
import { useWindowDimensions } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** How much of a sheet is seen: points, a share of the screen, or as much as its content needs. */
export type SheetHeight = number | `${number}%` | 'content'

export interface SheetSurfaceProps extends PropsWithChildren {
  /** It comes in when this is true, and goes when it becomes false. */
  isShown: boolean
  /** Where it can rest, the lowest first. Only the last one can be that of the content. */
  heights: SheetHeight[]
  /** At which of them it rests. */
  rest: number
  /** Whether a pull or a press beside it closes it. */
  isClosable: boolean
  /** Whether its content moves it where it has a height of its own. One that is as high as that always does. */
  isPulledAnywhere: boolean
  hasVeil: boolean
  /** It lies in its place among the views of its screen, not over everything. */
  isInScreen: boolean
  /** Follows its upper edge, in points from the top. */
  position?: SharedValue<number>
  /** What a screen reader calls it. */
  label?: string
  handle: FC | null
  background: FC
  /** The sheet has been pulled down, or pressed away. */
  onClose: () => void
  /** It has come to rest at one of its heights. */
  onRest: (rest: number) => void
  onGone: () => void
}

const backdrop = (pressBehavior: 'close' | 'none') => (props: BottomSheetBackdropProps) => (
  <BottomSheetBackdrop {...props} appearsOnIndex={0} disappearsOnIndex={-1} pressBehavior={pressBehavior} />
)
const CustomBackdrop = backdrop('close')
const FixedBackdrop = backdrop('none')

/** A sheet that comes up from the lower edge of the screen. */
export function SheetSurface(props: SheetSurfaceProps): ReactNode {
  return props.isInScreen ? <SheetInScreen {...props} /> : <SheetOverEverything {...props} />
}

function SheetInScreen(props: SheetSurfaceProps) {
  const { isShown, rest, onGone } = props
  const sheet = useRef<GorhomSheet>(null)
  const [first] = useState(isShown ? rest : -1)
  const settings = useSettings(props, () => sheet.current?.close())

  useEffect(() => {
    if (isShown) sheet.current?.snapToIndex(rest)
  }, [isShown, rest])

  return (
    <GorhomSheet ref={sheet} index={first} onClose={onGone} {...settings}>
      <Content {...props} />
    </GorhomSheet>
  )
}

function SheetOverEverything(props: SheetSurfaceProps) {
  const { isShown, rest, onGone } = props
  const sheet = useRef<BottomSheetModal>(null)
  const navigation = use(NavigationContext)
  const route = use(NavigationRouteContext)
  const settings = useSettings(props, () => sheet.current?.dismiss())

  useEffect(() => {
    if (isShown) sheet.current?.present()
  }, [isShown])

  useEffect(() => sheet.current?.snapToIndex(rest), [rest])

  return (
    <BottomSheetModal ref={sheet} stackBehavior="push" onDismiss={onGone} {...settings}>
      {/* The sheet is drawn elsewhere in the tree, but belongs to the screen that opened it. */}
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>
          <Content {...props} />
        </NavigationRouteContext>
      </NavigationContext>
    </BottomSheetModal>
  )
}

const isFitted = ({ heights }: SheetSurfaceProps) => heights.at(-1) === 'content'

const Content = (props: SheetSurfaceProps) =>
  isFitted(props) ? (
    <BottomSheetScrollView bounces={false} keyboardShouldPersistTaps="handled">
      {props.children}
    </BottomSheetScrollView>
  ) : (
    props.children
  )

/** How far a finger goes before it pulls the sheet, in points. Sideways it moves what lies there, such as a row of photos. */
const upOrDown: [number, number] = [-10, 10]

/** What both kinds have in common. `close` sends an open sheet away. */
function useSettings(props: SheetSurfaceProps, close: () => void) {
  const { heights, isClosable, isPulledAnywhere, hasVeil, position, label, handle, background } = props
  const { isShown, onClose, onRest, onGone } = props
  const window = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  // Lifted by the keyboard, a high sheet would hide its head behind the clock. One of the whole screen has room for that.
  const topInset = props.isInScreen || heights.includes('100%') ? 0 : top
  const fixed = heights
    .filter((height) => height !== 'content')
    .map((height) =>
      topInset && typeof height === 'string' ? (window.height * Number.parseFloat(height)) / 100 : height,
    )
  const snapPoints = useRef(fixed)
  if (String(snapPoints.current) !== String(fixed)) snapPoints.current = fixed
  const canRestElsewhere = heights.length > 1

  const hasBegun = useRef(false)
  const leave = useEffectEvent(() => {
    close()
    if (!hasBegun.current) onGone() // called off before it has begun to come, it would never say so
  })
  useEffect(() => {
    if (isShown) hasBegun.current = false
    else leave()
  }, [isShown])

  return {
    snapPoints: snapPoints.current,
    enableDynamicSizing: isFitted(props),
    enablePanDownToClose: isClosable,
    enableHandlePanningGesture: isClosable || canRestElsewhere,
    enableContentPanningGesture: canRestElsewhere || (isClosable && (isPulledAnywhere || isFitted(props))),
    activeOffsetY: upOrDown,
    enableOverDrag: false,
    topInset,
    // The sheet goes up with the keyboard, and down again. No window shrinks for it: it reaches behind Android's bars.
    keyboardBehavior: 'interactive',
    keyboardBlurBehavior: 'restore',
    android_keyboardInputMode: 'adjustPan',
    animatedPosition: position,
    handleComponent: handle,
    backgroundComponent: background,
    backdropComponent: hasVeil ? (isClosable ? CustomBackdrop : FixedBackdrop) : undefined,
    accessibilityLabel: label,
    onAnimate(_from: number, to: number) {
      if (to >= 0) hasBegun.current = true
      if (to === -1 && isShown) onClose()
    },
    onChange: (index: number) => index >= 0 && onRest(index),
  } as const
}
