/*
 * Checks what becomes of a session and of the things that hang on it: staying signed in, signing
 * out, a session or token that ends, notifications, and Timelines that a person loses or is
 * invited to. The tests drive the app in a browser and change the server behind its back, mostly
 * by editing the database or by making single operations fail. The server is shared, and the reset
 * before each test brings back the users, subjects and posts that the tests look up by name.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { tellPeople } from '../server/activities/notices.ts'
import { acceptInvitation, invite } from '../server/subjects/invitees.ts'
import { createAsk } from '../test/askAs.ts'
import { signIn as enterAs, type Journey, leaveAndComeBack, openNotification, press, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

const parent = 'parent@brisvale.test'
const tab = (page: Page, name: string) => page.getByRole('tab', { name })

test('who is signed in stays so, also while the service does not answer', async () => {
  const page = await journey.enter()
  expect(await page.getByRole('tab').count()).toBe(5)
  // From here no call to the service gets an answer, so the reload has to find the session on the
  // device.
  await page.route('**/gql', (route) => route.abort())
  await page.reload()
  await tab(page, 'Account').click()
  await page.getByText('Sign Out').waitFor()
})

test('signing out leaves nothing of the session on the device, nor on a server that did not hear of it at first', async () => {
  const page = await journey.enter()
  const devices = () => journey.server.service.db.all`SELECT token FROM devices`
  // The device is registered some time after the page shows, so its token is waited for before it
  // is read.
  await expect.poll(devices).toHaveLength(1)
  const device = devices()[0]?.token
  const photo = await page.getByTestId('timeline').locator('img[src*=storage]').first().getAttribute('src')
  // With only-if-cached the browser answers from its HTTP cache or not at all, and it allows this
  // in same-origin mode alone. A photo that is not there counts as false, whether the answer is an
  // error or the promise is rejected.
  const isInCache = () =>
    page.evaluate((address) => {
      const asked = fetch(address, { cache: 'only-if-cached', mode: 'same-origin' })
      return asked.then(
        ({ ok }) => ok,
        () => false,
      )
    }, String(photo))
  // Without this check, the false at the end could also mean that the photo had never been in the
  // cache.
  expect(await isInCache()).toBe(true)
  // The first logout fails on the server, but the device has to show the sign-up all the same. As
  // the failure is used up after one time, a later attempt can succeed.
  await journey.control('fail', { operation: 'logout', times: 1, status: 502 })
  await tab(page, 'Account').click()
  await page.getByText('Sign Out').click()
  await page.getByText('Yes, log out').click()
  await page.getByText('Sign up', { exact: true }).waitFor()

  // Gathers what a script can read of the kept data as one long text: both storages, the cookies,
  // and the records of every store in every IndexedDB.
  const kept = await page.evaluate(async () => {
    const texts = [JSON.stringify(localStorage), JSON.stringify(sessionStorage), document.cookie]
    for (const { name = '' } of await indexedDB.databases()) {
      const db = await new Promise<IDBDatabase>((resolve) => {
        const opening = indexedDB.open(name)
        opening.onsuccess = () => resolve(opening.result)
      })
      for (const store of db.objectStoreNames) {
        const records = await new Promise<unknown[]>((resolve) => {
          const reading = db.transaction(store).objectStore(store).getAll()
          reading.onsuccess = () => resolve(reading.result)
        })
        // This encoding turns each byte into one character and never fails, so a secret in plain
        // letters would be found even between binary data. A record that is not made of bytes
        // makes the decoder throw, and the test fails instead of passing over it.
        for (const record of records) texts.push(new TextDecoder('latin1').decode(record as Uint8Array<ArrayBuffer>))
      }
    }
    return texts.join('\n')
  })
  for (const secret of [parent, 'Biscuit', device]) expect(kept).not.toContain(secret)

  await page.reload()
  // The start after the reload has to make up for the failed logout: the device goes from the
  // server, and the photo from the cache.
  await expect.poll(devices).toEqual([])
  await expect.poll(isInCache).toBe(false)

  // Even without a connection, nothing that is kept may bring the former session back.
  await page.context().setOffline(true)
  await page.reload()
  await page.getByText('Sign up', { exact: true }).waitFor()
})

