/*
 * Plays account scenes in real browser pages against a local server: renaming, births, confirming
 * an address, new credentials, preferences, leaving. The tests share one journey. Its data goes
 * back to the family seed before each test, so a test may change rows freely. What a person does
 * goes through the page, while set-up and proof often go straight to the service's database.
 * Failures are ordered through the journey's control before the press that meets them, and a press
 * that has failed is repeated to show that the page can recover.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { createSubject } from '../server/subjects/subjects.ts'
import { fillSignIn, type Journey, leaveAndComeBack, photosAndNotifications, press, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
// The promise is returned, so no test starts on rows that the one before has left behind.
beforeEach(() => journey.control('reset', { seed: 'family' }))

const parent = 'parent@brisvale.test'

/**
 * Found by its place among the tabs, so the helper needs no label in any language.
 */
const openAccount = (page: Page) => page.getByRole('tab').last().click()

/**
 * The name has to be the one this page shows at the moment, matched exactly. It returns once the
 * heading of the Timeline is there, so callers can touch its fields at once.
 */
async function openProfile(page: Page, name: string) {
  await openAccount(page)
  await press(page, 'Manage Profiles')
  await page.getByRole('dialog').getByText(name, { exact: true }).click()
  await page.getByRole('heading', { name: `${name}'s Timeline` }).waitFor()
}

/** The next call of an operation fails, and the app says so. */
async function failing(page: Page, operation: string, act: () => Promise<void>, message = 'went wrong') {
  // Ordered before the act, or the request could get through unharmed.
  await journey.control('fail', { operation, status: 500 })
  await act()
  // The act may itself happen in a dialog, so the message is looked for in the last one.
  await page.getByRole('dialog').last().getByText(message).waitFor()
  await page.keyboard.press('Escape')
  // Callers repeat the act next. A message still on its way out could cover the button or be taken
  // for a new failure.
  await page.getByText(message).waitFor({ state: 'detached' })
}

test('a new name reaches the other phone of the parents, and everybody who follows', async () => {
  // All three are in before the name changes, and none reloads, so the new name has to reach the
  // open pages by itself.
  const [phone, other, grandma] = await Promise.all([
    journey.enter(),
    journey.enter(),
    journey.enter({ email: 'viewer@brisvale.test' }),
  ])
  await openProfile(phone, 'Mia')
  await phone.getByLabel('Enter your name').fill('Mila')
  await failing(phone, 'updateAccountSubjectV2', () => press(phone, 'Save'))
  // Nothing is typed again: the field must have kept the name through the failure.
  await press(phone, 'Save')
  await phone.getByRole('dialog', { name: 'Timelines' }).getByText('Mila').waitFor()

  for (const page of [other, grandma]) {
    await page.getByTestId('createSubject').getByText('Mila').waitFor()
  }

  // A phone that has not heard of the newest name saves another day, and that alone.
  const { db } = journey.server.service
  await openProfile(other, 'Mila')
  // Read before the change, to be compared with what is stored after it.
  const { birthday } = db.get`SELECT birthday FROM subjects WHERE name = 'Mila'` ?? {}
  // Written past the app, so no page is told. If the save below sent the whole form, the old name
  // would overwrite this one and the wait for the new name would run out.
  db.run`UPDATE subjects SET name = 'Mira' WHERE name = 'Mila'`
  await other.getByTestId('birthday').click()
  await other.getByRole('slider').last().press('ArrowUp')
  await other.getByTestId('birthday_setButton').click()
  await press(other, 'Save')
  await other.getByRole('dialog', { name: 'Timelines' }).getByText('Mira').waitFor()
  // Just a difference is asked for, since the key press moves the slider by a step whose date is
  // not worked out here.
  expect(db.get`SELECT birthday FROM subjects WHERE name = 'Mira'`).not.toEqual({ birthday })

  // Nothing looks saved when the other phone has deleted the Timeline.
  await phone.getByRole('dialog', { name: 'Timelines' }).getByText('Biscuit').click()
  await phone.getByLabel('Enter your name').fill('Cookie')
  // Not before the press: the lists that the last save has asked for would tell of it.
  await journey.control('fail', { operation: 'getSubjectsPaginatedV2', delayMs: 1000, times: 2 })
  await press(phone, 'Save')
  db.run`DELETE FROM subjects WHERE name = 'Biscuit'`
  await phone.getByText("Content doesn't exist anymore").waitFor()
})

