/*
 * Tries out the sheets on the page of components, where no account is needed: how they share touch
 * and focus with the screen, how they are pulled, what they keep and how they leave. Each test
 * opens that page anew through openSheets, so the state of one sheet does not reach the next test.
 * Pulling goes through the debugging protocol of the browser, the rest through ordinary clicks and
 * keys.
 */
import type { Locator, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Journey, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

async function openSheets() {
  const page = await journey.open({ path: '/components' })
  await page.getByRole('tab', { name: 'Sheets', exact: true }).click()
  return page
}

async function pull(page: Page, sheet: Locator, distance: number, pointerType: 'mouse' | 'pen' = 'mouse') {
  const { x = 0, y = 0, width = 0 } = (await sheet.boundingBox()) ?? {}
  // The mouse of Playwright has no way to name a kind of pointer, so the events are sent through
  // the protocol, where a pen can be told from a mouse.
  const hand = await page.context().newCDPSession(page)
  const send = (type: 'mousePressed' | 'mouseMoved' | 'mouseReleased', down: number) =>
    hand.send('Input.dispatchMouseEvent', {
      type,
      pointerType,
      x: x + width / 2,
      y: y + 50 + down,
      button: 'left',
      buttons: type === 'mouseReleased' ? 0 : 1,
      clickCount: 1,
    })
  // The pointer takes hold 50 pixels below the upper edge and then moves in quarters. A distance
  // of -60 goes to -15, -30, -45 and -60, so a negative number pulls upwards.
  await send('mousePressed', 0)
  for (const share of [0.25, 0.5, 0.75, 1]) await send('mouseMoved', distance * share)
  await page.waitForTimeout(100) // at rest: no flick
  await send('mouseReleased', distance)
}

test('a sheet without a veil leaves touch, focus and the back button to the screen', async () => {
  const page = await openSheets()
  const sheet = page.getByRole('region', { name: 'Chosen photos' })
  const button = page.getByRole('button', { name: 'Choose one more' })
  await button.click()
  await sheet.getByText('Chosen: 1').waitFor()
  await button.press('Enter')
  await sheet.getByText('Chosen: 2').waitFor()
  // The button was used with the keyboard while the sheet was open, so focus taken by the sheet
  // would show here.
  expect(await button.evaluate((element) => element === document.activeElement)).toBe(true)
  await page.keyboard.press('Escape')
  // After Escape the count goes on to 3: the key has neither closed the sheet nor undone the
  // choice.
  await button.click()
  await sheet.getByText('Chosen: 3').waitFor()
  await page.getByRole('button', { name: 'Show all of the tray' }).click()
  await sheet.getByText('Choose none').click()
  await sheet.waitFor({ state: 'detached' })
})

test('a sheet that stays is pulled from height to height, and tells where it is', async () => {
  const page = await openSheets()
  const sheet = page.getByRole('region', { name: 'About the photo' })
  const picture = page.getByTestId('picture')
  // The picture changes its size with the height of the sheet, so its width tells from outside
  // where the sheet is. Without a box the width is 0, which no expectation here accepts by mistake
  // except as smaller than 190.
  const width = async () => Math.round((await picture.boundingBox())?.width ?? 0)
  await sheet.getByText('Rests at height 0').waitFor()
  // The pull works with coordinates of the window, so the sheet has to be in view before it is
  // taken hold of.
  await sheet.scrollIntoViewIfNeeded()
  expect(await width()).toBe(200)
  await pull(page, sheet, -60)
  await sheet.getByText('Rests at height 1').waitFor()
  expect(await width()).toBeLessThan(190)
  // The way down is much longer than the way up was, and the sheet still has to come to rest at
  // its lowest height.
  await pull(page, sheet, 300, 'pen')
  await sheet.getByText('Rests at height 0').waitFor()
  await expect.poll(width).toBe(200)
})

test('a sheet can keep its content while it is closed', async () => {
  const page = await openSheets()
  const opener = page.getByRole('button', { name: 'Write a note' })
  const field = page.getByPlaceholder('Still there next time')
  expect(await field.isVisible()).toBe(false)
  await opener.click()
  await field.fill('First steps')
  await page.keyboard.press('Escape')
  // Waiting for hidden is also satisfied by a field that stays in the document unseen, which a
  // sheet that keeps its content may do.
  await field.waitFor({ state: 'hidden' })
  await opener.click()
  await field.waitFor()
  expect(await field.inputValue()).toBe('First steps')
})

test('a sheet with a text field goes when nobody types any more', async () => {
  const page = await openSheets()
  await page.getByRole('button', { name: 'With a text field' }).click()
  const sheet = page.getByRole('dialog', { name: 'With a text field' })
  await sheet.getByRole('textbox').fill('Biscuit')
  await page.keyboard.press('Enter')
  await sheet.waitFor({ state: 'detached' })
})

test('a sheet that leaves takes the second half of a double tap with it', async () => {
  const page = await openSheets()
  await page.getByRole('button', { name: 'Write a note' }).click()
  await page.getByPlaceholder('Still there next time').waitFor()
  // The whole loop runs inside the page, because a click in every frame would be too fast for
  // calls from the test.
  const taken = await page.getByRole('dialog').evaluate(async (sheet) => {
    const frame = () => new Promise(requestAnimationFrame)
    const veil = sheet.previousElementSibling?.firstElementChild as HTMLElement
    // Goes on until the veil has been removed or the sheet itself has become inert, which marks
    // the start of its leaving. An inert element further out does not end the loop, since closest
    // would then return that one.
    while (veil.isConnected && sheet.closest('[inert]') !== sheet) {
      veil.click() // heard once the sheet has come
      await frame()
    }
    await frame()
    const { x, y } = veil.getBoundingClientRect()
    // While the sheet leaves, a point in the corner of the veil still has to hit the veil.
    // Otherwise the second tap would reach whatever lies beneath.
    return document.elementFromPoint(x + 10, y + 10) === veil
  })
  expect(taken).toBe(true)
})
