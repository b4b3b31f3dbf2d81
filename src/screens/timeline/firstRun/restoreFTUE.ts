import { messageOf } from '@/api/failures'
import { rootNavigate } from '@/bridge/navigation'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { crashReporter } from '@/platform/services/crashReporter'
import { ftueSteps, ownsTimeline, type RootState, StateHelper, store, WorkflowRunner } from '@/store'
import { lastRecordedStatus, trackingFTUE } from '@/workflows/account/firstRun'
import { firstSubjectParams, takeUpFirstSubject } from '@/workflows/account/firstSubject'
import { shownPosts } from '@/workflows/posts/shownPosts'

/** Finds where the first run was left, here or on another device, and opens what belongs there. */
export async function restoreFTUE() {
  const isKnown = await learnStep()
  if (firstSubjectParams(store.getState()) !== false && !(await takeUpFirstSubject())) {
    const params = firstSubjectParams(store.getState())
    if (params !== false) rootNavigate('AddBabyPet', params)
    return
  }
  const { ftueStatus, albumsData } = store.getState()
  const step = ftueStatus?.step ?? ftueSteps.STEP_START
  if (step === ftueSteps.STEP_START && isKnown && ownsTimeline()(store.getState())) {
    await trackingFTUE(ftueSteps.STEP_4, { screenStatus: '', params: {}, ftueIsCompleted: false })
  }
  if (step === ftueSteps.STEP_8) await goOnWithPhotos()
  if (step === ftueSteps.STEP_10 && !albumsData) WorkflowRunner.run(['albums', 'getAlbumsData'])
}

/** Gives whether all that is known of the first run has been heard. Without a connection this device's word has to do. */
async function learnStep() {
  try {
    const recorded = await lastRecordedStatus()
    const { ftueStatus } = store.getState()
    // This device knows its own steps best, but not that the first run has long ended on another one.
    const isKnownHere = !!ftueStatus?.step && !!ftueStatus.payload
    if (recorded && (!isKnownHere || recorded.step === ftueSteps.STEP_END)) {
      StateHelper.setIn(['ftueStatus'], recorded)
    }
    return true
  } catch (error) {
    crashReporter.message(`restoreFTUE err: ${messageOf(error)}`, 'debug')
    return false
  }
}

async function goOnWithPhotos() {
  if (goOnAfterFirstMoment()) return
  const { timelineId } = store.getState()
  if (timelineId && ownsTimeline(timelineId)(store.getState()) && (await requestMediaLibrary())) {
    rootNavigate('ContentPicker', { timelineId })
  }
}

/** Something that the parents have added themselves. */
export const hasFirstMoment = (state: RootState) => !!shownPosts(state)?.some(({ type }) => type !== 'birthday')

/** Whoever was to choose photos but has kept something else, or was interrupted right after it, need not choose more. */
export function goOnAfterFirstMoment() {
  const state = store.getState()
  const isDone = state.ftueStatus?.step === ftueSteps.STEP_8 && ownsTimeline()(state) && hasFirstMoment(state)
  if (isDone) trackingFTUE(ftueSteps.STEP_9, { screenStatus: '', params: {}, ftueIsCompleted: false })
  return isDone
}