test('a session that ends while a story is written leads to the sign-in, and the story waits', async () => {
  const page = await journey.enter()
  await press(page, 'Add media')
  await press(page, 'Journal')
  await page.getByPlaceholder('Add title').fill('Moon')
  await page.getByPlaceholder('Write journal, note or story').fill('She pointed at the lamp.')
  journey.server.service.db.run`DELETE FROM sessions` // as a new password on another device does
  // The page learns with this request that its session is gone.
  await press(page, 'Save')
  await page.getByText('Please sign in again').waitFor()
  await page.keyboard.press('Escape')

  await enterAs(page, parent)
  await press(page, 'Add media')
  await press(page, 'Journal')
  // The draft may be filled in after the field has appeared, so its value is polled instead of
  // read once.
  await expect
    .poll(() => page.getByPlaceholder('Write journal, note or story').inputValue())
    .toBe('She pointed at the lamp.')
  await press(page, 'Save')
  await page.getByRole('button', { name: 'Moon' }).waitFor()
})

test('a photo that is being edited when the session ends is not left on the screen, and comes back to its owner', async () => {
  const page = await journey.enter()
  const photo = page.getByTestId('timeline').getByRole('button', { name: /^Good morning/ })
  // A press held for 700 milliseconds opens the menu of the tile, while the plain click further
  // down opens the post itself.
  await photo.click({ delay: 700 })
  await press(page, 'Add effects')
  await press(page, 'Rotate')
  journey.server.service.db.run`DELETE FROM sessions`
  // No button has asked the server for anything since the sessions were deleted, so the return to
  // the app has to bring the end of the session to light.
  await leaveAndComeBack(page)
  await page.getByText('comes back when you sign in').waitFor()
  // Nobody is signed in at this point, so the editor with the photo has to be gone and not just
  // covered by the message.
  await page.getByRole('button', { name: 'Rotate' }).waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')

  await enterAs(page, parent)
  await photo.click()
  await page.getByText('Upload failed').waitFor()
})

test('a token that runs out is renewed unnoticed', async () => {
  await journey.control('settings', { accessTokenSeconds: 31 })
  const page = await journey.enter()
  // Remembers how many operations there were, so that the check below looks only at what the
  // reload has caused.
  const before = (await journey.control('operations')).length
  // After this wait a token of 31 seconds still has 29.5 left. It is not yet invalid, so the test
  // counts on a renewal that comes ahead of the end.
  await page.waitForTimeout(1500) // until the token is due
  await page.reload()
  await tab(page, 'Account').waitFor()
  await expect
    .poll(async () => (await journey.control('operations')).slice(before).map(({ name }: { name: string }) => name))
    .toEqual(expect.arrayContaining(['refreshV2', 'confirmRefresh', 'getPermissionsForUserV2']))
})

test('a notification shows while nobody looks, and opening it leads to its screen', async () => {
  const page = await journey.enter()
  await expect.poll(() => journey.server.service.db.all`SELECT token FROM devices`.length).toBe(1)
  // The browser of the tests refuses notifications, so what the system would show is noted instead.
  await page.evaluate(() => {
    // A property on the document itself hides the getter of its prototype, so whoever reads the
    // state finds the page in the background.
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' })
    ServiceWorkerRegistration.prototype.showNotification = async (_, notification) => {
      // The attribute on the html element is how the notification gets out of the page, where the
      // test can poll it.
      document.documentElement.dataset.shown = JSON.stringify(notification) // the title is the app's own
    }
  })

  const { service } = journey.server
  const ruth = service.db.get`SELECT * FROM users WHERE email = 'viewer@brisvale.test'`
  const photo = service.db.get`
    SELECT posts.uid FROM posts JOIN subjects USING (timelineUid) WHERE name = 'Mia' AND posts.type = 'photo'`
  const comment = `{ postUid: "${photo?.uid}", text: "Such a smile!" }`
  // The comment is made directly on the service in the name of another user, without a second
  // browser.
  await createAsk(service)(ruth, `mutation { createCommentV2(inputData: ${comment}) { uid } }`)
  // The time passed in is a minute ahead of the clock, so measured against it the comment is
  // already a minute old.
  tellPeople(service, Date.now() + 60_000)
  const shown = () => page.locator('html').getAttribute('data-shown')
  await expect.poll(shown).toContain('Such a smile!')
  // The data comes from the notification that was really shown, so the way from the comment to the
  // opened screen is tested as one.
  await openNotification(page, JSON.parse((await shown()) ?? '').data)
  await page.getByRole('heading', { name: 'Comments' }).waitFor()
  await page.getByRole('button', { name: 'Such a smile!' }).waitFor()
})

