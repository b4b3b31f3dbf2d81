/*
 * Slides a balloon up over a tab and waits for a press or for the Modal to close. Both go through
 * leave, which slides the balloon out, then ends the first run, and only then hands on the point
 * of the tap. The balloon's place is worked out from the tabs that are shown and the width of the
 * window.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { type GestureResponderEvent, Pressable, StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { TabParams } from '@/bridge/routes'
import { Modal } from '@/components/modals/Modal'
import { DeviceMetrics, TOOLTIP_ALBUM_TAB_ENTER_DURATION, transparent } from '@/components/tokens'
import type { TooltipName } from '@/components/tooltips/names'
import { TooltipContent } from '@/components/tooltips/TooltipContent'
import { endFirstRun } from '@/workflows/account/firstRun'
import { shownTabs } from './shownTabs'

export type TapPoint = Pick<GestureResponderEvent['nativeEvent'], 'pageX' | 'pageY'>

interface TabHintProps {
  tab: keyof TabParams
  tooltipName: TooltipName
  /** How far from the left edge of the balloon its pointer is. */
  pointerAt: number
  text: string
  /** Told where it was tapped, once the balloon has gone. Keys have no such place. */
  onEnd?: (point: TapPoint) => void
}

/** The last word of the first run: a balloon over a tab. Any press ends it. */
export function TabHint({ tab, tooltipName, pointerAt, text, onEnd }: TabHintProps) {
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  const isLeaving = useRef(false)
  const depth = useSharedValue(outOfView)
  const style = useAnimatedStyle(() => ({ transform: [{ translateY: depth.value }] }))

  useEffect(() => {
    depth.value = withSpring(0)
  }, [depth])

  // The balloon stays pressable while it slides out. Without the ref, a second press would start
  // another timer and end the first run twice.
  const leave = (point?: TapPoint) => {
    if (isLeaving.current) return
    isLeaving.current = true
    depth.value = withTiming(outOfView, { duration: TOOLTIP_ALBUM_TAB_ENTER_DURATION })
    setTimeout(() => {
      endFirstRun()
      if (point) onEnd?.(point)
    }, TOOLTIP_ALBUM_TAB_ENTER_DURATION)
  }

  // The asterisks are left out of what is read aloud, while TooltipContent still gets them.
  const label = text.replaceAll('*', '')
  const tabs = shownTabs(navigation)
  const { width } = DeviceMetrics.window
  // The middle of the third of five tabs in a window 400 wide is 2.5 / 5 * 400 = 200.
  const middle = ((tabs.indexOf(tab) + 0.5) / tabs.length) * width
  // Puts the pointer under that middle, but keeps the balloon in the window. With the pointer at
  // 97.5, 200 would give 102.5, yet 400 - 337 allows only 63. In a window narrower than the
  // balloon, 0 wins.
  const left = Math.max(0, Math.min(middle - pointerAt, width - balloonWidth))

  return (
    <Modal isShown backdropColor={transparent} label={label} onClose={leave}>
      <Pressable
        testID="tabHint"
        role="button"
        aria-label={label}
        style={StyleSheet.absoluteFill}
        onPress={({ nativeEvent }) => leave(nativeEvent)}
      >
        <Animated.View style={[styles.balloon, { left, bottom: DeviceMetrics.bottomNavHeight + bottom }, style]}>
          <TooltipContent tooltipName={tooltipName} text={text} />
        </Animated.View>
      </Pressable>
    </Modal>
  )
}

/**
 * Only the clamping uses this. The balloon's style sets no width, so the number has to agree with
 * what TooltipContent draws.
 */
const balloonWidth = 337
const outOfView = 300

const styles = StyleSheet.create({ balloon: { position: 'absolute' } })
