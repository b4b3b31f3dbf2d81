import { useEffect, useEffectEvent, useState } from 'react'
import { files } from '@/platform/files'
import { followPlayer } from '@/platform/video/followPlayer'
import { useVideoPlayer } from '@/platform/video/videoPlayer'

/** Where a film stands. Times are seconds; the duration is 0 until it is known. */
interface Playback {
  isPlaying: boolean
  /** It wants to go on, but not enough of it has arrived. */
  isWaiting: boolean
  hasEnded: boolean
  hasFailed: boolean
  isMuted: boolean
  position: number
  duration: number
}

const atStart: Playback = {
  isPlaying: false,
  isWaiting: true,
  hasEnded: false,
  hasFailed: false,
  isMuted: false,
  position: 0,
  duration: 0,
}

/** Plays a film from the moment its view is there. */
export function useFilm(address: string) {
  const player = useVideoPlayer({ uri: address, useCaching: !files.isOnDevice(address) }, (created) => {
    created.timeUpdateEventInterval = 0.25
  })
  const [playback, setPlayback] = useState(atStart)

  const follow = useEffectEvent(() => {
    const { status, playing, muted, currentTime } = player
    const duration = Number.isFinite(player.duration) ? player.duration : 0
    setPlayback({
      isPlaying: playing,
      isWaiting: status === 'loading',
      hasEnded: !playing && duration > 0 && currentTime >= duration - 0.05,
      hasFailed: status === 'error',
      isMuted: muted,
      position: currentTime,
      duration,
    })
  })

  useEffect(() => {
    player.play()
    return followPlayer(player, ['statusChange', 'playingChange', 'mutedChange', 'timeUpdate', 'playToEnd'], () =>
      follow(),
    )
  }, [player])

  return {
    ...playback,
    player,
    play() {
      if (playback.hasEnded) player.currentTime = 0
      player.play()
    },
    pause: () => player.pause(),
    /** Goes on from a part of the whole, from 0 to 1. */
    playFrom(fraction: number) {
      const position = fraction * playback.duration
      player.currentTime = position
      setPlayback({ ...playback, position, hasEnded: false })
      player.play()
    },
    setMuted(isMuted: boolean) {
      player.muted = isMuted
      setPlayback({ ...playback, isMuted })
    },
  }
}
