/*
 * Drives the Studio in a real browser page while the server runs in the same process, so a test
 * can look into the database and change it behind the page's back. One journey serves all the
 * tests; before each, the family data is put back, the parent's row is read anew and the table of
 * films is emptied. Nothing is really filmed: an order stays as it is until `finish` fills in its
 * row and publishes the event the page listens for. A test that needs a finished film therefore
 * orders one first, or inserts the row itself.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { giveGems } from '../server/accounts/gems.ts'
import { sendLove } from '../server/activities/love.ts'
import type { Context } from '../server/context.ts'
import type { Row } from '../server/data/database.ts'
import { type Journey, leaveAndComeBack, photosAndNotifications, press, signIn, startJourney } from './journey.ts'

let journey: Journey
let parent: Row

beforeAll(async () => {
  journey = await startJourney()
  // Replaced once for the whole journey, on the very service object the server uses, so an ordered
  // film changes only when a test says so.
  journey.server.service.filming.start = () => {} // `finish` takes less time
})
afterAll(() => journey.end())
beforeEach(async () => {
  await journey.control('reset', { seed: 'family' })
  const { db } = journey.server.service
  parent = db.get`SELECT * FROM users WHERE email = 'parent@brisvale.test'` as Row
  // `finish` takes a row of this table without any condition, and tests count its rows, so
  // leftovers would make it finish the wrong film.
  db.run`DELETE FROM studioVideos`
})

/**
 * Downloads have to be accepted when the page is opened, because the first test ends up saving a
 * film as a file.
 */
async function enterStudio() {
  const page = await journey.enter({ acceptDownloads: true })
  await page.getByRole('tab', { name: 'Studio' }).click()
  return page
}

/**
 * Without `exact` a name matches as a part of a longer one, and a click on more than one match
 * fails.
 */
const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()

/**
 * A field is a button first and becomes a textbox of the same name once it is pressed; `fill`
 * waits for that textbox and replaces whatever it held.
 */
async function write(page: Page, field: string, text: string) {
  await page.getByRole('button', { name: field, exact: true }).click()
  await page.getByRole('textbox', { name: field }).fill(text)
  await press(page, 'Done')
}

/** What was ordered is a video of the family by now. */
function finish(changes: { isSurprise?: boolean } = {}) {
  const { db, events } = journey.server.service
  // Any video post of the family lends its file, so that the finished film can really be played
  // and saved.
  const { mediaUid } = db.get`SELECT mediaUid FROM posts WHERE type = 'video'` as Row
  const { uid } = db.get`SELECT uid FROM studioVideos` as Row
  db.run`
    UPDATE studioVideos SET status = 'ready', mediaUid = ${mediaUid},
      surpriseFor = ${changes.isSurprise ? parent.uid : null} WHERE uid = ${uid}`
  // The row is written before the event goes out: a page that fetches as soon as it hears of it
  // must already find the film ready.
  events.publish(parent.uid, 'filmed', uid)
}

