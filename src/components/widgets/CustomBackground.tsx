import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { convertToCorrectLocations } from '@/formats/colors'

export interface GradientRecord {
  colors: readonly string[]
  /** One for each colour, such as "15%". */
  locations?: readonly string[]
}

type Colors = readonly [string, string, ...string[]]
type Stops = readonly [number, number, ...number[]]

/** Fills its parent, a sheet as a rule, with a colour or a gradient. */
export function CustomBackground({ color }: { color?: string | Partial<GradientRecord> | null }) {
  if (typeof color === 'string') return <View style={[styles.fill, { backgroundColor: color }]} />
  if (!color?.colors) return null
  return (
    <LinearGradient
      colors={color.colors as Colors}
      locations={color.locations?.length ? (convertToCorrectLocations(color.locations) as unknown as Stops) : undefined}
      style={styles.fill}
    />
  )
}

const styles = StyleSheet.create({ fill: { ...StyleSheet.absoluteFill, borderRadius: 25 } })
