/*
 * Drives the app in a browser with taps on notifications and presses of back, and checks which
 * tab, screen or half-filled form is in front afterwards. One server and one browser serve all the
 * tests, while each test enters with a phone of its own, so open screens don't carry over but the
 * server's data do. Counts are read at once, and so stand behind a step that waits.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Journey, openNotification, press, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

/**
 * Waits instead of answering, so a tab that isn't chosen in time fails the test by a timeout. The
 * last tab list counts, because a page may hold more than one.
 */
const isChosen = (page: Page, tab: string) =>
  page.getByRole('tablist').last().getByRole('tab', { name: tab, selected: true }).waitFor()
const mailbox = (page: Page) => page.getByRole('heading', { name: 'Mailbox' })

test('a name leads to its tab from another tab and from a full screen', async () => {
  const page = await journey.enter()
  await openNotification(page, { navigateTo: 'discoverTab', subsection: 'for_you' })
  await isChosen(page, 'Discover')
  await openNotification(page, { navigateTo: 'accountActivity' })
  await mailbox(page).waitFor()
  await openNotification(page, { navigateTo: 'studioVideos' })
  await isChosen(page, 'Studio')
  expect(await mailbox(page).count()).toBe(0)
})

test('a screen that is open comes back instead of a second copy', async () => {
  const page = await journey.enter()
  // Mailbox, Activity, Mailbox: if the third tap put a second copy on top, the single Escape below
  // would uncover Activity instead of the timeline.
  for (const navigateTo of ['accountActivity', 'activity', 'accountActivity'] as const) {
    await openNotification(page, { navigateTo })
    await page.getByRole('heading', { name: navigateTo === 'activity' ? 'Activity' : 'Mailbox' }).waitFor()
  }
  await page.keyboard.press('Escape')
  await isChosen(page, 'Timeline')
  expect(await mailbox(page).count()).toBe(0)
})

test('back closes the news that came after a press of back that nothing was there for', async () => {
  const page = await journey.enter()
  // No screen is open yet, so this press has nothing to close. The news opened next must still get
  // a step of its own, or the second press could leave the app instead of closing Activity.
  await page.goBack()
  await openNotification(page, { navigateTo: 'activity' })
  await page.getByRole('heading', { name: 'Activity' }).waitFor()
  await page.goBack()
  await isChosen(page, 'Timeline')
})

test('whoever can’t see the screen hears where they are', async () => {
  const page = await journey.enter()
  const focused = (role: 'heading' | 'dialog', name: string) =>
    expect
      .poll(() => page.getByRole(role, { name }).evaluate((element) => element === document.activeElement))
      .toBe(true)
  const menu = page.getByRole('button', { name: /^More options/ })

  await openNotification(page, { navigateTo: 'activity' })
  await focused('heading', 'Activity')
  expect(await page.title()).toBe('Activity · Brisvale')
  await page.keyboard.press('Escape')

  // A key press through the locator first focuses the button, which makes it the element that
  // focus has to return to once the filter is closed.
  await menu.press('Enter')
  await page.getByRole('button', { name: 'Filter', exact: true }).press('Enter')
  await focused('dialog', 'Filter by')
  await page.keyboard.press('Escape')
  await expect.poll(() => menu.evaluate((element) => element === document.activeElement)).toBe(true)
  expect(await page.title()).toBe('Brisvale')
})

test('the albums tab starts anew when another tab was chosen, not when a screen was above it', async () => {
  const page = await journey.enter({ email: 'viewer@brisvale.test' }) // no hint is in the way
  await page.getByRole('tab', { name: 'Brisvale' }).click()
  await isChosen(page, 'Brisvale')
  const mark = page.locator('[data-mark]')
  // The attribute is set past the app and lives only as long as this very element. One match means
  // that the screen was kept, none that it was taken down.
  await page.getByTestId('albumsScreen').evaluate((screen) => screen.setAttribute('data-mark', ''))

  await openNotification(page, { navigateTo: 'accountActivity' })
  await mailbox(page).waitFor()
  expect(await mark.count()).toBe(1)
  await page.goBack()
  await isChosen(page, 'Brisvale')
  expect(await mark.count()).toBe(1)

  await page.getByRole('tab', { name: 'Discover' }).click()
  await isChosen(page, 'Discover')
  expect(await mark.count()).toBe(0)
})

