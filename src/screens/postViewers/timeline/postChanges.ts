import { askWhoseStays, type SharedFields } from '@/bridge/othersChanges'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { showToast } from '@/bridge/toasts'
import type { SubmittedText } from '@/components/postSheets/useKeptField'
import { convertDateToStringForSending } from '@/formats/dates'
import { postById, store, type TimelinePost, WorkflowRunner } from '@/store'
import { changedElsewhere } from '@/workflows/othersChanges'
import { bringCopies, getUpdatedPosts, latestPost, tellIfRefused } from '@/workflows/updates'

export interface NewMetadata extends SubmittedText {
  captionValue?: string
  locationValue?: string
  dateValue?: string
  /** Whether the message leads to the post. */
  showTapableToaster?: boolean
}

type Described = Pick<TimelinePost, 'id' | 'date'> & { caption?: string | null; location?: string | null }

const describe = ({ caption, location, date }: Described) => ({
  caption: caption ?? '',
  location: location ?? '',
  date: convertDateToStringForSending(date),
})

/** What somebody else has written there since, if anything: in a post, or in an album item. */
export function writtenElsewhere(stored: Described, change: NewMetadata) {
  const { captionValue, locationValue, dateValue, replaces } = change
  const changes = {
    ...(captionValue !== undefined && { caption: captionValue }),
    ...(locationValue !== undefined && { location: locationValue }),
    ...(dateValue !== undefined && { date: convertDateToStringForSending(dateValue) }),
  }
  const others = changedElsewhere(describe(stored), changes, replaces)
  return Object.keys(others).length ? others : undefined
}

/** Lets whoever has corrected something choose what stays of it. */
export const askAbout = (
  others: Partial<SharedFields>,
  change: NewMetadata,
  isThere: () => boolean,
  save: (change: NewMetadata) => void,
) =>
  askWhoseStays({
    isThere,
    others: [others],
    keepOwn() {
      change.mayReplace(others)
      save({ ...change, replaces: [...change.replaces, others] })
    },
    takeOthers: change.takeOthers,
  })

/**
 * Changes what is written about a post, and tells of it. `'gone'` says that the post, or the right to change it, is no
 * longer there, which people have heard of, and `'deleted'` that the screen which shows it is about to say so and closes.
 * Where somebody else has written since, that is the answer, and nothing is sent.
 */
export async function changeMetadata(
  post: TimelinePost,
  change: NewMetadata,
): Promise<'changed' | 'gone' | 'deleted' | 'failed' | Partial<SharedFields>> {
  const { captionValue, locationValue, dateValue, showTapableToaster } = change
  const stored = await latestPost(post.id)
  if (stored === false) return 'failed'
  if (!postById(post.id)(store.getState())) return 'deleted'
  const others = stored && writtenElsewhere(stored, change)
  if (others) return others
  const answer = await WorkflowRunner.run(['timeline', 'updateTimelinePostMetadata'], {
    uid: post.id,
    date: dateValue ?? stored?.date ?? post.date,
    type: post.type,
    ...(captionValue !== undefined && { caption: captionValue }),
    ...(locationValue !== undefined && { location: locationValue }),
  })
  if (await tellIfRefused(answer)) return 'gone'
  if (!answer || typeof answer === 'string') return 'failed'

  await bringCopies()
  const context = locationValue !== undefined ? 3 : captionValue !== undefined ? 1 : 2
  const data = { postId: showTapableToaster ? post.id : undefined, context } as const
  showToast('timelinePostEditedToast', data, { id: 'timelinePostEditedToast' })
  return 'changed'
}

/** Deletes a post. People hear of it when that fails, and the post stays. */
export async function deletePost({ id }: TimelinePost): Promise<boolean> {
  const isDeleted = await WorkflowRunner.run(['media', 'deletePosts'], { postIds: [id] })
  if (isDeleted) await getUpdatedPosts()
  else somethingWentWrongPopUp()
  return !!isDeleted
}
