/*
 * Drives the viewer through a Playwright page and checks the outcome on the page as well as in the
 * database of the local server. One journey serves all tests, and the seed is put back before
 * each, so the rows that `posts()` lists at the start of a test tell which captions to expect on
 * which page. Another phone is played by writing straight to the database, which the open page
 * learns of when it next asks the server. Server trouble is arranged through
 * `journey.control('fail', …)`, which has to come before the action it is meant for.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { deleteItems } from '../server/albums/records.ts'
import { now } from '../server/time.ts'
import { closeMessage, type Journey, openNotification, press, startJourney } from './journey.ts'

/**
 * Set by `beforeAll`. The helpers below read it when they are called, not when they are defined,
 * so none of them may run while the module loads.
 */
let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
// The tests delete and rewrite rows, so without this the positions taken from `posts()` would
// depend on which test ran before. The promise is returned so that vitest waits for it.
beforeEach(() => journey.control('reset', { seed: 'family' }))

const gone = "Content doesn't exist anymore"
const sorry = 'Oops, something went wrong. Please try again!'

/** The posts of the Timeline that opens first, the latest first. */
const posts = () =>
  journey.server.service.db.all`
    SELECT uid, caption, type FROM posts WHERE deletedAt IS NULL AND timelineUid = (
      SELECT timelineUid FROM posts WHERE type = 'photo' AND deletedAt IS NULL ORDER BY date DESC, uid DESC LIMIT 1)
    ORDER BY date DESC, uid DESC`
/**
 * Finds deleted posts, too, unlike `posts()`: that is how a test can read `deletedAt` afterwards.
 */
const find = (uid: string) => journey.server.service.db.get`SELECT * FROM posts WHERE uid = ${uid}`

/**
 * The row stays and is marked, so `find` still returns it while `posts()` leaves it out. No
 * request of the page is involved, so what it has loaded is now out of date.
 */
function deleteElsewhere(uid: string) {
  journey.server.service.db.run`UPDATE posts SET deletedAt = ${now()}, updatedAt = ${now()} WHERE uid = ${uid}`
}

/** Opens the first photo as a parent who has not been here before. */
async function openFirst() {
  const page = await journey.enter()
  await page.getByTestId('timelineList').getByRole('button').first().click()
  // The hint lies over the first opening. Tests that open the viewer again on the same page, even
  // after a reload, leave this step out.
  await page.getByRole('button', { name: 'Swipe to see more memories' }).click()
  return page
}

const choose = async (page: Page, row: string) => {
  await press(page, /^More options/)
  // Without `exact`, Playwright matches parts of a text in any case, so "Delete" would also fit a
  // longer row or button such as "Delete media".
  await page.getByText(row, { exact: true }).click()
}

/** As the hand of somebody in a hurry: the page is there before the app has heard of it. */
const flick = (page: Page) =>
  page.getByTestId('pages').evaluate((row) => row.scrollBy({ left: row.clientWidth, behavior: 'instant' }))

/** Turns one page, and waits until it stands still. */
async function turnPage(page: Page, turn = () => page.keyboard.press('ArrowRight')) {
  // Counts in pages, not pixels: 780 scrolled at a width of 390 is 2. A fraction means that the
  // row is still moving or stands between two pages.
  const place = () => page.getByTestId('pages').evaluate((row) => row.scrollLeft / row.clientWidth)
  // Has to be read before the turn, as the goal is relative to it.
  const before = await place()
  await turn()
  // Two digits allow a difference below 0.005 of a page, about 2 pixels at a width of 390. The
  // goal lies one page further on, so this can't be used for going back.
  await expect.poll(place).toBeCloseTo(before + 1, 2)
}

const inView = (page: Page, caption: string) => page.getByTestId('page').getByText(caption, { exact: true }).waitFor()

test('a swipe on the hint turns the page, and one press on the cross leaves, also with the details pulled up', async () => {
  const [, next] = posts()
  const page = await journey.enter()
  await page.getByTestId('timelineList').getByRole('button').first().click()
  await page.getByRole('button', { name: 'Swipe to see more memories' }).click({ trial: true }) // it can be pressed
  // The raw mouse acts at once and waits for no element, which is why the trial press comes first.
  // From 300 to 100 in 4 steps, the app sees moves at 250, 200, 150 and 100, as of a finger that
  // drags to the left.
  await page.mouse.move(300, 400)
  await page.mouse.down()
  await page.mouse.move(100, 400, { steps: 4 })
  await page.mouse.up()
  await inView(page, next?.caption as string)

  await press(page, 'Details')
  await page.getByText('Added by').waitFor()
  await press(page, 'Close')
  await page.getByTestId('pages').waitFor({ state: 'detached' })
})

