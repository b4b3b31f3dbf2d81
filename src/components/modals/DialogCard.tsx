/*
 * Lays out the card of a dialog: icon, heading and description in that order, then the children,
 * with an optional cross in the corner. It holds no state and does not show or hide itself;
 * whoever renders it does that and reacts to onClose. Parts that are not given take up no room.
 */
import type { PropsWithChildren, ReactNode } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { CrossSmall } from '../icons/CrossSmall'
import { RichText } from '../RichText'
import { Text } from '../Text'
import { bgDefault, DeviceMetrics, FONT_MONTSERRAT, HIT_SLOP, white } from '../tokens'

/**
 * Every prop is optional. Leaving out onClose removes the cross, so the children then have to
 * provide any way out.
 */
interface DialogCardProps extends PropsWithChildren {
  /** Its share of the window's width. */
  share?: number
  color?: ColorValue
  /** Draws the cross that calls it. */
  onClose?: () => void
  icon?: ReactNode
  iconStyle?: StyleProp<ViewStyle>
  title?: string
  titleStyle?: StyleProp<TextStyle>
  /** Can hold spans in <bold>. */
  description?: string
  descriptionStyle?: StyleProp<TextStyle>
}

/** What all dialogs of the app look like: a cross, a picture, a heading, a text and what follows it. */
export function DialogCard({
  share = 0.9,
  color = white,
  onClose,
  icon,
  iconStyle,
  title,
  titleStyle,
  description,
  descriptionStyle,
  children,
}: DialogCardProps) {
  // Needed only for the label of the cross, which has an icon and no text of its own to be
  // announced by.
  const { t } = useTranslation()
  // The width follows the window: with the default share, 400 gives a card of 360. The height
  // follows the content and has no limit here. The cross is rendered after the children, so it
  // lies on top of them where they meet.
  return (
    <View style={[styles.card, { width: DeviceMetrics.window.width * share, backgroundColor: color }]}>
      {icon && <View style={[styles.icon, iconStyle]}>{icon}</View>}
      {!!title && <Text style={[styles.title, titleStyle]}>{title}</Text>}
      {!!description && <RichText style={[styles.description, descriptionStyle]}>{description}</RichText>}
      {children}
      {onClose && (
        <CustomPressable
          label={t('achievementCloseButtonLabel')}
          hitSlop={HIT_SLOP.middle}
          buttonStyle={styles.cross}
          onPress={onClose}
        >
          <CrossSmall />
        </CustomPressable>
      )}
    </View>
  )
}

/**
 * The cross is positioned absolutely and does not push the content. It ends 43 from the top (15 +
 * 28), below the top padding of 32, so it stands beside the first element; the title's own side
 * padding keeps centred text away from that corner.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 20, paddingHorizontal: 20, paddingTop: 32, paddingBottom: 24 },
  cross: {
    position: 'absolute',
    top: 15,
    right: 15,
    width: 28,
    height: 28,
    borderRadius: 14,
    backgroundColor: bgDefault,
  },
  icon: { alignItems: 'center', marginBottom: 18 },
  title: { fontFamily: FONT_MONTSERRAT.BOLD, fontSize: 16, lineHeight: 22, textAlign: 'center', paddingHorizontal: 20 },
  description: {
    marginTop: 10,
    fontFamily: FONT_MONTSERRAT.MEDIUM,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
  },
})
