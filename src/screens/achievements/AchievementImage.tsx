/*
 * Draws a badge on a gradient card of 80 by 110, in colour or greyed. Two gradients lie on top of
 * each other: the front one is 3 shorter at the top and at the bottom, where the back one shows as
 * a rim. The picture lies over both.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { BadgeShine } from '@/components/art/achievements/BadgeShine'
import { btnDisabled } from '@/components/tokens'
import { darkenHexColor, lightenHexColor } from '@/formats/colors'
import { Image } from '@/platform/views/Image'
import type { AccountAchievement } from '@/store'

interface AchievementImageProps {
  uri: string
  colorCode: AccountAchievement['gradient']
  /** Not reached yet. */
  isGrayscale?: boolean
}

/** The badge of an achievement on a little card of its own. */
export function AchievementImage({ uri, colorCode, isGrayscale = false }: AchievementImageProps) {
  const [first = btnDisabled, second = first] = colorCode.colors
  // The rim runs from a lighter first colour to a darker second one. When greyed, the front
  // gradient takes these same two shades, so no colour of the achievement is left in either.
  const edge = isGrayscale
    ? ([lightenHexColor(btnDisabled, 25), darkenHexColor(btnDisabled, 25)] as const)
    : ([lightenHexColor(first, 25), darkenHexColor(second, 25)] as const)

  return (
    <View style={[styles.badge, isGrayscale && styles.grey]}>
      <LinearGradient colors={edge} locations={stops} style={styles.edge} />
      <LinearGradient colors={isGrayscale ? edge : [first, second]} locations={stops} style={styles.card}>
        <BadgeShine />
      </LinearGradient>
      <Image source={uri} accessibilityLabel="" contentFit="contain" transition={150} style={styles.picture} />
    </View>
  )
}

const stops = [0.1, 0.9] as const

/**
 * The grey style sits on the outermost view, so its filter and opacity also reach the picture,
 * which isGrayscale does not touch otherwise.
 */
const styles = StyleSheet.create({
  badge: { width: 80, height: 110 },
  grey: { filter: 'grayscale(1)', opacity: 0.3 },
  edge: { ...StyleSheet.absoluteFill, borderRadius: 10 },
  card: { ...StyleSheet.absoluteFill, top: 3, bottom: 3, borderRadius: 10, overflow: 'hidden' },
  picture: { position: 'absolute', top: 28, bottom: 28, left: 10, right: 10 },
})
