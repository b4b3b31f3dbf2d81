/*
 * Draws a square picture with the name of a template under it, as one button that hands the whole
 * template back. The side comes from the shared sizes, and the text may be a little wider than the
 * picture.
 */
import { StyleSheet } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { btnDisabled, DeviceMetrics } from '@/components/tokens'
import { Image } from '@/platform/views/Image'
import type { StudioTemplate } from '@/store'
import { CARD_BORDER_RADIUS, CARD_VERTICAL_SPACING, useCardsSizes } from '../useCardsSizes'

interface ExploreTemplatesItemProps {
  template: StudioTemplate
  onTap: (template: StudioTemplate) => void
}

/** A template as a suggestion. */
export function ExploreTemplatesItem({ template, onTap }: ExploreTemplatesItemProps) {
  const { EXPLORE_ITEM_SIZE: side } = useCardsSizes()
  // The picture has an empty label because the name below already says what the button is for.
  return (
    <CustomPressable buttonStyle={[styles.tile, { width: side }]} onPress={() => onTap(template)}>
      <Image
        source={getCachedUrl(template.thumbnail)}
        accessibilityLabel=""
        contentFit="cover"
        style={[styles.picture, { width: side, height: side }]}
      />
      <Text variant={size} style={[styles.name, { maxWidth: side + 12 }]}>
        {template.name}
      </Text>
    </CustomPressable>
  )
}

/**
 * Read once, when the module loads: a window that changes its width later keeps the size of text
 * it began with.
 */
const size = DeviceMetrics.window.width < 350 ? 'semiBold12' : 'semiBold14'

/**
 * The start alignment of the tile matters for the name, which may be 12 wider than its tile: it
 * then grows to one side only.
 */
const styles = StyleSheet.create({
  tile: {
    alignItems: 'flex-start',
    justifyContent: 'flex-start',
    marginTop: CARD_VERTICAL_SPACING,
    borderRadius: CARD_BORDER_RADIUS,
  },
  picture: { borderRadius: 6, backgroundColor: btnDisabled },
  /** A long word may reach into the gap beside the tile. */
  name: { marginTop: 10, lineHeight: 17 },
})
