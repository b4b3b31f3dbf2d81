/*
 * Plays a timed sequence once on mount. The pill slides in, the gems burst, and the end of the
 * burst swaps the 0 for the number of gems and sends the pill away. The call of onEnd hangs on a
 * timer of its own, so it does not depend on the animation finishing. Unmounting clears the timers
 * that are still pending.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withSpring } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { GemsAnimation } from '@/assets/animations/celebration/gems'
import { CoinIcon } from '@/components/art/CoinIcon'
import { useLocalSound } from '@/components/audio/useLocalSound'
import { Text } from '@/components/Text'
import { bgDefault } from '@/components/tokens'
import { AnimationView } from '@/platform/views/AnimationView'
import { useCustomSelector, WorkflowRunner } from '@/store'

/**
 * All times are in milliseconds. Those for the pill, the gems and the end count from the mount:
 * about 833, 1250 and 5250. The pill's leaving counts from the end of the burst.
 */
const untilPill = 2500 / 3
const untilGems = 1250
const untilEnd = untilGems + 4000
const untilPillLeaves = 500
/** What a first profile earns. */
const firstGems = 10

/** Gems burst beside a pill that counts them. */
export function GemsCelebration({ onEnd }: { onEnd: () => void }) {
  const { top } = useSafeAreaInsets()
  // The fallback is for a number that is not known yet; a stored 0 is shown as 0.
  const gems = useCustomSelector((state) => state.gems) ?? firstGems
  const [isBursting, setIsBursting] = useState(false)
  const [isCounted, setIsCounted] = useState(false)
  // This timer starts only after the burst, too late for the list in the effect, so the cleanup
  // reads it from here. If it never started, clearing undefined does nothing.
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)
  const { playSound } = useLocalSound({ localPath: require('@/assets/sounds/gems.mp3') })

  /** From 0, out of view, to 1. */
  const pill = useSharedValue(0)
  // The pill is 78 wide and sits 11 beyond the right edge, so 67 of it shows. A shift of 89 at
  // value 0 hides it fully; at 0.5 the shift is 44.5.
  const pillStyle = useAnimatedStyle(() => ({ transform: [{ translateX: 89 * (1 - pill.value) }] }))

  const start = useEffectEvent(() => {
    WorkflowRunner.run(['account', 'getGems']) // they have just come with the child
    pill.value = withDelay(untilPill, withSpring(1))
    playSound().catch(() => {}) // a browser may keep it back
  })
  // Lets the timer call the latest onEnd although the effect runs only on mount. As a dependency,
  // a new onEnd would restart the whole sequence.
  const end = useEffectEvent(onEnd)

  useEffect(() => {
    start()
    const timers = [setTimeout(() => setIsBursting(true), untilGems), setTimeout(() => end(), untilEnd)]
    return () => [...timers, leaving.current].forEach(clearTimeout)
  }, [])

  const count = () => {
    setIsCounted(true)
    leaving.current = setTimeout(() => {
      pill.value = withSpring(0)
    }, untilPillLeaves)
  }

  return (
    <>
      <Animated.View style={[styles.pill, { top: top + 34 }, pillStyle]}>
        <Text variant="medium14">{isCounted ? gems : 0}</Text>
        <CoinIcon style={styles.coin} />
      </Animated.View>
      {isBursting && !isCounted && (
        <AnimationView source={GemsAnimation} loop={false} onFinish={count} style={[styles.gems, { top: top + 7 }]} />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    right: -11,
    width: 78,
    height: 43,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    borderTopLeftRadius: 30,
    borderBottomLeftRadius: 30,
    backgroundColor: bgDefault,
  },
  coin: { marginLeft: 6, marginRight: 20 },
  gems: { position: 'absolute', right: -2, width: 250, height: 210 },
})
