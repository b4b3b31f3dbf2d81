import isEqual from 'fast-deep-equal'
import { useEffect, useRef, useState } from 'react'
import { forgetDrafts } from '@/api/createOnce'
import { sayThatItIsKept } from '@/bridge/toasts'
import { beginsNextEntry, hasLostPlace, keepEntry, persist, type UnsavedEntries, unsavedEntry } from '@/store'
import { useStableCallback } from '../useStableCallback'
import { useWhenever } from '../useWhenever'
import { useLeaving } from './useLeaving'

/** Those with a form. */
type Editors = Exclude<keyof UnsavedEntries, 'card' | 'edit' | 'film' | 'selection' | 'text'>

interface Options<Fields> {
  /** What is edited is there already, and others can change it meanwhile. */
  isStored?: boolean
  /** What else is to be asked for, and cleared away, when somebody leaves. */
  isAtWork?: boolean
  onLeave?: (fields: Fields) => void
}

const changesOf = <Fields extends object>(fields: Fields, start: Fields) =>
  Object.entries(fields).flatMap(([name, value]) => (isEqual(value, start[name as keyof Fields]) ? [] : name))

/** What somebody has entered under these names; everything else is as it is now. */
const withOwn = <Fields extends object>(start: Fields, entered: Fields, names: readonly string[]): Fields => ({
  ...start,
  ...Object.fromEntries(Object.entries(entered).filter(([name]) => names.includes(name))),
})

/**
 * The fields of an editor. They are there again after the app was killed, and whoever leaves the editor is asked before
 * they are thrown away. `id` says which entry they belong to; when that is gone, they wait for the next new one.
 */
export function useEntry<Editor extends Editors>(
  editor: Editor,
  id: string,
  /** The fields to begin with, and to compare with. */
  begin: () => UnsavedEntries[Editor],
  { isStored = false, isAtWork = false, onLeave }: Options<UnsavedEntries[Editor]> = {},
) {
  type Fields = UnsavedEntries[Editor]
  const [start] = useState(begin)
  const [unsaved] = useState(() => unsavedEntry(editor, id))
  const [fields, setFields] = useState<Fields>(() => {
    if (!unsaved) return start
    const { entry } = unsaved
    return withOwn(start, entry, (unsaved.id === id && entry.changed) || Object.keys(start))
  })
  const hasChanges = !isEqual(fields, start)
  const changed = isStored ? changesOf(fields, start) : undefined
  const isOver = useRef(false)

  useWhenever([fields, hasChanges], () => {
    if (!isOver.current) keepEntry(editor, id, hasChanges ? { ...fields, changed } : undefined)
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
