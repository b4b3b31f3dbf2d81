interface Place {
  left: number
  top: number
}

/** Where things were scrolled to: the browser forgets it once they are off the page. */
const places = new WeakMap<Element, Place>()

const note = ({ target }: Event) => {
  if (target instanceof Element) places.set(target, { left: target.scrollLeft, top: target.scrollTop })
}
addEventListener('scroll', note, { capture: true, passive: true })

/**
 * What is gone is shown once more while it leaves, as a picture. Back on the page, it stands as it did: past what came and
 * went on it, and scrolled as before.
 */
export function standAsBefore(picture: HTMLElement) {
  picture.inert = true
  picture.ariaHidden = 'true' // not every reader of the page knows the other
  // What was to leave by itself returns to its place when told of its end. It stays, and goes with the rest.
  for (const element of passing(picture)) element.dispatchEvent(new Event('animationend'))
  for (const element of passing(picture)) element.style.animation = 'none' // else it would come in again

  for (const element of picture.querySelectorAll('*')) {
    const place = places.get(element)
    if (place) [element.scrollLeft, element.scrollTop] = [place.left, place.top]
  }
}

/** What comes or goes by a style's animation. What turns for ever, such as a loading sign, goes on turning. */
const passing = (picture: HTMLElement) =>
  picture
    .getAnimations({ subtree: true })
    .filter(
      (animation) =>
        animation instanceof CSSAnimation && Number.isFinite(animation.effect?.getComputedTiming().endTime),
    )
    .map(({ effect }) => (effect as KeyframeEffect).target as HTMLElement)
