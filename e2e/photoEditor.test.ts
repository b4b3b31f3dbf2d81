/*
 * Edits a large photo in a real browser and then reads the pixels of the file that the server has
 * stored. The photo has a different colour in each quarter, so that a wrong turn, a lost edit or a
 * shifted stroke shows as a wrong colour at a known place. The test first swaps the photo behind a
 * post in the database, then turns it, draws on it, adds a sticker and saves. Places are given as
 * fractions of the picture, both for the mouse and for the pixels, so the two can be compared
 * whatever the size on the screen.
 */
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { Row } from '../server/data/database.ts'
import { touchPosts } from '../server/posts/records.ts'
import { type Journey, signIn, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click()
const openTool = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()

/** 12 megapixels in four colours, as a phone that was held upright stores them: lying on their side. */
async function photo() {
  const corner = (color: string) =>
    sharp({ create: { width: 1500, height: 2000, channels: 3, background: color } })
      .png()
      .toBuffer()
  const [green, blue, yellow] = await Promise.all(['#20a040', '#2040a0', '#e0c020'].map(corner))
  // The top left quarter is covered by none of the three and stays grey.
  const upright = await sharp({ create: { width: 3000, height: 4000, channels: 3, background: '#808080' } })
    .composite([
      { input: green, left: 1500, top: 0 },
      { input: blue, left: 0, top: 2000 },
      { input: yellow, left: 1500, top: 2000 },
    ])
    .png()
    .toBuffer()
  // Turned to the left, the file is 4000 wide and 3000 high. Orientation 6 tells whoever shows it
  // to turn it back to the right, to 3000 by 4000.
  return sharp(upright).rotate(-90).withMetadata({ orientation: 6 }).jpeg().toBuffer()
}

test('an edited photo keeps its size, stands upright and holds what was drawn on it where it was drawn', async () => {
  const { service } = journey.server
  const stored = () =>
    service.db.get`
      SELECT key FROM posts JOIN media ON media.uid = mediaUid
      WHERE caption LIKE 'Good morning%' AND replaces IS NULL` as Row
  const page = await journey.open({ device: 'photos:granted,notifications:granted' })
  await signIn(page, 'parent@brisvale.test')
  const tile = page.getByTestId('timeline').getByRole('button', { name: /^Good morning/ })
  // The page must have the old photo before the rows below change, or it would load the new one
  // from the start.
  await tile.waitFor()

  // Another phone has edited it since, which this one has not heard of.
  const post = service.db.get`SELECT uid, userUid FROM posts WHERE caption LIKE 'Good morning%'` as Row
  const key = `${post.userUid}/${crypto.randomUUID()}.jpg`
  const body = await photo()
  // The row says that the file is stored, but no file is put into the storage. The browser gets it
  // from here instead.
  await page.route(`**/${key}*`, (route) => route.fulfill({ contentType: 'image/jpeg', body }))
  service.db.run`
    INSERT INTO media (uid, userUid, key, isStored, mimetype, uploadProcessKey, createdAt)
    VALUES (${key}, ${post.userUid}, ${key}, 1, 'jpg', ${key}, '2027')`
  service.db.run`UPDATE posts SET mediaUid = ${key} WHERE uid = ${post.uid}`
  touchPosts(service.db, [post.uid])
  // Held for 700 ms, as a long press, which brings up the menu with 'Add effects'.
  await tile.click({ delay: 700 })
  await press(page, 'Add effects')

  const picture = page.locator('img[src^=blob]')
  await picture.waitFor()
  await page.getByRole('radio', { name: '1:1' }).click()
  await press(page, 'Undo')
  expect(await picture.isVisible()).toBe(true) // or what people do next is lost
  await page.mouse.move(200, 300)
  await page.mouse.wheel(0, -300) // nearer
  await press(page, 'Rotate')
  // One undo for each of the two steps, the last first. The crop was undone before, so after these
  // nothing is left and the button is disabled.
  for (const _ of ['turned', 'nearer']) await press(page, 'Undo')
  await expect.poll(() => page.getByRole('button', { name: 'Undo' }).isDisabled()).toBe(true)
  await press(page, 'Rotate')
  await openTool(page, 'Brush')
  // Measured after the turn, since the canvas changes its shape with the photo.
  const canvas = await page.locator('canvas').last().boundingBox()
  if (!canvas) throw new Error('No photo')
  const at = (x: number, y: number) => [canvas.x + x * canvas.width, canvas.y + y * canvas.height] as const
  await page.mouse.move(...at(0.1, 0.25))
  await page.mouse.down()
  await page.mouse.move(...at(0.4, 0.25), { steps: 5 })
  await page.mouse.up()
  await openTool(page, 'Stickers')
  await press(page, 'Love 1')
  // Comes with the sticker, so the drag cannot start before there is something to drag.
  await page.getByRole('button', { name: 'Remove' }).waitFor()
  // The sticker is taken hold of in the middle of the photo and dragged into the middle of the
  // lower right quarter.
  await page.mouse.move(...at(0.5, 0.5))
  await page.mouse.down()
  await page.mouse.move(...at(0.75, 0.75), { steps: 5 })
  await page.mouse.up()
  await openTool(page, 'Filters')
  await page.getByRole('radio', { name: 'Newsprint' }).click()
  // Takes back the filter only. Had it stayed, the plain colours below would not be found.
  await press(page, 'Undo')
  await press(page, 'Done')
  // Saving goes on after the press. It is done when the post has a key that is neither missing nor
  // the one from before.
  await expect.poll(() => [undefined, key].includes(stored()?.key), { timeout: 30_000 }).toBe(false)

  const file = sharp(service.storage.file(stored().key))
  const { width, height, orientation } = await file.metadata()
  // Turned once from 3000 by 4000. There must be no orientation left, or a viewer would turn the
  // finished photo again.
  expect({ width, height, orientation }).toEqual({ width: 4000, height: 3000, orientation: undefined })
  const pixels = await file.raw().toBuffer()
  const colourAt = (x: number, y: number) => {
    // Rows lie one after another with three bytes a pixel: (0.2, 0.1) is column 800 of row 300, so
    // byte 3 × (300 × 4000 + 800) = 3602400.
    const pixel = 3 * (Math.round(y * 3000) * 4000 + Math.round(x * 4000))
    // One hex digit for each channel forgives the small losses of JPEG: 32, 160 and 64 become 2, a
    // and 4.
    return [...pixels.subarray(pixel, pixel + 3)].map((value) => Math.round(value / 16).toString(16)).join('')
  }
  // One turn to the left brings green from the top right to the top left, and grey from there to
  // the bottom left. Blue is read near its left edge, because the sticker lies further in.
  const shown = {
    green: colourAt(0.2, 0.1),
    yellow: colourAt(0.9, 0.1),
    grey: colourAt(0.1, 0.9),
    blue: colourAt(0.52, 0.9),
  }
  expect(shown).toEqual({ green: '2a4', yellow: 'ec2', grey: '888', blue: '24a' })
  // The stroke ran from 0.1 to 0.4 at a height of 0.25, so this point lies in its middle, on what
  // was green.
  expect({ stroke: colourAt(0.25, 0.25), sticker: colourAt(0.75, 0.75) === shown.blue }).toEqual({
    stroke: 'f44',
    sticker: false,
  })
})
