/*
 * Walks through sign-up, log-in and a password reset in the app, with a second phone of empty
 * storage to see what the server alone remembers. The data are reset before each test, so the list
 * of accounts holds just what that test registered. The helper for new passwords only fills the
 * fields, because the tests send them in different ways: by a double click, by a button or by a
 * key without a connection.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { type Journey, photosAndNotifications, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney('empty')
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'empty' }))

const email = 'sara@brisvale.test'
const password = 'Brisvale2027'

const newUserFlow = (page: Page) => page.getByText('Which of the following applies to you?')
/**
 * Reads the users past the app. Comparing the whole list also catches a second account for the
 * same address.
 */
const accounts = async () => (await journey.server.service.db.all`SELECT email FROM users`).map((user) => user.email)

async function signUp(page: Page) {
  await page.getByText('Sign up', { exact: true }).click()
  await page.getByText('Sign up with email').click()
  await page.getByPlaceholder('Your name').fill('Sara')
  await page.getByPlaceholder('Your email').fill(email)
  await page.keyboard.press('Enter')
}

async function choosePassword(page: Page, text: string) {
  await page.getByPlaceholder('Create password').fill(text)
  await page.getByPlaceholder('Confirm password').fill(text)
}

async function logIn(page: Page, text: string) {
  await page.getByText('Continue with email').click()
  // The space at the end is typed on purpose: log-in has to succeed in spite of it.
  await page.getByPlaceholder('Email', { exact: true }).fill(`${email} `)
  await page.getByPlaceholder('Password', { exact: true }).fill(text)
  await page.keyboard.press('Enter')
}

test('a newcomer signs up by email, forgets the password and comes back with a new one', async () => {
  const page = await journey.open({ device: photosAndNotifications })
  await signUp(page)
  await choosePassword(page, password)
  // Two presses in a row must register one account, which the list below confirms.
  await page.getByText('Next', { exact: true }).dblclick()
  await newUserFlow(page).waitFor()
  expect(await accounts()).toEqual([email])

  await page.reload()
  await newUserFlow(page).waitFor()

  const other = await journey.open({ device: photosAndNotifications })
  await other.getByText('Log in').click()
  await other.getByText('Continue with email').click()
  await other.getByText('Oops, I forgot my password').click()
  await other.getByPlaceholder('Your account’s email').fill(` ${email.toUpperCase()}`)
  await other.getByText('Reset password').click()
  await other.getByText('Email sent!').waitFor()

  // Takes the last mail of the list, and only once the app says that it was sent; earlier the list
  // might not hold it.
  const [link] = (await journey.control('mail')).at(-1).links
  await page.goto(link)
  await choosePassword(page, 'Brisvale2028')
  await page.getByText('Save').click()
  await page.getByText('After submit you will logged out').waitFor()
  await page.getByText('Continue', { exact: true }).click()
  await page.getByText('Your password has been changed').waitFor()
  await page.getByRole('dialog').getByRole('button').click()

  await logIn(page, password)
  await page.getByText('Enter a valid email and password').waitFor()
  // Only the password is typed again: the form has to keep the address after the refusal.
  await page.getByPlaceholder('Password', { exact: true }).fill('Brisvale2028')
  await page.getByRole('button', { name: 'Log in', exact: true }).click()
  await newUserFlow(page).waitFor()

  // The link has served once, so the second phone must be told that it is over.
  await other.goto(link)
  await other.getByText('this link expired').waitFor()
})

test('a provider’s account is opened with a name, which stands there until there is a child', async () => {
  const page = await journey.open({ device: photosAndNotifications })
  const chooseGrace = async (on: Page) => {
    // Listening starts before the click, or a window that opens at once could be missed. It is
    // awaited only after the click, since nothing opens before.
    const opened = on.waitForEvent('popup')
    await on.getByText('Continue with Google').click()
    await (await opened).getByText('Grace Parker').click()
  }
  await page.getByText('Sign up', { exact: true }).click()
  await chooseGrace(page)
  await page.getByText('And what should we call you?').waitFor()
  // Reloaded between the choice of the account and the name: the question for the name must come
  // back.
  await page.reload()
  await page.getByPlaceholder('Your name').fill('Mommy')
  await page.keyboard.press('Enter')
  await newUserFlow(page).waitFor()

  const other = await journey.open({ device: photosAndNotifications })
  await other.getByText('Log in').click()
  await chooseGrace(other)
  // This phone started with an empty storage, so the name can only come from the server.
  expect(await other.getByPlaceholder('Your name').inputValue()).toBe('Mommy')
  await other.getByText('Next', { exact: true }).click()
  await newUserFlow(other).waitFor()
  expect(await accounts()).toEqual(['grace@accounts.test'])
})

test('nothing typed is lost with the connection, and nobody is registered twice', async () => {
  const page = await journey.open({ device: photosAndNotifications })
  await page.getByText('Log in').waitFor()
  await page.context().setOffline(true) // the script of the next screens can't come yet
  await page.getByText('Log in').click()
  await page.context().setOffline(false)
  await page.getByRole('button', { name: 'Go back' }).click()
  await signUp(page)
  await choosePassword(page, password)
  await page.context().setOffline(true)
  await page.keyboard.press('Enter')
  await page.getByText('Please check your internet connection').waitFor()
  await page.getByRole('dialog').getByRole('button').click()
  await page.context().setOffline(false)
  // Sent again without typing anything: the passwords must have survived the failure, and the list
  // below must hold one account.
  await page.getByText('Next', { exact: true }).click()
  await newUserFlow(page).waitFor()
  expect(await accounts()).toEqual([email])

  const other = await journey.open({ device: photosAndNotifications })
  await signUp(other)
  await other.getByText('An account with this email address already exists!').waitFor()
  await other.getByRole('button', { name: 'Already have an account?' }).click()
  // With the right password and no connection, the app has to blame the connection and not the
  // password.
  await other.context().setOffline(true)
  await logIn(other, password)
  await other.getByText('Please check your internet connection').waitFor()
})
