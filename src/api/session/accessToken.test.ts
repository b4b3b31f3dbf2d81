/*
 * Puts the renewal of access tokens to the test through the client's `request`, against a test
 * service that can be told to fail, refuse or delay an operation. Before each test a parent signs
 * in with a token that lasts one second, less than the 30 that must be left, so the first
 * operation has to refresh. The outcome is read from the store and from the names of the
 * operations that reached the service, in their order.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { type Device, newDevice, signIn } from '@/../test/device.ts'
import { calls, control, server } from '@/../test/service.ts'

let device: Device

/** Signed in, with an access token that has to be renewed at the next operation. */
beforeEach(async () => {
  await control('reset', { seed: 'family' })
  await control('settings', { accessTokenSeconds: 1 })
  device = await newDevice(server)
  await signIn(device, 'parent@brisvale.test')
  // Left at one second, the renewed tokens would soon need another refresh too, and the counts
  // below would not hold.
  await control('settings', { accessTokenSeconds: null })
})

/** Sends an operation as the signed-in user and tells whether it was answered. */
async function ask() {
  const { request } = await import('../client')
  return request<{ meV4: object }, Record<string, never>>('{ meV4 { uid } }' as never).then(
    () => true,
    () => false,
  )
}

test('several operations with an expired token share one refresh and its confirmation', async () => {
  const { access_token, refresh_token } = device.store.getState()

  await Promise.all([1, 2, 3, 4, 5].map(ask))

  const state = device.store.getState()
  expect(state.access_token).not.toBe(access_token)
  expect(state.refresh_token).not.toBe(refresh_token)
  expect(state.new_refresh_token).toBe('')
  // The pattern leaves out the first letter to match both `refreshV2` and `confirmRefresh`.
  expect((await calls()).filter((name) => /efresh/.test(name))).toEqual(['refreshV2', 'confirmRefresh'])
})

test('a lost confirmation costs one failed operation, not the session', async () => {
  await control('fail', { operation: 'confirmRefresh', drop: true })
  await ask()
  // The new pair was stored before the confirmation was sent, so the new refresh token is still
  // pending beside the old one.
  const { refresh_token, new_refresh_token } = device.store.getState()
  expect(new_refresh_token).not.toBe(refresh_token)

  // The server has forgotten the old refresh token; the next refresh fails and adopts the pending one.
  device.StateHelper.setIn(['access_token'], '')
  const { isRefusal } = await import('../failures')
  const { freshAccessToken } = await import('./accessToken')
  // The operation's name only goes into reports here. What the service refuses is the refresh
  // token, and `refresh` turns that into a plain error, lest the caller take it for an answer to
  // its own operation.
  const failure = await freshAccessToken('acceptInviteeV2').catch((error) => error)
  expect([failure instanceof Error, isRefusal(failure)]).toEqual([true, false]) // nobody has refused the invitation
  expect(device.store.getState().refresh_token).toBe(new_refresh_token)
  expect(await ask()).toBe(true)
})

test('a refused refresh signs out, and says so', async () => {
  await control('settings', { refuseRefresh: true })
  await ask()
  await vi.waitFor(() => expect(device.store.getState().popUpQueue.queue).toHaveLength(1))
  // Both are put over the current state below, which leaves them out of the comparison.
  const { popUpQueue, leftBehind } = device.data
  // The server may still have to hear of it.
  await expect
    .poll(() => ({ ...device.store.getState(), popUpQueue, leftBehind }))
    .toEqual({ ...device.data, isPushTokenObsolete: true })
})

test('a refused access token is renewed at once, and the operation sent a second time only', async () => {
  await ask()
  const { db } = server.service
  const before = (await calls()).length
  // The changed token is not the newest one issued, so the rule against renewing a token that has
  // only just come does not hold it back.
  device.StateHelper.setIn(['access_token'], `${device.store.getState().access_token}x`)
  expect(await ask()).toBe(true)
  expect((await calls()).slice(before)).toEqual(['meV4', 'refreshV2', 'confirmRefresh', 'meV4'])

  const isSignedOut = vi.waitFor(() => expect(device.store.getState().authorized).toBe(false))
  // The newest token has worked before, so its refusal still leads to a refresh. That is refused
  // as well, and with no pending token to fall back on the session ends.
  db.run`DELETE FROM sessions` // a new password, on another device
  expect(await ask()).toBe(false)
  await isSignedOut
})

test('a service that refuses the tokens it gives is not asked for one after another', async () => {
  await control('fail', { operation: 'meV4', times: 20, message: 'Unauthorized' })
  // The first round renews the expired token. The new one is refused at its first use, so for a
  // minute no further refresh is tried; otherwise there would be more than one.
  for (let i = 0; i < 5; i++) expect(await ask()).toBe(false)
  expect((await calls()).filter((name) => name === 'refreshV2')).toHaveLength(1)
})

test('a server that fails or cannot be reached changes nothing, whoever answers in its place', async () => {
  const before = device.store.getState()
  for (const fault of [{ drop: true }, { message: 'Internal server error' }]) {
    await control('fail', { operation: 'refreshV2', ...fault })
    expect(await ask()).toBe(false)
  }
  // The first body has neither `data` nor `errors` and counts as no answer at all. The second is
  // read as an answer, but its failure must not pass for a refusal, which would end the session.
  for (const answer of [{ message: 'Bad gateway' }, { errors: [{ message: 'Service unavailable' }] }]) {
    vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json(answer, { status: 503 }))
    expect(await ask()).toBe(false)
  }
  expect(device.store.getState()).toEqual(before)
})

test('what somebody asks while signing out is not sent in the name of the next one', async () => {
  const { logout } = await import('./logout')
  const signingOut = logout()
  await control('fail', { operation: 'refreshV2', delayMs: 400 })
  const asking = ask()
  await signingOut
  await signIn(device, 'viewer@brisvale.test')
  expect(await asking).toBe(false)
  expect((await calls()).filter((name) => name === 'meV4')).toHaveLength(2) // one of each sign-in
})

test('an answer that comes after the sign-out leaves no token behind', async () => {
  await control('fail', { operation: 'refreshV2', delayMs: 200 })
  const asking = ask()
  device.StateHelper.reset(...device.rootStateKeys)
  await asking
  // Comparing the whole state would also reveal a token kept as `new_refresh_token`.
  expect(device.store.getState()).toEqual(device.data)
})

test('reports name no token', async () => {
  await control('settings', { refuseRefresh: true })
  // Read beforehand, because the refused refresh signs out and clears the tokens from the store.
  const { refresh_token, access_token } = device.store.getState()
  await ask()
  // Without waiting for reports, the checks below would also pass on an empty list.
  await vi.waitFor(() => expect(server.service.collected.length).toBeGreaterThan(1))
  const reports = JSON.stringify(server.service.collected)
  expect(reports).not.toContain(refresh_token)
  expect(reports).not.toContain(access_token)
})
