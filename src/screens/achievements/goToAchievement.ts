import { rememberScreen, rootNavigate } from '@/bridge/navigation'
import { achievementNavigateErrorPopUp, requestFailedPopUp } from '@/bridge/popUps'
import type { RouteName } from '@/bridge/routes'
import { sleep } from '@/platform/sleep'
import { type AccountAchievement, FetchStatus, may, type RightWord, StateHelper, store, WorkflowRunner } from '@/store'
import { albumParams, albumSummaries } from '@/workflows/albums/albumSummaries'
import { showOwnSubject } from '@/workflows/subjects/currentSubject'

/** Leads to where an achievement can be reached. The server knows the screen and what it is opened with. */
export async function goToAchievement({ navigationScreenName: screen, navigationParams: params }: AccountAchievement) {
  if (!screen) return
  if (!showOwnSubject()) showWhereAllowed(rights[screen])
  await sleep() // some tabs are there only for one's own
  if (screen === 'AlbumCollections') return openAlbum(params?.id)
  // Whatever is about one Timeline is about the one on screen by now. A name that this version of the app lacks leads nowhere.
  const { timelineId } = store.getState()
  rootNavigate(screen as RouteName, { timelineId, ...params } as never)
}

/** What the screens ask of those who have no child or pet of their own. */
const rights: Record<string, RightWord | undefined> = {
  ContentPicker: 'update_timeline',
  JournalInfo: 'update_timeline',
  AudioRecordInfo: 'update_timeline',
  MeasurementInfo: 'update_timeline',
  TimelineShare: 'create_invitee',
  Timeline: 'create_comments',
}

function showWhereAllowed(right?: RightWord) {
  const state = store.getState()
  if (!right || (!state.groupsOfSubjectsId && may(right)(state))) return
  const open = state.followingAccountSubjects.find(({ timelineId }) => may(right, timelineId)(state))
  if (open) WorkflowRunner.run(['subjects', 'switchToTimeline'], { timelineId: open.timelineId })
}

/** Opens the first of the albums that one of the user's own children or pets has. */
async function openAlbum(ids: unknown) {
  rootNavigate('BrisvaleTab')
  if (!store.getState().accountSubjects.length) return

  let found = findAlbum(ids)
  if (!found) {
    const isWanted = rememberScreen()
    const answer = await WorkflowRunner.run(['albums', 'getAlbumsData'])
    if (!isWanted()) return
    if (answer !== FetchStatus.SUCCESS) return requestFailedPopUp()
    found = findAlbum(ids)
  }
  if (!found) return achievementNavigateErrorPopUp()

  const { album, timelineId } = found
  showOwnSubject(timelineId)
  StateHelper.setAll({ activeAlbumsTab: 'brisvale', isFolder: true })
  rootNavigate('AlbumCollections', albumParams(album))
}

function findAlbum(ids: unknown) {
  const state = store.getState()
  const isMeant = (id: string) => (Array.isArray(ids) ? ids.includes(id) : id === ids)
  for (const { timelineId } of state.accountSubjects) {
    const album = albumSummaries('brisvale', timelineId)(state)?.find(({ id }) => isMeant(id))
    if (album) return { album, timelineId }
  }
}
