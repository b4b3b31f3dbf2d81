import { analytics } from '@/analytics/analytics'
import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { logFacebookEvent } from '@/analytics/facebook'
import { AnalyticsName, FacebookAnalyticsName } from '@/analytics/names'
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { type FtueStatus, type FtueStep, ftueSteps, isInFirstRun, StateHelper, store } from '@/store'

/** A creation that fails with one of these is reported. */
export const UNRECOVERABLE_STATUSES = ['400', '413', '410', '505']

const recordFTUEstepV2 = graphql(`
  mutation recordFTUEstepV2($inputData: RecordStepGraphql!) {
    recordFTUEstepV2(inputData: $inputData) {
      uid
      payload
      step
    }
  }
`)

const recordedSteps = graphql(`
  query MeV4FirstRun {
    meV4 {
      ftue_logs {
        step
        payload
      }
    }
  }
`)

/** How far a new user has come. */
export const firstRun = {
  async recordFTUEstep({ step, payload }: { step: string; payload: string }) {
    try {
      return (await request(recordFTUEstepV2, { inputData: { isFTUEcompleted: 0, step, payload } })).recordFTUEstepV2
    } catch {
      return false
    }
  },
}

/** The steps from which another device can go on. */
const resumable: FtueStep[] = [ftueSteps.STEP_1, ftueSteps.STEP_4, ftueSteps.STEP_9, ftueSteps.STEP_END]

/** Moves the first run to a step. */
export async function trackingFTUE(step: FtueStep, payload: FtueStatus['payload']) {
  StateHelper.setAll({ ftueStatus: { step, payload }, isFirstRunEndUnsent: step === ftueSteps.STEP_END })
  if (step === ftueSteps.STEP_END) await sendFirstRunEnd()
  else if (resumable.includes(step)) await firstRun.recordFTUEstep({ step, payload: JSON.stringify(payload) })
}

/** Without a connection it is sent again later: the next sign-in would lead back into the first run. */
export async function sendFirstRunEnd() {
  const { isFirstRunEndUnsent, ftueStatus } = store.getState()
  if (!isFirstRunEndUnsent || !ftueStatus) return
  const payload = JSON.stringify(ftueStatus.payload)
  if (await firstRun.recordFTUEstep({ step: ftueSteps.STEP_END, payload })) StateHelper.reset('isFirstRunEndUnsent')
}

/** Whoever is invited to a Timeline does not have to make one first. What they have entered for it waits until they do. */
export const setFTUEOnPause = () => {
  const params = store.getState().ftueStatus?.payload?.params ?? {}
  return trackingFTUE(ftueSteps.STEP_START, { screenStatus: '', params, ftueIsCompleted: false })
}

/** Whoever does not invite the family now is shown the albums next. */
export function leaveInvitationStep(info: 'later' | 'close_invite') {
  if (store.getState().ftueStatus?.step !== ftueSteps.STEP_9) return
  trackingFTUE(ftueSteps.STEP_10, { screenStatus: '', params: {}, ftueIsCompleted: false })
  analytics.logEvent({ eventName: AnalyticsName.FTUE, params: { step: ftueSteps.STEP_10, info } })
}

/** Ends it at once, whether or not the server answers. */
export function endFirstRun() {
  if (!isInFirstRun(store.getState())) return
  trackingFTUE(ftueSteps.STEP_END, { screenStatus: 'EndFTUE', params: {}, ftueIsCompleted: true })
  logAppsflyerEvent(AppsflyerEvent.ftueComplete)
  logFacebookEvent({ eventName: FacebookAnalyticsName.CompleteFTUE })
  analytics.logEvent({
    eventName: AnalyticsName.FTUE,
    params: { step: ftueSteps.STEP_END, info: 'ftue_finished' },
  })
}

/** The step to go on from: the one this device knows, else the last one the server knows. */
export async function setFTUESatus(
  known: FtueStatus | null,
): Promise<{ [K in keyof FtueStatus]: FtueStatus[K] | null }> {
  if (known?.step && known.payload) return { step: known.step, payload: known.payload }
  const latest = await lastRecordedStatus()
  if (!latest) return { step: null, payload: null }
  StateHelper.setIn(['ftueStatus'], latest)
  return latest
}

/** What the server was told last, by whatever device. Once the first run has ended, nothing begins it again. */
export async function lastRecordedStatus(): Promise<FtueStatus | undefined> {
  const ask = () => request(recordedSteps)
  const logs = (await ask().catch(ask)).meV4.ftue_logs // at once: people wait for what they have shared, also offline
  const latest = logs.find(({ step }) => step === ftueSteps.STEP_END) ?? logs.at(-1)
  return latest && { step: latest.step as FtueStep, payload: JSON.parse(latest.payload) }
}