test('a film is paid once although the answer was lost, turns up by itself, and can be watched, sent and deleted', async () => {
  const { db } = journey.server.service
  const page = await enterStudio()
  await openTab(page, 'Templates')
  await press(page, 'Edit Good Night, Moon and Stars')
  await write(page, 'Name your video', 'לילה טוב')
  await write(page, 'Write a personal message', 'Sleep well')

  // The phone ends the app meanwhile.
  await page.reload()
  await openTab(page, 'Studio')
  await openTab(page, 'Templates')
  // Nothing is typed again after the reload, so the title expected of the order further down can
  // only come from the draft that was kept.
  await press(page, 'Edit Good Night, Moon and Stars')

  // One photo of the phone, one of another Timeline, and one that was proposed.
  const swap = page.getByRole('button', { name: 'Choose another photo' })
  await swap.first().click()
  await page.getByTestId('albumSelector').click()
  await page.getByText('Recents').click()
  await page.getByTestId('studio_picker_item_0').click()
  await swap.nth(1).click()
  await page.getByTestId('albumSelector').click()
  await page.getByRole('dialog').getByText('Biscuit').first().click()
  // Items are numbered by their place in the list, so a tap before the album has changed could
  // take a picture of the previous one.
  await page.getByText('Timeline • Biscuit').waitFor()
  await page.getByTestId('studio_picker_item_1').click()

  const next = page.getByRole('button', { name: 'Next' })
  // The computed colour is the one drawn at that moment, even halfway through a transition, hence
  // a poll and not a single look.
  await expect
    .poll(() => next.evaluate((button) => getComputedStyle(button).backgroundColor))
    .toBe('rgb(214, 192, 214)')
  await next.click()

  // Meanwhile somebody deletes the photo that was proposed.
  db.run`
    UPDATE posts SET deletedAt = '2027-01-01T00:00:00.000Z'
    WHERE mediaUid = (SELECT uid FROM media WHERE key = 'samples/cat-loaf.jpg')`
  // The photo was deleted directly in the database while the page still offered it, so it is the
  // order that brings the gap to light.
  await press(page, 'Create video')
  await page.getByText('Some items are missing').waitFor()
  await press(page, 'Close')
  await page.getByRole('button', { name: /^Fast asleep \(/ }).click() // a suggestion can have the same name
  await page.getByTestId('studio_picker_item_0').click()
  await next.click()

  await journey.control('fail', { operation: 'requestVideoForAccountV2', drop: true })
  await press(page, 'Create video')
  await page.getByText("We're on it!").waitFor()
  // A payment is tied to its film by a reason made of 'film ' and the film's uid. Paying twice,
  // for this film or for another, would give a second row, and the comparison below also checks
  // the length.
  const orders = db.all`SELECT title, amount FROM studioVideos JOIN gems ON reason = 'film ' || uid`
  expect(orders).toMatchObject([{ title: 'לילה טוב', amount: -6 }])

  finish()
  await press(page, 'Play לילה טוב')
  // A film that stands still or plays without sound does not count: the time must have moved on
  // and the sound must be on.
  const isHeard = () =>
    page.locator('video').evaluate((film) => film instanceof HTMLVideoElement && film.currentTime > 0 && !film.muted)
  await expect.poll(isHeard).toBe(true)

  // It arrives so late that the browser asks for another tap.
  await page.evaluate(() => {
    // Counts the attempts that carried a file. `canShare` says yes while it is 0 and no from then
    // on, which later leads the page to offer a download.
    let asked = 0
    navigator.canShare = () => !asked
    navigator.share = async (offer) => {
      // An offer without a file, or with an empty one, is refused and not counted. The first real
      // one finds `asked` at 0, raises it to 1 and is refused too; the second finds 1 and goes
      // through.
      if (!offer?.files?.[0]?.size || !asked++) throw new DOMException('The tap is too old', 'NotAllowedError')
    }
  })
  await press(page, 'Share')
  await page.getByRole('dialog', { name: 'Share' }).getByRole('button', { name: 'Share' }).click()
  await page.getByText('Save the file').waitFor({ state: 'hidden' })

  // Listening starts before the tap, since the download could begin before a later listener is
  // there.
  const saved = page.waitForEvent('download')
  await press(page, 'Share')
  await page.getByText('Save the file').click()
  expect((await saved).suggestedFilename()).toBe('video.mp4')
  await press(page, 'Close')

  await press(page, /^More options/)
  await page.getByText('Delete', { exact: true }).click()
  await press(page, 'Confirm')
  await page.getByText('Your videos · 0').waitFor()
})

test('a film that is being filled in speaks the language that was chosen on another phone, and keeps its numbers', async () => {
  const page = await enterStudio()
  await openTab(page, 'Templates')
  await press(page, 'Edit Good Night, Moon and Stars')
  await write(page, 'Name your video', 'Moon')
  // No reload follows, so the open draft has to change its language in place while keeping what
  // was typed.
  journey.server.service.db.run`UPDATE users SET lang = 'fr' WHERE uid = ${parent.uid}`
  await leaveAndComeBack(page)
  await page.getByText('Bonne nuit, les étoiles').last().waitFor()
  await page.getByRole('button', { name: 'Nomme ta vidéo' }).getByText('Moon').waitFor()
  await page.getByTestId('personalizeScreen').getByText('2', { exact: true }).waitFor()
})

test('films that did not arrive are not counted as none', async () => {
  const { db } = journey.server.service
  const { mediaUid } = db.get`SELECT mediaUid FROM posts WHERE type = 'video'` as Row
  // The film is there from the start, so a count of 0 on the page could only come from the failed
  // request.
  db.run`
    INSERT INTO studioVideos (uid, userUid, templateUid, title, status, mediaUid, createdAt)
    VALUES ('film', ${parent.uid}, 'hello', 'Mia', 'ready', ${mediaUid}, '2027-01-01')`
  // Opened without signing in, so that the route is in place before the first request. Requests
  // that a service worker makes would pass the route by, so workers are blocked.
  const page = await journey.open({ device: photosAndNotifications, serviceWorkers: 'block' })
  // All operations go to the same address and only the body tells them apart; the others pass.
  await page.route('**/gql', (route) =>
    route.request().postData()?.includes('getStudioVideosV2') ? route.abort() : route.continue(),
  )
  await signIn(page, 'parent@brisvale.test')
  await openTab(page, 'Studio')
  await openTab(page, 'Your videos')
  await page.getByText('Uh-oh, something went wrong').waitFor()
  await page.unroute('**/gql')
  await press(page, 'Reload')
  await page.getByText('Your videos · 1').waitFor()
})

test('with too few gems a film waits until there are enough, and a surprise waits for whoever comes back', async () => {
  const { service } = journey.server
  const page = await enterStudio()
  // With no entries left the balance is nothing, so the 10 gems reported missing are the whole
  // price, and a present of exactly 10 is enough.
  service.db.run`DELETE FROM gems WHERE userUid = ${parent.uid}`
  await openTab(page, 'Templates')
  await press(page, 'Edit Look How You Grow')
  await write(page, 'Name your video', 'Mia')
  await write(page, 'Your little one’s name', 'Mia')
  await press(page, 'Next')
  await press(page, 'Create video')
  await page.getByText('You are missing 10 gems').waitFor()
  await press(page, 'Close')
  await press(page, 'Go back')

  // Whoever only looks at it goes without a question.
  await press(page, 'Edit Look How You Grow')
  await page.getByTestId('personalizeScreen').getByText('Mia').first().waitFor()
  await press(page, 'Go back')
  await press(page, 'Edit Look How You Grow')
  await press(page, 'Next')
  await press(page, 'Create video')
  await page.getByText('You are missing 10 gems').waitFor()

  // With a greeting the app looks at the balance.
  giveGems(service.db, parent.uid, 'a present', 10)
  const user = service.db.get`SELECT * FROM users WHERE email = 'viewer@brisvale.test'`
  // The greeting comes from another user: the context is the service with the viewer put in as its
  // user.
  sendLove({ ...service, user } as Context, { accountUid: parent.accountUid, animationId: 1, subjectName: 'Mia' })
  await page.getByText("We're on it!").waitFor()
  // Nobody pressed the button again after the gems came. One row shows that the waiting order went
  // by itself, and that the earlier tries left none behind.
  expect(service.db.all`SELECT 1 FROM studioVideos`).toHaveLength(1)

  // The Studio is left first, so that the film is finished while nobody looks and the badge has a
  // reason to appear.
  await openTab(page, 'Timeline')
  finish({ isSurprise: true })
  await page.getByRole('tab', { name: 'Studio' }).locator('[data-testid="badge"]').waitFor()
  await openTab(page, 'Studio')
  await page.getByText('A surprise for you').waitFor()
  await press(page, 'Watch')
  await press(page, 'Close')
  await page.getByText('Your videos · 1').waitFor()
})

test('an edited photo goes to two Timelines, and is not lost by a hasty tap', async () => {
  const { db } = journey.server.service
  const page = await enterStudio()
  await press(page, 'Edit a photo or video')
  await page.getByTestId('single_image_picker_item_0').click()
  await press(page, 'Done')
  await press(page, 'Close')
  await page.getByText('Changes not saved').waitFor()
  await press(page, 'Continue editing')

  const count = () => db.get`SELECT count(*) AS posts FROM posts WHERE deletedAt IS NULL`?.posts
  const before = count()
  await page.getByText('Add to a Timeline').click()
  // Only one Timeline is ticked here, yet two are named below: the other is already chosen.
  await page.getByRole('checkbox', { name: 'Biscuit' }).click()
  await press(page, 'Save to Timelines')
  await page.getByText('Media is being added to 2 Timelines').waitFor()
  // Looked at once, without polling: both posts must exist by the time the notice is shown.
  expect(count()).toBe(before + 2)
  await page.getByTestId('studioEditorResult').getByLabel('Close').click()
  await page.getByRole('button', { name: 'Edit a photo or video' }).waitFor()
})

test('a book is ordered on its own page, which can be left at any time', async () => {
  const page = await enterStudio()
  await openTab(page, 'Print books')
  await press(page, /The First Year/)
  await page.getByRole('dialog').getByLabel('Close').click()
  // Opened a second time because closing must not spoil the next opening; the order is then made
  // inside the frame, and its last button has to take the frame away.
  await press(page, /The First Year/)
  const shop = page.frameLocator('iframe')
  await shop.getByRole('button', { name: 'Order' }).click()
  await shop.getByRole('button', { name: 'Done' }).click()
  await page.locator('iframe').waitFor({ state: 'detached' })
})
