import { createAudioPlayer, setAudioModeAsync } from 'expo-audio'

interface NoteStatus {
  /** Milliseconds. */
  position: number
  /** Milliseconds, 0 until it is known. */
  length: number
  hasEnded: boolean
  hasFailed: boolean
}

/** Opens a recording of somebody's voice, which is heard even when the phone is silent. */
export function openNote(address: string, onStatus: (status: NoteStatus) => void) {
  const player = createAudioPlayer(address, { updateInterval: 200 })
  let isWanted = false
  const subscription = player.addListener('playbackStatusUpdate', ({ currentTime, duration, didJustFinish, error }) =>
    onStatus({
      position: Math.round(currentTime * 1000),
      length: Math.round(duration * 1000),
      hasEnded: didJustFinish,
      hasFailed: !!error,
    }),
  )

  return {
    /** From where it stands, or from a moment in milliseconds. It begins once the file is there, if it still may. */
    async play(from?: number) {
      isWanted = true
      await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true })
      if (isWanted && from !== undefined) await player.seekTo(from / 1000)
      if (isWanted) player.play()
    },
    pause() {
      isWanted = false
      player.pause()
    },
    /** Frees it for good. */
    release() {
      isWanted = false
      subscription.remove()
      player.pause()
      player.remove()
    },
  }
}
