import { persist, rootStateKeys, StateHelper, WorkflowRunner } from '@/store'

let signOuts = 0

/** Signs out on the server, and 200 ms later on the device, whether the server answers or not. */
export function logout() {
  WorkflowRunner.run(['account', 'logoutRequest'])
  return new Promise<void>((resolve) => {
    setTimeout(() => {
      signOuts++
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
export async function whileSignedIn<T>(work: Promise<T>): Promise<T> {
  const before = signOuts
  const result = await work
  if (signOuts !== before) throw new Error('The one who asked has signed out')
  return result
}