test('a film that is leafed to plays in the page, silently where the browser wants a tap before anything is heard', async () => {
  const { db } = journey.server.service
  const [, next] = posts()
  // Borrows the film of some seeded post. The change has to be stored before `enter`, so that the
  // page loads the second post as a film from the start.
  const mediaUid = db.get`SELECT mediaUid FROM posts WHERE type = 'video'`?.mediaUid
  db.run`UPDATE posts SET type = 'video', mediaUid = ${mediaUid} WHERE uid = ${next?.uid}`
  const page = await journey.enter()
  // Lasts as long as this document: a reload would bring the browser's own `play` back. It is in
  // place before the viewer opens, so no film can start ahead of it.
  await page.evaluate(() => {
    const { play } = HTMLMediaElement.prototype
    HTMLMediaElement.prototype.play = async function () {
      // `event` is the window's current event, and is undefined once its handler has returned or
      // gone past an `await`. Sound is therefore granted when `play` is called directly within a
      // click, and refused otherwise.
      if (!this.muted && event?.type !== 'click') throw new DOMException('Nobody has tapped', 'NotAllowedError')
      return play.call(this)
    }
  })
  await page.getByTestId('timelineList').getByRole('button').first().click()
  await page.getByRole('button', { name: 'Swipe to see more memories' }).click()
  await turnPage(page)

  // Reads the three values in one go, so they belong to the same moment: running, within the page,
  // and muted or not as asked.
  const isSeen = (muted: boolean) =>
    expect
      .poll(() =>
        page.locator('video').evaluate((film: HTMLVideoElement) => [film.paused, film.playsInline, film.muted]),
      )
      .toEqual([false, true, muted])
  await isSeen(true)
  await press(page, 'Turn the sound on')
  await isSeen(false)

  // A handle keeps hold of the element after it has left the page, where a locator would search
  // again and find nothing. State 0 is the standard's NETWORK_EMPTY.
  const film = await page.locator('video').elementHandle()
  await press(page, 'Close')
  await expect.poll(() => film?.evaluate((left: HTMLVideoElement) => left.networkState)).toBe(0) // holds nothing
})

test('the post in view is the one that is liked, described and deleted, whatever another phone deletes meanwhile', async () => {
  // `second` is the fourth post, at place 3: three turns from place 0 lead to it.
  const [first, , , second] = posts()
  const page = await openFirst()
  for (let turn = 0; turn < 3; turn++) await turnPage(page)
  const shown = page.getByTestId('page').getByText(second?.caption, { exact: true })
  await shown.waitFor()

  deleteElsewhere(first?.uid)
  // Fits "Like" and "Like, …" but not "Likes".
  await page.getByRole('button', { name: /^Like(,|$)/ }).click()
  await expect
    .poll(
      () =>
        !!journey.server.service.db.get`
    SELECT 1 FROM likes JOIN users ON users.uid = userUid
    WHERE about = ${second?.uid} AND email = 'parent@brisvale.test'`,
    )
    .toBe(true)
  // With the first post gone, the one in view moves from place 3 to place 2. The row has to scroll
  // along, or another post would be in view and take the edits below.
  await expect
    .poll(() => page.getByTestId('pages').evaluate((row) => Math.round(row.scrollLeft / row.clientWidth)))
    .toBe(2)
  expect(await shown.count()).toBe(1)

  await choose(page, 'Edit caption')
  await page.locator('textarea:focus').waitFor()
  // Typed at the cursor, not filled in: the check below holds only if the field opens with the
  // cursor behind the old caption.
  await page.keyboard.type(' Everybody was there.')
  await press(page, 'Done')
  await page.getByText('Caption successfully updated').waitFor()
  expect(find(second?.uid)?.caption).toBe(`${second?.caption} Everybody was there.`)

  await page.getByRole('button', { name: 'Everybody was there' }).first().click()
  // Fails a single time, so the first attempt has to leave the post alone and say sorry, and the
  // same steps then succeed.
  await journey.control('fail', { operation: 'deletePosts', times: 1, status: 500 })
  await choose(page, 'Delete')
  await press(page, 'Delete media')
  await page.getByText(sorry).waitFor()
  expect(find(second?.uid)?.deletedAt).toBe(null)
  await page.keyboard.press('Escape')
  await choose(page, 'Delete')
  await press(page, 'Delete media')
  await expect.poll(() => !!find(second?.uid)?.deletedAt).toBe(true)
  await page.getByTestId('pages').waitFor({ state: 'detached' })
})

