import { persist, rootStateKeys, StateHelper, WorkflowRunner } from '@/store'

/** Signs out on the server, and 200 ms later on the device, whether the server answers or not. */
export function logout() {
  WorkflowRunner.run(['account', 'logoutRequest'])
  return new Promise<void>((resolve) => {
    setTimeout(() => {
      StateHelper.reset(...rootStateKeys)
      persist.flush()
      resolve()
    }, 200)
  })
}
