import { useEffect, useState } from 'react'
import { keepEntry, unsavedEntry } from '@/store'

/** A text that is there again when the screen or the app was closed before it was sent. Empty it once it is. */
export function useKeptText(name: string) {
  const [text, setText] = useState(() => unsavedEntry('text', name)?.entry ?? '')
  useEffect(() => keepEntry('text', name, text || undefined), [name, text])
  return [text, setText] as const
}
