/** Lets others move the Timeline. Until one is on the screen, nothing happens. */
export const timelineScroll = {
  /** Another Timeline is shown: it begins at its top. */
  toTop() {},
}
