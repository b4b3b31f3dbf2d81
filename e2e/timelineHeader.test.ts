/*
 * Checks what the Timeline shows and does once something is chosen in it: a filter, another
 * Timeline or group, or several posts to delete. Each test starts from freshly reset family data
 * and its own page. Changes made directly in the database stand for other people and phones, while
 * `journey.control('fail', …)` makes a named operation late or refused. Much depends on order,
 * since a choice has to be made, or a row deleted, while an answer is still on its way.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { createPosts } from '../server/posts/create.ts'
import { acceptInvitation, invite } from '../server/subjects/invitees.ts'
import { createSubject } from '../server/subjects/subjects.ts'
import { type Journey, openNotification, press, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

async function openTimeline() {
  const page = await journey.enter()
  await post(page, latest).waitFor()
  return page
}

const latest = 'Good morning from the management.'
const post = (page: Page, name: string) => page.getByTestId('timeline').getByRole('button', { name })
/**
 * The button that opens the switcher bears the name of what is open now, be it a child, a pet or a
 * group. Exact, so that a longer name does not pass.
 */
const isShown = (page: Page, name: string) =>
  page.getByTestId('createSubject').getByText(name, { exact: true }).waitFor()

async function switchTo(page: Page, name: string) {
  await page.getByTestId('createSubject').click()
  // For Leo this takes "Leo" and "Leo 3" but not "Leona". The name goes into the pattern as it is,
  // so it must not contain characters with a meaning there.
  const perhapsWithNews = new RegExp(`^${name}( \\d+)?$`)
  await page.getByRole('dialog', { name: 'Timelines' }).getByRole('button', { name: perhapsWithNews }).click()
  await isShown(page, name)
}

/** A child of the uncle's whom the parent follows, with one note. */
function followLeo() {
  const { service } = journey.server
  const { db } = service
  // The uids come back in the order of the names, so the uncle is first and the parent second.
  const [theo, nora] = ['Uncle Theo', 'Nora'].map((name) => db.get`SELECT uid FROM users WHERE nickname = ${name}`?.uid)
  const leo = createSubject(db, { userUid: theo, type: 'child', name: 'Leo', birthday: '2025-05-01' })
  const { timelineUid } = leo
  const access = { createdBy: theo, name: 'Nora', permissionType: 'viewer', isOnlyTimeline: 0 }
  // Invited and accepted through the server's own functions, with the token of the one handed to
  // the other, instead of writing the membership by hand.
  acceptInvitation(db, invite(db, { timelineUid, ...access }).token, nora)
  const note = { timelineUid, userUid: theo, type: 'journal', caption: 'Leo says hello', content: 'Hello!' }
  createPosts(service, [{ ...note, date: new Date() }])
  // Returned because a test later deletes this child by its uid.
  return leo
}

test('the Timeline shows what its filter names, and everything without one', async () => {
  const page = await openTimeline()
  await press(page, /^More options/)
  await press(page, 'Filter')
  await page.getByPlaceholder('Search by keyword').fill('management')
  // Only the filter's request fails; `fallback` hands the rest on to whatever would have handled
  // it without this route.
  await page.route('**/gql', (route) =>
    route.request().postData()?.includes('filterTimelineV2') ? route.fulfill({ status: 500 }) : route.fallback(),
  )
  await press(page, 'Apply')
  await page.getByText('Pull down to refresh and try again.').waitFor()
  await page.unrouteAll()
  const refresh = page.getByTestId('timeline').getByRole('button', { name: 'Refresh' })
  await refresh.press('Enter')
  await page.keyboard.press('Tab') // the button shows only as long as it has the focus
  await page.getByText('Filter is applied.').waitFor()
  await post(page, latest).waitFor()
  // This post lacks the keyword, so its absence shows that the filter works and that the first one
  // was not simply alone in the list.
  expect(await post(page, 'Before you were here').count()).toBe(0)

  // What comes late shows everything, unless another filter was set meanwhile.
  await journey.control('fail', { operation: 'getActualDataForAccountV5', delayMs: 3000 })
  // Waits for the refresh that is held back for three seconds. The second filter is set within
  // that time, so the answer arrives when it is already out of date.
  const refreshed = page.waitForResponse((answer) => !!answer.request().postData()?.includes('getActualData'))
  await refresh.press('Enter')
  await page.getByText('Filter is applied.').click()
  await page.getByRole('checkbox', { name: 'Audio notes' }).click()
  await press(page, 'Apply')
  await refreshed
  await page.getByText('Filter is turned ON').waitFor()
  // The latest post is no audio note. Had the late answer replaced the filtered list, it would be
  // back by now.
  expect(await post(page, latest).count()).toBe(0)

  await switchTo(page, 'Biscuit')
  await switchTo(page, 'Mia')
  // The filter hid this post, so its return shows that the filter ended when the Timeline was
  // left.
  await post(page, 'Before you were here').waitFor()
})

