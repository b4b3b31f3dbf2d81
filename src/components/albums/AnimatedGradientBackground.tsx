import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { CustomBackground, type GradientRecord } from '../widgets/CustomBackground'

interface Layer {
  id: number
  gradient: GradientRecord
}

const duration = 1000
/** Where the colours stand if nothing says so. */
const [first, second] = ['25%', '100%']

/**
 * Fills its parent with two colours that glide to others. Each new pair comes over the ones before it, so that a glide
 * begins from whatever is to be seen.
 */
export function AnimatedGradientBackground({ gradient }: { gradient?: GradientRecord }) {
  const [shown, setShown] = useState<GradientRecord>()
  const [layers, setLayers] = useState<Layer[]>([])

  if (gradient?.colors.length && gradient !== shown) {
    setShown(gradient)
    if (!shown || !isSame(gradient, shown)) {
      const next = { id: (layers.at(-1)?.id ?? 0) + 1, gradient: withLocations(gradient) }
      setLayers([...layers.slice(-most), next])
    }
  }

  return layers.map(({ id, gradient }) => (
    <Animated.View
      key={id}
      entering={id > 1 ? FadeIn.duration(duration) : undefined}
      pointerEvents="none"
      style={StyleSheet.absoluteFill}
    >
      <CustomBackground color={gradient} />
    </Animated.View>
  ))
}

/** The lowest ones are covered by then. */
const most = 4

const isSame = (one: GradientRecord, other: GradientRecord) =>
  one.colors.join() === other.colors.join() && one.locations?.join() === other.locations?.join()

function withLocations({ colors, locations = [] }: GradientRecord): GradientRecord {
  const at = (place: number, otherwise: string) =>
    Number.isFinite(Number.parseFloat(locations[place] ?? '')) ? (locations[place] as string) : otherwise
  return { colors: colors.slice(0, 2), locations: [at(0, first), at(1, second)] }
}