test('a caption goes over nothing that somebody else has written since', async () => {
  const [first] = posts()
  // Sets the place as well, to empty unless one is given, and moves `updatedAt` as a change from
  // another phone would.
  const writeElsewhere = (caption: string, location = '') =>
    journey.server.service.db.run`
      UPDATE posts SET caption = ${caption}, location = ${location}, updatedAt = ${now()} WHERE uid = ${first?.uid}`
  const stored = () => find(first?.uid)?.caption
  const page = await openFirst()
  const field = page.getByRole('textbox', { name: 'Add caption' })
  await choose(page, 'Edit caption')
  await field.fill('By the se')

  // The phone ends the app, and it is a week later.
  writeElsewhere('On the big dune')
  await page.reload()
  await page.getByTestId('timelineList').getByRole('button').first().click()
  await choose(page, 'Edit caption')
  // The unsent text has outlived the reload, although the stored caption is now another one.
  await expect.poll(() => field.inputValue()).toBe('By the se')
  await press(page, 'Done')
  const question = page.getByRole('dialog', { name: 'Somebody else has changed this, too' })
  await question.getByText('On the big dune').waitFor()
  // Leaving the question decides nothing: the other caption stays stored, and the unsent text is
  // still in the field at the next opening.
  await page.keyboard.press('Escape')
  expect(stored()).toBe('On the big dune')

  await choose(page, 'Edit caption')
  expect(await field.inputValue()).toBe('By the se')
  await field.fill('By the sea')
  await press(page, 'Done')
  await press(page, 'Keep mine')
  await expect.poll(stored).toBe('By the sea')

  await page.getByRole('button', { name: 'By the sea' }).first().click()
  await choose(page, 'Edit caption')
  await field.fill('By the sea!')
  // Written while the field is open, so the page can't know of it before it sends its own text.
  writeElsewhere('At the sea', 'Lisbon')
  await press(page, 'Done')
  await press(page, 'Take theirs')
  await choose(page, 'Edit caption')
  // Taking theirs also drops the unsent text, or "By the sea!" would be back here.
  expect(await field.inputValue()).toBe('At the sea')
})

test('a caption that is corrected in a folder is corrected on the Timeline of the same phone', async () => {
  // An item with a post behind it, as the correction is looked for on the Timeline afterwards.
  const item = journey.server.service.db.get`
    SELECT albumItems.uid, cardUid, albumUid, subjects.uid AS child FROM albumItems
    JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid JOIN subjects USING (timelineUid)
    WHERE subjects.name = 'Mia' AND postUid IS NOT NULL AND isPublic ORDER BY albumItems.date DESC LIMIT 1`
  const page = await journey.enter()
  const data = { accountSubjectUid: item?.child, categoryUid: item?.albumUid, albumCollectionUid: item?.cardUid }
  await openNotification(page, { navigateTo: 'momentsView', ...data, cardContentUid: item?.uid })
  await page.getByTestId('pages').waitFor()
  await choose(page, 'Edit caption')
  const field = page.getByRole('textbox', { name: 'Add caption' })
  await field.fill('Before the last page')
  await press(page, 'Done')
  // The field has to be gone first, or Escape could be meant for it and not for the viewer.
  await field.waitFor({ state: 'hidden' })
  await page.keyboard.press('Escape')
  await page.getByRole('tab', { name: 'Timeline' }).click()
  await page.getByTestId('timelineList').getByRole('button', { name: 'Before the last page' }).waitFor()
})

test('nobody is asked about a day and a place that they have sent themselves without an answer', async () => {
  const [first] = posts()
  const page = await openFirst()
  const place = page.getByRole('textbox', { name: 'Add place' })
  // Each ArrowUp on the last slider goes one year back.
  const goBackYears = async (count: number) => {
    await choose(page, 'Adjust date')
    for (let i = 0; i < count; i++) await page.getByRole('slider').last().press('ArrowUp')
    await press(page, 'Set')
  }
  const write = async (text: string) => {
    await choose(page, 'Adjust location')
    await place.fill(text)
    await press(page, 'Done')
  }
  // With `drop`, the server carries the change out and the app hears nothing of it. The stored
  // post then differs from what the app last received, but by the app's own doing, so the next
  // change must go through without a question.
  const unanswered = async (act: () => Promise<void>) => {
    await journey.control('fail', { operation: 'updatePostV3', drop: true })
    await act()
    const message = page.getByText('Please check your internet connection')
    await message.waitFor()
    await page.keyboard.press('Escape')
    await message.waitFor({ state: 'detached' })
  }
  await unanswered(() => write('Lisbon'))
  await write('Porto')
  await expect.poll(() => find(first?.uid)?.location).toBe('Porto')

  await page.getByTestId('timelineList').getByRole('button').first().click()
  const year = () => new Date(find(first?.uid)?.date).getFullYear()
  const before = year()
  await unanswered(() => goBackYears(1))
  expect(year()).toBe(before - 1)
  // Two steps make this certain whichever year the slider starts from. If `before` is 2024, 2023
  // is stored by now: two steps from 2024 end at 2022, from 2023 at 2021, and both lie below 2023.
  // A single step from 2024 would show no change.
  await goBackYears(2)
  await expect.poll(year).toBeLessThan(before - 1)
})

