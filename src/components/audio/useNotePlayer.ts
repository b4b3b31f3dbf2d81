/*
 * Gives a screen the means to play, stop and seek in a recording, with position and length as
 * React state. The note is opened on the first start and kept in a ref, and its reports then feed
 * the state. A seek pauses in `seekStart` and plays from the chosen share in `seekEnd`.
 */
import { useRef, useState } from 'react'
import { useWhenever } from '@/components/useWhenever'
import { useStayAwake } from '@/platform/device/useStayAwake'
import { openNote } from '@/platform/sound/notePlayer'

type Note = ReturnType<typeof openNote>

/** Plays one recording, and lets go of it when it changes or its screen goes. Times are milliseconds. */
export function useNotePlayer(address: string, knownLength = 0) {
  const note = useRef<Note>(undefined)
  const isSeeking = useRef(false)
  const [isPlaying, setIsPlaying] = useState(false)
  const [position, setPosition] = useState(0)
  const [fileLength, setFileLength] = useState(0)
  // The length that the file reports wins; until one arrives, the known length serves.
  const soundDuration = fileLength || knownLength
  useStayAwake(isPlaying)

  // Putting the state back to zero here keeps the next address from showing the old position and
  // length.
  useWhenever([address], () => {
    return () => {
      note.current?.release()
      note.current = undefined
      isSeeking.current = false
      setIsPlaying(false)
      setPosition(0)
      setFileLength(0)
    }
  })

  const open = () => {
    const opened: Note = openNote(address, ({ position, length, hasEnded, hasFailed }) => {
      // A note that was let go of may still report, and must not overwrite the state of its
      // successor.
      if (note.current !== opened) return
      if (length) setFileLength(length)
      setPosition(position)
      if (!hasEnded && !hasFailed) return
      setIsPlaying(false)
      if (!hasFailed) return
      opened.release()
      note.current = undefined // the next tap tries it anew
    })
    return opened
  }

  const start = (from?: number) => {
    if (!address) return
    // Opened only if none is held, so going on after a pause uses the same note.
    note.current ??= open()
    setIsPlaying(true)
    note.current.play(from).catch(() => setIsPlaying(false))
  }

  return {
    isPlaying,
    soundPosition: position,
    soundDuration,
    /** Goes on, or begins anew where it had come to its end. */
    play: () => start(soundDuration && position >= soundDuration ? 0 : undefined),
    stop() {
      setIsPlaying(false)
      note.current?.pause()
    },
    seekStart() {
      // Repeated calls during one seek pause only once.
      if (isSeeking.current) return
      isSeeking.current = true
      note.current?.pause()
    },
    seekEnd(fraction: number) {
      isSeeking.current = false
      // A share of 0.5 in 8,000 gives 4,000; with no known length it is 0.
      const from = fraction * soundDuration
      setPosition(from)
      start(from)
    },
  }
}
