/*
 * Goes through the albums and the folders in them, which the code calls cards: making, filtering,
 * moving and deleting them, making an album private, and copying a photo into one. Each test
 * starts from the same seeded family on a journey they share. Most go through the hints of a first
 * visit before they reach an album, as an open hint would be in the way of the next click.
 * Failures are arranged just before the step they should hit, and what other people do is played
 * by a second page or written straight into the database.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { now } from '../server/time.ts'
import { type Journey, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

/**
 * Looks inside the list alone. A name given as text matches a part of the label too, so 'The first
 * smile' also finds 'The first smile, 1'.
 */
const card = (page: Page, name: string) => page.getByTestId('cards').getByRole('button', { name })

/** The cards as they are seen: the list keeps them in another order. */
const firstCards = (page: Page, count = 1) =>
  page
    .getByTestId('cards')
    .getByRole('button')
    .evaluateAll((cards, count) => {
      const placeOf = (card: Element) => {
        const { x, y } = card.getBoundingClientRect()
        // Height weighs ten times as much as the distance from the left: a card at x 200, y 100
        // gets 1200 and one at x 16, y 250 gets 2516, so the upper row comes first. This holds as
        // long as a row lies lower by more than a tenth of the list's width.
        return 10 * y + x
      }
      return cards
        .sort((one, other) => placeOf(one) - placeOf(other))
        .slice(0, count)
        .map((card) => card.ariaLabel)
    }, count)

/** Opens an album of the parent, past the hints of the first visits. */
async function comeToAlbum(name: string) {
  const page = await journey.enter({ device: 'photos:granted,notifications:granted' })
  await page.getByRole('tab', { name: 'Brisvale' }).first().click()
  await page.getByText('Discover Brisvale').waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: new RegExp(`^${name}, `) }).click()
  await page.getByText('Long press any folder').waitFor()
  await page.keyboard.press('Escape')
  // A hint that is still fading out would catch the next click, so callers get the page only when
  // no dialog is left.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  return page
}

async function chooseInMenu(page: Page, entry: string) {
  // Several buttons can match while one screen lies over another. The last in the document is
  // taken.
  await page
    .getByRole('button', { name: /^More options/ })
    .last()
    .click()
  await page.getByRole('dialog').getByRole('button', { name: entry }).click()
}

test('a parent makes a card, loses nothing when the service fails, and puts it in its place', async () => {
  const page = await comeToAlbum('All your firsts')
  await chooseInMenu(page, 'Filter')
  await page.getByRole('radio', { name: 'Folders with Content' }).click() // the new one comes on show all the same
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  await chooseInMenu(page, 'Add new Prompt')
  const name = page.getByRole('textbox', { name: 'Title' })
  const create = page.getByRole('button', { name: 'Create', exact: true })
  // A title of blanks counts as none: the field is emptied and no card is made.
  await name.fill('  ')
  await create.click()
  await expect.poll(() => name.inputValue()).toBe('') // which shows the example
  await name.fill('First ice cream')
  // With a title typed in, Escape asks before it closes. 'Continue editing' has to bring the text
  // back.
  await page.keyboard.press('Escape')
  await page.getByText('Continue editing').click()

  // Only one request fails, so the same button works at the second press, with the title still in
  // place.
  await journey.control('fail', { operation: 'createAlbumCollectionV3', times: 1, status: 500 })
  await create.click()
  await page.getByText('Oops, something went wrong').waitFor()
  await page.keyboard.press('Escape')
  expect(await name.inputValue()).toBe('First ice cream')
  await create.click()
  await expect.poll(() => firstCards(page)).toEqual(['First ice cream'])

  // With only the empty ones on show, the others keep their places.
  await chooseInMenu(page, 'Filter')
  await page.getByRole('radio', { name: 'Empty folders' }).click()
  await expect.poll(() => card(page, 'The first smile').count()).toBe(0)
  await chooseInMenu(page, 'Reorganize')
  await page.getByRole('button', { name: 'First ice cream' }).focus()
  // One step to the right among the empty cards puts 'Rolling over' before 'First ice cream'. Once
  // all are shown, it stands first, and the two cards with content follow as second and third.
  await page.keyboard.press('ArrowRight')
  await page.getByText('Done').click()
  await expect.poll(() => firstCards(page)).toEqual(['Rolling over'])
  await chooseInMenu(page, 'Filter')
  await page.getByRole('radio', { name: 'Show all folders' }).click()
  await expect.poll(() => firstCards(page, 3)).toEqual(['Rolling over', 'The first smile, 1', 'Head up!, 1'])

  await card(page, 'First ice cream').click({ button: 'right' })
  await page.getByRole('dialog').getByText('First ice cream').waitFor() // the one that is meant lies above the veil
  await page.getByText('Delete', { exact: true }).click()
  await page.getByText('Delete folder', { exact: true }).click()
  await expect.poll(() => card(page, 'First ice cream').count()).toBe(0)
  await page.getByText('Folders · 8/12').waitFor()
})

