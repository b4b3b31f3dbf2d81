/** In the browser a link is the page's own address. It is taken once, so that a reload does not follow it again. */
export const links = {
  async initial(): Promise<string | undefined> {
    const path = location.pathname.slice(1)
    const query = location.search.replace(/([?&])c=invite(&|$)/, '$1').replace(/[?&]$/, '')
    if (path) history.replaceState(history.state, '', `/${query}`)
    return path || undefined
  },
  listen: (_listener: (path?: string) => void) => () => {},
}
