import { useCallback, useMemo, useState } from 'react'
import { type Edits, unedited } from './edits'

interface History {
  now: Edits
  past: readonly Edits[]
}

/** What is done to a photo, and the way back. */
export function useEdits() {
  const [{ now, past }, set] = useState<History>({ now: unedited, past: [] })

  /** Remembers how the photo is, before something changes it, perhaps in many small steps. */
  const begin = useCallback(() => set(({ now, past }) => ({ now, past: [...past, now] })), [])
  const change = useCallback((how: (edits: Edits) => Edits) => set(({ now, past }) => ({ past, now: how(now) })), [])
  const undo = useCallback(
    () =>
      set(({ now, past }) => {
        const last = past.findLastIndex((edits) => edits !== now) // a finger that changed nothing is no step
        return last < 0 ? { now, past } : { now: past[last] as Edits, past: past.slice(0, last) }
      }),
    [],
  )
  const canUndo = past.some((edits) => edits !== now)
  return useMemo(() => ({ edits: now, canUndo, begin, change, undo }), [now, canUndo, begin, change, undo])
}

export type EditsInHand = ReturnType<typeof useEdits>