test('another day that cannot be saved is no success, and an edited photo that could not be announced can be sent again', async () => {
  const [first] = posts()
  const page = await openFirst()
  const before = find(first?.uid)
  await journey.control('fail', { operation: 'updatePostV3', times: 1, status: 500 })
  await choose(page, 'Adjust date')
  await press(page, 'Set')
  await page.getByText(sorry).waitFor()
  expect([find(first?.uid)?.date, await page.getByTestId('pages').count()]).toEqual([before?.date, 1])
  await page.keyboard.press('Escape')

  // Gives nothing while no file of the post meets the condition, so the poll at the end counts
  // undefined as not yet done, just like the original key.
  const file = () =>
    journey.server.service.db.get`
      SELECT key FROM posts JOIN media ON media.uid = mediaUid WHERE posts.uid = ${first?.uid} AND replaces IS NULL`
  const original = file()?.key
  await choose(page, 'Add effects')
  await press(page, 'Rotate')
  await journey.control('fail', { operation: 'updatePostV3', times: 1, status: 500 })
  await press(page, 'Done')
  const failure = page.getByText('Upload failed')
  await failure.waitFor()
  await closeMessage(page) // which puts it off
  await failure.waitFor({ state: 'detached' })
  await page.reload()
  await page.getByTestId('timelineList').getByRole('button').first().click()
  // The edit has survived the reload, and its first retry fails as well, so it has to be offered
  // once more.
  await journey.control('fail', { operation: 'updatePostV3', times: 1, status: 500 })
  await press(page, 'Retry')
  // Without this wait, the second press could hit the button of the message that is just leaving.
  await failure.waitFor({ state: 'detached' })
  await press(page, 'Retry')
  await expect.poll(() => [undefined, original].includes(file()?.key), { timeout: 20_000 }).toBe(false)
  await page.getByTestId('pages').waitFor({ state: 'detached' })
})

test('taking a keyword away ends no other, and keywords and comments of something deleted say that it is gone', async () => {
  const [first, second] = posts()
  const page = await openFirst()
  await choose(page, 'Edit keywords')
  const word = page.getByPlaceholder('Add keywords')
  // A space ends a keyword, so "sun" and "sea" can be removed while "moo" is still being written.
  // Removing one must leave the unfinished word in the field, where the "n" makes it "moon".
  await word.pressSequentially('sun sea moo')
  await page.getByRole('button', { name: 'Remove sun' }).tap()
  await word.press('End')
  await word.pressSequentially('n')
  expect(await word.inputValue()).toBe('moon')
  await page.getByRole('button', { name: 'Remove sea' }).waitFor()
  deleteElsewhere(first?.uid)
  await press(page, 'Save')
  await page.getByText(gone).waitFor()
  await closeMessage(page)

  await page.getByTestId('timelineList').getByRole('button').first().click()
  // Deleted after it was opened, so it is the request for its comments that finds it gone.
  deleteElsewhere(second?.uid)
  await page.getByRole('button', { name: /^Comment/ }).click()
  await page.getByText(gone).waitFor()
  await page.getByPlaceholder('Add comment').waitFor({ state: 'detached' })
})

test('the first page that is turned is the one that is deleted', async () => {
  const [first, second] = posts()
  const page = await openFirst()
  // The instant scroll gives the app no gradual movement to follow. Were it to act on the post it
  // last knew of, the first one would be deleted.
  await turnPage(page, () => flick(page))
  await inView(page, second?.caption)
  await choose(page, 'Delete')
  await press(page, 'Delete media')
  await page.getByTestId('pages').waitFor({ state: 'detached' })
  expect([!!find(first?.uid)?.deletedAt, !!find(second?.uid)?.deletedAt]).toEqual([false, true])
})

