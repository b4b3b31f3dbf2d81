import isEqual from 'fast-deep-equal'
import { useRef, useState } from 'react'
import { forgetDrafts } from '@/api/createOnce'
import { useWhenever } from '@/components/useWhenever'
import { persist, StateHelper, store, type UnsavedEntries } from '@/store'
import { useLeaving } from './useLeaving'

/**
 * The fields of an editor. They are there again after the app was killed, and whoever leaves the editor is asked before
 * they are thrown away. `id` says which entry they belong to.
 */
export function useEntry<Editor extends keyof UnsavedEntries>(
  editor: Editor,
  id: string,
  /** The fields to begin with, and to compare with. */
  begin: () => UnsavedEntries[Editor],
  /** What else is to be asked for, and cleared away, when somebody leaves. */
  { isAtWork = false, onLeave }: { isAtWork?: boolean; onLeave?: (fields: UnsavedEntries[Editor]) => void } = {},
) {
  type Fields = UnsavedEntries[Editor]
  const [start] = useState(begin)
  const [fields, setFields] = useState<Fields>(() => store.getState().unsavedEntries[editor]?.[id] ?? start)
  const hasChanges = !isEqual(fields, start)
  const isOver = useRef(false)

  const keep = (kept: Fields | undefined) =>
    StateHelper.updateIn(['unsavedEntries'], (all) => {
      const { [id]: _, ...others } = (all[editor] ?? {}) as Record<string, Fields>
      return { ...all, [editor]: kept ? { ...others, [id]: kept } : others }
    })

  useWhenever([fields, hasChanges], () => {
    if (!isOver.current) keep(hasChanges ? fields : undefined)
  })

  const forget = () => {
    isOver.current = true
    keep(undefined)
    forgetDrafts([`${editor} ${id}`])
    persist.flush()
  }
  const { question, setFree } = useLeaving(hasChanges || isAtWork, () => {
    forget()
    onLeave?.(fields)
  })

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