test('whoever opens a folder at once reads the hint about folders at the next visit', async () => {
  const page = await journey.enter()
  await page.getByRole('tab', { name: 'Brisvale' }).first().click()
  await page.getByText('Discover Brisvale').waitFor()
  await page.keyboard.press('Escape')
  const album = page.getByRole('button', { name: /^First day of …, / })
  // Faster than the hint, however busy the machine is.
  await page.evaluate(() => {
    const press = (_: unknown, watch: MutationObserver) => {
      const folder = document.querySelector('[data-testid=cards] [aria-label="First day of daycare"]')
      if (!folder) return
      // Stops watching before the clicks are sent, since they change the page themselves and would
      // otherwise set this off again.
      watch.disconnect()
      for (const type of ['mousedown', 'mouseup', 'click'])
        folder.dispatchEvent(new MouseEvent(type, { bubbles: true }))
    }
    // Set up before the album is opened and left running in the page, so the folder is pressed as
    // soon as it is drawn, without a round trip to the test.
    new MutationObserver(press).observe(document, { childList: true, subtree: true })
  })
  await album.click()
  await page.getByText('What would you like to add?').click({ trial: true }) // once the sheet rests
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'Go back' }).click()
  await page.getByText('Long press any album').waitFor()
  await page.keyboard.press('Escape')
  // The first visit was cut short before its hint could be read, so it must still be owed at this
  // one.
  await album.click()
  await page.getByText('Long press any folder').waitFor()
})

test('a long name leaves room for the way back', async () => {
  const page = await journey.enter({ viewport: { width: 360, height: 640 } })
  await page.getByRole('tab', { name: 'Brisvale' }).first().click()
  await page.getByText('Discover Brisvale').waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: /^Letters for when you are big/ }).click()
  // A click needs the middle of the button to be free. If the long title covered it or pushed it
  // off the 360 pixels, this would run out of time.
  await page.getByRole('button', { name: 'Go back' }).click()
  await page.getByText('Recently added').waitFor()
})

test('an album looks private only once it is, and leaves the open phones of others then', async () => {
  // This page stays open during the whole test and is never reloaded, so what vanishes from it at
  // the end was taken away by the app itself.
  const uncle = await journey.enter({ email: 'contributor@brisvale.test' })
  await uncle.getByRole('tab', { name: 'Brisvale' }).first().click()
  const seen = uncle.getByText('All your firsts', { exact: true })
  await seen.waitFor()
  const page = await comeToAlbum('All your firsts')
  await journey.control('fail', { operation: 'updateAlbumPrivacyV2', times: 1, status: 500 })
  await chooseInMenu(page, 'Make private')
  await page.getByText('Oops, something went wrong').waitFor()
  await page.keyboard.press('Escape')
  // The entry can be found a second time only if the failed attempt did not already turn it into
  // 'Make public'.
  await chooseInMenu(page, 'Make private')
  const menu = page.getByRole('dialog')
  await menu.getByText('Make public').waitFor()
  await menu.waitFor({ state: 'detached' }) // by itself, once the lock has been seen
  // Asked once, without polling: when the menu says the album is private, the service must have it
  // so already.
  const { isPublic } = journey.server.service.db.get`
    SELECT isPublic FROM albums JOIN subjects USING (timelineUid)
    WHERE subjects.name = 'Mia' AND albums.milestone = 'firsts'` as { isPublic: number }
  expect(isPublic).toBe(0)
  await seen.waitFor({ state: 'detached' })
})

test('an album that somebody else deletes says so, and leads back to the others', async () => {
  const page = await comeToAlbum('All your firsts')
  const { db } = journey.server.service
  // The database is changed directly, so the open page knows nothing of it until it is refreshed.
  db.run`UPDATE albums SET deletedAt = ${now()}, updatedAt = ${now()} WHERE milestone = 'firsts'`
  await page.getByRole('button', { name: 'Refresh' }).last().press('Enter')
  await page.getByText('Content is not available anymore').waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('tab', { name: 'Custom albums' }).waitFor()
  // count() does not wait. The tab above shows that the list of albums is back, so a 0 means that
  // the album is gone and not that nothing is drawn yet.
  expect(await page.getByRole('button', { name: /^All your firsts/ }).count()).toBe(0)
})

test('a photo of the Timeline goes into a card that is made for it on the spot', async () => {
  const page = await journey.enter({ device: 'photos:granted,notifications:granted' })
  await page.getByTestId('timeline').getByRole('button', { name: 'Good morning from the management.' }).click()
  await page.getByRole('button', { name: 'Swipe to see more' }).click()
  await page.getByRole('button', { name: 'Copy to Album' }).click()
  await page.getByRole('button', { name: /^All your firsts/ }).click()
  await page.getByRole('button', { name: 'New folder' }).click()
  // The form has to be there before Escape is pressed, or the key would close the albums beneath
  // it.
  await page.getByText('Create & add').waitFor()
  await page.keyboard.press('Escape') // back to the albums, which are still open
  await page.getByRole('button', { name: 'New folder' }).click()
  await page.getByRole('textbox', { name: 'Title' }).fill('First breakfast')
  await page.getByText('Create & add').click()
  // The note is a link as well: pressing it opens the album, where the new card bears the 1 of the
  // photo just copied.
  await page.getByText('Copied to').click()
  await card(page, 'First breakfast, 1').waitFor()
})
