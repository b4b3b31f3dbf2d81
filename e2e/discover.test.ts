/*
 * Follows products, recommendations and tips through the Discover screen, the mailbox and the
 * preferences. It runs against one shared journey that is reset to the 'family' seed before each
 * test. Expected titles come from the server's own catalogue, so the list on the screen can be
 * compared with it by position. Some tests also reach past the screen, by calling the server's
 * recommendation code directly or by making requests fail, to see how an open page takes it.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { products } from '../server/discover/products.ts'
import { recommendFor } from '../server/discover/recommendations.ts'
import { textsIn } from '../server/discover/texts.ts'
import { now } from '../server/time.ts'
import { type Journey, openNotification, photosAndNotifications, press, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

async function enter(region: 'IL' | 'US') {
  const page = await journey.enter({ device: `${photosAndNotifications},region:${region}` })
  return page
}
/**
 * Looks within the Discover screen only, because the main navigation is made of tabs too.
 */
const chip = (page: Page, name: string) => page.getByTestId('discoverScreen').getByRole('tab', { name })

/**
 * A title's index here is the product's place in the catalogue, which is how shown turns labels
 * into numbers.
 */
const titles: string[] = products.map(({ key }) => textsIn('en').products[key].title)

/** Which products the list shows at the moment, by their places in the catalogue, from the upper left. */
const shown = (page: Page) =>
  page.getByTestId('discoverScreen').evaluate(
    (screen, titles) =>
      [...screen.querySelectorAll('[aria-label]')]
        .map((each) => ({ at: titles.indexOf(each.ariaLabel ?? ''), ...each.getBoundingClientRect().toJSON() }))
        .filter(({ at, bottom, top }) => at >= 0 && bottom > 130 && top < innerHeight)
        .sort((a, b) => Math.round(a.top - b.top) || a.left - b.left)
        .map(({ at }) => at),
    titles,
  )

test('many products come one after the other to their end, also when they are loaded anew meanwhile', async () => {
  await journey.control('settings', { products: 120 })
  const page = await enter('US')
  await page.getByRole('tab', { name: 'Discover' }).click()
  // The wheel acts on what lies under the pointer, so the pointer has to be over the list before
  // anything is scrolled.
  await page.getByText('A moon for your room').hover()
  expect(await chip(page, 'For you').count()).toBe(0)

  // Follows the catalogue, which begins anew after its last product. A gap or a double would break the order.
  async function scrollTo(end: number) {
    // Counts from the first product, so the list must be at its top when this is called.
    let passed = 1
    while (passed < end) {
      await page.mouse.wheel(0, 300)
      const now = await shown(page)
      // The visible places must follow one another and wrap at the end: in a catalogue of ten, 8,
      // 9, 0, 1 is right, while 8, 9, 1 would be a gap.
      expect(now).toEqual(now.map((_, i) => ((now[0] ?? 0) + i) % products.length))
      const last = now.at(-1) ?? 0
      // Adds how far the last visible product has moved on, counted round the catalogue. With ten
      // products, 9 passed and place 2 now last, that is (2 - 8 + 10) % 10 = 4, which makes 13.
      // One turn of the wheel must therefore pass fewer products than the catalogue has.
      passed += (last - ((passed - 1) % products.length) + products.length) % products.length
    }
    return passed
  }
  await scrollTo(40)
  // The delay keeps the next page under way while Refresh is pressed, so a late answer meets a
  // list that has begun anew.
  await journey.control('fail', { operation: 'getAdsProductsList', delayMs: 1000 })
  await scrollTo(50) // here the second page is asked for
  await page.getByRole('button', { name: 'Refresh' }).press('Enter')
  await page.getByTestId('discoverScreen').hover()
  await page.mouse.wheel(0, -20_000)
  await page.getByText('A moon for your room').waitFor()
  expect(await scrollTo(120)).toBe(120)
  await page.mouse.wheel(0, 5000)
  // Scrolling on after the 120th product must bring nothing more. Its index is 119, taken round
  // the catalogue.
  expect((await shown(page)).at(-1)).toBe(119 % products.length)
})

