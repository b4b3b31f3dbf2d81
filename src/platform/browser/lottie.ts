import type { AnimationConfigWithData, AnimationConfigWithPath } from 'lottie-web'
import lottie from 'lottie-web/build/player/lottie_light'

/**
 * Starts an animation. An endless one rests while nobody sees it, as on a covered screen; one that ends goes on, since
 * somebody may wait for its end.
 */
export function loadAnimation(config: (AnimationConfigWithPath | AnimationConfigWithData) & { container: Element }) {
  const { container } = config
  const item = lottie.loadAnimation(config)
  if (!config.loop || !container) return item // its view may have gone a moment ago

  const [play, pause] = [item.play.bind(item), item.pause.bind(item)]
  let [isWanted, isSeen] = [!!config.autoplay, true]
  const turn = () => (isWanted && isSeen ? play() : pause())
  item.play = () => {
    isWanted = true
    turn()
  }
  item.pause = () => {
    isWanted = false
    turn()
  }
  const watch = new IntersectionObserver((changes) => {
    isSeen = !!changes.at(-1)?.isIntersecting
    turn()
  })
  watch.observe(container)
  item.addEventListener('destroy', () => watch.disconnect())
  return item
}
