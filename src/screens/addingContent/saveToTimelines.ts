import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { type PostDraft, store, type TimelineUpload, WorkflowRunner } from '@/store'
import { getUpdatedPosts } from '@/workflows/updates'

/** Makes posts of drafts. Gives the created items, or nothing once the person has been told why not. */
export async function saveToTimelines(posts: PostDraft[]): Promise<TimelineUpload[] | undefined> {
  try {
    const created = await WorkflowRunner.run(['media', 'handleCreatePosts'], { posts })
    if (!created) return undefined
    await getUpdatedPosts()
    const { timelineId } = store.getState()
    if (timelineId) WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId }) // the next picker marks them
    return [created].flat()
  } catch {
    somethingWentWrongPopUp()
    return undefined
  }
}
