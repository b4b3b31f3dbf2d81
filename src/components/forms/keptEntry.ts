import { sayThatItIsKept } from '@/bridge/toasts'
import { randomId } from '@/platform/randomId'
import {
  beginsNextEntry,
  forgetEntry,
  keepEntry,
  letWait,
  persist,
  store,
  type UnsavedEntries,
  unsavedEntriesFor,
} from '@/store'

/** Entries whose editors were left while they were being saved. */
const onTheirWay = new Set<string>()

/** What the device keeps of an editor, from its opening until what is in it is saved or thrown away. */
export function keptEntry<Editor extends keyof UnsavedEntries>(
  editor: Editor,
  id: string,
  hasArrived?: (written: UnsavedEntries[Editor]) => boolean,
) {
  const draftId = randomId()
  const found = unsavedEntriesFor(editor, id).filter((waiting) => !onTheirWay.has(waiting.id))
  const unsaved = found.find(({ entry }) => !hasArrived?.(entry))
  let kept: UnsavedEntries[Editor] | undefined
  let isOver = false

  return {
    /** Names what is written until this editor closes, for `createOnce`. */
    draftId,
    /** What it begins with. */
    unsaved: unsaved?.entry,
    isOver: () => isOver,

    /** To be called once the editor is there: what it has begun with waits nowhere else any more. */
    takeOver() {
      const isDone = (waiting: (typeof found)[number]) => waiting === unsaved || hasArrived?.(waiting.entry)
      for (const waiting of found) if (waiting.id !== id && isDone(waiting)) keepEntry(editor, waiting.id)
    },

    keep(entry: UnsavedEntries[Editor] | undefined) {
      if (isOver) return
      kept = entry
      keepEntry(editor, id, kept)
    },

    /** It is saved, or somebody has thrown it away. */
    forget() {
      isOver = true
      forgetEntry(editor, id, kept)
      keepEntry(editor, draftId)
      persist.flush()
    },

    /** Somebody has left while it is being saved, and believes that it is on its way. */
    leaveOnItsWay() {
      this.forget()
      if (!kept) return
      onTheirWay.add(draftId)
      letWait(editor, id, draftId, kept)
    },

    /** If it was not saved after all, it is there when the editor opens the next time. */
    endOfWay() {
      if (!onTheirWay.delete(draftId)) return
      const waiting = store.getState().unsavedEntries[editor]?.[draftId]
      if (waiting && !hasArrived?.(waiting) && beginsNextEntry(id)) sayThatItIsKept()
    },
  }
}
