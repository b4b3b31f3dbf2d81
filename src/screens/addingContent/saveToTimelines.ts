import { hasFailed } from '@/api/failures'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import {
  type ErrorText,
  type PostDraft,
  postById,
  StateHelper,
  store,
  type TimelineUpload,
  WorkflowRunner,
} from '@/store'
import { bringSavedPosts } from '@/workflows/updates'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'

/**
 * Makes posts of drafts. Gives the created items, or what went wrong once the person has been told why not. `onCreated`
 * forgets at once what would be added again if the app were closed before their Timeline has come.
 */
export async function saveToTimelines(
  posts: PostDraft[],
  onCreated = () => {},
): Promise<TimelineUpload[] | Error | ErrorText> {
  try {
    const created = await WorkflowRunner.run(['media', 'handleCreatePosts'], { posts })
    if (hasFailed(created)) return created
    onCreated()
    for (const { link = '' } of posts) takenPhotos.putBack({ uri: link }, true)
    StateHelper.setIn(['filterTimeline'], null) // it would hide them
    const items = [created].flat()
    await postArrives(items[0]?.postId)
    // The next picker marks them, whichever of these Timelines it is for.
    for (const timelineId of new Set(items.flatMap(({ timelineIds = [] }) => timelineIds))) {
      WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId })
    }
    return items
  } catch (error) {
    somethingWentWrongPopUp()
    return error as Error
  }
}

/** The Timeline brings new posts by itself while it is open. If it was first, nobody waits for another sync. */
async function postArrives(postId?: string) {
  const isThere = () => !!postById(postId)(store.getState())
  if (isThere()) return
  await new Promise<void>((resolve) => {
    const stop = store.subscribe(() => isThere() && end())
    const end = () => {
      stop()
      resolve()
    }
    bringSavedPosts().finally(end)
  })
}
