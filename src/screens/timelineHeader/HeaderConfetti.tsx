import { StyleSheet, View } from 'react-native'
import { HeaderConfettiAnimation } from '@/assets/animations/celebration/headerConfetti'
import { DeviceMetrics } from '@/components/tokens'
import { AnimationView } from '@/platform/views/AnimationView'
import { ftueSteps, useCustomSelector } from '@/store'

const { width, height } = DeviceMetrics.screen

/** Rains while a new user looks at the first photos. */
export function HeaderConfetti() {
  const isShown = useCustomSelector((state) => state.ftueStatus?.step === ftueSteps.STEP_9)
  return (
    isShown && (
      <View aria-hidden style={styles.overlay}>
        <AnimationView source={HeaderConfettiAnimation} style={styles.animation} />
      </View>
    )
  )
}

const rain = { width, height: height / 2.5 }
/** The animation is wide: so large, it covers the rain, and what is beside it is cut off. */
const wide = (rain.height * 1920) / 1080

const styles = StyleSheet.create({
  overlay: { position: 'absolute', top: 0, start: 0, zIndex: 1, ...rain, overflow: 'hidden', pointerEvents: 'none' },
  animation: { width: wide, height: rain.height, marginStart: (width - wide) / 2 },
})
