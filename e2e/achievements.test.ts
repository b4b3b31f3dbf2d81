/*
 * Follows rewards from the deed that earns them to the gems on screen, and from an open goal to
 * the place where it can be met. Before each test the family is seeded anew, one reward is booked
 * as already claimed and the parent's gems are counted. The tests then state what they expect as a
 * distance from that count. Rows are deleted directly where a test needs a goal to be open again.
 */
import type { Page } from 'playwright-core'
import sharp, { type Sharp } from 'sharp'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { gemsOf, giveGems } from '../server/accounts/gems.ts'
import { reasonOf } from '../server/achievements/achievements.ts'
import type { Row } from '../server/data/database.ts'
import { type Journey, press, startJourney } from './journey.ts'

let journey: Journey
/**
 * Read anew after each reset. Her uid books gems and her referral code makes the friend's link.
 */
let parent: Row
/** What she has before each test. */
let balance: number

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(async () => {
  await journey.control('reset', { seed: 'family' })
  const { db } = journey.server.service
  parent = db.get`SELECT * FROM users WHERE email = 'parent@brisvale.test'` as Row
  // Ten gems under the reason of the photos goal, which settles that reward in advance. The test
  // of the lost answer takes this booking away again to have something to claim.
  giveGems(db, parent.uid, reasonOf({ key: 'photos' }), 10)
  db.run`INSERT INTO activityMarks (userUid, activityUid) VALUES (${parent.uid}, 'feedback')` // nothing else is new
  // Counted last, so the ten gems above are included.
  balance = gemsOf(db, parent.uid)
})

const account = (page: Page) => page.getByRole('tab', { name: 'Account' })
/**
 * Matches the tab while it carries the description New, which is how these tests see the badge.
 */
const news = (page: Page) => page.getByRole('tab', { name: 'Account', description: 'New', exact: true })
const achievements = async (page: Page) => {
  await account(page).click()
  await press(page, /^Achievements/)
}
/**
 * The exact name matters: without it, 5 gems would also be found in 15 gems.
 */
const gems = (page: Page, count: number) => page.getByRole('img', { name: `${count} gems`, exact: true })

test('the tenth comment is told on every phone, rewarded once, and can be shown to others', async () => {
  const [phone, other] = await Promise.all([journey.enter(), journey.enter()])
  await phone.getByRole('button', { name: 'Good morning from the management.' }).click()
  await phone.getByText('Swipe to see more memories').click()
  await phone.getByRole('button', { name: 'Comments' }).click()
  // Counted before the comment is sent, so the badge that comes later must be due to it.
  expect(await news(other).count()).toBe(0)
  await phone.getByPlaceholder('Add comment').fill('And so early')
  await phone.getByRole('button', { name: 'Send' }).click()
  await news(other).waitFor()
  // Two layers lie over the tabs, the comments and the photo below them, and each takes its own
  // Escape.
  await phone.keyboard.press('Escape')
  await phone.keyboard.press('Escape')
  await news(phone).waitFor()

  // Both lists are open before either phone claims, which leaves the second with an offer that is
  // out of date.
  await Promise.all([phone, other].map(achievements))
  await gems(other, balance).waitFor()
  // The double click tries to claim twice. The balance must rise by 5 and not by 10.
  await phone.getByRole('button', { name: 'Claim', exact: true }).dblclick()
  await phone.getByRole('heading', { name: 'You have earned' }).waitFor()
  await gems(phone, balance + 5).waitFor()

  // The other one still offers what is claimed already.
  await other.getByRole('button', { name: 'Claim', exact: true }).click()
  // A late claim ends quietly: the button goes, no celebration opens, and the balance shows the
  // same 5 gems more.
  await other.getByRole('button', { name: 'Claim', exact: true }).waitFor({ state: 'detached' })
  expect(await other.getByRole('dialog').count()).toBe(0)
  await gems(other, balance + 5).waitFor()

  await press(phone, 'Share achievement')
  // The wait for the download starts together with the press, because a quick one would be over
  // before a later listener.
  const [download] = await Promise.all([phone.waitForEvent('download'), press(phone, 'Save the file')])
  const picture = sharp(await download.path())
  expect((await picture.metadata()).width).toBeGreaterThanOrEqual(375)
  expect(await variety(picture, [0.4, 0.35, 0.2, 0.2])).toBeGreaterThan(20) // the badge
  expect(await variety(picture, [0.3, 0.62, 0.4, 0.12])).toBeGreaterThan(20) // its name

  // Whoever closes the achievement before its picture is drawn shares nothing, even while the sheet is still leaving.
  await phone.evaluate(() => {
    const { prototype } = OffscreenCanvas
    const draw = prototype.convertToBlob
    // A plain function and not an arrow, because the canvas arrives as its this. The real picture
    // is drawn first, and then Escape is sent to the dialog, so the closing falls between drawing
    // and delivery.
    prototype.convertToBlob = async function (options) {
      const picture = await draw.call(this, options)
      document
        .querySelector('[role=dialog]')
        ?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }))
      // Holds the picture back for a tenth of a second, in which the dialog has begun to close but
      // may still be on the page.
      await new Promise((resolve) => setTimeout(resolve, 100))
      return picture
    }
  })
  await press(phone, 'Share achievement')
  await phone.getByRole('dialog').waitFor({ state: 'detached' })
  expect(await phone.getByText('Save the file').count()).toBe(0)
})