test('a followed Timeline and a group open from the switcher and stay, until one of them has gone', async () => {
  // Done before the page is opened, so that Leo is there from the app's first load.
  const leo = followLeo()
  const page = await openTimeline()
  await switchTo(page, 'Leo')
  await post(page, 'Leo says hello').waitFor()
  await page.reload()
  await isShown(page, 'Leo')
  await post(page, 'Leo says hello').waitFor()

  await page.getByTestId('createSubject').click()
  await press(page, 'Create group')
  // One tap after the other; ticking both at once could mix up the pointer's moves.
  for (const name of ['Mia', 'Leo']) await page.getByRole('checkbox', { name }).click()
  await press(page, 'Next')
  await page.getByPlaceholder('Name your group').fill('Cousins')
  await press(page, 'Create group')
  await isShown(page, 'Cousins')
  await page.reload()
  await isShown(page, 'Cousins')
  await post(page, 'Leo says hello').waitFor()
  await post(page, latest).waitFor()

  await press(page, 'Edit group')
  // The open editor still holds the old name. Only members are changed in it, so the new name has
  // to survive the saving, which the end of the test looks for.
  journey.server.service.db.run`UPDATE timelineGroups SET name = 'Gang'` // on another phone
  await press(page, 'Add Timeline to group')
  await page.getByRole('checkbox', { name: 'Biscuit' }).click()
  await press(page, 'Save')
  // Leo goes while the change is on its way: earlier, a sync could have told the app.
  await journey.control('fail', { operation: 'updateTimelineGroupV2', delayMs: 1000 })
  await press(page, 'Save')
  // The deletion must fall between the arrival of the request and its delayed handling, so the
  // server's list of operations is watched until the request is there. One second is left for it.
  await expect.poll(async () => JSON.stringify(await journey.control('operations'))).toContain('updateTimelineGroupV2')
  journey.server.service.db.run`DELETE FROM subjects WHERE uid = ${leo.uid}`
  await page.getByText("Some Timelines don't exist anymore!").waitFor()
  await page.getByRole('dialog', { name: 'Caution!' }).getByRole('button', { name: 'Close' }).click()
  await expect.poll(() => page.getByRole('checkbox').count()).toBe(3)
  await press(page, 'Save')
  await press(page, 'Save')
  await isShown(page, 'Gang')
  await post(page, latest).waitFor()
})

test('several posts go at once, also from the end of the Timeline, and stay when the server refuses', async () => {
  const { db } = journey.server.service
  const deleted = () => db.all`SELECT uid FROM posts WHERE deletedAt IS NOT NULL`.length
  const before = deleted()
  const page = await openTimeline()
  // Holding the button down for 700 ms makes it a long press, which opens the menu instead of the
  // post.
  await post(page, latest).click({ delay: 700 })
  await press(page, 'Delete multiple')
  await page.getByText('Selected 1').waitFor()

  // What was selected ends with its Timeline: neither another child nor the next selection inherits it.
  const biscuit = db.get`SELECT uid FROM subjects WHERE name = 'Biscuit'`?.uid
  // A notification leads to another child without the switcher being used, so the selection has to
  // end on this way too.
  await openNotification(page, { navigateTo: 'activity', accountSubjectUid: biscuit })
  await page.getByRole('heading', { name: 'Activity' }).waitFor()
  await page.keyboard.press('Escape')
  await isShown(page, 'Biscuit')
  await page.getByText('Selected 1').waitFor({ state: 'detached' })
  await switchTo(page, 'Mia')
  await post(page, latest).click({ delay: 700 })
  await press(page, 'Delete multiple')
  await page.getByText('Selected 1').waitFor()

  const last = page.getByRole('checkbox', { name: 'Hello, Mia. Nine days late' })
  await page.mouse.move(195, 300)
  const scroll = async () => {
    await page.mouse.wheel(0, 3000)
    return last.isVisible()
  }
  await expect.poll(scroll, { timeout: 20_000 }).toBe(true)
  await last.click()
  // The first post is far above by now, but it still counts: what is selected does not depend on
  // what is in view.
  await page.getByText('Selected 2').waitFor()

  await journey.control('fail', { operation: 'deletePosts', message: 'Not now' })
  const confirm = async () => {
    await press(page, 'Delete')
    // Clicked twice on purpose. A second request would slip past the refusal, which does not last,
    // and the number of deleted posts would rise where it must stay the same.
    await page.getByRole('dialog').getByRole('button', { name: 'Delete', exact: true }).dblclick()
  }
  await confirm()
  await page.getByText('Oops, something went wrong').waitFor()
  await page.keyboard.press('Escape')
  expect(deleted()).toBe(before)
  // The refusal leaves both posts selected, so the second try can start without choosing them
  // again.
  await page.getByText('Selected 2').waitFor()

  await confirm()
  await page.getByText('2 items deleted').waitFor()
  await last.waitFor({ state: 'detached' })
  expect(deleted()).toBe(before + 2)
})
