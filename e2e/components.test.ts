/*
 * Tries single widgets on the /components page, apart from the screens that use them: date wheels,
 * a search field, a form, a dialog and a sheet. Each test opens a page of its own through the
 * shared journey and picks a section by its tab. No data is reset between the tests, as they work
 * only with what their own page shows.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Journey, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

async function open(section: string, options = {}) {
  // The options come after the path and go to the journey as they are, for example to set a time
  // zone.
  const page = await journey.open({ path: '/components', ...options })
  await page.getByRole('tab', { name: section, exact: true }).click()
  return page
}
const press = async (page: Page, key: string, times: number) => {
  for (let i = 0; i < times; i++) await page.keyboard.press(key)
}

// The two zones lie on either side of UTC, so a day that was converted by local time would slip to
// its neighbour in one of them.
test.each(['Pacific/Honolulu', 'Pacific/Auckland'])(
  'the day picked in %s is the day that is kept',
  async (timezoneId) => {
    const page = await open('Dates', { timezoneId })
    await page.getByRole('button', { name: 'Any day' }).click()
    const [month, day, year] = await page.getByRole('slider').all()
    await month?.focus()
    // The presses must reach the first month and the first day, as the expected 01-01 shows. The
    // year is read from its wheel, so the test holds in any year.
    await press(page, 'PageUp', 2)
    await day?.focus()
    await press(page, 'PageUp', 4)
    const chosen = await year?.getAttribute('aria-valuetext')
    await page.getByRole('button', { name: 'Set' }).click()
    await page.getByText(`${chosen}-01-01T00:00:00Z`).waitFor()
  },
)

test('a notch of the mouse turns a wheel by one value, however far it would scroll', async () => {
  const page = await open('Dates')
  await page.getByRole('button', { name: 'Any day' }).click()
  const year = page.getByRole('slider').last()
  const shown = async () => Number(await year.getAttribute('aria-valuetext'))
  const start = await shown()
  await year.hover()
  // The wheel has to go down by one each time: from 2027 to 2026, 2025 and 2024, although the
  // second notch scrolls by 4 and the others by 100.
  for (const [notch, distance] of [-100, -4, -100].entries()) {
    await page.mouse.wheel(0, distance)
    await expect.poll(shown).toBe(start - notch - 1)
    await page.waitForTimeout(150) // a hand, too, rests between two notches
  }
})

test('a search waits for a pause in the typing, and the last text counts', async () => {
  const page = await open('Widgets')
  const field = page.getByPlaceholder('Search prompts')
  await page.clock.install()
  // The page's time stands still from here on and moves only by runFor, so the pauses are exact
  // however slow the machine is.
  await page.clock.pauseAt(Date.now() + 60_000)
  await field.fill('ca')
  await page.clock.runFor(450)
  await field.fill('cake')
  await page.clock.runFor(450)
  // 900 ms have passed since 'ca' but only 450 since 'cake', so the second text must have started
  // the wait anew.
  expect(await page.getByText('Searched for').count()).toBe(0)
  await page.clock.runFor(1000)
  await page.getByText('Searched for: "cake"', { exact: true }).waitFor()

  await page.getByLabel('Reset').click()
  await page.clock.runFor(1500)
  // Emptying the field is a search as well, and the exact text shows that 'ca' was never searched
  // for.
  await page.getByText('Searched for: "cake", ""', { exact: true }).waitFor()
})

test('a form says what is wrong, and shows a password on request', async () => {
  const page = await open('Forms')
  const password = page.getByPlaceholder('Password')
  await password.pressSequentially('Brisvale2027Brisvale2027')
  // 24 characters were typed, and the field keeps the first 20.
  expect(await password.inputValue()).toHaveLength(20)
  expect(await password.getAttribute('type')).toBe('password')
  await page.getByTestId('closedEye').click()
  expect(await password.getAttribute('type')).toBe('text')

  await page.getByRole('button', { name: 'Submit' }).click()
  await page.getByText('Please enter a valid email address').waitFor()
  await page.getByPlaceholder('Your email').fill('nora@brisvale.test')
  // The message goes as soon as the address is valid, without another press of Submit.
  await page.getByText('Please enter a valid email address').waitFor({ state: 'detached' })
})

test('a dialog holds the keyboard until Escape closes it', async () => {
  const page = await open('Dialogs')
  const opener = page.getByRole('button', { name: 'ConfirmModal', exact: true })
  await opener.press('Enter')
  const dialog = page.getByRole('dialog', { name: 'Delete album?' })
  await dialog.waitFor()
  for (let i = 0; i < 3; i++) {
    await page.keyboard.press('Tab')
    // Focus must be on something inside the dialog after each Tab, also when it comes round to the
    // beginning.
    expect(await dialog.locator(':focus').count()).toBe(1)
  }
  await page.keyboard.press('Escape')
  await dialog.waitFor({ state: 'detached' })
  // Closing gives the focus back to the button that opened the dialog, so a keyboard user goes on
  // from there.
  expect(await opener.evaluate((button) => button === document.activeElement)).toBe(true)
})

test('a pulled sheet goes, and comes back when called meanwhile', async () => {
  const page = await open('Sheets')
  const opener = page.getByRole('button', { name: 'As high as its content' })
  const sheet = page.getByRole('dialog', { name: 'As high as its content' })
  const isUp = () =>
    expect.poll(async () => {
      // Measures the lower edge of the sheet, which is 844 when it rests at the bottom of the
      // window. A sheet that is not there counts as 0.
      const { y = 0, height = 0 } = (await sheet.boundingBox()) ?? {}
      return y + height
    })

  await opener.click()
  await isUp().toBe(844)
  const { y = 0 } = (await sheet.boundingBox()) ?? {}
  await page.mouse.move(100, y + 60)
  await page.mouse.down()
  await page.mouse.move(100, y + 140, { steps: 5 })
  // The pointer went from 60 to 140 below the upper edge, so the sheet must have followed by 80.
  await isUp().toBe(844 + 80)
  await page.mouse.up()
  // Comes right after the release, while the sheet is on its way out, and has to bring it up
  // again.
  await opener.click()
  await isUp().toBe(844)

  await page.goBack()
  await sheet.waitFor({ state: 'detached' })
  // Going back closes the sheet only; the page with its button stays.
  expect(await opener.isVisible()).toBe(true)
})
