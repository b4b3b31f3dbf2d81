/*
 * Sends password changes through the API of a fresh service, for one user with two sessions and a
 * reset link that is already mailed, and looks at sessions and link before and after.
 */
import { expect, test } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { createService } from '../service.ts'
import { createUser } from './users.ts'

test('a new password signs out every other device, and no link that was mailed before opens the account', async () => {
  const service = createService()
  const { db, sessions } = service
  const mother = createUser(db, { email: 'mother@brisvale.test', password: 'Brisvale2027' })
  const signIn = async () => sessions.sessionOf((await sessions.begin(mother.uid)).access_token)
  // The change is made from the first session; the second stands for another device.
  const [here, elsewhere] = [await signIn(), await signIn()]
  const ask = createAsk(service)
  await ask(undefined, 'mutation { sendForgotPasswordLink(email: "mother@brisvale.test") }')
  // The token is the last part of the link in the newest mail.
  const token = service.mails.at(-1)?.links[0]?.split('/').at(-1)
  const isOpen = () =>
    ask(undefined, 'mutation ($token: String!) { checkForgotPasswordToken(token: $token) }', { token })
  const change = (current_password: string) =>
    ask(
      mother,
      'mutation ($passwordInput: UserPasswordChangeGraphql!) { changePasswordV2(passwordInput: $passwordInput) }',
      { passwordInput: { current_password, new_password: 'Brisvale2028' } },
      here,
    )

  // The wrong password comes first, to show that a failed attempt leaves session and link alone.
  // What is lost later is then due to the real change.
  expect(await change('a guess')).toBe(false)
  expect(sessions.userOf(elsewhere)).toBeDefined()
  expect(await isOpen()).toBe(true)
  expect(await change('Brisvale2027')).toBe(true)
  expect(sessions.userOf(elsewhere)).toBeUndefined()
  expect(sessions.userOf(here)).toBeDefined()
  expect(await isOpen()).toBe(false)
  service.close()
})
