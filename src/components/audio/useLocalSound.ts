import { useEffect, useState } from 'react'
import { createSound, type SoundOptions } from '@/platform/sound/sound'

interface LocalSound {
  /** A sound file of the app. */
  localPath?: number | string
  initialStatus?: SoundOptions
}

type Sound = Awaited<ReturnType<typeof createSound>>

/** Plays one short sound at a time for as long as its screen is there. */
export function useLocalSound({ localPath, initialStatus }: LocalSound) {
  const [soundState, setSoundState] = useState<Sound>()
  const [player] = useState(() => oneSoundAtATime(setSoundState))
  useEffect(() => player.release, [player])

  const playSound = async () => {
    if (localPath) await player.play(localPath, initialStatus)
  }
  return { playSound, stopSound: player.stop, soundState }
}

/** A sound takes a moment to load. One that is not wanted any more by then is released without being heard. */
export function oneSoundAtATime(onChange: (sound: Sound) => void) {
  let sound: Sound | undefined
  let latest = 0

  return {
    async play(source: number | string, options?: SoundOptions) {
      const turn = ++latest
      const loaded = await createSound(source, options)
      if (turn !== latest) return loaded.release()
      sound?.release()
      sound = loaded
      onChange(loaded)
      loaded.play()
    },
    stop() {
      latest++
      sound?.stop()
    },
    release() {
      latest++
      sound?.release()
      sound = undefined
    },
  }
}
