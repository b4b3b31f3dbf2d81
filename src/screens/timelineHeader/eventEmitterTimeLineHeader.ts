/** Lets others open what belongs to the header. Until one is on the screen, nothing happens. */
export const eventEmitterTimeLineHeader = {
  openFilterBS() {},
}
