/** What others can ask of the Timeline. Until one is on the screen, nothing happens. */
export const eventEmitter = {
  /** Another Timeline is shown, or other posts of it: it begins at its top. */
  switchTimeline() {},
}