test('expected children are born, each on the day of their own time zone', async () => {
  const { db } = journey.server.service
  const userUid = db.get`SELECT uid FROM users WHERE email = ${parent}`?.uid
  // A birthday far ahead makes her a child who is still expected, like Peanut, whom the seed
  // brings.
  createSubject(db, { userUid, type: 'child', name: 'Olive', birthday: '2100-01-01' })
  const born = async (name: string, timezoneId: string) => {
    const page = await journey.enter({ timezoneId })
    await openProfile(page, name)
    await page.getByTestId('birthday').click()
    await press(page, 'My baby was born!')
    await page.getByText(`${name} was born!`).waitFor()
    // The picker is opened and confirmed untouched, so the day it offers by itself is the one
    // under test.
    await page.getByTestId('selectBirthDate').click()
    await page.getByTestId('birthday_setButton').click()
    await page.getByText('BIRTHDATE', { exact: true }).waitFor()
    await press(page, 'Save')
    await page.getByRole('dialog', { name: 'Timelines' }).waitFor()
    // Asked inside the page, because its time zone is the emulated one and that of the test
    // process is not. The en-CA form puts the year first, as in 2026-03-05, which fits the stored
    // text.
    const today = await page.evaluate(() => new Date().toLocaleDateString('en-CA'))
    // The local day is kept as midnight UTC: 5 March in Auckland is stored as
    // 2026-03-05T00:00:00Z, although that day began there many hours earlier.
    expect(db.get`SELECT birthday FROM subjects WHERE name = ${name}`).toEqual({ birthday: `${today}T00:00:00Z` })
  }
  // The two zones lie 19 to 21 hours apart, so for most of the day their dates differ. A birth
  // date taken from the server's clock or from UTC would then be wrong for one of them.
  await Promise.all([born('Peanut', 'Pacific/Auckland'), born('Olive', 'America/Los_Angeles')])
})

test('the link that confirms an address waits for its owner, and tells nobody else of it', async () => {
  // Done before anybody enters, so the page loads the account as unconfirmed.
  journey.server.service.db.run`UPDATE users SET isConfirmed = 0 WHERE email = ${parent}`
  const owner = await journey.enter()
  await openAccount(owner)
  await press(owner, 'Personal details')
  await press(owner, 'Please verify your email')
  await press(owner, 'Send new verification email')
  await owner.getByText('Email verification sent!').waitFor()
  // The newest mail stands last in the list.
  const [mail] = (await journey.control('mail')).slice(-1)
  // The path alone is kept, and it is opened on the address of the server under test.
  const path = new URL(mail.links[0]).pathname

  const grandma = await journey.enter({ email: 'viewer@brisvale.test' })
  // Listening starts before the page moves, or the answer could pass unnoticed. The request is
  // known by a word in its body.
  const answer = grandma.waitForResponse((response) => !!response.request().postData()?.includes('VerificationToken'))
  await grandma.goto(journey.server.url + path)
  // Waits for the whole body, so the page has been given its answer before the next line looks for
  // a reaction.
  await (await answer).finished()
  // A click needs the tab to be uncovered, so a dialog about the link would make it run out after
  // five seconds.
  await grandma.getByRole('tab', { name: 'Timeline' }).click({ timeout: 5000 }) // nothing has come over it

  // The same link once more, now in a page where nobody is signed in. The viewer's visit must not
  // have used it up, and it must outlast the sign-in.
  const visitor = await journey.open({ path, device: photosAndNotifications })
  await fillSignIn(visitor, parent)
  await visitor.keyboard.press('Enter')
  await visitor.getByText('Your email has been verified').waitFor()
})

