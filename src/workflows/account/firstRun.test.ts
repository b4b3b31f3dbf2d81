/*
 * Checks that progress through the first run is kept by the server and picked up by other devices
 * of the same account. One user serves both tests, and nothing is reset in between, so the second
 * starts from the steps recorded by the first.
 */
import { beforeAll, expect, test } from 'vitest'
import { createUser } from '../../../server/accounts/users.ts'
import { newDevice, signIn } from '../../../test/device.ts'
import { control, server } from '../../../test/service.ts'

beforeAll(() => {
  createUser(server.service.db, { email: 'new@brisvale.test', password: 'Brisvale2027' })
})

/**
 * Every call is another device signed in to the same account. The workflow is imported after the
 * device is made and handed out together with it.
 */
async function phone() {
  const device = await newDevice(server)
  await signIn(device, 'new@brisvale.test')
  return { ...device, ...(await import('./firstRun')) }
}

test('another device goes on from the last step that the server was told', async () => {
  const { ftueSteps, setFTUESatus, trackingFTUE } = await phone()
  expect(await setFTUESatus(null)).toEqual({ step: null, payload: null })

  const payload = { screenStatus: 'name', params: { type: 'child' } }
  await trackingFTUE(ftueSteps.STEP_1, payload)
  await trackingFTUE(ftueSteps.STEP_4, { ...payload, params: { name: 'Mia' } })
  await trackingFTUE(ftueSteps.STEP_5, { ...payload, screenStatus: 'congratulationModalVisible:1' })

  const other = await phone()
  // Step 5, with its congratulation modal, is not a place to resume from: the other device gets
  // step 4 with its own params.
  const status = { step: ftueSteps.STEP_4, payload: { screenStatus: 'name', params: { name: 'Mia' } } }
  expect(await other.setFTUESatus(null)).toEqual(status)
  expect(other.store.getState().ftueStatus).toEqual(status)
})

test('without a connection the first run ends all the same, and the server hears of it later', async () => {
  const { ftueSteps, persist, restart, store, trackingFTUE } = await phone()
  await control('fail', { operation: 'recordFTUEstepV2', status: 500 })
  await trackingFTUE(ftueSteps.STEP_END, { screenStatus: 'EndFTUE', params: {}, ftueIsCompleted: true })
  expect(store.getState().ftueStatus?.step).toBe('END')
  // Writes the state out before the restart, so that the end the server missed is still known
  // afterwards and can be sent.
  persist.flush()
  await restart()
  await (await import('./firstRun')).sendFirstRunEnd()
  expect((await (await phone()).setFTUESatus(null)).step).toBe('END')
})
