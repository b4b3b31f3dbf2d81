import isEqual from 'fast-deep-equal'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { sayThatItIsKept } from '@/bridge/toasts'
import { appState } from '@/platform/app/appState'
import { randomId } from '@/platform/randomId'
import {
  beginsNextEntry,
  forgetEntry,
  hasLostPlace,
  keepEntry,
  persist,
  store,
  type UnsavedEntries,
  unsavedEntry,
} from '@/store'
import { useStableCallback } from '../useStableCallback'
import { useWhenever } from '../useWhenever'
import { useLeaving } from './useLeaving'

/** Those with a form. */
type Editors = Exclude<keyof UnsavedEntries, 'card' | 'edit' | 'film' | 'selection' | 'text'>

interface Options<Fields> {
  /** What is edited is there already, and others can change it meanwhile. */
  isStored?: boolean
  /**
   * Whether what reads like this is on the server, although no answer came. Then the editor begins anew, and whoever
   * leaves it loses nothing.
   */
  hasArrived?: (written: Fields) => boolean
  /** Something is going on that ends when somebody leaves: they are asked then, too. */
  isAtWork?: boolean
}

const only = <Fields extends object>(fields: Fields, isWanted: (name: string, value: unknown) => boolean) =>
  Object.fromEntries(Object.entries(fields).filter(([name, value]) => isWanted(name, value))) as Partial<Fields>

/**
 * The fields of an editor. They are there again after the app was killed, and whoever leaves the editor is asked before
 * they are thrown away. `id` says which entry they belong to; when that is gone, they wait for the next new one.
 */
export function useEntry<Editor extends Editors>(
  editor: Editor,
  id: string,
  /** The fields to begin with, and to compare with. */
  begin: () => UnsavedEntries[Editor],
  { isStored = false, hasArrived, isAtWork = false }: Options<UnsavedEntries[Editor]> = {},
) {
  type Fields = UnsavedEntries[Editor]
  const [draftId] = useState(randomId)
  const [start, setStart] = useState(begin)
  const [unsaved] = useState(() => {
    const found = unsavedEntry(editor, id)
    return found && !hasArrived?.(found.entry) ? found : undefined
  })
  const [fields, setFields] = useState<Fields>(() => {
    if (!unsaved) return start
    const { changed, ...entered } = unsaved.entry
    const isOwn = (name: string) => !changed || unsaved.id !== id || changed.includes(name)
    return { ...start, ...only(entered, isOwn) }
  })
  const changes = only(fields, (name, value) => !isEqual(value, start[name as keyof Fields]))
  const hasChanges = Object.keys(changes).length > 0
  const isOver = useRef(false)
  const kept = useRef<Fields>(undefined)

  useWhenever([fields, hasChanges], () => {
    if (isOver.current) return
    kept.current = hasChanges ? { ...fields, changed: isStored ? Object.keys(changes) : undefined } : undefined
    keepEntry(editor, id, kept.current)
  })
  useWhenever([], () => {
    if (unsaved && unsaved.id !== id) keepEntry(editor, unsaved.id) // it has moved here
  })

  // An empty editor can be open for days. What is written in it then is of the day on which somebody comes back.
  const beginAnew = useEffectEvent((state: string) => {
    if (state !== 'active' || isStored || hasChanges) return
    const fresh = begin()
    setStart(fresh)
    setFields((present) => (isEqual(present, start) ? fresh : present)) // a recording can have ended just now
  })
  useEffect(() => appState.listen((state) => beginAnew(state)), [])

  const forget = () => {
    isOver.current = true
    forgetEntry(editor, id, kept.current)
    persist.flush()
  }
  const isUnsaved = () => hasChanges && !hasArrived?.(fields)
  const { question, setFree } = useLeaving(() => isAtWork || (!hasLostPlace(id) && isUnsaved()), forget)

  const takeUp = useStableCallback((latest: Partial<Fields>) => {
    setStart((before) => ({ ...before, ...latest }))
    setFields((before) => ({ ...before, ...only(latest, (name) => !(name in changes)) }))
  })

  const leave = useStableCallback(() => {
    if (isOver.current || !hasChanges) return
    if (!isUnsaved()) forget()
    else if (beginsNextEntry(id)) sayThatItIsKept()
  })
  useEffect(() => leave, [leave])

  return {
    fields,
    /** What somebody has changed. Of something that is stored, nothing else is sent: others may have changed the rest. */
    changes,
    hasChanges,
    /** Names what is written until this editor closes, for `createOnce`. */
    draftId,
    question,
    /** Lets the editor close and keeps what is in it for the next time. */
    setFree,
    change: (changed: Partial<Fields>) => setFields((before) => ({ ...before, ...changed })),
    /** Shows what others have made of a stored entry meanwhile, wherever nobody has written here. */
    takeUp,
    /**
     * Runs what saves the entry. Whoever leaves meanwhile believes that it is on its way: if it turns out not to be saved,
     * it is there when the editor opens again.
     */
    async attempt(save: () => Promise<unknown>) {
      const { userId } = store.getState()
      await save()
      const { unsavedEntries, userId: present } = store.getState()
      const written = isOver.current && kept.current
      if (!written || hasArrived?.(written) || present !== userId || unsavedEntries[editor]?.[id]) return
      keepEntry(editor, id, written)
      persist.flush()
      if (beginsNextEntry(id)) sayThatItIsKept()
    },
    /** The entry is saved: the editor may close. */
    finish() {
      setFree()
      forget()
      kept.current = undefined
    },
  }
}
