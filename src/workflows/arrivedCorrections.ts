import { convertDateToStringForSending } from '@/formats/dates'
import { keepEntry, postById, store } from '@/store'
import { itemById } from './albums/cardItems'

/** Under which name the caption of a stored post or album item is kept while it is written. */
const caption = 'caption '
export const captionOf = (id: string) => `${caption}${id}`

/**
 * To be called after each sync. A correction whose saving got no answer is kept, to be saved again. Once it has turned out
 * to be stored it ends: others may write on from there, and would find its old text over theirs.
 */
export function dropArrivedCorrections() {
  const { text = {}, journal = {}, measurement = {} } = store.getState().unsavedEntries
  for (const [name, written] of Object.entries(text)) {
    if (name.startsWith(caption) && storedFields(name.slice(caption.length))?.caption === written)
      keepEntry('text', name)
  }
  for (const [id, entry] of Object.entries(journal)) if (isStored(id, entry)) keepEntry('journal', id)
  for (const [id, entry] of Object.entries(measurement)) {
    if (isStored(id, { ...entry, date: convertDateToStringForSending(entry.date) })) keepEntry('measurement', id)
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
  if (item) return { caption: item.caption ?? '', content: item.journalText ?? '' }
  return (
    post && {
      caption: post.caption ?? '',
      content: post.content ?? '',
      date: convertDateToStringForSending(post.date),
      weight: post.weight ?? 0,
      height: post.height ?? 0,
    }
  )
}
