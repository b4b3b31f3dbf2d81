/*
 * Fills cards of an album with photos, a recording and written entries, and checks the result in
 * the database as well as on the screen. The tests share one journey, which is reset to the
 * 'family' seed before each of them. What is put together for a card stays a draft until 'Save to
 * album' is pressed, and much of the checking is about that draft: it has to outlive a reload, a
 * lost connection and a second card opened above it. After saving, the tests wait for the picker
 * to leave the page before they read the rows, since the press itself returns earlier.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { closeMessage, type Journey, openNotification, press, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

const cell = (page: Page, index: number) => page.getByTestId(`album_picker_item_${index}`)
const saveButton = (page: Page) => page.getByRole('button', { name: 'Save to album' })

async function comeToAlbums(email: string) {
  // With every permission granted from the start, no question of the device comes between the
  // steps.
  const page = await journey.enter({ email, device: 'photos:granted,microphone:granted,notifications:granted' })
  await page.getByRole('tab', { name: 'Brisvale' }).first().click()
  return page
}

/** What the card holds, the cover first. */
const items = () =>
  journey.server.service.db.all`
    SELECT type, caption, albumItems.postUid FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
    WHERE milestone = 'firstDays.daycare' AND albumItems.deletedAt IS NULL ORDER BY albumItems.position`

/** Opens the album as a parent who reads its hints for the first time. */
async function openFirstDays() {
  const page = await comeToAlbums('parent@brisvale.test')
  await page.getByText('Discover Brisvale').waitFor()
  await page.keyboard.press('Escape')
  // Two hints follow each other, one on the list of albums and one inside the album, and each must
  // be closed before what lies below can be used.
  await press(page, 'First day of …, 0 / 10')
  await page.getByText('Long press any folder').waitFor()
  await page.keyboard.press('Escape')
  return page
}

test('a card is filled from the device, the recorder and the pen, in the order that was dragged, up to ten items', async () => {
  const page = await openFirstDays()
  // This first card is filled only to be discarded. The album must still count 0 / 10 after the
  // reload below, and 1 / 10 once the other card is saved.
  await press(page, 'First day of school')
  await press(page, 'Photos and videos')
  await cell(page, 0).press('Enter')
  await press(page, 'Next')
  await saveButton(page).waitFor()
  await press(page, 'Close')
  await press(page, 'Discard')

  await press(page, 'First day of daycare')
  await press(page, 'Photos and videos')
  // These four cells give three photos and a video, as the types expected further down show.
  for (const at of [1, 2, 3, 18]) await cell(page, at).press('Enter')
  await press(page, 'Next')

  await press(page, 'What would you like to add?')
  await press(page, 'Audio')
  await press(page, 'Start recording')
  // Waits until a second has been recorded, so that the recording is not empty when it is stopped.
  await page.getByText('00:01').waitFor()
  await press(page, 'Stop recording')
  await page.getByPlaceholder('Add short description').fill('Waving goodbye')
  await press(page, 'Save')
  await press(page, 'What would you like to add?')
  await press(page, 'Journal')
  await page.getByPlaceholder('Add title').fill('No tears')
  await page.getByPlaceholder('Write journal, note or story').fill('Only mine.')
  await press(page, 'Save')

  // Finds a name that begins with a word and a number, as 'May 3' would. A locator is looked up
  // anew at each use, so the same one serves before and after the reload.
  const photo = page.getByRole('button', { name: /^[A-Z]\w+ \d/ }).first()
  const caption = page.getByPlaceholder('Add a caption')
  await photo.click()
  await caption.fill('Into the hall')
  // The page is reloaded with the caption typed but nothing saved, so the caption found afterwards
  // can only come from a kept draft.
  await page.reload()
  await page.getByRole('tab', { name: 'Brisvale' }).first().click()
  await page.getByText('Long press any album').waitFor()
  await page.keyboard.press('Escape')
  await press(page, 'First day of …, 0 / 10')
  await press(page, 'First day of daycare')
  await press(page, 'Photos and videos')
  await photo.click()
  await expect.poll(() => caption.inputValue()).toBe('Into the hall')
  await press(page, 'Go back')
  await press(page, 'Leave')

  await press(page, 'Unselect all')
  // The draft holds three photos, the video, the recording and the journal entry, at 0 to 5. So
  // this ticks the first photo and the journal entry.
  for (const at of [0, 5]) await page.getByRole('checkbox', { name: 'Copy to Timeline' }).nth(at).click()
  await press(page, 'Edit')
  const memory = await page.getByRole('button', { name: 'No tears', exact: true }).boundingBox()
  const first = await photo.boundingBox()
  // A point inside the item, 60 to the right of its upper left corner and 70 below it. The
  // constant tuple lets the result be spread into the two arguments of a mouse move.
  const middle = (box: typeof memory) => [(box?.x ?? 0) + 60, (box?.y ?? 0) + 70] as const
  await page.mouse.move(...middle(memory))
  await page.mouse.down()
  // The press rests for 200 ms before it moves, and the way is then made in ten steps, so the page
  // sees a held item being dragged and not a single jump.
  await page.waitForTimeout(200)
  await page.mouse.move(...middle(first), { steps: 10 })
  await page.mouse.up()
  await press(page, 'Done')

  // A save without a connection has to leave the draft as it was, because the same button is
  // pressed again once the connection is back.
  await page.context().setOffline(true)
  await saveButton(page).click()
  await page.getByText('Please check your internet connection').waitFor()
  await closeMessage(page)
  await page.context().setOffline(false)
  // The second click of the pair must not save again: the exact list of types below would show any
  // double.
  await saveButton(page).dblclick()
  await page.getByTestId('albumContentPicker').waitFor({ state: 'detached' })
  const types = ['journal', 'photo', 'photo', 'photo', 'video', 'audio'].map((kind) => `brisvale:${kind}`)
  expect(items().map(({ type }) => type)).toEqual(types)
  // Collects the positions of the items that have a post. The journal entry was dragged from 5 to
  // 0 and the first photo moved on to 1, so the two ticked items now stand at 0 and 1.
  expect(items().flatMap(({ postUid }, at) => (postUid ? at : []))).toEqual([0, 1])

  const relative = await comeToAlbums('contributor@brisvale.test')
  // The album counts filled cards and not items: six items in one card make 1 / 10, for a relative
  // as well.
  await relative.getByRole('button', { name: 'First day of …, 1 / 10' }).waitFor()
  await relative.close()

  await page.getByRole('button', { name: 'First day of daycare' }).click()
  await press(page, /^More options/)
  await page.getByText('Add more content').click()
  await press(page, 'Photos and videos')
  await expect.poll(() => cell(page, 1).isDisabled()).toBe(true) // it is there already
  // Six items are there and ten are allowed, so four of these five photos fit and the fifth brings
  // the message. The four are kept, as the check after saving shows.
  for (const at of [4, 5, 6, 7, 8]) await cell(page, at).press('Enter')
  await page.getByText('Oops! This folder is already full').waitFor()
  await closeMessage(page)
  await press(page, 'Next')
  await saveButton(page).click()
  await page.getByTestId('albumContentPicker').waitFor({ state: 'detached' })
  expect(items().map(({ type }) => type)).toEqual([...types, ...Array(4).fill('brisvale:photo')])
  await press(page, /^More options/)
  await page.getByText('Add more content').click()
  await page.getByText('Oops! This folder is already full').waitFor() // before anybody records something for it
})

