/*
 * Runs the sign-up workflows on a device made anew for each test, against a test server whose
 * database starts without users. An expectation looks either at what a workflow gives back or at
 * what the server holds afterwards: its rows of users and its mails. The provider tests first
 * fetch a credential from the server's own account pages and then hand it to the workflow, as the
 * app does with a real one. Failures are brought about on the server or in the credential, not by
 * replacing the workflows.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import { type Device, newDevice } from '@/../test/device.ts'
import { control, server } from '@/../test/service.ts'

let phone: Device

// The reset comes first because the tests count rows: `toHaveLength(1)` means something only when
// the table was empty before.
beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  phone = await newDevice(server)
})

/**
 * A function, so that each call reads the table as it is at that moment.
 */
const users = () => server.service.db.all`SELECT * FROM users`
/**
 * Blanks stand at both ends of each value, so one form shows which fields are trimmed and which is
 * not.
 */
const sara = { email: ' sara@brisvale.test ', password: ' Brisvale 2027 ', nickname: ' Sara ' }
/**
 * `refInvite` goes out as the referral token and comes back as `referredBy`; `language` comes back
 * as the account's `lang`.
 */
const origins = { deepLinksQueue: { refInvite: 'ref:1:tazel' }, language: 'he' }

describe('by email', () => {
  test('the address and the name are trimmed, the password is not', async () => {
    const user = await phone.run(['signUp', 'registerNewUserWithEmail'], { data: sara, ...origins })
    expect(user).toMatchObject({
      email: 'sara@brisvale.test',
      nickname: 'Sara',
      isDefaultNickname: 0,
      referredBy: 'ref:1:tazel',
      account: { lang: 'he', measurement_metric: 'metric', upload_reminders: 'onceAWeek' },
    })
    expect(await phone.run(['signUp', 'checkIfUserExistsByEmail'], { email: sara.email })).toBe(true)
    // An unknown address gives null and not false, because the workflow turns whatever is not a
    // yes into null.
    expect(await phone.run(['signUp', 'checkIfUserExistsByEmail'], { email: 'lea@brisvale.test' })).toBeNull()
    const { login } = await import('./signIn')
    expect(await login(sara.email, sara.password)).toMatchObject({ access_token: expect.any(String) })
    await expect(login(sara.email, sara.password.trim())).rejects.toThrow()
    // An array must match in length too, so this also says that exactly one mail went out: the
    // lookups and sign-ins above sent none.
    expect(server.service.mails).toMatchObject([
      { to: 'sara@brisvale.test', links: [expect.stringContaining('/emailconfirm/')] },
    ])
  })

  test('a lost answer does not lock anybody out, and a used address stays with its owner', async () => {
    // The server carries out the mutation but its answer is dropped. The workflow then signs in
    // with the same form, which is why the user below has the uid of the stored row and a token.
    await control('fail', { operation: 'registerNewUserWithEmailV3', drop: true })
    const user = await phone.run(['signUp', 'registerNewUserWithEmail'], { data: sara, deepLinksQueue: null })
    expect(user).toMatchObject({ uid: users()[0]?.uid, access_token: expect.any(String), account: { lang: 'en' } })
    // With another password the server refuses the used address. That gives null, not undefined,
    // and adds no second row.
    const again = { data: { ...sara, password: 'Another2027' }, deepLinksQueue: null }
    expect(await phone.run(['signUp', 'registerNewUserWithEmail'], again)).toBeNull()
    expect(users()).toHaveLength(1)
  })
})

/** What the page of a provider gives to the app. */
async function choose(provider: 'google' | 'apple', email = 'grace@accounts.test') {
  const form = new URLSearchParams({ email, name: 'Grace Parker' })
  // The redirect is not followed, because the credential is in its `location` header: URL-encoded
  // JSON behind the `#`.
  const page = await fetch(`${server.url}/accounts/${provider}`, { method: 'POST', body: form, redirect: 'manual' })
  // Without that header or fragment an empty text is parsed, which throws, so a broken page fails
  // the test here and not in a later expectation.
  return JSON.parse(decodeURIComponent(page.headers.get('location')?.split('#')[1] ?? ''))
}

