import { persist, rootStateKeys, StateHelper, WorkflowRunner } from '@/store'

let signOuts = 0

/** Changes with every sign-out, which tells whether an answer still finds the one who asked. */
export const currentSession = () => signOuts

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
