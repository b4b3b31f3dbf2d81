import { giveUp } from './leftPictures'

const isComing = (picture: HTMLImageElement) => !picture.complete

function isInView(picture: HTMLImageElement) {
  const { top, bottom, left, right } = picture.getBoundingClientRect()
  return bottom > 0 && top < innerHeight && right > 0 && left < innerWidth
}

const isViewComing = () => [...document.images].some((picture) => isComing(picture) && isInView(picture))

const often = 300

/**
 * Lets pictures in view come before those on covered screens, which go on afterwards, or once the returned function is
 * called: somebody is coming back.
 */
export function holdBack(covered: HTMLElement[]) {
  if (isViewComing()) return hold(covered.flatMap(picturesOn), isViewComing)
}

/** The same for an open sheet. Its pictures often follow it, and those above its edge can still be seen. */
export function holdBackBeneath(sheet: HTMLElement, screens: Element) {
  const isSheetComing = () => picturesOn(sheet).some(isComing)
  const isBeneath = (picture: HTMLImageElement) =>
    picture.getBoundingClientRect().top > sheet.getBoundingClientRect().top
  let goOn: (() => void) | undefined
  const timer = setInterval(() => {
    goOn = isSheetComing() ? (goOn ?? hold(picturesOn(screens).filter(isBeneath), isSheetComing)) : undefined
  }, often)

  return () => {
    clearInterval(timer)
    goOn?.()
  }
}

const picturesOn = (screen: Element) => [...screen.querySelectorAll('img')]

function hold(pictures: HTMLImageElement[], isAwaited: () => boolean) {
  const held = pictures.filter(isComing).map((picture) => ({ picture, address: picture.src }))
  for (const { picture } of held) giveUp(picture)

  const goOn = () => {
    clearInterval(timer)
    for (const { picture, address } of held.splice(0)) {
      if (picture.isConnected && !picture.hasAttribute('src')) picture.src = address
    }
  }
  const timer = setInterval(() => isAwaited() || goOn(), often)
  return goOn
}
