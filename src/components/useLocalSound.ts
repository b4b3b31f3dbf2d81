import { useCallback, useEffect, useState } from 'react'
import { createSound, type SoundOptions } from '@/platform/media/sound'

interface LocalSound {
  /** A sound file of the app. */
  localPath?: number | string
  initialStatus?: SoundOptions
}

/** Plays one short sound at a time for as long as its screen is there. */
export function useLocalSound({ localPath, initialStatus }: LocalSound) {
  const [soundState, setSoundState] = useState<Awaited<ReturnType<typeof createSound>>>()
  useEffect(() => () => soundState?.release(), [soundState])

  const playSound = async () => {
    if (!localPath) return
    const sound = await createSound(localPath, initialStatus)
    setSoundState(sound)
    sound.play()
  }
  const stopSound = useCallback(() => soundState?.stop(), [soundState])

  return { playSound, stopSound, soundState }
}
