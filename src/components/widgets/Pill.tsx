/*
 * Draws a half-rounded tab over the bottom start corner of its parent, with an icon that stays in
 * sight and a title that slides in when the tab opens. The caller holds the open state: `isActive`
 * picks the widths and the title's visibility, and a press only calls `setIsActive`. Sizes are
 * fractions of a third of the window's width.
 */
import { memo } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { BrisvaleIcon } from '../icons/tabs/BrisvaleIcon'
import { Text } from '../Text'
import { black10, DeviceMetrics, FONT_MONTSERRAT, white } from '../tokens'

interface PillProps {
  /** The album card that holds the picture. */
  pillTitle: string
  /** Takes the pill away. */
  disabled?: boolean
  isActive: boolean
  /** Without it the pill is no button, but a sign. */
  setIsActive?: () => void
}

/** A tab at the edge of a picture that is in an album. Open, it names the card. */
export const Pill = memo(function Pill({ pillTitle, disabled = false, isActive, setIsActive }: PillProps) {
  // No hook runs in this component, so leaving early here is allowed.
  if (disabled) return null
  return (
    <Pressable
      role={setIsActive ? 'button' : 'img'}
      aria-label={pillTitle}
      aria-expanded={setIsActive && isActive}
      disabled={!setIsActive}
      style={[styles.place, isActive ? styles.open : styles.closed]}
      onPress={setIsActive}
    >
      <Animated.View style={[styles.tab, moving('width'), isActive ? styles.open : styles.closed]}>
        <Animated.View style={[styles.title, moving('opacity', 'transform'), !isActive && styles.hidden]}>
          <Text style={styles.text} numberOfLines={2}>
            {pillTitle}
          </Text>
        </Animated.View>
        <BrisvaleIcon lineColor={white} width={mark} height={mark} />
      </Animated.View>
    </Pressable>
  )
})

/**
 * Only the properties named in the call are animated over 300 ms; other style changes apply at
 * once.
 */
const moving = (...transitionProperty: ('width' | 'opacity' | 'transform')[]) => ({
  transitionProperty,
  transitionDuration: 300,
  transitionTimingFunction: cubicBezier(0.455, 0.03, 0.515, 0.955),
})

/**
 * Worked out once, when the module loads. For a window of 360 this is 120 and `mark` 30: closed,
 * the tab is 48 wide and the icon with its end padding takes 42. Open, it is 114 wide and the icon
 * spans 72 to 102, just the part that the title, 102 wide, keeps free with its end padding.
 */
const width = DeviceMetrics.window.width / 3
const mark = width / 4

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: 2, start: 0, height: 0.3 * width },
  tab: {
    height: '100%',
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingEnd: 0.1 * width,
    overflow: 'hidden',
    borderTopEndRadius: 25,
    borderBottomEndRadius: 25,
    backgroundColor: black10,
  },
  closed: { width: 0.4 * width },
  open: { width: 0.95 * width },
  title: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    width: 0.85 * width,
    justifyContent: 'center',
    paddingStart: 0.05 * width,
    paddingEnd: mark,
  },
  hidden: { opacity: 0, transform: [{ translateX: -85 }] },
  text: { fontFamily: FONT_MONTSERRAT.BOLD, fontSize: 11, lineHeight: 13, color: white },
})
