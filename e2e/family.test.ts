/*
 * Follows one invitation from a parent's first tap to the removal of the invitee, with a page for
 * the parent and one for Rosa open side by side. Each step builds on the rights left by the one
 * before, so the order matters. Changes made on one page have to show on the other, some at once
 * and some after coming back to the app. Delays, failures and direct writes to the database stand
 * for slow networks and for other people acting in between.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import {
  type Journey,
  leaveAndComeBack,
  openNotification,
  photosAndNotifications,
  press,
  startJourney,
} from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

const plusButton = (page: Page) => page.getByTestId('plusButton')
const albums = (page: Page) => page.getByRole('tablist').last().getByRole('tab', { name: 'Brisvale' })

async function invite(page: Page) {
  await page.getByRole('button', { name: /^More options/ }).click()
  await page.getByText('Invite to follow').click()
  await page.getByTestId('inviteeName').waitFor()
}

/** Copies the message with the invitation, and says that it went out. */
async function sendLink(page: Page) {
  const text = await page.getByText('Click on the link below').textContent()
  await page.getByText('Copy the text').click()
  await page.getByText('Yes, I sent it').click()
  return /http\S+/.exec(text ?? '')?.[0] ?? ''
}

/** Opens what the parent can change about somebody. */
async function manage(parent: Page, name: string) {
  // Starts from the tabs and ends in the editor of that person. Call save afterwards to get back
  // to the tabs, or the next call will not find the Account tab in reach.
  await parent.getByRole('tab', { name: 'Account' }).click()
  await parent.getByText('Manage Profiles').click()
  await parent.getByRole('dialog').getByText('Mia').click()
  await parent.getByText(name).click()
}

const choose = (parent: Page, choice: string) => parent.getByRole('radio', { name: choice, exact: true }).click()

/** Saves the rights of somebody, and goes back to the tabs. */
async function save(parent: Page) {
  await press(parent, 'Save')
  await parent.getByRole('button', { name: /Resend invite|Remove Invitee/ }).waitFor({ state: 'detached' })
  await parent.getByRole('button', { name: 'Go back' }).click()
  const profiles = parent.getByRole('dialog', { name: 'Timelines' })
  // Escape must not come before the list of profiles is there, and the list must be gone before
  // the next step uses the tabs.
  await profiles.waitFor()
  await parent.keyboard.press('Escape')
  await profiles.waitFor({ state: 'detached' })
}

async function change(parent: Page, name: string, choice: string) {
  await manage(parent, name)
  await choose(parent, choice)
  await save(parent)
}

