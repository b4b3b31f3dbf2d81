import { createVideoPlayer } from 'expo-video'

/** Milliseconds, or 0 for a file that can't be played. */
export function durationOfVideo(address: string): Promise<number> {
  const player = createVideoPlayer(address)
  return new Promise<number>((resolve) => {
    const subscription = player.addListener('statusChange', ({ status }) => {
      if (status !== 'readyToPlay' && status !== 'error') return
      subscription.remove() // a later change would be read from a player that is freed
      resolve(status === 'error' ? 0 : player.duration * 1000)
    })
  }).finally(() => player.release())
}
