import type { EditedEntry } from '@/bridge/routeRecords'
import { presentDate } from '@/formats/serverClock'
import type { UnsavedDetails } from '@/store'

const nameOf = (tag: NonNullable<EditedEntry['postTags']>[number]) => {
  if (typeof tag === 'string') return tag
  return 'tag' in tag ? tag.tag.name : tag.name
}

/** What an editor begins with: the details of the entry, or those of a new one. */
export const detailsOf = (entry?: EditedEntry): UnsavedDetails => ({
  caption: entry?.caption ?? '',
  date: (entry?.date ? new Date(entry.date) : presentDate()).toISOString(),
  location: entry?.location ?? '',
  tags: { tag: '', tagsArray: entry?.postTags?.map(nameOf) ?? [] },
})