test('a notification leads to what was recommended; what is hidden there is hidden on every phone; a tip plays', async () => {
  // Both phones enter with the same account, so what one of them hides concerns the other.
  const [page, other] = await Promise.all([enter('IL'), enter('IL')])
  await openNotification(page, { navigateTo: 'discoverTab', subsection: 'for_you' })
  await page.getByText('You have a new product recommendation!').waitFor()
  await page.getByText('The train that needs no batteries').waitFor()
  await page
    .getByRole('button', { name: /^More options/ })
    .first()
    .click()
  // The second click must not hide the next recommendation as well: 'A box for the first
  // everything' is looked for further down.
  await page.getByRole('button', { name: 'Hide', exact: true }).dblclick()
  await page.getByText('The train that needs no batteries').waitFor({ state: 'detached' })

  // The other phone does not know yet, and wants the same.
  await other.getByRole('tab', { name: 'Discover' }).click()
  // The first load fails with a message, and the recommendation has to appear all the same once
  // that is closed.
  await journey.control('fail', { operation: 'getRecommendedAdsProductsList', status: 500 })
  await chip(other, 'For you').click()
  await press(other, 'Close')
  await other.getByText('The train that needs no batteries').waitFor()
  await other
    .getByRole('button', { name: /^More options/ })
    .first()
    .click()
  await press(other, 'Hide')
  await chip(other, 'For you').getByTestId('badge').waitFor()
  await chip(other, 'Tips').click()
  // The badge is still there after hiding and goes once another chip is chosen.
  await chip(other, 'For you').getByTestId('badge').waitFor({ state: 'detached' })
  await chip(page, 'Tips').click()
  await chip(page, 'For you').click()
  await page.getByText('A box for the first everything').waitFor()
  expect(await page.getByText('The train that needs no batteries').count()).toBe(0)

  // What comes while somebody looks appears where they look.
  const { service } = journey.server
  const card = service.db.get`SELECT uid FROM albumCards WHERE milestone = 'firstDays.daycare'`
  // Called on the service itself while the page stays open, so the page has to learn of the new
  // recommendation without a tap.
  recommendFor(service, card?.uid, now())
  await page.getByText('You have a new product recommendation!').waitFor()
  await page.getByText('The very small backpack').waitFor()

  await chip(page, 'Tips').click()
  await page.getByText('Record the voice').click()
  await page.getByText('will be gone by spring').waitFor()
  const place = () =>
    page
      .locator('svg image')
      .last()
      .evaluate((thing) => thing.getBoundingClientRect().y)
  const before = await place()
  // Shows that the tip is playing: the last image of the drawing must change its height on the
  // screen.
  await expect.poll(place).not.toBe(before)
})

test('a filled card brings a recommendation by mail, unless the family wants none', async () => {
  const page = await enter('US')
  const fill = async (card: string) => {
    await press(page, card)
    await press(page, 'Journal')
    await page.getByPlaceholder('Add title').fill('Finally')
    await page.getByPlaceholder('Write journal, note or story').fill('We waved.')
    await press(page, 'Save')
    await page.getByRole('button', { name: 'Save to album' }).click()
  }
  const openMailbox = async () => {
    await page.getByRole('tab', { name: 'Account' }).click()
    await press(page, /^Mailbox/)
    await page.getByRole('heading', { name: 'Mailbox' }).waitFor()
  }
  await page.getByRole('tab', { name: 'Brisvale' }).first().click()
  await page.getByText('Discover Brisvale').waitFor()
  await page.keyboard.press('Escape')
  await press(page, 'First day of …, 0 / 10')
  await page.getByText('Long press any folder').waitFor()
  await page.keyboard.press('Escape')
  await fill('First day of daycare')
  await press(page, 'Go back')
  await page.getByText('Long press any album').waitFor()
  await page.keyboard.press('Escape')
  await openMailbox()
  await page.getByText('Check it out').first().click()
  const product = page.getByRole('dialog', { name: 'The very small backpack' })
  // The wait for the new window has to begin before the click, or a window that opens at once
  // would be missed.
  const [shop] = await Promise.all([
    page.waitForEvent('popup'),
    product.getByRole('button', { name: 'Off we go' }).click(),
  ])
  await shop.getByText('Rainolino does not exist').waitFor()
  await product.getByRole('button', { name: 'Close' }).click()
  await press(page, 'Go back')

  await page.getByText('Preferences').click()
  await page.getByRole('switch', { name: 'Product recommendations' }).click()
  await press(page, 'Save')
  // The screen closes after saving, so the mailbox is opened only with the new choice in place.
  await page.getByRole('heading', { name: 'Preferences' }).waitFor({ state: 'detached' })
  await openMailbox()
  // Waiting for a message that stays proves that the mailbox has loaded. Without it, a count of 0
  // could just mean an empty screen.
  await page.getByText('Enjoying Brisvale?').waitFor() // the other message
  expect(await page.getByText('new recommendation').count()).toBe(0)
})

// In the first case the page is told that it is offline and online again. In the second it hears
// nothing and has to try again by itself.
test.each([
  ['the connection', true],
  ['the service', false],
])('a picture that was lost with %s comes when that is back, while the screen stays open', async (_, isNoticed) => {
  const page = await enter('US')
  const pictures = /\.(jpg|png|svg|webp)/
  const tell = (isOnline: boolean) =>
    page.evaluate((value) => {
      // Covers the browser's own read-only value with one on the object itself. It must be
      // configurable, as the second call defines it again.
      Object.defineProperty(navigator, 'onLine', { value, configurable: true })
      dispatchEvent(new Event(value ? 'online' : 'offline'))
    }, isOnline)
  const tip = page.getByRole('button', { name: 'Get down on the floor' })
  // An image that is missing, still loading or failed has no natural width, so all of these count
  // as no picture.
  const hasPicture = () => tip.locator('img').evaluateAll(([img]) => !!(img as HTMLImageElement)?.naturalWidth)

  // Only requests for pictures are cut off, so the tip itself still loads and can be waited for.
  await page.route(pictures, (route) => route.abort())
  if (isNoticed) await tell(false)
  await page.getByRole('tab', { name: 'Discover' }).click()
  await chip(page, 'Tips').click()
  await tip.waitFor()
  expect(await hasPicture()).toBe(false)

  await page.unroute(pictures)
  if (isNoticed) await tell(true)
  await expect.poll(hasPicture).toBe(true)
})
