/*
 * Draws the bar that lies over the top of a viewer: a round close button, one or two centred lines
 * of text and a slot for a menu. It keeps no state of its own; the caller hands in the lines, what
 * closing does and the menu as children. The bar is positioned absolutely, so it takes no room in
 * the layout and covers whatever lies beneath it.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SlideIn300 } from '@/components/animation/motion'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ThinCross } from '@/components/icons/ThinCross'
import { Text } from '@/components/Text'
import { bgDefault, ELEMENTS_DIMENSIONS, HIT_SLOP, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

interface GalleryHeaderProps extends PropsWithChildren {
  /** One line is a heading of its own, two are a date and an age. */
  lines: string[]
  onClose: () => void
}

/** Above the pages of a viewer: the way out, what the item says of its day, and the menu. */
export function GalleryHeader({ lines: [first, second], onClose, children }: GalleryHeaderProps) {
  const { t } = useTranslation()
  // The bar begins at the very top of its parent, so the inset goes in as padding: with an inset
  // of 47 the content starts 47 lower, while the white still reaches up behind the status bar.
  const { top } = useSafeAreaInsets()
  return (
    <Animated.View entering={SlideIn300} style={[styles.header, { paddingTop: top }]}>
      <CustomPressable
        aria-label={t('achievementCloseButtonLabel')}
        hitSlop={HIT_SLOP.middle}
        buttonStyle={styles.close}
        onPress={onClose}
      >
        <ThinCross />
      </CustomPressable>
      <View style={styles.lines}>
        <Text
          role="heading"
          variant={second === undefined ? 'semiBold14' : 'bold14'}
          numberOfLines={2}
          style={styles.centred}
        >
          {first}
        </Text>
        {!!second && (
          <Text variant="semiBold12" numberOfLines={1}>
            {second}
          </Text>
        )}
      </View>
      <View style={styles.menu}>{children}</View>
    </Animated.View>
  )
}

/**
 * The close button and the menu slot are both 40 wide, which keeps the lines in the middle even
 * when no menu is passed.
 */
const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 15,
    backgroundColor: white,
  },
  close: { width: 40, height: 40, borderRadius: 20, backgroundColor: bgDefault },
  lines: {
    flex: 1,
    height: ELEMENTS_DIMENSIONS.headerHeight,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 10,
  },
  centred: { textAlign: 'center' },
  menu: { width: 40 },
})
