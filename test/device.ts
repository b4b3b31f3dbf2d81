import { IDBFactory } from 'fake-indexeddb'
import { storageFactory } from 'opfs-mock'
import { vi } from 'vitest'
import type { RunningServer } from '../server/server.ts'

/**
 * A device with the app on it, connected to a running server: the real store, workflows and client, without
 * screens. Each call gives another device with an empty storage; `restart` starts the app anew on the same one.
 */
export async function newDevice(
  server: Pick<RunningServer, 'url'>,
  disk = { records: new IDBFactory(), files: storageFactory() },
) {
  vi.resetModules()
  globalThis.indexedDB = disk.records
  Object.defineProperty(navigator, 'storage', { value: disk.files, configurable: true })
  globalThis.location = new URL(server.url) as never
  const app = await import('@/store')
  await import('@/app/workflows')
  await app.persist.start()
  return { ...app, run: app.WorkflowRunner.run, restart: () => newDevice(server, disk) }
}

export type Device = Awaited<ReturnType<typeof newDevice>>

/** Signs in as one of the sample family, or as any account with the sample password. */
export async function signIn(device: Device, email: string, password = 'Brisvale2027') {
  const { sendOperation } = await import('@/api/sendOperation')
  const { comeIn } = await import('@/api/session/leftBehind')
  const query = 'mutation ($inputData: LoginGraphql!) { login(inputData: $inputData) { access_token refresh_token } }'
  const { data } = await sendOperation<{ login: { access_token: string; refresh_token: string } }>(query, {
    inputData: { email, password },
  })
  if (!data) throw new Error(`${email} cannot sign in`)
  const whoIsIt = 'query whoIsIt { meV4 { uid } }'
  const answer = await sendOperation<{ meV4: { uid: string } }>(whoIsIt, undefined, data.login.access_token)
  device.StateHelper.setAll({ ...data.login, userId: answer.data?.meV4.uid })
  await comeIn()
}
