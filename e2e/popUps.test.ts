/*
 * Checks the queue that shows pop-ups one at a time, together with the permission questions that
 * hold it up. The tests share one server but each opens a page of its own, with the device's
 * permissions as it needs them. Messages are raised from the page's buttons, and the line that
 * starts with 'Queue:' tells how many wait and whether the queue is paused. Several tests raise an
 * extra message only to see when it gets through.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Journey, press, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

/** The page from which every pop-up can be raised and every permission asked for. */
async function openPopUps(device?: string) {
  const page = await journey.open({ path: '/components', device })
  await page.getByRole('tab', { name: 'Pop-ups' }).click()
  return page
}
/** Raises several at once: the first of them covers the others' buttons. */
const raise = (page: Page, ...names: string[]) =>
  page.evaluate((wanted) => {
    const buttons = [...document.querySelectorAll('button')]
    // The whole text of the button has to match. A name that fits none is passed over in silence
    // and shows only when a later wait runs out.
    for (const name of wanted) buttons.find(({ textContent }) => textContent === name)?.click()
  }, names)
const close = (page: Page, name: string) => page.getByRole('dialog', { name }).getByLabel('Close').click()

test('messages come one at a time, wait while the queue is paused and survive a restart', async () => {
  const page = await openPopUps()
  // Raised in this order but shown in another: the camera first, then the success, and the warning
  // last.
  await raise(page, 'unfollowError', 'permission, camera', 'successEmailSent')
  const camera = page.getByText('We still need your camera permission')
  const success = page.getByText('Email sent!')
  const warning = page.getByText('try to unfollow later')

  await camera.waitFor()
  expect(await success.count()).toBe(0)
  await close(page, 'camera')
  await success.waitFor()
  await camera.waitFor({ state: 'detached' })

  await raise(page, 'Pause')
  await success.waitFor({ state: 'detached' })
  // The message that was on the screen went back to wait beside the warning, which makes two.
  await page.getByText('Queue: 2 waiting, paused').waitFor()

  // Nobody is left who could end the pause.
  await page.reload()
  // The same message comes first again, so both the queue and its order were kept, but not the
  // pause.
  await success.waitFor()
  await page.keyboard.press('Escape')
  await warning.waitFor()
  await close(page, 'Oops!')
  await warning.waitFor({ state: 'detached' })
})

test('who refuses the photos is shown the way to the settings, and the app sees what is allowed there', async () => {
  const page = await openPopUps('photos:undetermined')
  await press(page, 'requestMediaLibrary')
  // Raised while the question is still open, so it has to wait until the whole way through the
  // settings is done.
  await raise(page, 'unfollowError')
  await press(page, "Don't allow")

  const refusal = page.getByRole('dialog', { name: "Oops! We can't get started without photos" })
  await refusal.waitFor()
  // Neither a click beside the dialog nor Escape may close it. The next press would find no button
  // if one of them did.
  await page.mouse.click(200, 20)
  await page.keyboard.press('Escape')
  await press(page, 'Go to Settings')
  await page.getByLabel('photos', { exact: true }).selectOption('Select photos and videos')
  await press(page, 'Back to Brisvale')
  await page.getByText('try to unfollow later').waitFor()
  await close(page, 'Oops!')

  await press(page, 'requestMediaLibrary')
  // Access to some photos is enough: asking again raises neither the question nor the refusal.
  await page.getByText('Queue: 0 waiting').waitFor()
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('notifications are asked for after an explanation, and a blocked question leads to the settings', async () => {
  const page = await openPopUps('notifications:undetermined')
  await press(page, 'getNotificationPermissionStatus')
  await press(page, 'Confirm')
  await press(page, "Don't allow")
  // Exact, because 'Queue: 0 waiting, paused' contains the same words and would pass although the
  // queue is still held up.
  await page.getByText('Queue: 0 waiting', { exact: true }).waitFor()

  // The same button a second time. After the refusal the browser no longer asks, so confirming
  // leads to the hint about the settings.
  await press(page, 'getNotificationPermissionStatus')
  await press(page, 'Confirm')
  await page.getByText('To enable Push Notifications').waitFor()
  await raise(page, 'unfollowError')
  // The hint holds the queue, and the message gets through only after 'Cancel'.
  await page.getByText('Queue: 1 waiting, paused').waitFor()
  await press(page, 'Cancel')
  await page.getByText('try to unfollow later').waitFor()
})

test('a question of the browser that nobody answers holds up no message', async () => {
  const page = await openPopUps()
  await page.evaluate(() => {
    Object.defineProperty(Notification, 'permission', { value: 'default' })
    // A promise that never settles, like a question that is left open. Code that waited for it
    // before it freed the queue would wait for good.
    Notification.requestPermission = () => new Promise(() => {})
  })
  await press(page, 'getNotificationPermissionStatus')
  await press(page, 'Confirm')
  await page.getByText('Queue: 0 waiting', { exact: true }).waitFor()
  await raise(page, 'unfollowError')
  await page.getByText('try to unfollow later').waitFor()
})

test('where a browser shows no notifications, as on an iPhone, none are offered', async () => {
  const page = await openPopUps()
  // Removed altogether rather than set to undefined, so that a check with `in` finds nothing
  // either.
  await page.evaluate(() => Reflect.deleteProperty(window, 'Notification'))
  await press(page, 'getNotificationPermissionStatus')
  await raise(page, 'successEmailSent')
  // No explanation was closed before this, so the message shows that none stood in its way.
  await page.getByText('Email sent!').waitFor()
})

test('an app that the service no longer understands shows nothing but the way to a newer one', async () => {
  const page = await openPopUps()
  await journey.control('settings', { refuseApiVersion: true })
  // The message is on its way before the version is checked, so the cover has to push it aside and
  // not just come first.
  await raise(page, 'unfollowError', 'openSettings')
  await press(page, 'Back to Brisvale') // which is when the version is checked
  const cover = page.getByRole('dialog', { name: 'We’ve made some exciting improvements!' })
  await cover.waitFor()
  await page.getByText('try to unfollow later').waitFor({ state: 'detached' })
  // The two usual ways out, the key and the browser's way back, must both leave the cover in
  // place.
  await page.keyboard.press('Escape')
  await page.goBack()
  expect(await cover.isVisible()).toBe(true)

  // The refusal lasts until it is set back, and 'Update' can lead into the app only after that.
  await journey.control('settings', { refuseApiVersion: null })
  await press(page, 'Update')
  // The message that was pushed aside was kept and comes back.
  await page.getByText('try to unfollow later').waitFor()
})