describe('with a provider', () => {
  const enter = (userInfo: any) => phone.run(['signUp', 'signUpWithGoogle'], { userInfo, ...origins })

  test('the first time makes an account, the next ones open it', async () => {
    const first = await enter(await choose('google'))
    expect(first).toMatchObject({ appEnterType: 'signUp', email: 'grace@accounts.test', nickname: 'Grace Parker' })
    expect(await enter(await choose('google'))).toMatchObject({ uid: first?.uid, appEnterType: 'signIn' })
    expect(users()).toHaveLength(1)
  })

  test('Apple tells the name once, and it is kept', async () => {
    const withApple = async () => {
      const { fullName, email, ...credential } = await choose('apple', 'noah@accounts.test')
      // Maps `fullName` to `nickname` as `createAppleAccount` does, and fills in the address when
      // the credential comes without one.
      const user = { ...credential, nickname: fullName, email: email ?? 'noah@accounts.test' }
      return phone.run(['signUp', 'signUpWithApple'], { ...user, ...origins })
    }
    // The form says two names, but `handleAppleNickname` leaves out the family name. With Google
    // the full name is kept.
    expect(await withApple()).toMatchObject({ appEnterType: 'signUp', nickname: 'Grace', isDefaultNickname: 0 })
    expect(await withApple()).toMatchObject({ appEnterType: 'signIn', nickname: 'Grace' })
  })

  test('nobody is called by their address when Apple tells no name because the first try had failed', async () => {
    const { fullName, email, ...credential } = await choose('apple', 'noah@accounts.test')
    const user = { ...credential, nickname: null, email: 'noah@accounts.test' }
    const answer = await phone.run(['signUp', 'signUpWithApple'], { ...user, ...origins })
    expect(answer).toMatchObject({ nickname: 'Friend', isDefaultNickname: 1 })
  })

  test('only the token counts, and only a good one', async () => {
    const grace = await choose('google')
    const owner = createUser(server.service.db, { email: 'owner@brisvale.test', password: 'Brisvale2027' })
    // The address beside the token is changed while the token stays, and the account that opens is
    // the token's.
    const asOwner = { ...grace, user: { ...grace.user, email: owner.email } }
    expect((await enter(asOwner))?.email).toBe('grace@accounts.test')

    const apple = await choose('apple')
    // An ID token is three base64url parts joined by dots, so its claims can be rewritten while
    // the old signature is kept.
    const [head, claims = '', signature] = grace.idToken.split('.')
    const forged = Buffer.from(claims, 'base64url').toString().replace('grace@accounts.test', owner.email)
    // In turn: no token, one of the other provider, changed claims under the old signature, and a
    // header that names no algorithm with an empty signature. Each refusal reaches the caller as
    // null.
    for (const idToken of [
      '',
      apple.identityToken,
      [head, Buffer.from(forged).toString('base64url'), signature].join('.'),
      [Buffer.from('{"alg":"none"}').toString('base64url'), Buffer.from(forged).toString('base64url'), ''].join('.'),
    ]) {
      expect(await enter({ ...grace, idToken })).toBeNull()
    }
  })

  test('whoever took an address that was not theirs loses the account to its owner', async () => {
    const { login } = await import('./signIn')
    const thief = { data: { email: 'grace@accounts.test', password: 'Brisvale2027' }, deepLinksQueue: null }
    const taken = await phone.run(['signUp', 'registerNewUserWithEmail'], thief)
    // The uid stays, so the account is handed over rather than made again. It is confirmed now,
    // and the password it was registered with no longer opens it.
    expect(await enter(await choose('google'))).toMatchObject({ uid: taken?.uid, is_confirmed: 1 })
    await expect(login('grace@accounts.test', 'Brisvale2027')).rejects.toThrow()
  })
})
