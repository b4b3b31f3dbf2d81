import { useState } from 'react'
import { useStore } from 'zustand'
import { askWhoseStays, whoseStays } from '@/bridge/othersChanges'
import { keepEntry, persist, store, useCustomSelector } from '@/store'
import { changedElsewhere, photoOf } from '@/workflows/othersChanges'

export const unsentEditOf = (id: string) => store.getState().unsavedEntries.file?.[id]

/**
 * Keeps the edited form of a photo or video until it is sent. `before` is the address of the stored one. An earlier form,
 * which was edited further, may have been sent without an answer.
 */
export function keepEditedFile(id: string, photo: string, before: string) {
  const earlier = unsentEditOf(id)
  const replaces = earlier ? [...(earlier.replaces ?? []), { photo: earlier.photo }] : [{ photo: before }]
  keepEntry('file', id, { photo, replaces })
  persist.flush()
}

/**
 * Whether somebody else has edited the photo or video since, so that nothing may be sent: whoever has edited it here
 * chooses first what stays.
 */
export function asksWhoseFileStays(
  id: string,
  stored: Parameters<typeof photoOf>[0],
  isThere: () => boolean,
  send: () => unknown,
) {
  const edited = unsentEditOf(id)
  if (!edited) return false
  const { photo, replaces = [] } = edited
  const now = { photo: photoOf(stored, [edited, ...replaces]) }
  if (!Object.keys(changedElsewhere(now, { photo }, replaces)).length) return false
  askWhoseStays({
    isThere,
    others: [now],
    keepOwn() {
      keepEntry('file', id, { ...edited, replaces: [...replaces, now] })
      send()
    },
    takeOthers: () => keepEntry('file', id),
  })
  return true
}

/**
 * The edited file of a post or an album item for which there is no place yet. It waits there, also when the app is
 * killed, until it is sent again or given up.
 */
export function useUnsentEdit(id: string | undefined, isSaving: boolean, send: (uri: string) => void) {
  const editedFile = useCustomSelector((state) => state.unsavedEntries.file?.[id ?? '']?.photo)
  const isAsked = !!useStore(whoseStays)
  /** What somebody leaves for later. They are asked about it when the post is opened again. */
  const [putOff, setPutOff] = useState<readonly string[]>([])
  const isDue = editedFile && !putOff.includes(editedFile) && !isSaving && !isAsked
  return {
    /** It is shown in the place of the present one. */
    editedFile,
    /** What can be done about it, while there is something to ask. */
    unsent: isDue
      ? {
          retry: () => send(editedFile),
          putOff: () => setPutOff((others) => [...others, editedFile]),
          discard: () => id && keepEntry('file', id),
        }
      : undefined,
  }
}
