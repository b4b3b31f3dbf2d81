import { useVideoPlayer as usePlayer } from 'expo-video'
import { useEffect } from 'react'

export { VideoView } from 'expo-video'

/** A browser's player that is gone would go on telling the time, four times a second. */
export const useVideoPlayer: typeof usePlayer = (source, setup) => {
  const player = usePlayer(source, setup)
  useEffect(
    () => () => {
      player.timeUpdateEventInterval = 0
    },
    [player],
  )
  return player
}
