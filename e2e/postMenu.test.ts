/*
 * Walks one signed-in page through the menu that a long press on a timeline tile opens. The steps
 * build on each other: the post is copied to an album, its deletion fails on the server, its
 * caption is changed, and the new caption then names the tile for the last step. The database of
 * the running server is read directly, so that what the screen says can be compared with what was
 * stored.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Journey, press, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

const caption = 'Good morning from the management. There will be no further questions.'

/** Opens the menu of a tile with a finger, lifts it from whatever lies there by now, and chooses from the menu. */
async function choose(page: Page, tile: string, row: string) {
  const place = await page.getByTestId('timeline').getByRole('button', { name: tile }).boundingBox()
  const { x, y, width, height } = place ?? { x: 0, y: 0, width: 0, height: 0 }
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints })
  // The finger goes down in the middle of the tile and stays there until the row of the menu
  // shows, so the press lasts as long as the app needs instead of a fixed time.
  await touch('touchStart', [{ x: x + width / 2, y: y + height / 2 }])
  await page.getByRole('button', { name: row, exact: true }).waitFor()
  await touch('touchEnd', [])
  await press(page, row)
}

test('a long press on a tile leads to all that can be done with its post, and a failure leaves it there', async () => {
  const { db } = journey.server.service
  const find = () => db.get`SELECT deletedAt FROM posts WHERE caption = ${caption}`
  const page = await journey.enter()

  const menu = page.getByText('Adjust date')

  await choose(page, caption, 'Copy to Album')
  await press(page, /The seaside/)
  await page
    .getByRole('button', { name: / \/ 10$/ })
    .first()
    .click()
  await page.getByText('Copied to').waitFor()
  await menu.waitFor({ state: 'detached' })

  await journey.control('fail', { operation: 'deletePosts', times: 1, status: 500 })
  await choose(page, caption, 'Delete')
  await page.getByText('Its copy in a folder stays.').waitFor()
  await press(page, 'Delete media')
  await page.getByText('Oops, something went wrong. Please try again!').waitFor()
  await page.keyboard.press('Escape')
  // A post that was not found would give undefined here, which does not equal null, so this also
  // proves that the row is still there. The count shows that the menu is still open, which is why
  // the next step presses a row without opening it again.
  expect([find()?.deletedAt, await menu.count()]).toEqual([null, 1])

  await press(page, 'Edit caption')
  await page.getByRole('textbox', { name: 'Add caption' }).fill('The management is awake')
  await press(page, 'Done')
  await page.getByRole('button', { name: 'Caption successfully updated View' }).waitFor()
  await menu.waitFor({ state: 'detached' })

  await choose(page, 'The management is awake', 'Delete multiple')
  await page.getByRole('checkbox', { name: 'The management is awake', checked: true }).waitFor()
})
