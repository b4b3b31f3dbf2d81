/*
 * Starts one service for all its tests, resets it before each, and lets five operations meet a
 * run-out access token at once to count how often it is renewed.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { type RunningServer, startServer } from '../../server/server.ts'
import { newDevice, signIn } from '../../test/device.ts'

let server: RunningServer

beforeAll(async () => {
  server = await startServer({ control: true })
})
afterAll(() => server.close())
beforeEach(() => control('reset', { seed: 'family' }))

const control = (name: string, body: object) =>
  fetch(`${server.url}/control/${name}`, { method: 'POST', body: JSON.stringify(body) })

const calls = async () =>
  ((await (await fetch(`${server.url}/control/operations`)).json()) as { name: string }[]).map(({ name }) => name)

test('several operations with an expired token share one refresh and its confirmation', async () => {
  const device = await newDevice(server)
  // The one-second life is meant for the token of this sign-in: it is lifted before the
  // operations, so that it doesn't govern the token they renew to.
  await control('settings', { accessTokenSeconds: 1 })
  await signIn(device, 'parent@brisvale.test')
  await control('settings', { accessTokenSeconds: null })
  const { access_token, refresh_token } = device.store.getState()

  await Promise.all([1, 2, 3, 4, 5].map(() => device.run(['permissions', 'getPermissionsForUser'])))

  const state = device.store.getState()
  expect(state.access_token).not.toBe(access_token)
  expect(state.refresh_token).not.toBe(refresh_token)
  expect(state.new_refresh_token).toBe('')
  // The pattern leaves out the first letter to catch both `refreshV2` and `confirmRefresh`; a
  // second renewal would add names to this list.
  expect((await calls()).filter((name) => /efresh/.test(name))).toEqual(['refreshV2', 'confirmRefresh'])
})