test('a new address and a new password work, and the other phone is signed out', async () => {
  const [phone, other] = await Promise.all([journey.enter(), journey.enter()])
  await openAccount(phone)
  await press(phone, 'Personal details')
  const name = phone.getByLabel('Enter your name')
  await name.fill('Eleonora')
  await phone.getByText(parent).click()
  // The spaces around the address are meant: the mail below has to go to the address without them.
  await phone.getByRole('textbox', { name: 'Email' }).fill(' nora@brisvale.test ')
  await press(phone, 'Save')
  // One digit off the real password, to see the refusal before the right one is given.
  await phone.getByPlaceholder('Password').fill('Brisvale2026')
  await press(phone, 'Next')
  await phone.getByText('Incorrect password').waitFor()
  await phone.getByPlaceholder('Password').fill('Brisvale2027')
  await phone.keyboard.press('Enter')
  const code = phone.getByPlaceholder('Enter validation code')
  await code.fill('1')
  await press(phone, 'Confirm')
  await phone.getByText('Incorrect code').waitFor()
  const [mail] = (await journey.control('mail')).slice(-1)
  expect(mail.to).toBe('nora@brisvale.test')
  // Takes the first six digits in a row from the mail. Without any, the field is emptied and the
  // confirmation cannot succeed.
  await code.fill(/\d{6}/.exec(mail.text)?.[0] ?? '')
  await journey.control('fail', { operation: 'validateConfirmationCode', drop: true }) // it has happened all the same
  await press(phone, 'Confirm')
  await phone.getByRole('button', { name: 'nora@brisvale.test' }).waitFor()
  // The name was typed before the address was changed, and the steps in between must not have
  // reset its field.
  expect(await name.inputValue()).toBe('Eleonora')
  await press(phone, 'Go back')
  await press(phone, 'Leave')

  await press(phone, 'Change password')
  await phone.getByTestId('currentPasswordInput').fill('Brisvale2027')
  // Leaving a half-filled form asks first. The current password is not typed again afterwards, so
  // staying has to keep it.
  await press(phone, 'Go back')
  await press(phone, 'Continue editing')
  await phone.getByTestId('passwordInput').fill('Peanut2028')
  await phone.getByTestId('cPasswordInput').fill('Peanut2028')
  await press(phone, 'Save')
  await phone.getByText('Your Account').waitFor()

  // This phone took no part in the change and has to notice when it returns that its session is
  // over.
  await leaveAndComeBack(other)
  await other.getByText('Log in').waitFor()
  const logIn = async (email: string, password: string) => {
    await other.getByPlaceholder('Email', { exact: true }).fill(email)
    await other.getByPlaceholder('Password', { exact: true }).fill(password)
    await other.keyboard.press('Enter')
  }
  await other.keyboard.press('Escape')
  await other.getByText('Log in').click()
  await other.getByText('Continue with email').click()
  // Each pair mixes one new half with one old half, so neither the old address nor the old
  // password may still open the account.
  for (const [email, password] of [
    [parent, 'Peanut2028'],
    ['nora@brisvale.test', 'Brisvale2027'],
  ] as const) {
    await logIn(email, password)
    await other.getByText('Enter a valid email and password').waitFor()
  }
  await logIn('nora@brisvale.test', 'Peanut2028')
  await other.getByRole('tab').first().waitFor()
})

test('pounds and another language reach every screen, and a whole Timeline comes home', async () => {
  const page = await journey.enter()
  await openAccount(page)
  await press(page, 'Bulk download')
  const send = () => page.getByRole('button', { name: 'Send link' }).first().click()
  await failing(page, 'exportTimelineAndSendLinkV3', send)
  await send()
  await page.getByText('Request successfully sent!').waitFor()
  await page.keyboard.press('Escape')
  await page.getByText('Available in 30 days').waitFor()
  // Gives an empty text while there is no mail, so the poll below goes on asking instead of
  // throwing.
  const link = async () => (await journey.control('mail')).at(-1)?.links[0] ?? ''
  await expect.poll(link).toMatch(/zip$/)
  // A ZIP archive begins with the letters PK, so this tells a real archive from an error page.
  expect((await (await fetch(await link())).text()).slice(0, 2)).toBe('PK')
  await press(page, 'Go back')

  await press(page, 'Preferences')
  await page.getByRole('radio', { name: 'Imperial' }).click()
  await failing(page, 'updatePreferencesSettingsV3', () => press(page, 'Save'))
  await press(page, 'Save')
  await page.getByText('Your Account').waitFor()
  await page.getByRole('tab', { name: 'Timeline' }).click()
  // The page has not been reloaded: the weights already on the Timeline must change their unit.
  await page.getByTestId('timeline').getByText('lb', { exact: true }).first().waitFor()
  await openAccount(page)
  await press(page, 'Preferences')
  // Both steps are in here because the second call starts afresh. It looks for the row that says
  // English, so a failed save must not have switched the language.
  const choose = async () => {
    await press(page, 'Language: English')
    await page.getByRole('radio', { name: 'Українська' }).click()
  }
  await failing(page, 'updatePreferencesSettingsV3', choose)
  await choose()
  // From here on the controls are looked up by their Ukrainian labels, and one that stayed English
  // would not be found.
  await page.getByRole('heading', { name: 'Параметри' }).waitFor()
  await page.getByRole('button', { name: 'Назад' }).click()
  await page.getByRole('tab', { name: 'Стрічка' }).click()
  await page.getByTestId('timeline').getByRole('button', { name: 'Другий день народження' }).first().waitFor()
  await page.getByRole('tab', { name: 'Brisvale' }).click()
  await page.getByText('Усе вперше').waitFor()
})