test('whoever comes to the Timeline after filling a card finds there what was copied to it', async () => {
  const page = await comeToAlbums('parent@brisvale.test')
  await page.getByText('Discover Brisvale').waitFor()
  await page.keyboard.press('Escape')
  await press(page, 'The seaside, 1 / 2')
  await page.getByText('Long press any folder').waitFor()
  await page.keyboard.press('Escape')
  await press(page, 'Next year')
  await press(page, 'Photos and videos')
  await cell(page, 30).press('Enter')
  await press(page, 'Next')
  // Looks for a label with a comma and a year that begins with 20.
  await page.getByTestId('albumContentPicker').getByRole('button', { name: /, 20/ }).click()
  await page.getByPlaceholder('Add a caption').fill('Long ago')
  await press(page, 'Save')
  await press(page, 'What would you like to add?')
  await press(page, 'Photos and videos')
  // The words in the list only name the two rounds: the first press takes the photo out, the
  // second puts it in again. The copy on the Timeline is found by its caption, so the caption has
  // to survive this.
  for (const _ of ['put back', 'chosen again, with its caption']) await cell(page, 30).press('Enter')
  await press(page, 'Next')
  await saveButton(page).click()
  await page.getByRole('button', { name: 'Next year, 1' }).waitFor() // the album stays

  await press(page, 'Go back')
  await page.getByText('Long press any album').waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('tab', { name: 'Timeline' }).click()
  const copy = page.getByTestId('timeline').getByRole('button', { name: /^Long ago/ })
  // While the copy is not in the page it counts as lying at 2000, so the poll goes on until the
  // Timeline has it within the upper 600 pixels.
  await expect.poll(async () => ((await copy.boundingBox()) ?? { y: 2000 }).y).toBeLessThan(600)
})

test('what is put together and written for a card waits below another one that news have led to', async () => {
  const page = await openFirstDays()
  await press(page, 'First day of daycare')
  await press(page, 'Photos and videos')
  await cell(page, 0).press('Enter')
  await press(page, 'Next')
  const write = async () => {
    await press(page, 'What would you like to add?')
    await press(page, 'Journal')
  }
  // Two pickers can be open at once, one above the other. The last match belongs to the upper one,
  // and to the lower one again when that has gone.
  const title = page.getByPlaceholder('Add title').last()
  const story = page.getByPlaceholder('Write journal, note or story').last()
  await write()
  await title.fill('No tears')

  const { db } = journey.server.service
  // The columns are renamed to the fields that the notification carries, so the row can be spread
  // into it as it is.
  const other = db.get`
    SELECT cardUid AS albumCollectionUid, albumUid AS categoryUid, albumItems.uid AS cardContentUid
    FROM albumItems JOIN albumCards ON albumCards.uid = cardUid WHERE albumCards.milestone = 'firsts.smile'`
  await openNotification(page, { navigateTo: 'momentsView', ...other })
  await press(page, /^More options/)
  await press(page, 'Edit content')
  await write()
  // The entry begun for the first card must not show up in the form of the second one.
  await expect.poll(() => title.inputValue()).toBe('')
  await title.fill('Two smiles')
  await story.fill('One for the cat.')
  await page.getByRole('button', { name: 'Save', exact: true }).last().click()
  await saveButton(page).last().click()

  await expect.poll(() => title.inputValue()).toBe('No tears')
  await story.fill('Only mine.')
  await press(page, 'Save')
  await saveButton(page).click()
  await page.getByTestId('albumContentPicker').waitFor({ state: 'detached' })
  // An item without a caption is listed by its type, so one list shows the untitled photo and the
  // titled entry in their order.
  expect(items().map(({ caption, type }) => caption || type)).toEqual(['brisvale:photo', 'No tears'])
  // Only asks that the new entry is among the items, since this card held at least one before.
  expect(db.all`SELECT caption FROM albumItems WHERE cardUid = ${other?.albumCollectionUid}`).toContainEqual({
    caption: 'Two smiles',
  })
})