test('a parent invites somebody new, who finds exactly what they were given', async () => {
  // With a lifetime of -1 seconds an invitation has expired as soon as it is made.
  await journey.control('settings', { invitationSeconds: -1 })
  const parent = await journey.enter()
  await invite(parent)

  // An invitation to one child never becomes one to another that a notification has brought.
  const subject = (name: string) => journey.server.service.db.get`SELECT uid FROM subjects WHERE name = ${name}`?.uid
  // Each notification brings another subject to the front, and the open invitation still has to
  // speak of Mia.
  for (const name of ['Biscuit', 'Mia']) {
    await openNotification(parent, { navigateTo: 'activity', accountSubjectUid: subject(name) })
    await parent.getByRole('heading', { name: 'Activity' }).waitFor()
    await parent.keyboard.press('Escape')
    await parent.getByText('to see Mia’s photos and videos?').waitFor()
  }
  await parent.getByTestId('inviteeName').fill('Rosa')
  await parent.keyboard.press('Enter')
  await parent.getByText('What would Rosa see?').waitFor()
  // An impatient double click may lead on by one step only: the choice of a role has to be there
  // afterwards.
  await parent.getByTestId('inviteeNameNextButton').dblclick()
  await parent.getByRole('radio', { name: 'Viewer' }).click()
  await parent.getByTestId('inviteeNameNextButton').dblclick()
  // Whoever looks at the news meanwhile gets the link when they are back, and Rosa is invited once.
  const invitations = () => journey.server.service.db.all`SELECT * FROM invitees WHERE name = 'Rosa'`
  // The delay of a second leaves time to open the notification before the invitation is answered.
  await journey.control('fail', { operation: 'createInviteeV2', delayMs: 1000 })
  await parent.getByTestId('sendInviteButton').click()
  await openNotification(parent, { navigateTo: 'activity', accountSubjectUid: subject('Mia') })
  await parent.getByRole('heading', { name: 'Activity' }).waitFor()
  const isAnswered = async () => {
    const names = (await journey.control('operations')).map(({ name }: { name: string }) => name)
    // The list of invitees has to be asked for after the creation: ["createInviteeV2",
    // "getAccountTimelineInviteesV2"] gives 1 > 0. With neither in the log, -1 > -1 is false and
    // the poll goes on.
    return names.lastIndexOf('getAccountTimelineInviteesV2') > names.lastIndexOf('createInviteeV2')
  }
  await expect.poll(isAnswered).toBe(true)
  await parent.keyboard.press('Escape')
  // Pressed a second time, the button has to lead to the link of the invitation already made, not
  // create another one.
  await parent.getByTestId('sendInviteButton').click()
  const late = await sendLink(parent)
  expect(invitations()).toHaveLength(1)
  await parent.getByText('Invite sent!').waitFor()
  await parent.getByText('Maybe later').click()

  const rosa = await journey.open({ device: photosAndNotifications, path: new URL(late).pathname })
  await rosa.getByText('Oops, invite expired').waitFor()
  await rosa.getByText('Got it').click()

  // Has to come before the invite is sent again, or the new link would have expired, too.
  await journey.control('settings', { invitationSeconds: null })
  await manage(parent, 'Rosa')
  await parent.getByText('Expired Invite').waitFor()
  await choose(parent, 'Contributor')
  await parent.getByRole('button', { name: 'Resend invite' }).click() // saves the choice, too
  const link = await sendLink(parent)
  await parent.getByText('Pending Invite', { exact: true }).waitFor()
  // Changed after the link went out: Rosa must get the rights as they are when she accepts, so she
  // finds no plus button below.
  await choose(parent, 'Viewer')
  await save(parent)

  await rosa.goto(link)
  await rosa.getByText('to follow Mia').waitFor()
  // The invitation has left the address by now, so the reload that follows shows that the app
  // remembers it by itself.
  expect(rosa.url()).toBe(`${journey.server.url}/`)
  await rosa.reload()
  await rosa.getByText('Next', { exact: true }).click()
  await rosa.getByText('Continue', { exact: true }).click()
  await rosa.getByText('Sign up with email').click()
  await rosa.getByPlaceholder('Your name').fill('Rosa')
  await rosa.getByPlaceholder('Your email').fill('rosa@brisvale.test')
  await rosa.keyboard.press('Enter')
  await rosa.getByPlaceholder('Create password').fill('Brisvale2027')
  await rosa.getByPlaceholder('Confirm password').fill('Brisvale2027')
  await journey.control('fail', { operation: 'acceptInviteeV2', delayMs: 1000 })
  await rosa.keyboard.press('Enter')
  await rosa.getByTestId('timeline').waitFor() // nothing has gone wrong while it is still empty
  expect(await rosa.getByText('Something went wrong').count()).toBe(0)
  await rosa.getByText('Welcome to Mia’s journey.').waitFor()
  await rosa.getByText('Great!').click()
  await rosa.getByText('Mia', { exact: true }).waitFor()
  await albums(rosa).waitFor()
  expect(await plusButton(rosa).count()).toBe(0)

  await change(parent, 'Rosa', 'Contributor')
  // Rosa's page is neither reloaded nor left, so the new right has to reach it while it is open.
  await plusButton(rosa).waitFor()

  // What another parent has changed meanwhile stays.
  const { db } = journey.server.service
  await manage(parent, 'Rosa')
  await choose(parent, 'Timeline')
  // The parent's form was opened before this write and does not know of it. Saving may send only
  // what was chosen there, or it would set the download right back.
  db.run`UPDATE invitees SET isAllowDownloadContent = 1 WHERE name = 'Rosa'`
  await save(parent)
  expect(db.get`SELECT * FROM invitees WHERE name = 'Rosa'`).toMatchObject({
    isOnlyTimeline: 1,
    isAllowDownloadContent: 1,
  })
  // Rosa is looking at the albums when they are taken from her, so the app has to move her to the
  // Timeline as well as remove the tab.
  await albums(rosa).click()
  await rosa.getByTestId('albumsScreen').waitFor()
  await leaveAndComeBack(rosa)
  await albums(rosa).waitFor({ state: 'detached' })
  await plusButton(rosa).waitFor()
  expect((await rosa.getByTestId('timeline').boundingBox())?.x).toBe(0) // in view, not beside the window

  // Leaves the invitation form open, to see it close once the right to invite is gone.
  await invite(rosa)
  await change(parent, 'Rosa', 'Viewer')
  await leaveAndComeBack(rosa)
  await rosa.getByText('You are not allowed to do that anymore').waitFor()
  await rosa.getByRole('dialog').getByRole('button').click()
  expect(await rosa.getByTestId('inviteeName').or(plusButton(rosa)).count()).toBe(0)

  await manage(parent, 'Rosa')
  await parent.getByText('Remove Invitee').click()
  // The first removal fails on the service, so the parent has to be told and Rosa has to stay in
  // the list until the second try.
  await journey.control('fail', { operation: 'deleteInviteeV2', status: 500 })
  await parent.getByText('Remove', { exact: true }).click()
  await parent.getByText('Oops').waitFor() // Rosa can still see everything
  await parent.getByRole('dialog').getByRole('button').click()
  await parent.getByText('Remove Invitee').click()
  await parent.getByText('Remove', { exact: true }).click()
  await expect.poll(() => parent.getByText('Rosa').count()).toBe(0)
  await rosa.getByText('Which of the following applies to you?').waitFor()

  // Somebody leaves by themselves while their rights are changed.
  await parent.getByText('Uncle Theo').click()
  await choose(parent, 'Viewer')
  // The editor is already open when the row disappears, so Save has nothing left to change and has
  // to say so.
  db.run`DELETE FROM invitees WHERE name = 'Uncle Theo'`
  await press(parent, 'Save')
  await parent.getByText('Uncle Theo is not among the invitees anymore.').waitFor()
})
