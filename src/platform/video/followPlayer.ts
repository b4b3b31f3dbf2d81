import type { VideoPlayer, VideoPlayerEvents } from 'expo-video'

/**
 * Calls back soon after any of these events: a player tells of a change before it shows it. Never after the end of this:
 * the player is freed then, and whoever reads from it ends the app.
 */
export function followPlayer(player: VideoPlayer, events: (keyof VideoPlayerEvents)[], look: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const lookSoon = () => {
    clearTimeout(timer)
    timer = setTimeout(look)
  }
  const subscriptions = events.map((event) => player.addListener(event, lookSoon))
  return () => {
    clearTimeout(timer)
    for (const subscription of subscriptions) subscription.remove()
  }
}
