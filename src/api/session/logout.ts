import { persist, rootStateKeys, StateHelper, WorkflowRunner } from '@/store'

/** Ends what somebody waits for who signs out. */
const waiting = new Set<(reason: Error) => void>()

/** Signs out on the server, and 200 ms later on the device, whether the server answers or not. */
export function logout() {
  WorkflowRunner.run(['account', 'logoutRequest'])
  return new Promise<void>((resolve) => {
    setTimeout(() => {
      for (const end of waiting) end(new Error('The one who asked has signed out'))
      StateHelper.reset(...rootStateKeys)
      persist.flush()
      resolve()
    }, 200)
  })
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
