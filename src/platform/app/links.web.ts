/**
 * In the browser a link is the page's own address. It is taken once, so that a reload does not follow it again: also
 * out of the address above a phone's frame, the one that a wide window reloads.
 */
export const links = {
  async initial(): Promise<string | undefined> {
    const path = location.pathname.slice(1)
    if (path) clear(window)
    if (path && path !== 'components' && window.frameElement) clear(window.parent)
    return path || undefined
  },
  listen: (_listener: (path?: string) => void) => () => {},
}

function clear({ location, history }: Window) {
  const query = location.search.replace(/([?&])c=invite(&|$)/, '$1').replace(/[?&]$/, '')
  history.replaceState(history.state, '', `/${query}`)
}
