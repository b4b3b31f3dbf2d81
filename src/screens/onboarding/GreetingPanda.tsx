/*
 * Draws a panda's head with two paws lying over it. One flag drives everything: when `isLooking`
 * is false the mood changes and both paws rise and fade in.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated'
import { ink, pale } from '@/assets/palette'
import { PandaHead } from '@/components/art/characters/Panda'
import { Circle, Ellipse, G, Svg } from '@/platform/views/svg'

/** Keeps newcomers company, and does not look while they type a password. */
export const GreetingPanda = ({ isLooking = true }: { isLooking?: boolean }) => (
  <View style={styles.panda}>
    <Svg width={104} height={96} viewBox="-65 -62 130 120" aria-hidden>
      <PandaHead mood={isLooking ? 'happy' : 'winking'} />
    </Svg>
    <Paw side={-1} isUp={!isLooking} />
    <Paw side={1} isUp={!isLooking} />
  </View>
)

/**
 * 52 is half the panda's width and 16 half the paw's, so the left edges are at 17 and 55, evenly
 * about the middle. `side` also mirrors the tilt. A lowered paw stays mounted, 34 further down and
 * transparent, so that it can move both ways.
 */
const Paw = ({ side, isUp }: { side: -1 | 1; isUp: boolean }) => (
  <Animated.View
    style={[
      styles.paw,
      rising,
      { left: 52 - 16 + side * 19, opacity: isUp ? 1 : 0, transform: [{ translateY: isUp ? 0 : 34 }] },
    ]}
  >
    <Svg width={32} height={36} viewBox="-20 -22.5 40 45" aria-hidden>
      <G transform={`rotate(${side * 14})`}>
        <Ellipse rx={16} ry={18} fill={ink} />
        <G fill={pale}>
          <Ellipse cy={5} rx={7.4} ry={6} />
          <Circle cx={-8} cy={-4.5} r={2.6} />
          <Circle cy={-8.5} r={2.6} />
          <Circle cx={8} cy={-4.5} r={2.6} />
        </G>
      </G>
    </Svg>
  </Animated.View>
)

/**
 * Names just the two properties that depend on `isUp`.
 */
const rising: CSSTransitionProperties = {
  transitionProperty: ['transform', 'opacity'],
  transitionDuration: 300,
  transitionTimingFunction: 'ease-out',
}

const styles = StyleSheet.create({
  panda: { width: 104, height: 96, alignSelf: 'center' },
  paw: { position: 'absolute', top: 36 },
})
