import { createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import { files } from '../files'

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
  let isWanted = false
  const opening = files
    .readable(address)
    .catch(() => ({ uri: address, release() {} })) // the player says that there is nothing to hear
    .then((source) => {
      const player = createAudioPlayer(source.uri, { updateInterval: 200 })
      const subscription = player.addListener(
        'playbackStatusUpdate',
        ({ currentTime, duration, didJustFinish, error }) =>
          onStatus({
            position: Math.round(currentTime * 1000),
            length: Math.round(duration * 1000),
            hasEnded: didJustFinish,
            hasFailed: !!error,
          }),
      )
      return { player, source, subscription }
    })

  return {
    /** From where it stands, or from a moment in milliseconds. It begins once the file is there, if it still may. */
    async play(from?: number) {
      isWanted = true
      await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true })
      const { player } = await opening
      if (isWanted && from !== undefined) await player.seekTo(from / 1000)
      if (isWanted) player.play()
    },
    async pause() {
      isWanted = false
      const { player } = await opening
      player.pause()
    },
    /** Frees it for good. */
    async release() {
      isWanted = false
      const { player, source, subscription } = await opening
      subscription.remove()
      player.pause()
      player.remove()
      source.release()
    },
  }
}
