/*
 * Holds the fixed spacings of the Studio and derives the other sizes from the width of the window.
 * The hook counts them again only when the width changes, so between changes its callers get the
 * same object.
 */
import { useMemo } from 'react'
import { useWindowWidth } from '@/platform/device/deviceSize'

/** Around the lists of the Studio. */
export const MARGIN = 15
export const CARD_VERTICAL_SPACING = 20
/** Between two columns. */
export const CARD_HORIZONTAL_SPACING = 25
export const TEMPLATE_PLAY_ICON_SIZE = 55
export const CARD_BORDER_RADIUS = 15

/** Every size that the Studio takes from the width of the window. */
export function useCardsSizes() {
  const width = useWindowWidth()
  return useMemo(() => sizesFor(width), [width])
}

function sizesFor(width: number) {
  const video = width - 2 * MARGIN
  // Half of the window, less the outer margin and half of the gap: 390 / 2 - 15 - 12.5 = 167.5.
  const template = width / 2 - MARGIN - CARD_HORIZONTAL_SPACING / 2
  const placeholder = width / 4.41
  const selected = width / 4.261
  const settings = width / 2.678
  // The play position centres the button on the picture: 167.5 * 1.4 = 234.5, and (234.5 - 55) / 2
  // = 89.75. Three explore tiles between two margins leave 37.5 at any width, so 18.75 for each of
  // two gaps.
  return {
    CARD_SIZE_VIDEO_LARGE_WIDTH: video,
    CARD_SIZE_VIDEO_LARGE_HEIGHT: video * 0.73,
    CARD_PLAY_BUTTON_SIZE: video * 0.175,
    CARD_SIZE_TEMPLATE_LARGE_WIDTH: template,
    TEMPLATE_IMAGE_WIDTH: template,
    TEMPLATE_IMAGE_HEIGHT: template * 1.4,
    TEMPLATE_PLAY_POSITION: (template * 1.4 - TEMPLATE_PLAY_ICON_SIZE) / 2,
    CUSTOMIZE_PLACEHOLDER_WIDTH: placeholder,
    CUSTOMIZE_PLACEHOLDER_HEIGHT: placeholder * 1.765,
    CUSTOMIZE_ITEM_WIDTH: placeholder * 1.765 * 1.2,
    CUSTOMIZE_SELECTED_MEDIA_WIDTH: selected,
    CUSTOMIZE_SELECTED_MEDIA_HEIGHT: selected * 1.545,
    SETTINGS_VIDEO_IMAGE_WIDTH: settings,
    SETTINGS_VIDEO_IMAGE_HEIGHT: settings * 1.214,
    SETTINGS_VIDEO_IMAGE_BORDER_WIDTH: 4,
    EXPLORE_ITEM_SIZE: width / 3 - 22.5,
  }
}