test('a save that ends while somebody reads the news leads nobody away, and leaves no picker behind', async () => {
  const page = await journey.enter()
  await press(page, 'Add media')
  await press(page, 'Photos & Videos')
  await page.getByTestId('contentPicker').getByRole('checkbox').first().press('Enter')
  await press(page, 'Add')
  // Asked for before the save is pressed, so that the delay of 1500 ms meets that save and the
  // notification can be opened meanwhile.
  await journey.control('fail', { operation: 'createPostsV3', delayMs: 1500 })
  await press(page, 'Save to Timelines')
  await openNotification(page, { navigateTo: 'activity' })
  // Detached means gone from the page, not merely covered by Activity. The heading is looked for
  // after that, to show that the end of the save led nowhere else.
  await page.getByTestId('contentPicker').waitFor({ state: 'detached' })
  await page.getByRole('heading', { name: 'Activity' }).waitFor()
  await page.keyboard.press('Escape')
  await isChosen(page, 'Timeline')
})

test('a profile that is being changed is there again after the one that news have led to', async () => {
  const page = await journey.enter()
  await page.getByRole('tab', { name: 'Account' }).click()
  await page.getByText('Manage Profiles').click()
  await page.getByRole('dialog').getByText('Mia').click()
  // Meets whichever name field is last on the page at each use: Mia's, then Biscuit's above it,
  // then Mia's again after going back.
  const name = page.getByRole('textbox', { name: 'Enter your name' }).last()
  await name.fill('Mia Luise')

  const { uid, accountSubjectUid } = journey.server.service.db.get`
    SELECT posts.uid, subjects.uid AS accountSubjectUid FROM posts JOIN subjects USING (timelineUid)
    WHERE subjects.name = 'Biscuit' AND posts.type = 'birthday'` as Record<string, string>
  await openNotification(page, { navigateTo: 'view', uid, accountSubjectUid })
  await page.getByText('Swipe to see more memories').click()
  await press(page, /^More options/)
  await press(page, 'Edit details')
  await expect.poll(() => name.inputValue()).toBe('Biscuit')
  await page.goBack()
  await expect.poll(() => name.inputValue()).toBe('Mia Luise')
})

test('of two half-written stories, each is asked about where it is seen, and stays if somebody wants to go on', async () => {
  await journey.control('reset', { seed: 'family' }) // the viewer's hint comes once
  const page = await journey.enter()
  const title = page.getByPlaceholder('Add title').last()
  await press(page, 'Add media')
  await press(page, 'Journal')
  await title.fill('The sea')

  const { uid } = journey.server.service.db.get`SELECT uid FROM posts WHERE type = 'journal'` as { uid: string }
  await openNotification(page, { navigateTo: 'view', uid })
  await page.getByText('Swipe to see more memories').click()
  await press(page, /^More options/)
  await press(page, 'Edit entry')
  // Until the older entry's form is on top, the locator still means the first story, and filling
  // at once would overwrite it.
  await expect.poll(() => title.inputValue()).not.toBe('The sea')
  await title.fill('An older story')

  // The way to Discover leads past both stories. Leaving the upper one uncovers the lower, and
  // going on with that one calls the way off, which is why the last press of back ends at the
  // timeline.
  await openNotification(page, { navigateTo: 'discoverTab' })
  await press(page, 'Leave')
  await expect.poll(() => title.inputValue()).toBe('The sea')
  await press(page, 'Continue editing')
  await title.fill('The sea and the crab')
  await page.goBack()
  await press(page, 'Leave')
  await isChosen(page, 'Timeline')
})
