import { createAudioPlayer, setAudioModeAsync } from 'expo-audio'

export interface SoundOptions {
  loop?: boolean
  /** From 0 to 1. */
  volume?: number
}

/** A sound of the app that is ready to be played. It stays silent when the phone does. */
export async function createSound(source: number | string, { loop = false, volume = 1 }: SoundOptions = {}) {
  await setAudioModeAsync({ playsInSilentMode: false })
  const player = createAudioPlayer(source)
  player.loop = loop
  player.volume = volume
  return {
    play: () => player.play(),
    stop() {
      player.pause()
      player.seekTo(0)
    },
    /** Frees it for good. */
    release: () => player.remove(),
  }
}
