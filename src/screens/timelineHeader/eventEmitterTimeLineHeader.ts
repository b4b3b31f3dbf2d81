const nothing = () => {}
let openFilters = nothing

/** Lets others open what belongs to the header. Until one is on the screen, nothing happens. */
export const eventEmitterTimeLineHeader = {
  openFilterBS: () => openFilters(),
}

/** Names what opens the filters for as long as it is there: what is given back takes it away. */
export function offerFilters(open: () => void) {
  openFilters = open
  return () => {
    if (openFilters === open) openFilters = nothing
  }
}