test('whoever is removed from a Timeline finds it gone, on return to the app or at its next start, until invited again', async () => {
  const { db } = journey.server.service
  const [mia, biscuit] = ['Mia', 'Biscuit'].map((name) => db.get`SELECT timelineUid FROM subjects WHERE name = ${name}`)
  const remove = (subject: typeof mia) => db.run`DELETE FROM invitees WHERE timelineUid = ${subject?.timelineUid}`
  const [mother, viewer] = [parent, 'viewer@brisvale.test'].map(
    (email) => db.get`SELECT uid FROM users WHERE email = ${email}`,
  )
  const access = { createdBy: mother?.uid, name: 'Ruth', permissionType: 'viewer', isOnlyTimeline: 0 }
  // The viewer gets a second Timeline, so that losing the first one still leaves something to
  // show.
  acceptInvitation(db, invite(db, { timelineUid: biscuit?.timelineUid, ...access }).token, viewer?.uid)

  const page = await journey.enter({ email: 'viewer@brisvale.test' })
  await page.getByText('Mia', { exact: true }).waitFor()
  remove(mia)
  await leaveAndComeBack(page)
  // The name that stays is waited for first, because the count in the next line does not wait and
  // could otherwise look at a screen that is still empty.
  await page.getByText('Biscuit', { exact: true }).waitFor()
  expect(await page.getByText('Mia', { exact: true }).count()).toBe(0)

  // The app is left before the second removal, so this time the next start has to find out. With
  // no Timeline left, it leads to the first steps of a new family.
  await page.goto('about:blank')
  remove(biscuit)
  await page.goto(journey.server.url)
  await page.getByText('My child is already born').waitFor()

  // Invited again, she comes back to Mia from there.
  const { token } = invite(db, { timelineUid: mia?.timelineUid, ...access })
  await page.goto(`${journey.server.url}/invite/${token}`)
  await page.getByRole('dialog').getByText('Next', { exact: true }).click()
  await page.getByText('Great!').click()
  await page.getByRole('tab', { name: 'Timeline', selected: true }).waitFor()
  await page.getByText('Mia', { exact: true }).waitFor()

  // When Mia is taken from her once more, she goes on with the child that she is just describing.
  await tab(page, 'Account').click()
  await page.getByText('Create Profile').click()
  await press(page, 'Next')
  await page.getByTestId('nicknameInput').fill('Leo')
  remove(mia)
  // Listening begins before the return to the app. The form is continued only after the answer
  // about the followed subjects has come, because that is the moment at which the app could throw
  // the unfinished child away.
  const isAnswered = page.waitForResponse((answer) => !!answer.request().postData()?.includes('getFollowingSubjects'))
  await leaveAndComeBack(page)
  await isAnswered
  await page.getByTestId('birthday').click()
  await page.getByTestId('birthday_setButton').click()
  await press(page, 'Next')
  await page.getByTestId('chooseAvatarButton').waitFor()
})

test('an invitation that comes while its sheet is just closing holds back no message', async () => {
  const { db } = journey.server.service
  const biscuit = db.get`SELECT timelineUid FROM subjects WHERE name = 'Biscuit'`
  const mother = db.get`SELECT uid FROM users WHERE email = ${parent}`
  const access = { createdBy: mother?.uid, name: 'Ruth', permissionType: 'viewer', isOnlyTimeline: 0 }
  const { token } = invite(db, { timelineUid: biscuit?.timelineUid, ...access })

  // Requests made by a service worker could bypass the route below, so workers are blocked.
  const page = await journey.enter({ email: 'viewer@brisvale.test', serviceWorkers: 'block' })
  // This promise holds back the answer about the invitation. It is resolved right after Escape, so
  // the answer arrives while the sheet is on its way out.
  const closed = Promise.withResolvers<void>()
  await page.route('**/gql', async (route) => {
    const query = route.request().postData() ?? ''
    // Sharing is made to fail, which gives the app a message to show at the end. If the late
    // invitation still held the place of a sheet, that message would not appear.
    if (query.includes('referralLink')) return route.fulfill({ status: 500 })
    if (query.includes('getInviteInfo')) await closed.promise
    await route.fallback()
  })
  await page.goto(`${journey.server.url}/invite/${token}`)
  const sheet = page.getByRole('dialog')
  await sheet.waitFor()
  await page.keyboard.press('Escape')
  closed.resolve()
  await sheet.waitFor({ state: 'detached' })
  await tab(page, 'Account').click()
  await press(page, 'Share Brisvale')
  await page.getByText('Oops').waitFor()
})
