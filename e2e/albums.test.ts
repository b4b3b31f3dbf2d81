/*
 * Drives the album screens in a browser page: putting albums in order, removing them, picking a
 * suggestion and recovering from a failed load. One journey serves all the tests, and its data
 * goes back to the 'family' seed before each of them, so that none depends on what another has
 * moved or removed. Elements are found by role and accessible name, so a changed label fails a
 * test just as changed behaviour does. Trouble is made in two ways: journey.control names an
 * operation to fail or delay, and a route on the page looks for the operation's name in the body
 * of the request.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { type Journey, photosAndNotifications, signIn, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

const openAlbums = (page: Page) => page.getByRole('tab', { name: 'Brisvale' }).first().click()
/**
 * Matches a label such as 'Yummy!, 0 / 10'. The name becomes part of the pattern as it is, so it
 * must not hold characters that mean something there.
 */
const album = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}, \\d`) })
const firstAlbum = (page: Page) => page.getByRole('button', { name: /, \d+ \/ \d+$/ }).first()

async function comeToAlbums() {
  // The browser hides the requests of a page from its tests when a service worker takes it over just then.
  const page = await journey.enter({ serviceWorkers: 'block' })
  await openAlbums(page)
  // Escape pressed before the introduction is up would close nothing, and it would then lie over
  // the albums.
  await page.getByText('Discover Brisvale').waitFor()
  await page.keyboard.press('Escape')
  return page
}

test('a parent puts the albums in order, keeps one after all and removes another, and it all stays so', async () => {
  const page = await comeToAlbums()
  await album(page, 'All your firsts').waitFor()
  const widthOfAlbum = async () => (await album(page, 'All your firsts').boundingBox())?.width
  const width = await widthOfAlbum()
  // The names are those of the turned phone: a window of 390 by 844 gives top 390 and side 844,
  // and the next call swaps them.
  const { height: side, width: top } = page.viewportSize() ?? expect.fail('no window')
  await page.setViewportSize({ width: side, height: top }) // a phone that is turned
  expect(await widthOfAlbum()).toBe(width)
  await page.setViewportSize({ width: top, height: side })
  expect(await page.locator('img:not([alt])').count()).toBe(0) // a screen reader would read out their addresses
  await page.getByRole('tab', { name: 'Custom albums' }).click()
  await page.getByText('Coming soon').waitFor()
  await page.getByRole('tab', { name: 'Brisvale' }).first().click()

  await page.getByRole('button', { name: /^More options/ }).click()
  await page.getByText('Reorganize').click()
  const seaside = page.getByRole('button', { name: 'The seaside', exact: true })
  // The keyboard moves the album here, and a single step up has to make it the first one.
  await seaside.focus()
  await page.keyboard.press('ArrowUp')
  await page.getByText('Done').click()
  await expect.poll(() => firstAlbum(page).getAttribute('aria-label')).toMatch(/^The seaside/)

  const remove = async (name: string) => {
    // Holding the button down for 800 ms makes this a long press, where a short tap would open the
    // album.
    await album(page, name).click({ delay: 800 })
    // Without exact, 'Delete' would also match longer texts that contain it, such as 'Delete
    // album'.
    await page.getByText('Delete', { exact: true }).click()
    await page.getByText('Delete album', { exact: true }).click()
  }
  const keep = page.getByRole('button', { name: 'Keep album' })
  // Requests for getAlbumUpdates are held until this promise is resolved, which happens once Keep
  // album has been tapped. It stays resolved, so later ones pass without a wait.
  const answer = Promise.withResolvers<void>()
  await page.route('**/gql', async (route) => {
    if (route.request().postData()?.includes('getAlbumUpdates')) await answer.promise
    await route.fallback()
  })
  await remove('Yummy!')
  await keep.click() // before the deletion is sent
  answer.resolve()
  await openAlbums(page) // waits until taps are taken again, and scrolls nothing for that
  await journey.control('fail', { operation: 'detachAlbumFromTimelineV2', status: 500 })
  await remove('Yummy!')
  await page.getByText('Oops, something went wrong').waitFor() // it is still there
  await page.keyboard.press('Escape')
  await openAlbums(page)
  // Two seconds under way give the poll below time to see the button while it is disabled.
  await journey.control('fail', { operation: 'detachAlbumFromTimelineV2', delayMs: 2000 })
  await remove('You said that!')
  await expect.poll(() => keep.isDisabled()).toBe(true) // it can't be taken back any more
  await page.keyboard.press('Escape')
  // Escape must not put the message away while the deletion is still running.
  expect(await keep.count()).toBe(1)
  await expect.poll(() => album(page, 'You said that!').count()).toBe(0)

  // A reload drops what the page held in memory. Yummy! has by then survived a deletion that was
  // taken back and one that failed.
  await page.reload()
  await openAlbums(page)
  await expect.poll(() => firstAlbum(page).getAttribute('aria-label')).toMatch(/^The seaside/)
  expect(await album(page, 'You said that!').count()).toBe(0)
  expect(await album(page, 'Yummy!').count()).toBe(1)
})

test('a shuffle keeps the suggestion on show, which leads to its card', async () => {
  const page = await comeToAlbums()
  const open = page.getByRole('button', { name: 'More suggestions' })
  await open.click()
  const sheet = page.getByRole('dialog', { name: 'Add a Brisval' })
  await sheet.getByText('Add a Brisval').waitFor()
  await page.mouse.move(195, 400) // wherever it is pulled down, it closes, also by what can't be pressed yet
  await page.mouse.down()
  await page.mouse.move(195, 800, { steps: 5 })
  await page.mouse.up()
  await sheet.waitFor({ state: 'detached' })
  await open.click()
  const names = () => sheet.locator('[aria-pressed]').evaluateAll((cards) => cards.map((card) => card.ariaLabel))
  const shuffle = sheet.getByRole('button', { name: 'Refresh' })
  const isReady = () => shuffle.getAttribute('aria-busy').then((isBusy) => isBusy !== 'true')
  await expect.poll(isReady).toBe(true)

  // Takes the second card, so the choice has to move away from the start of the row.
  const [, second] = await names()
  await sheet.getByRole('button', { name: second as string }).click()
  const shown = sheet.locator('[aria-pressed=true]')
  await expect.poll(() => shown.getAttribute('aria-label')).toBe(second)
  const before = await names()
  await shuffle.click()
  await expect.poll(isReady).toBe(true)
  // The chosen card stays while the list around it changes. The comparison below minds the order
  // too, so the same names in another order count as a change.
  expect(await shown.getAttribute('aria-label')).toBe(second)
  expect(await names()).not.toEqual(before)

  await sheet.getByText('Capture this moment').click()
  await expect.poll(() => sheet.count()).toBe(0)
  const albums = page.getByTestId('albumsScreen') // below that of the album
  // The albums screen stays in the page and is pushed to the left, so a negative x shows that the
  // album has come over it.
  await expect.poll(async () => (await albums.boundingBox())?.x).toBeLessThan(0)
})

test('albums that could not be loaded come with one tap', async () => {
  // Signs in by a separate step, because the route must be in place before the albums are first
  // asked for.
  const page = await journey.open({ device: photosAndNotifications, serviceWorkers: 'block' })
  await page.route('**/gql', (route) =>
    route.request().postData()?.includes('getAlbumAndCardsData') ? route.fulfill({ status: 500 }) : route.fallback(),
  )
  await signIn(page, 'parent@brisvale.test')
  await openAlbums(page)
  const reload = page.getByText('Reload')
  await reload.waitFor()
  // The failing route has to go before the tap, or the second attempt would fail like the first.
  await page.unrouteAll()
  await reload.click()
  await album(page, 'All your firsts').waitFor()
})
