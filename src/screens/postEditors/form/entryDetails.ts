import type { EditedEntry } from '@/bridge/routeRecords'
import { endTag } from '@/components/details/tagState'
import { convertDateToStringForSending } from '@/formats/dates'
import { presentDate } from '@/formats/serverClock'
import type { Corrections, UnsavedDetails } from '@/store'
import { cardDraftById } from '@/workflows/albums/cardDrafts'
import { MAX_TAGS } from '@/workflows/posts/tags'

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

/** The details of something that a card is to hold: its editor can bring back others that were written long ago. */
export async function latestDetails(draftId: string) {
  const draft = cardDraftById(draftId)
  return (
    draft &&
    detailsOf({ ...draft, date: convertDateToStringForSending(draft.contentDate ?? draft.date), postTags: draft.tags })
  )
}

/** The same details as they are sent. */
export const sentDetailsOf = ({ caption, date, location, tags }: UnsavedDetails) =>
  ({
    caption,
    location: location.trim(),
    date: convertDateToStringForSending(date),
    tags: endTag(tags, MAX_TAGS).tagsArray,
  }) satisfies Record<keyof Omit<UnsavedDetails, keyof Corrections>, unknown>
