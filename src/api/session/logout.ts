import { sessionEndedPopUp } from '@/bridge/popUps'
import { persist, store, WorkflowRunner } from '@/store'
import { stateWithout } from './leftBehind'

/** Ends what somebody waits for who signs out. */
const waiting = new Set<(reason: Error) => void>()

/** Signs out on the server, and 200 ms later on the device, whether the server answers or not. */
export const logout = () => leave(false)

/** Signs out because the service does not know the session any more, and says so. What was not saved waits. */
export const endSession = () => leave(true)

let leaving: Promise<void> | undefined

function leave(hasEndedByItself: boolean) {
  leaving ??= new Promise<void>((resolve) => {
    WorkflowRunner.run(['account', 'logoutRequest'])
    setTimeout(() => {
      leaving = undefined
      for (const end of waiting) end(new Error('The one who asked has signed out'))
      store.setState(stateWithout(store.getState(), hasEndedByItself))
      if (hasEndedByItself) sessionEndedPopUp()
      persist.flush()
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
