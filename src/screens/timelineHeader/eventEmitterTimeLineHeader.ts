const nothing = () => {}

/** What the rest of the Timeline can ask of its header. Until one is on the screen, nothing happens. */
export const eventEmitterTimeLineHeader = { openFilterBS: nothing }

/** Names what opens the filters for as long as it is there: what is given back takes it away. */
export function offerFilters(open: () => void) {
  eventEmitterTimeLineHeader.openFilterBS = open
  return () => {
    if (eventEmitterTimeLineHeader.openFilterBS === open) eventEmitterTimeLineHeader.openFilterBS = nothing
  }
}
