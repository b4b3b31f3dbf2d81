const nothing = () => {}
let open = nothing

/** Opens the filters from elsewhere on the Timeline. Until its header is on the screen, nothing happens. */
export const openFilters = () => open()

/** Names what opens the filters for as long as it is there: what is given back takes it away. */
export function offerFilters(openThem: () => void) {
  open = openThem
  return () => {
    if (open === openThem) open = nothing
  }
}
