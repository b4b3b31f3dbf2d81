import { sessionEndedPopUp } from '@/bridge/popUps'
import { persist, store, WorkflowRunner } from '@/store'
import { clearDevice, type Leaving, stateWithout } from './leftBehind'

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
  leaving ??= new Promise<void>((resolve) => {
    WorkflowRunner.run(['account', 'logoutRequest'])
    setTimeout(async () => {
      leaving = undefined
      for (const end of waiting) end(new Error('The one who asked has signed out'))
      store.setState(stateWithout(store.getState(), why))
      if (why === 'ended') sessionEndedPopUp()
      persist.flush()
      if (why !== 'ended') await clearDevice()
      resolve()
    }, 200)
  })
  return leaving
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
