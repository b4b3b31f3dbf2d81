import { hasFailed, type SaveResult } from '@/api/failures'
import type { RootParams } from '@/bridge/routes'
import { showToast } from '@/bridge/toasts'
import { WorkflowRunner } from '@/store'
import { bringCopies, latestPost, tellIfRefused } from '@/workflows/updates'

/** A post of the Timeline, or an item of an album card. */
type Entry = Pick<RootParams['KeywordsScreen'], 'timelinePostData' | 'albumPostData'>

/** The keywords of an entry and those to choose from, or why they did not come. */
export async function loadKeywords({ timelinePostData, albumPostData }: Entry) {
  if (timelinePostData) {
    return WorkflowRunner.run(['media', 'getTimelinePostTags'], { postUid: timelinePostData.uid })
  }
  const albumPostUid = albumPostData?.albumCollectionMediaUid ?? ''
  return WorkflowRunner.run(['albums', 'getAlbumTags'], { albumPostUid })
}

/** Refused is what belongs to something that the user can't change any more: they know by then. */
export const saveKeywords = (entry: Entry, tags: string[]): Promise<SaveResult> =>
  entry.timelinePostData
    ? savePostKeywords(entry.timelinePostData, tags)
    : saveItemKeywords(entry.albumPostData as NonNullable<Entry['albumPostData']>, tags)

async function savePostKeywords(post: NonNullable<Entry['timelinePostData']>, tags: string[]): Promise<SaveResult> {
  const latest = await latestPost(post.uid)
  if (latest === false) return 'failed'
  const { date } = latest ?? post
  const result = await WorkflowRunner.run(['timeline', 'updateTimelinePostMetadata'], { ...post, date, tags })
  if (await tellIfRefused(result)) return 'refused'
  if (hasFailed(result)) return 'failed'
  await bringCopies()
  showToast('timelinePostEditedToast', { context: 4 }, { id: 'timelinePostEditedToast' })
  return 'saved'
}

async function saveItemKeywords(item: NonNullable<Entry['albumPostData']>, tags: string[]): Promise<SaveResult> {
  const result = await WorkflowRunner.run(['albums', 'updateAlbumPostMetadata'], { ...item, tags })
  if (await tellIfRefused(result)) return 'refused'
  if (hasFailed(result)) return 'failed'
  await bringCopies()
  return 'saved'
}