/** How much a part of a square picture differs within itself. A plain ground does so hardly at all. */
async function variety(picture: Sharp, shares: [left: number, top: number, width: number, height: number]) {
  const side = (await picture.metadata()).width
  // Turns shares of the side into whole pixels. With a side of 1000, the shares 0.4, 0.35, 0.2 and
  // 0.2 give a square of 200 pixels that starts at 400 from the left and 350 from the top.
  const [left = 0, top = 0, width = 0, height = 0] = shares.map((share) => Math.round(share * side))
  // The cut is written to a buffer first, because sharp takes its statistics from the input and
  // not from pending steps. The clone leaves the caller's picture free for another cut.
  const part = await picture.clone().extract({ left, top, width, height }).toBuffer()
  // The largest deviation of the channels counts, so a drawing that stands out in a single colour
  // is enough.
  return Math.max(...(await sharp(part).stats()).channels.map(({ stdev }) => stdev))
}

test('gems are celebrated although the answer to their claim was lost', async () => {
  const { db } = journey.server.service
  // Undoes the booking made before the test: the balance falls by ten and the reward can be
  // claimed again.
  db.run`DELETE FROM gems WHERE userUid = ${parent.uid} AND reason = ${reasonOf({ key: 'photos' })}`
  const page = await journey.enter()
  await achievements(page)
  await gems(page, balance - 10).waitFor()
  await journey.control('fail', { operation: 'claimReward', status: 500 })
  await press(page, 'Claim')
  await page.getByText('went wrong').waitFor()
  await page.keyboard.press('Escape')
  // This time the claim is carried out and its answer is lost. The page has to find out that it
  // succeeded, and the ten gems bring the balance back to where it began.
  await journey.control('fail', { operation: 'claimReward', drop: true })
  await press(page, 'Claim')
  await page.getByRole('heading', { name: 'You have earned' }).waitFor()
  await gems(page, balance).waitFor()
})

test('an achievement leads to the album of the child that has it, whoever is on screen', async () => {
  const { db } = journey.server.service
  // With the goal and the album items gone, the achievement is open again and offers its way to an
  // album.
  db.run`DELETE FROM achievements WHERE goal = 'cards'`
  db.run`DELETE FROM albumItems`
  const page = await journey.enter()
  await page.getByTestId('createSubject').click()
  // Puts another Timeline on screen first, so the album of Mia at the end cannot be there just
  // because she was already chosen.
  await page.getByRole('button', { name: /^Biscuit/ }).click()
  await achievements(page)
  await page.getByRole('tab', { name: 'All', exact: true }).click()
  // Waits for the tab to be selected, so the name is not looked up in the list that is about to
  // go.
  await page.getByRole('tab', { name: 'All', exact: true, selected: true }).waitFor()
  await page.getByText('Milestone Collector').last().click()
  await press(page, 'Open an album')
  await page.getByRole('heading', { name: 'All your firsts' }).waitFor()
  await page.getByRole('dialog', { name: /^Long press/ }).waitFor()
  await page.keyboard.press('Escape') // the hint
  await page.keyboard.press('Escape')
  await page.getByRole('tab', { name: 'Brisvale', selected: true }).first().waitFor()
  // The choice of child has followed the achievement, away from the one picked above.
  await page.getByTestId('albumsScreen').getByTestId('createSubject').getByText('Mia').waitFor()
})

test('an achievement leads to an invitation to the child on screen', async () => {
  const { db } = journey.server.service
  db.run`DELETE FROM achievements WHERE goal = 'family'`
  // Without these rows nobody is invited yet, in keeping with a goal that is still to be met.
  db.run`DELETE FROM invitees`
  const page = await journey.enter()
  await achievements(page)
  await page.getByRole('tab', { name: 'All', exact: true }).click()
  await page.getByRole('tab', { name: 'All', exact: true, selected: true }).waitFor()
  await page.getByText('It Takes A Village').last().click()
  await press(page, 'Invite somebody')
  // Nobody has switched the Timeline here, so the question has to name the child the app started
  // with.
  await page.getByText('to see Mia’s photos and videos?').waitFor()
})

test('a friend who comes by the link and makes a Timeline brings gems, and word of it', async () => {
  // The friend comes without an account. Her whole sign-up has to carry the code that stands in
  // the path.
  const [page, friend] = await Promise.all([journey.enter(), journey.open({ path: `/ref/${parent.referralCode}` })])
  await friend.getByText('Sign up', { exact: true }).click()
  await friend.getByText('Sign up with email').click()
  await friend.getByPlaceholder('Your name').fill('Anna')
  await friend.getByPlaceholder('Your email').fill('anna@brisvale.test')
  await friend.keyboard.press('Enter')
  await friend.getByPlaceholder('Create password').fill('Brisvale2027')
  await friend.getByPlaceholder('Confirm password').fill('Brisvale2027')
  await friend.getByText('Next', { exact: true }).click()
  await friend.getByTestId('actionButton').click()
  await friend.getByTestId('nicknameInput').fill('Leo')
  await friend.keyboard.press('Enter')
  await friend.getByTestId('birthday').click()
  await friend.getByTestId('birthday_setButton').click()
  await friend.getByTestId('actionButton').click()
  // The Timeline has to exist before the parent's page is looked at, since making it is what
  // brings the reward.
  await friend.getByRole('heading', { name: "Leo's Profile was created" }).waitFor()

  // Her page has stood open all the while and is not reloaded, so the news has to come to it.
  await news(page).waitFor()
  await account(page).click()
  await press(page, /^Mailbox/)
  await page.getByText('joined Brisvale using your link').click()
  await page.getByText('and earn gems').waitFor()
  await press(page, 'Close')
  await gems(page, balance + 5).waitFor()
})
