/** Milliseconds that several screens share. */

/** What comes sooner after a tap is its second half, and meant what was there before. */
export const DOUBLE_TAP = 350
/** The mini menu's content leaves at once, its popover this much later. */
export const MINI_MENU_CLOSE_DELAY = 250
/** An editor chosen in a mini menu opens this long after the menu has closed. */
export const OPEN_AFTER_MINI_MENU_DELAY = 450
export const BADGE_ALBUM_TAB_DELAY = 1400
export const TOOLTIP_ALBUM_TAB_ENTER_DELAY = 1200
export const TOOLTIP_ALBUM_TAB_ENTER_DURATION = 200

/** The choreography of the Timeline's plus menu. */
export const TL_PLUS_BUTTON_TIMING = {
  FTUE_TIPS: 500,
  CLOSE_MENU_DURATION: 650,
  /** On closing, each button starts this much after the one before it. */
  ENTER_BUTTON_DELAY: 30,
  EXIT_BUTTON_DELAY: 100,
  /** Each label takes this much longer to leave than the one before it. */
  TEXT_DURATION: 100,
  NAVIGATION_DELAY: 750,
}
