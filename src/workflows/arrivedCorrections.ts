import type { SharedFields } from '@/bridge/othersChanges'
import { convertDateToStringForSending } from '@/formats/dates'
import { keepEntry, postById, type SharedEditor, store } from '@/store'
import { itemById } from './albums/cardItems'
import { isDeletedHere } from './ownDeletions'

const editors = Object.keys({
  caption: true,
  location: true,
  date: true,
  journal: true,
  measurement: true,
} satisfies Record<SharedEditor, true>) as SharedEditor[]

/**
 * To be called after each sync. A correction whose saving got no answer is kept, to be saved again. Once it has turned out
 * to be stored it ends, and with what somebody has deleted themselves.
 */
export function dropArrivedCorrections() {
  const { unsavedEntries, lostPlaces } = store.getState()
  for (const editor of editors) {
    for (const [name, entry] of Object.entries(unsavedEntries[editor] ?? {})) {
      // One whose editor was left while it was being saved waits under a name of its own.
      const id = lostPlaces[name] ?? name
      if (isStored(id, entry) || (isDeletedHere(id) && !storedFields(id))) keepEntry(editor, name)
    }
  }
}

/** Another photo is kept until it is sent: that its post knows of it doesn't mean that its file is there. */
function isStored<Entry extends { changed?: string[] }>(id: string, entry: Entry) {
  const { changed } = entry
  const stored: Record<string, unknown> | undefined = changed && storedFields(id)
  return !!stored && Object.entries(entry).every(([name, value]) => !changed?.includes(name) || stored[name] === value)
}

/** What can be corrected about something stored, as its editors hold it. */
function storedFields(id: string) {
  const state = store.getState()
  const post = postById(id)(state)
  const item = post ? undefined : itemById(state, id)
  const { caption, location, date } = post ?? item ?? {}
  const fields = {
    caption: caption ?? '',
    content: post?.content ?? item?.journalText ?? '',
    location: location ?? '',
    date: convertDateToStringForSending(date),
    weight: post?.weight ?? 0,
    height: post?.height ?? 0,
  } satisfies Omit<SharedFields, 'photo'>
  return post || item ? fields : undefined
}
