/*
 * Provides the moving parts of the achievement sheet: its ground, its badge and a celebration.
 * They share no state, and the caller steers each through its props. The celebration has no switch
 * to play it again: it runs its course from the moment it is mounted, so a second one needs a new
 * mount.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, withSpring } from 'react-native-reanimated'
import { ConfettiAnimation } from '@/assets/animations/celebration/confetti'
import { GemsBurstAnimation } from '@/assets/animations/celebration/gemsBurst'
import { RaySpinAnimation } from '@/assets/animations/celebration/raySpin'
import { WhiteStarsAnimation } from '@/assets/animations/celebration/whiteStars'
import { CustomBackground } from '@/components/widgets/CustomBackground'
import { AnimationView } from '@/platform/views/AnimationView'
import { Image } from '@/platform/views/Image'
import type { AccountAchievement } from '@/store'

/** The ground of the sheet: the colours of the achievement and, once it is done, turning rays and twinkling stars. */
export const Ground = ({ gradient, isDone }: Pick<AccountAchievement, 'gradient' | 'isDone'>) => (
  <View style={styles.ground}>
    <CustomBackground color={gradient} />
    {!!isDone && (
      <>
        <AnimationView source={RaySpinAnimation} style={styles.rays} />
        <AnimationView source={WhiteStarsAnimation} style={styles.stars} />
      </>
    )}
  </View>
)

/** Comes a little towards whoever has earned it. */
export function Badge({ thumbnail, isRaised }: { thumbnail: string; isRaised: boolean }) {
  // The scale springs to its new value whenever isRaised changes. Raised, the badge of 220 grows
  // to about 238, without moving its neighbours, because a transform does not affect the layout.
  const size = useAnimatedStyle(() => ({ transform: [{ scale: withSpring(isRaised ? 1.08 : 1, spring) }] }))
  return (
    <Animated.View style={[styles.badge, size]}>
      <Image source={thumbnail} accessibilityLabel="" contentFit="contain" style={StyleSheet.absoluteFill} />
    </Animated.View>
  )
}

/**
 * With a mass of 1, a damping of about 25 would be needed to stop this stiffness from swinging. At
 * 6 the badge shoots past its size and sways before it rests.
 */
const spring = { damping: 6, stiffness: 160 }

/** The gems fly this long after their sound has begun. */
const untilGems = 500

/** Confetti and flying gems, once. */
export function Celebration({ hasGems }: { hasGems: boolean }) {
  // Decides when the gems are seen and not when they are mounted: until then they are there with
  // an opacity of 0. It turns true after 500 milliseconds and false again when their animation has
  // finished.
  const [areGemsShown, setAreGemsShown] = useState(false)

  // The timer starts once for each mount, and the cleanup stops it if the celebration is gone
  // before the half second is over.
  useEffect(() => {
    const timer = setTimeout(() => setAreGemsShown(true), untilGems)
    return () => clearTimeout(timer)
  }, [])

  return (
    <View style={styles.layer}>
      <AnimationView source={ConfettiAnimation} loop={false} style={styles.confetti} />
      {hasGems && (
        <AnimationView
          source={GemsBurstAnimation}
          loop={false}
          onFinish={() => setAreGemsShown(false)}
          style={[styles.gems, !areGemsShown && styles.hidden]}
        />
      )}
    </View>
  )
}

/**
 * The layer covers everything but lets presses through to what lies beneath. The rays begin 22
 * percent above the ground and are 132 percent high, so they reach 10 percent below it as well;
 * the ground cuts off both ends.
 */
const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  rays: { position: 'absolute', top: '-22%', height: '132%', aspectRatio: 1, alignSelf: 'center' },
  stars: { position: 'absolute', top: '8%', width: '100%', height: '56%' },
  badge: { width: 220, height: 220, flexShrink: 1 },
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  confetti: { position: 'absolute', top: '4%', width: '250%', aspectRatio: 16 / 9, alignSelf: 'center' },
  gems: { position: 'absolute', top: 0, width: '100%', height: '70%' },
  hidden: { opacity: 0 },
})
