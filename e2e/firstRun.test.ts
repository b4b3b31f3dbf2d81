/*
 * Walks new parents through their first run: a child's profile, the tip about photos, the picker,
 * the reminder and the tip about albums. One test interrupts each stage by a reload and then goes
 * on with a second phone, the other hurries and loses the connection. The helpers only name what
 * is on screen, and a test has to pass the stages in order. The service is emptied before each
 * test, so neither depends on the other.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createUser } from '../server/accounts/users.ts'
import { fillSignIn, type Journey, photosAndNotifications, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney('empty')
})
afterAll(() => journey.end())
// The reset clears the service, so the account has to be created after it. The email is declared
// further down, which works because this callback runs only once the whole module has been
// evaluated.
beforeEach(async () => {
  await journey.control('reset', { seed: 'empty' })
  createUser(journey.server.service.db, { email, password: 'Brisvale2027', nickname: 'Sara' })
})

const email = 'sara@brisvale.test'

async function logIn(device = photosAndNotifications) {
  // Each call opens a page of its own, so a second one acts as another phone with nothing kept
  // from the first.
  const page = await journey.open({ device })
  await fillSignIn(page, email)
  await page.keyboard.press('Enter')
  return page
}

async function addChild(page: Page, name: string) {
  // A double click must lead on by one step only, or the field for the name would be skipped.
  await page.getByTestId('actionButton').dblclick()
  await page.getByTestId('nicknameInput').fill(name)
  await page.keyboard.press('Enter')
  await page.getByTestId('birthday').click()
  // Confirms the date that the picker proposes, as the tests do not depend on it.
  await page.getByTestId('birthday_setButton').click()
  await page.getByTestId('actionButton').dblclick()
}

const greeting = (page: Page, name: string) => page.getByRole('heading', { name: `${name}'s Profile was created` })
const photosTip = (page: Page) => page.getByTestId('photosTip')
const picker = (page: Page) => page.getByTestId('contentPicker')
const reminder = (page: Page) => page.getByText('I’ll do it later')
const albumsTip = (page: Page) => page.getByTestId('tabHint')

test('the first run goes on wherever it was interrupted, here or on another phone', async () => {
  const page = await logIn()
  await addChild(page, 'Mia')
  await greeting(page, 'Mia').waitFor()
  await page.reload()
  await greeting(page, 'Mia').waitFor()
  await page.keyboard.press('Escape')

  await photosTip(page).waitFor()
  await page.reload()
  await photosTip(page).dblclick()

  await picker(page).waitFor()
  await page.reload()
  await page.getByTestId('content_picker_item_0').click()
  await page.getByText('Add', { exact: true }).click()

  await reminder(page).waitFor()
  await page.reload()
  await reminder(page).waitFor()
  const other = await logIn()
  // The other phone has seen none of the earlier steps, so it can only know from the service how
  // far the first run has come.
  await reminder(other).click()
  await albumsTip(other).waitFor()
  await other.reload()
  await albumsTip(other).press('Enter')
  await albumsTip(other).waitFor({ state: 'detached' })
})

test('parents who are impatient and offline get through, and their second child is not greeted as the first', async () => {
  const page = await logIn()
  await addChild(page, 'Mia')
  await greeting(page, 'Mia').waitFor()
  await page.keyboard.press('Escape')
  await photosTip(page).dblclick()
  await page.getByTestId('content_picker_item_0').click()
  // The connection goes only after something is selected, so that adding it is what fails.
  await page.context().setOffline(true)
  await page.getByText('Add', { exact: true }).click()
  await page.getByRole('dialog').getByRole('button').click()

  // Nobody has to stay where nothing can be added.
  await picker(page).getByRole('button', { name: 'Close' }).click()
  await page.getByRole('tab', { name: 'Timeline' }).waitFor()
  await page.context().setOffline(false)
  await page.getByTestId('plusButton').click()
  await page.getByRole('button', { name: 'Photos & Videos' }).dblclick()
  await page.getByTestId('content_picker_item_0').click()
  await page.getByText('Add', { exact: true }).click()

  await reminder(page).click()
  await albumsTip(page).waitFor()
  await page.context().setOffline(true)
  const tab = page.getByRole('tab', { name: 'Account' })
  // Measured once, since the taps below go to a point on the screen and not to an element. Unlike
  // a click, such a tap does not wait until nothing covers the tab.
  const place = await tab.boundingBox()
  // Nobody taps as fast as a test would: all of that counts as one double tap, which presses nothing.
  const likeAPerson = { interval: 500, timeout: 15_000 }
  await vi.waitFor(async () => {
    // The offset leads from the corner into the tab: a box at 100, 700 is tapped at 120, 720.
    // Tapping is repeated every half second until the tab is selected.
    await page.touchscreen.tap((place?.x ?? 0) + 20, (place?.y ?? 0) + 20)
    expect(await tab.getAttribute('aria-selected')).toBe('true')
  }, likeAPerson)
  await page.context().setOffline(false)

  // The connection has to be back by now, since a second child must be stored.
  await page.getByRole('button', { name: 'Add new Profile', exact: true }).click()
  await addChild(page, 'Leo')
  await page.getByTestId('chooseAvatarButton').click()
  await page.getByRole('button', { name: 'Brisvale avatars' }).click()
  await page.getByRole('radio').first().click()
  await page.getByRole('dialog', { name: 'Brisvale avatars' }).getByText('Next').click()
  await page.getByTestId('actionButton').dblclick()
  await page.getByTestId('plusButton').click()
  await page.getByText("Add to Leo's Timeline").waitFor()
  // Checked only once Leo's Timeline has opened: the tip belongs to the first child and must not
  // appear again.
  expect(await photosTip(page).count()).toBe(0)
})
