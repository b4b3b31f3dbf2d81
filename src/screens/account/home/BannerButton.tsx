/*
 * Draws a wide coloured button with a picture behind its texts. The subtitle doubles as the sign
 * that something waits: with it comes the badge, and without it, or with an empty one, both are
 * gone.
 */
import type { ReactNode } from 'react'
import { type ColorValue, StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { Badge } from '@/components/widgets/Badge'

interface BannerButtonProps {
  title: string
  /** What waits there. */
  subTitle?: string
  /**
   * Fills the whole button and is drawn first, so the texts lie over it.
   */
  picture: ReactNode
  color: ColorValue
  onPress: () => void
}

/** A large way to a place where something may wait. */
export const BannerButton = ({ title, subTitle, picture, color, onPress }: BannerButtonProps) => (
  <CustomPressable buttonStyle={[styles.button, { backgroundColor: color }]} pressedOpacity={0.6} onPress={onPress}>
    <View style={styles.picture}>{picture}</View>
    <View style={styles.texts}>
      <Text variant="bold18">{title}</Text>
      {!!subTitle && <Text variant="medium14">{subTitle}</Text>}
    </View>
    {!!subTitle && <Badge containerStyle={styles.badge} />}
  </CustomPressable>
)

/**
 * The picture is clipped to the button's own radius. Texts keep to 62% of the width, leaving the
 * picture's end free.
 */
const styles = StyleSheet.create({
  button: { height: 96, borderRadius: 20, alignItems: 'flex-start', justifyContent: 'center' },
  picture: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', borderRadius: 20, overflow: 'hidden' },
  texts: { gap: 4, maxWidth: '62%', paddingStart: 20 },
  badge: { position: 'absolute', top: 10, right: 10 },
})
