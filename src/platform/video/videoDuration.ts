import { createVideoPlayer } from 'expo-video'

/** Milliseconds, or 0 for a file that can't be played. */
export function durationOfVideo(address: string): Promise<number> {
  const player = createVideoPlayer(address)
  return new Promise<number>((resolve) => {
    player.addListener('statusChange', ({ status }) => {
      if (status === 'readyToPlay') resolve(player.duration * 1000)
      if (status === 'error') resolve(0)
    })
  }).finally(() => player.release())
}
