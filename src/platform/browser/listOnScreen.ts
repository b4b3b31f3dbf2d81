/** The list that an element lies in. */
export function listAround(element: Element | null) {
  let list = element
  while (list && !canScroll(list)) list = list.parentElement
  return list as HTMLElement | null
}

/** The list in the middle of a page: that of the open screen, or of a sheet above it. */
export function listOnScreen(page: Document) {
  const { clientWidth, clientHeight } = page.documentElement
  return listAround(page.elementFromPoint(clientWidth / 2, clientHeight / 2))
}

const canScroll = (element: Element) =>
  element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY)
