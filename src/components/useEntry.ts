import isEqual from 'fast-deep-equal'
import { useEffect, useRef, useState } from 'react'
import { forgetDrafts } from '@/api/createOnce'
import { sayThatItIsKept } from '@/bridge/toasts'
import { beginsNextEntry, hasLostPlace, keepEntry, persist, type UnsavedEntries, unsavedEntry } from '@/store'
import { useLeaving } from './useLeaving'
import { useStableCallback } from './useStableCallback'
import { useWhenever } from './useWhenever'

/** Those with a form. */
type Editors = Exclude<keyof UnsavedEntries, 'card' | 'edit' | 'film' | 'selection' | 'text'>

/**
 * The fields of an editor. They are there again after the app was killed, and whoever leaves the editor is asked before
 * they are thrown away. `id` says which entry they belong to; when that is gone, they wait for the next new one.
 */
export function useEntry<Editor extends Editors>(
  editor: Editor,
  id: string,
  /** The fields to begin with, and to compare with. */
  begin: () => UnsavedEntries[Editor],
  /** What else is to be asked for, and cleared away, when somebody leaves. */
  { isAtWork = false, onLeave }: { isAtWork?: boolean; onLeave?: (fields: UnsavedEntries[Editor]) => void } = {},
) {
  type Fields = UnsavedEntries[Editor]
  const [start] = useState(begin)
  const [unsaved] = useState(() => unsavedEntry(editor, id))
  const [fields, setFields] = useState<Fields>(unsaved?.entry ?? start)
  const hasChanges = !isEqual(fields, start)
  const isOver = useRef(false)

  useWhenever([fields, hasChanges], () => {
    if (!isOver.current) keepEntry(editor, id, hasChanges ? fields : undefined)
  })
  useWhenever([], () => {
    if (unsaved && unsaved.id !== id) keepEntry(editor, unsaved.id) // it has moved here
  })

  const forget = () => {
    isOver.current = true
    keepEntry(editor, id)
    forgetDrafts([`${editor} ${id}`])
    persist.flush()
  }
  const { question, setFree } = useLeaving(
    () => isAtWork || (hasChanges && !hasLostPlace(id)),
    () => {
      forget()
      onLeave?.(fields)
    },
  )

  const leave = useStableCallback(() => {
    if (!isOver.current && hasChanges && beginsNextEntry(id)) sayThatItIsKept()
  })
  useEffect(() => leave, [leave])

  return {
    fields,
    hasChanges,
    question,
    /** Lets the editor close and keeps what is in it for the next time. */
    setFree,
    change: (changed: Partial<Fields>) => setFields((before) => ({ ...before, ...changed })),
    /** The entry is saved: the editor may close. */
    finish() {
      setFree()
      forget()
    },
  }
}
