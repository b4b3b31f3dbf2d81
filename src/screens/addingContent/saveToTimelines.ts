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
 * is called before they have come to this device: if the app were closed by then, whatever is still chosen would be added
 * again.
 */
export async function saveToTimelines(
  posts: PostDraft[],
  onCreated = () => {},
): Promise<TimelineUpload[] | Error | ErrorText> {
  const taken = posts.map(({ link = '' }) => ({ uri: link }))
  const noteAnswer = takenPhotos.noteSending(taken)
  try {
    const created = await WorkflowRunner.run(['media', 'handleCreatePosts'], { posts })
    if (hasFailed(created)) return created
    for (const photo of taken) takenPhotos.putBack(photo, true) // the picker lists them until its screen goes
    onCreated()
    StateHelper.setIn(['filterTimeline'], null) // it would hide them
    const items = [created].flat()
    await postArrives(items[0]?.postId)
    // The next picker marks them, whichever of these Timelines it is for.
    for (const timelineId of new Set(items.flatMap(({ timelineIds = [] }) => timelineIds))) {
      WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId })
    }
    takenPhotos.forget(taken)
    return items
  } catch (error) {
    somethingWentWrongPopUp()
    return error as Error
  } finally {
    noteAnswer()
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
