import isEqual from 'fast-deep-equal'
import { useEffect, useEffectEvent, useState } from 'react'
import type { SaveResult } from '@/api/failures'
import { rememberScreen } from '@/bridge/navigation'
import { askWhoseStays, type SharedFields } from '@/bridge/othersChanges'
import { requestFailedPopUp } from '@/bridge/popUps'
import { sayThatItIsKept } from '@/bridge/toasts'
import { appState } from '@/platform/app/appState'
import { beginsNextEntry, hasLostPlace, type UnsavedEntries } from '@/store'
import { changedElsewhere } from '@/workflows/othersChanges'
import { useBusy } from '../useBusy'
import { useStableCallback } from '../useStableCallback'
import { useWhenever } from '../useWhenever'
import { changesOf, type EntryForm, keptForm, newForm, restoredForm, withLatest } from './entryForm'
import { keptEntry } from './keptEntry'
import { useLeaving } from './useLeaving'

/** How a save has ended, and what leads on from there while the editor is still seen to be at work. */
export interface SavedEntry {
  result: SaveResult
  leave?: () => unknown
}

/** Those with a form. */
type Editors = Exclude<keyof UnsavedEntries, 'card' | 'film' | 'selection' | 'taken' | 'text'>

interface Options<Fields> {
  /**
   * Of something that is stored: what stands there now, false if that can't be had, nothing if it is gone. `known` is how
   * the fields have read here so far, for a photo that has several addresses. Without it, everything goes out, over
   * whatever others have written.
   */
  latest:
    | undefined
    | ((known: readonly Partial<Fields>[]) => Promise<Partial<Fields & SharedFields> | false | undefined>)
  /**
   * Whether what reads like this is on the server, although no answer came. Then the editor begins anew, and whoever
   * leaves it loses nothing.
   */
  hasArrived?: (written: Fields) => boolean
  /** Something is going on that ends when somebody leaves: they are asked then, too. */
  isAtWork?: boolean
}

/**
 * The fields of an editor. They are there again after the app was killed, and whoever leaves the editor is asked before
 * they are thrown away. `id` says which entry they belong to; when that is gone, they wait for the next new one.
 */
export function useEntry<Editor extends Editors>(
  editor: Editor,
  id: string,
  /** The fields to begin with, and to compare with. */
  begin: () => UnsavedEntries[Editor],
  { latest, hasArrived, isAtWork = false }: Options<UnsavedEntries[Editor]>,
) {
  type Fields = UnsavedEntries[Editor]
  type Form = EntryForm<Fields>
  const isStored = !!latest
  const [entry] = useState(() => keptEntry(editor, id, hasArrived))
  const [form, setForm] = useState<Form>(() =>
    entry.unsaved ? restoredForm(begin(), entry.unsaved, isStored) : newForm(begin()),
  )
  const [isSaving, run] = useBusy()
  const { fields } = form
  const changes = changesOf(form)
  const hasChanges = Object.keys(changes).length > 0
  const isUnsaved = () => hasChanges && !hasArrived?.(fields)

  useWhenever([form], () => entry.keep(hasChanges ? keptForm(form, isStored) : undefined))
  useWhenever([], () => {
    entry.takeOver()
    if (isStored) bringLatest(form)
  })

  // An empty editor can be open for days. What is written in it then is of the day on which somebody comes back.
  const beginAnew = useEffectEvent((state: string) => {
    if (state !== 'active' || isStored || hasChanges) return
    const fresh = newForm(begin())
    setForm((now) => (isEqual(now, form) ? fresh : { ...fresh, fields: now.fields })) // a recording can have ended just now
  })
  useEffect(() => appState.listen((state) => beginAnew(state)), [])

  const { question, noteSave } = useLeaving(() => !hasLostPlace(id) && isUnsaved(), {
    isAtWork,
    throwAway: () => (isSaving ? entry.leaveOnItsWay() : entry.forget()),
  })
  // Once saving has failed, "Leave" means another thing than it did when the question came up.
  useWhenever([isSaving], question.closeModal)
  const leave = useStableCallback(() => {
    if (entry.isOver() || !hasChanges) return
    if (!isUnsaved()) entry.forget()
    else if (beginsNextEntry(id)) sayThatItIsKept()
  })
  useEffect(() => leave, [leave])

  const bringLatest = async ({ fields, before, replaceable }: Form) => {
    const stored = await latest?.([fields, before, ...replaceable])
    if (stored) setForm((now) => withLatest(now, stored))
    return stored
  }

  /** Sends nothing over what somebody else has written since: first, whoever has corrected it chooses what stays. */
  const attempt = async (send: () => Promise<SavedEntry>, written: Form): Promise<SavedEntry> => {
    const isThere = rememberScreen()
    const stored = await bringLatest(written)
    if (stored === false) {
      requestFailedPopUp()
      return { result: 'failed' }
    }
    if (!stored) return send()

    const own = changesOf(written)
    const others = changedElsewhere(stored, own, [written.before, ...written.replaceable])
    const mayReplace = (more: object) => ({ replaceable: [...written.replaceable, more] })
    if (Object.keys(others).length) {
      askWhoseStays({
        isThere,
        others: [others],
        keepOwn() {
          setForm((now) => ({ ...now, ...mayReplace(others) })) // nobody is asked about it again
          save(send, { ...written, ...mayReplace(others) })
        },
        takeOthers: () => setForm((now) => withLatest({ ...now, fields: { ...now.fields, ...others } }, others)),
      })
      return { result: 'failed' }
    }
    setForm((now) => ({ ...now, ...mayReplace(own) })) // it may be stored, although no answer comes
    return send()
  }

  const save = (send: () => Promise<SavedEntry>, written = form) =>
    run(async () => {
      noteSave()
      try {
        const { result, leave } = await attempt(send, written)
        noteSave(result)
        if (result === 'saved') entry.forget()
        await leave?.()
      } finally {
        entry.endOfWay()
      }
    })

  return {
    fields,
    /** What somebody has changed. Of something that is stored, nothing else is sent: others may have changed the rest. */
    changes,
    hasChanges,
    draftId: entry.draftId,
    question,
    change: (changed: Partial<Fields>) => setForm((now) => ({ ...now, fields: { ...now.fields, ...changed } })),
    isSaving,
    /**
     * Runs what saves the entry, one save at a time. Whoever leaves meanwhile believes that it is on its way: if it turns
     * out not to be saved, it is there when the editor opens again. So it is after a refusal.
     */
    save,
  }
}
