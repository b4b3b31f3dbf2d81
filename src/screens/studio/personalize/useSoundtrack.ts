import { useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { requestFailedPopUp } from '@/bridge/popUps'
import { openNote } from '@/platform/sound/notePlayer'

/** The soundtrack that can be heard, or could be until a moment ago. Times are milliseconds. */
export interface ActiveAudio {
  url: string
  /** It was asked for, but can't be heard yet. */
  loading: boolean
  isPlaying: boolean
  position: number
  duration: number
}

type Note = ReturnType<typeof openNote>

/** Plays samples of soundtracks, one at a time and over and over, while the screen is in front. */
export function useSoundtrack() {
  const note = useRef<Note>(undefined)
  const [activeAudioState, setActiveAudio] = useState<ActiveAudio | null>(null)
  const isFocused = useIsFocused()

  const stop = useCallback(() => {
    note.current?.release()
    note.current = undefined
    setActiveAudio(null)
  }, [])
  useEffect(() => {
    if (!isFocused) stop()
    return stop
  }, [isFocused, stop])

  const play = (url: string) => {
    stop()
    const opened: Note = openNote(getCachedUrl(url), ({ position, length, hasEnded, hasFailed }) => {
      if (note.current !== opened) return
      if (hasFailed) {
        stop()
        return requestFailedPopUp()
      }
      if (hasEnded) opened.play(0)
      setActiveAudio((now) => now && { ...now, loading: !length, position: hasEnded ? 0 : position, duration: length })
    })
    note.current = opened
    setActiveAudio({ url, loading: true, isPlaying: true, position: 0, duration: 0 })
    opened.play().catch(stop)
  }

  /** Plays one, or pauses it and goes on. */
  const toggle = (url: string) => {
    if (activeAudioState?.url !== url) return play(url)
    if (activeAudioState.isPlaying) note.current?.pause()
    else note.current?.play()
    setActiveAudio({ ...activeAudioState, isPlaying: !activeAudioState.isPlaying })
  }

  return { activeAudioState, toggle, stop }
}