/** All that the page stores by itself, by its names: the contents are encrypted. */
const stored = (page: Page) =>
  page.evaluate(async () => {
    const names = [JSON.stringify(localStorage), JSON.stringify(sessionStorage)]
    // The name of a database is optional in the browser's types, hence the default.
    for (const { name = '' } of await indexedDB.databases()) {
      // IndexedDB answers through events, so opening and reading are each wrapped in a promise.
      const db = await new Promise<IDBDatabase>((resolve) => {
        const opening = indexedDB.open(name)
        opening.onsuccess = () => resolve(opening.result)
      })
      for (const store of db.objectStoreNames) {
        const keys = await new Promise<unknown[]>((resolve) => {
          const reading = db.transaction(store).objectStore(store).getAllKeys()
          reading.onsuccess = () => resolve(reading.result)
        })
        names.push(JSON.stringify(keys))
      }
    }
    // The private file system of the page. Creating the folder keeps the lookup from throwing
    // where the app has made none.
    const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('files', { create: true })
    for await (const name of (folder as unknown as { keys(): AsyncIterable<string> }).keys()) names.push(name)
    // One text for everything, so that a caller can search all the stores for a uid at once.
    return names.join('\n')
  })

test('a Timeline that is followed no more, and a deleted account, leave nothing in the browser', async () => {
  const { db } = journey.server.service
  const theo = db.get`SELECT uid FROM users WHERE email = 'contributor@brisvale.test'`?.uid
  const mia = db.get`SELECT timelineUid FROM subjects WHERE name = 'Mia'`?.timelineUid
  const ida = { userUid: theo, type: 'child', name: 'Ida', birthday: '2025-05-05' }
  // A Timeline of his own beside the one he follows: unfollowing must remove the one and leave the
  // other.
  const { timelineUid } = createSubject(db, ida)
  const page = await journey.enter({ email: 'contributor@brisvale.test' })
  await openProfile(page, 'Mia')
  // The uid has to be seen in the browser first, or its absence later would prove nothing.
  await expect.poll(() => stored(page)).toContain(mia)
  const unfollow = async () => {
    await press(page, 'Unfollow')
    await press(page, 'Yes, unfollow')
  }
  await failing(page, 'unfollowTimelineV2', unfollow)
  await unfollow()
  await page.getByText('Your Account').waitFor()
  await expect.poll(() => stored(page)).not.toContain(mia)
  expect(await stored(page)).toContain(timelineUid)

  await press(page, 'Delete account')
  await press(page, 'Continue')
  await page.getByPlaceholder('type "delete account"').fill('delete account')
  // Looked for within the dialog, because the row that opened it bears the same words.
  const remove = () => page.getByRole('dialog').getByRole('button', { name: 'Delete account' }).click()
  await journey.control('fail', { operation: 'deleteAccount', status: 500 })
  await remove()
  await page.getByText('went wrong').waitFor()
  await page.keyboard.press('Escape')
  // The phrase is not typed again, so the dialog has to survive the failed attempt with its field
  // filled.
  await remove()
  await page.getByText('Sign up', { exact: true }).waitFor()
  await expect.poll(() => stored(page)).not.toContain(timelineUid)
  // No row comes back as undefined: the user is gone from the server too.
  expect(db.get`SELECT uid FROM users WHERE uid = ${theo}`).toBeUndefined()
})

test('the second half of a double tap does not delete a child, and a tap after a look does', async () => {
  const page = await journey.enter()
  await openProfile(page, 'Mia')
  const row = page.getByText("Delete Mia's Timeline")
  const answer = page.getByRole('dialog').getByRole('button', { name: 'Delete', exact: true })
  await row.click()
  // Remembers where the button stood the first time, since the second tap has to land there
  // without waiting for it.
  const { x = 0, y = 0 } = (await answer.boundingBox()) ?? {}
  await press(page, 'Never mind')

  // The question can come up anywhere under the finger: that depends on the phone.
  await row.click()
  // Five pixels inside the corner of the button, sent straight after the tap on the row. The
  // dialog must take it for the rest of a double tap.
  await page.touchscreen.tap(x + 5, y + 5)
  await answer.waitFor()
  // The dialog still being open is not enough: the row shows that nothing was deleted behind it.
  expect(journey.server.service.db.get`SELECT name FROM subjects WHERE name = 'Mia'`).toBeDefined()
  await answer.tap()
  await row.waitFor({ state: 'detached' })
})

test('people who could not be loaded do not look like nobody', async () => {
  const page = await journey.enter()
  // Fails each request for these people until the routes are lifted, so an app that tries again by
  // itself fares no better. Other requests fall through to the server.
  await page.route('**/gql', (route) =>
    route.request().postData()?.includes('getAccountTimelineInvitees')
      ? route.fulfill({ status: 500 })
      : route.fallback(),
  )
  await openProfile(page, 'Peanut')
  const reload = page.getByRole('button', { name: 'Reload' })
  await reload.waitFor()
  // Lifted before the press, so that this attempt can succeed.
  await page.unrouteAll()
  await reload.click()
  await reload.waitFor({ state: 'detached' })
})
