/*
 * Lays out a sheet's content from top to bottom: picture, title, description and then the
 * children, with an optional cross in the corner. The description is rich text, in which one span
 * can be pressed. The space above depends on whether there is a handle, and the space below on the
 * device's safe area and navigation bar.
 */
import type { PropsWithChildren, ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CrossButton } from '../buttons/CrossButton'
import { RichText } from '../RichText'
import { Text } from '../Text'
import { accentDefault, DeviceMetrics, FONT_MONTSERRAT, horizontalScale, verticalScale } from '../tokens'

interface SheetContentProps extends PropsWithChildren {
  picture: ReactNode
  title: string
  /** Can hold spans in <bold>, and one in <touch> that `onTouch` answers. */
  description: string
  /**
   * Without it a <touch> span keeps its look, but no press handler is passed on.
   */
  onTouch?: () => void
  descriptionStyle?: StyleProp<TextStyle>
  /** Draws the cross that calls it. */
  onClose?: () => void
  /** Without a handle above it, the content begins lower. */
  hasHandle?: boolean
}

/** What the sheets about permissions look like: a picture, a heading, a text and what follows it. */
export function SheetContent({
  picture,
  title,
  description,
  descriptionStyle,
  onTouch,
  onClose,
  hasHandle = true,
  children,
}: SheetContentProps) {
  const { bottom } = useSafeAreaInsets()
  // Added to the safe area, not put in its place: an inset of 34 gives 54 without a system
  // navigation bar, and an inset of 48 gives 83 with one.
  const below = bottom + (DeviceMetrics.systemBottomNav ? 35 : 20)

  // The cross is drawn last and placed absolutely, so it lies over the content without moving it.
  // Later styles in an array win, which is how `withoutHandle` and `lowerCross` replace the usual
  // distances.
  return (
    <View style={[styles.content, !hasHandle && styles.withoutHandle, { paddingBottom: below }]}>
      {picture}
      <Text style={styles.title}>{title}</Text>
      <RichText style={[styles.description, descriptionStyle]} tags={tags} onPress={onTouch && { touch: onTouch }}>
        {description}
      </RichText>
      {children}
      {onClose && <CrossButton buttonStyle={[styles.cross, !hasHandle && styles.lowerCross]} onPress={onClose} />}
    </View>
  )
}

/**
 * The names must match the tags in the translated texts. Kept outside the component, so that each
 * render passes the same object.
 */
const tags = {
  bold: { fontFamily: FONT_MONTSERRAT.BOLD },
  touch: { fontFamily: FONT_MONTSERRAT.BOLD, color: accentDefault },
}

const styles = StyleSheet.create({
  content: {
    alignItems: 'center',
    paddingTop: verticalScale(10),
    paddingHorizontal: DeviceMetrics.window.width * 0.05,
  },
  withoutHandle: { paddingTop: verticalScale(30) },
  cross: { position: 'absolute', top: 0, right: 15 },
  lowerCross: { top: 15 },
  title: {
    marginTop: verticalScale(24),
    fontFamily: FONT_MONTSERRAT.BOLD,
    fontSize: horizontalScale(20),
    textAlign: 'center',
  },
  description: {
    marginTop: verticalScale(12),
    marginBottom: verticalScale(28),
    fontFamily: FONT_MONTSERRAT.MEDIUM,
    fontSize: horizontalScale(16),
    lineHeight: horizontalScale(23),
    textAlign: 'center',
  },
})
