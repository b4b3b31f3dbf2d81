/*
 * Lays out a notice inside a `BottomSheet`: picture, heading, rich text, the caller's children and
 * an optional cross. Opening, closing and the background are passed straight through to the sheet,
 * so the caller drives it by `ref` or `isShown`. One flag, `isClosable`, decides together about
 * the handle, the room at the top and the height of the cross.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CrossButton } from '../buttons/CrossButton'
import { RichText } from '../RichText'
import { Text } from '../Text'
import { accentDefault, DeviceMetrics, FONT_MONTSERRAT, horizontalScale, verticalScale } from '../tokens'
import { BottomSheet, type BottomSheetProps } from './BottomSheet'

interface NoticeSheetProps extends Pick<BottomSheetProps, 'ref' | 'isShown' | 'background' | 'onDismiss' | 'children'> {
  picture: ReactNode
  /**
   * Serves twice, as the visible heading and as the label of the sheet for screen readers.
   */
  title: string
  /** Can hold spans in <bold>, and one in <touch> that `onTouch` answers. */
  description: string
  /**
   * Without it the <touch> span keeps its accent colour but has no handler.
   */
  onTouch?: () => void
  descriptionStyle?: StyleProp<TextStyle>
  /** Draws the cross that calls it. */
  onClose?: () => void
  /** Whether there are other ways to close it than its buttons. */
  isClosable?: boolean
}

/** A sheet that explains or asks: a picture, a heading, a text and what follows it. */
export function NoticeSheet({
  picture,
  title,
  description,
  onTouch,
  descriptionStyle,
  onClose,
  isClosable = true,
  children,
  ...sheet
}: NoticeSheetProps) {
  const { bottom } = useSafeAreaInsets()
  // Added to the safe area: an inset of 34 gives 54, or 69 where the system has its navigation at
  // the bottom.
  const below = bottom + (DeviceMetrics.systemBottomNav ? 35 : 20)

  // The cross calls `onClose` and nothing else, so the caller has to dismiss the sheet there. When
  // not closable, the sheet has no handle, and the back button is taken without effect.
  return (
    <BottomSheet isClosable={isClosable} handle={isClosable ? 'bar' : 'none'} label={title} {...sheet}>
      <View style={[styles.content, !isClosable && styles.withoutHandle, { paddingBottom: below }]}>
        {picture}
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <RichText style={[styles.description, descriptionStyle]} tags={tags} onPress={onTouch && { touch: onTouch }}>
          {description}
        </RichText>
        {children}
        {onClose && <CrossButton buttonStyle={[styles.cross, !isClosable && styles.lowerCross]} onPress={onClose} />}
      </View>
    </BottomSheet>
  )
}

/**
 * The keys are the tag names used in `description`, and `touch` has to match the key given to
 * `onPress` as well.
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
