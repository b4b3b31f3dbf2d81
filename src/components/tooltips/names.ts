export const TooltipsNamesEnum = {
  SHARE_FLOW_COMMENT: 'SHARE_FLOW_COMMENT',
  FTUE_CONTENT_PICKER: 'FTUE_CONTENT_PICKER',
  ALBUMS_LIST: 'ALBUMS_LIST',
  FTUE_ALBUMS_NAVIGAION: 'FTUE_ALBUMS_NAVIGAION',
  FTUE_PAVRIN_NAVIGAION: 'FTUE_PAVRIN_NAVIGATION',
  PERSONAL_DETAILS: 'PERSONAL_DETAILS',
  ALBUMS_CHERRY: 'ALBUMS_CHERRY',
} as const
export type TooltipName = (typeof TooltipsNamesEnum)[keyof typeof TooltipsNamesEnum]

/** How high the balloon over the albums tab is, and the text of the one under the cherry button. */
export const FTUE_ALBUMS_NAVIGAION_BACKGROUND_HEIGHT = 112
export const ALBUMS_CHERRY_BACKGROUND_HEIGHT = 130
