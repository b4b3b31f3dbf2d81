import { sessionEndedPopUp } from '@/bridge/popUps'
import { hideAll } from '@/bridge/toasts'
import { pushMessaging } from '@/platform/services/pushMessaging'
import { sleep } from '@/platform/sleep'
import { type Leaving, persist, StateHelper, store, WorkflowRunner } from '@/store'
import { clearDevice, isAnythingWaiting, stateWithout } from './leftBehind'
import { finishWork } from './workToFinish'

/** Ends what somebody waits for who signs out. */
const waiting = new Set<(reason: Error) => void>()

/** Signs out on the server, and 200 ms later on the device, whether the server answers or not. */
export const logout = () => leave('signedOut')

/** Leaves an account that is no more. Nothing waits for its owner. */
export const leaveDeletedAccount = () => leave('deleted')

/** Signs out because the service does not know the session any more, and says so. What was not saved waits. */
export const endSession = () => leave('ended')

let leaving: Promise<void> | undefined

function leave(why: Leaving) {
  leaving ??= signOut(why).finally(() => {
    leaving = undefined
  })
  return leaving
}

async function signOut(why: Leaving) {
  StateHelper.setIn(['leaving'], why)
  endSessionOnServer()
  if (why === 'ended') await finishWork()
  await sleep(200)
  await finishLeaving()
}

/** Ends the session of this device on the server, too, once there is a connection. */
export function endSessionOnServer() {
  const { refresh_token, new_refresh_token } = store.getState()
  // The server may have forgotten the old token already.
  const token = new_refresh_token || refresh_token
  if (token) StateHelper.mergeIn(['unsentSignOuts'], [token])
  persist.flush()
  WorkflowRunner.run(['account', 'logoutRequest'])
}

/** Signs out on the device. At the start of the app, this finishes a sign-out in whose middle it was killed. */
export async function finishLeaving() {
  const { leaving, userId } = store.getState()
  if (!leaving) return
  for (const end of waiting) end(new Error('The one who asked has signed out'))
  store.setState(stateWithout(store.getState(), leaving))
  hideAll()
  if (leaving === 'ended') sessionEndedPopUp(isAnythingWaiting(userId))
  persist.flush()
  if (leaving === 'ended') await pushMessaging.clearShown().catch(() => {})
  else await clearDevice()
}

/**
 * Waits for something, and fails when the one who asked for it has signed out meanwhile: whatever comes next would
 * be sent in the name of the next one, or written into their state.
 */
export function whileSignedIn<T>(work: Promise<T>): Promise<T> {
  return new Promise<T>((resolve, reject) => {
    waiting.add(reject)
    work.then(resolve, reject).finally(() => waiting.delete(reject))
  })
}