test('a notification is followed each time, and what it leads to says so when it has gone', async () => {
  const [, second, third] = posts()
  const page = await openFirst()
  const open = (uid: string) => openNotification(page, { navigateTo: 'view', uid })
  // The second round asks for the same post while the viewer stands on the third: an equal request
  // must still lead back.
  for (let time = 0; time < 2; time++) {
    await open(second?.uid)
    await inView(page, second?.caption)
    await turnPage(page)
    await inView(page, third?.caption)
  }

  deleteElsewhere(second?.uid)
  await open(second?.uid)
  await page.getByText(gone).waitFor()
  await page.getByTestId('pages').waitFor({ state: 'detached' })
})

test.each([
  ['updatePostV3', 'Edit caption'],
  ['deletePosts', 'Delete'],
])('a late answer to %s leaves the viewer to the post that a notification has opened in it', async (operation, row) => {
  const [first, , , other] = posts()
  const page = await openFirst()
  // The steps up to the notification have to fit into these 4 seconds, so that the answer arrives
  // when the other post is already in view.
  await journey.control('fail', { operation, delayMs: 4000 })
  await choose(page, row)
  if (row === 'Delete') await press(page, 'Delete media')
  else {
    await page.locator('textarea:focus').fill('Said late')
    await press(page, 'Done')
  }
  await openNotification(page, { navigateTo: 'view', uid: other?.uid })
  await inView(page, other?.caption)
  await press(page, /^Comments/) // nothing keeps from it
  await page.getByPlaceholder('Add comment').waitFor()
  await page.keyboard.press('Escape')

  // The stored caption shows that the change has gone through: a deleted post loses its caption.
  // The limit has to outlast the delay of 4 seconds.
  await expect.poll(() => find(first?.uid)?.caption, { timeout: 10_000 }).toBe(row === 'Delete' ? null : 'Said late')
  await turnPage(page)
  // `turnPage` waits for the next page on the right, so the way back is a plain key press, and the
  // caption is waited for.
  await page.keyboard.press('ArrowLeft')
  await inView(page, other?.caption)
})

test('a card stays as it is while a notification shows another child, and tells what somebody else has deleted', async () => {
  const { db } = journey.server.service
  // The card with the most items, as three are needed: one to open, one to delete here and one to
  // delete elsewhere. Equal counts are settled by `cardUid`, so the choice is the same each time.
  const card = db.all`
    SELECT albumItems.uid, albumItems.caption, cardUid, albumUid, timelineUid
    FROM albumItems JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
    WHERE cardUid = (SELECT cardUid FROM albumItems GROUP BY cardUid ORDER BY count(*) DESC, cardUid LIMIT 1)
    ORDER BY albumItems.position`
  const [item, next, last] = card
  const mia = db.get`SELECT uid FROM subjects WHERE timelineUid = ${item?.timelineUid}`?.uid
  // The caption must not be empty, as it is how the page is recognised.
  const biscuit = db.get`
    SELECT subjects.uid, posts.uid AS post, caption FROM subjects JOIN posts USING (timelineUid)
    WHERE name = 'Biscuit' AND posts.type = 'photo' AND caption <> '' LIMIT 1`

  const page = await journey.enter()
  const data = { accountSubjectUid: mia, categoryUid: item?.albumUid, albumCollectionUid: item?.cardUid }
  await openNotification(page, { navigateTo: 'momentsView', ...data, cardContentUid: item?.uid })
  await inView(page, item?.caption)
  await turnPage(page)
  await inView(page, next?.caption)

  await openNotification(page, { navigateTo: 'view', accountSubjectUid: biscuit?.uid, uid: biscuit?.post })
  await inView(page, biscuit?.caption)
  await page.getByRole('button', { name: 'Swipe to see more memories' }).click()
  await page.keyboard.press('Escape')
  // Closing the other child's post uncovers the card on the page where it was left, not on its
  // first one.
  await inView(page, next?.caption)

  await choose(page, 'Delete')
  await press(page, 'Delete media')
  // Deleting an item moves on to the one after it and keeps the card open, whereas deleting a post
  // closes the viewer.
  await inView(page, last?.caption)
  deleteItems(journey.server.service, [last?.uid])
  await page.getByRole('button', { name: /^Like(,|$)/ }).click()
  await page.getByText('Content is not available anymore').waitFor()
  await page.getByTestId('pages').waitFor({ state: 'detached' })
  const left = db.all`SELECT uid FROM albumItems WHERE cardUid = ${item?.cardUid} AND deletedAt IS NULL`
  // Two are gone, `next` by the page and `last` by the server: of 5 items, 3 are left.
  expect(left).toHaveLength(card.length - 2)
})
