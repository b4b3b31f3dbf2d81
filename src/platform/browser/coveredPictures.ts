import { giveUp } from './leftPictures'

const isComing = (picture: HTMLImageElement) => !picture.complete

function isInView(picture: HTMLImageElement) {
  const { top, bottom, left, right } = picture.getBoundingClientRect()
  return bottom > 0 && top < innerHeight && right > 0 && left < innerWidth
}

const isViewComing = () => [...document.images].some((picture) => isComing(picture) && isInView(picture))

/**
 * Lets pictures in view come before those on covered screens, which go on afterwards, or once the returned function is
 * called: somebody is coming back.
 */
export function holdBack(covered: HTMLElement[]) {
  if (!isViewComing()) return
  const held = covered
    .flatMap((screen) => [...screen.querySelectorAll('img')])
    .filter(isComing)
    .map((picture) => ({ picture, address: picture.src }))
  for (const { picture } of held) giveUp(picture)

  const goOn = () => {
    clearInterval(timer)
    for (const { picture, address } of held.splice(0)) {
      if (picture.isConnected && !picture.hasAttribute('src')) picture.src = address
    }
  }
  const timer = setInterval(() => isViewComing() || goOn(), 300)
  return goOn
}
