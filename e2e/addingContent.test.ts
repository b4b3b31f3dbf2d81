/*
 * Drives the app in a real browser through the ways in for photos and videos: the picker, the file
 * input, drops from other apps, the camera and the Studio. The tests share one journey, whose
 * service and database are reset before each of them, so none can build on what another left
 * behind. Trouble such as full storage, lost answers or missing rights is arranged through
 * journey.control, the database or the browser context shortly before the step that should meet
 * it. Uploads go on after the screen has moved on, so results are mostly polled for, in the
 * service's tables and storage rather than on the page.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page, Request } from 'playwright-core'
import sharp from 'sharp'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { createUser } from '../server/accounts/users.ts'
import { acceptInvitation, invite } from '../server/subjects/invitees.ts'
import { createSubject } from '../server/subjects/subjects.ts'
import { becomeIos15 } from './ios15.ts'
import {
  closeMessage,
  type Journey,
  openNotification,
  photosAndNotifications,
  press,
  signIn,
  startJourney,
  takePhoto,
} from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

/**
 * Indexes count from 0. A locator looks the element up afresh at each use, so the same one still
 * works after a reload.
 */
const cell = (page: Page, index: number) => page.getByTestId(`content_picker_item_${index}`)

/**
 * Returns once the sixth cell is there, so callers can press cells right away. It therefore needs
 * a library of at least six items.
 */
async function openPicker(page: Page) {
  await page.getByTestId('plusButton').click()
  await press(page, 'Photos & Videos')
  await cell(page, 5).waitFor()
}

/**
 * Not yet encoded: callers choose the format and may add metadata first. The width of 90 is what
 * the iOS 15 test measures to know its picture again.
 */
const paper = (background: string) => sharp({ create: { width: 90, height: 60, channels: 3, background } })

/** Has another app share photos of 12 June. */
async function share(page: Page, names: string[]) {
  // 09:30 at +09:00 is 00:30 UTC, the moment the test of discarded uploads looks for in
  // posts.date. A change here must be made there too.
  const content = await paper('teal')
    .withExif({ IFD2: { DateTimeOriginal: '2026:06:12 09:30:00', OffsetTimeOriginal: '+09:00' } })
    .jpeg()
    .toBuffer()
  // The function runs in the page and sees nothing of this module, so names and picture are handed
  // over as arguments, the bytes as base64 text.
  await page.evaluate(
    async ({ names, content }) => {
      const picture = await (await fetch(`data:image/jpeg;base64,${content}`)).blob()
      const dataTransfer = new DataTransfer()
      // The files have the same bytes and differ by name alone. Their lastModified of 0 lies in
      // 1970, so the day in June can come from the metadata only.
      for (const name of names)
        dataTransfer.items.add(new File([picture], name, { type: 'image/jpeg', lastModified: 0 }))
      // It has to bubble, so that a listener further up than the body hears it, and to be
      // cancelable, so that preventDefault has an effect.
      document.body.dispatchEvent(new DragEvent('drop', { dataTransfer, bubbles: true, cancelable: true }))
    },
    { names, content: content.toString('base64') },
  )
}

/** What was added from the sample phone or shared, by Timeline, and whether each file is there. */
function added() {
  // One row comes back for each post, not for each file: a photo on two Timelines is listed twice.
  // '/device/my-shell.jpg' is cut down to 'my-shell', while names under /samples/ stay whole.
  // isThere asks for both the mark in the database and the object in storage, as one could be
  // there without the other. Camera photos, named '/device/photo-…', are left out.
  const { db, storage } = journey.server.service
  return db.all`
    SELECT subjects.name AS child, posts.type, original_filename AS file, key, isStored FROM posts
    JOIN media ON media.uid = posts.mediaUid JOIN subjects USING (timelineUid)
    WHERE posts.deletedAt IS NULL AND (original_filename LIKE '/samples/%' OR original_filename LIKE '/device/my-%') ORDER BY child, file`.map(
    ({ child, type, file, key, isStored }) => ({
      child,
      type,
      file: file.replace(/^.device.(my-\w+).*/, '$1'),
      isThere: !!isStored && storage.has(key),
    }),
  )
}

test('photos for which there is no room are chosen again when their picker opens, but what can be shared again is not', async () => {
  journey.server.service.db.run`DELETE FROM studioVideos` // one of them opens over the Studio
  const page = await journey.enter()
  await journey.control('settings', { storageMb: 0 })
  const kept = page.getByText('We kept it for you.')
  const saveAndLeave = async () => {
    await press(page, 'Save to Timelines')
    await page.getByText('Storage limit alert').waitFor()
    await closeMessage(page)
    // How many layers lie over the note differs between picker, Studio and share, so each round of
    // the poll presses Escape once more until the note is seen.
    await expect
      .poll(async () => {
        await page.keyboard.press('Escape')
        return kept.isVisible()
      })
      .toBe(true)
  }
  await openPicker(page)
  for (const i of [3, 5]) await cell(page, i).press('Enter')
  await press(page, 'Add')
  await saveAndLeave()

  await page.getByRole('tab', { name: 'Studio' }).click()
  // The note of the last save has to be gone first, or the poll in saveAndLeave would take it for
  // the new one and prove nothing.
  await kept.waitFor({ state: 'detached' })
  await press(page, 'Edit a photo or video')
  await page.getByTestId('single_image_picker_item_7').click()
  await press(page, 'Rotate')
  await press(page, 'Done')
  await page.getByText('Add to a Timeline').click()
  await saveAndLeave()

  await kept.waitFor({ state: 'detached' })
  await share(page, ['my-beach.jpg'])
  await saveAndLeave()
  await journey.control('settings', { storageMb: null })

  await page.getByRole('tab', { name: 'Timeline' }).click()
  await openPicker(page)
  // Cells 3 and 5 and the picture edited in the Studio make 3. With the shared my-beach.jpg it
  // would be 4.
  await page.getByText('Selected 3').waitFor()
  expect(await cell(page, 0).isChecked()).toBe(false)
})

test('48 photos and two videos stand once on two Timelines, whatever happens to storage, addresses and the tab', async () => {
  const page = await journey.enter()
  await openPicker(page)

  // Wheel events go to whatever is beneath the pointer, so it has to rest over the grid before the
  // scrolling starts.
  await page.mouse.move(200, 400)
  const tooLong = 21 // a video that would have to be cut
  // Indexes 0 to 51 are 52 cells. Without number 21 that makes 51 presses: the fifty taken end at
  // index 50, and the press on 51 brings the message about the limit.
  for (let i = 0; i <= 51; i++) {
    // isVisible answers at once instead of waiting, so the loop scrolls on by 300 pixels until the
    // cell has come into being.
    while (!(await cell(page, i).isVisible())) await page.mouse.wheel(0, 300)
    if (i !== tooLong) await cell(page, i).press('Enter')
  }
  await page.getByText('You already selected 50 items').waitFor()
  await closeMessage(page)
  await page.reload() // as a phone does that needs the memory
  await openPicker(page)
  await page.getByText('Selected 50').waitFor()

  const aFilm = cell(page, 18)
  await aFilm.scrollIntoViewIfNeeded()
  await aFilm.hover()
  // The button stays down until the film appears, since a full click would choose the cell instead
  // of holding it. A currentTime above 0 after the release shows that it really plays.
  await page.mouse.down()
  const held = page.locator('video')
  await held.waitFor()
  await page.mouse.up()
  await expect.poll(() => held.evaluate((film: HTMLVideoElement) => film.currentTime)).toBeGreaterThan(0)
  await page.keyboard.press('Escape')
  await held.waitFor({ state: 'detached' })

  // What was chosen for one child stays with it when a notification brings another.
  const peanut = journey.server.service.db.get`SELECT uid FROM subjects WHERE name = 'Peanut'`?.uid
  await openNotification(page, { navigateTo: 'activity', accountSubjectUid: peanut })
  await page.getByRole('heading', { name: 'Activity' }).waitFor()
  await page.keyboard.press('Escape')
  await page.getByText('Mia · Adding to Timeline').waitFor()

  // Addresses that last minus one second have run out by the time they are handed out. The limit
  // is lifted only after the picker has closed, so the uploads have to cope with stale ones and
  // ask for new.
  await journey.control('settings', { presignedUrlSeconds: -1 })
  // The app cannot tell from a lost answer whether its posts were made. If asking again made them
  // twice, the counts of 50 further down would not hold.
  await journey.control('fail', { operation: 'createPostsV3', drop: true })
  await press(page, 'Add')
  await page.getByRole('checkbox', { name: 'Biscuit' }).click()
  // The second click must not save once more.
  await page.getByRole('button', { name: 'Save to Timelines' }).dblclick()
  await page.getByTestId('contentPicker').waitFor({ state: 'detached' })
  await journey.control('settings', { presignedUrlSeconds: null })
  await journey.control('fail', { operation: 'PUT', drop: true, times: 2 })

  const context = page.context()
  let tab = page
  // Fifty files on two Timelines are 100 posts, so the tab is closed after more than 20 and again
  // after more than 50 have arrived, and the next tab has to go on from there. Within this loop
  // the name share means the fraction and hides the helper.
  for (const share of [0.2, 0.5]) {
    const arrived = () => added().filter(({ isThere }) => isThere).length
    await expect.poll(arrived, { timeout: 60_000 }).toBeGreaterThan(share * 100)
    await tab.close()
    tab = await context.newPage()
    await tab.goto(journey.server.url)
  }
  // every() is true of an empty list as well, but by now more than 50 posts have been counted, so
  // this cannot pass for want of posts.
  await expect.poll(() => added().every(({ isThere }) => isThere), { timeout: 60_000 }).toBe(true)
  const onEach = (child: string) => added().filter((post) => post.child === child)
  for (const child of ['Mia', 'Biscuit']) {
    // Fifty different names and fifty rows together mean that nothing is missing and nothing
    // doubled. Either check alone would let one of the two through.
    expect(new Set(onEach(child).map(({ file }) => file)).size).toBe(50)
    expect(onEach(child)).toHaveLength(50)
    expect(onEach(child).filter(({ type }) => type === 'video')).toHaveLength(2)
  }

  // Whoever has installed the app again adds none of them twice.
  const reinstalled = await journey.enter()
  await openPicker(reinstalled)
  await expect.poll(() => cell(reinstalled, 5).isDisabled()).toBe(true)
}, 240_000) // fifty files, one after the other, and the pauses of the two lost answers

test('photos whose posts the service makes only when the app has moved to another tab are sent from there', async () => {
  const page = await journey.enter()
  await openPicker(page)
  for (const index of [1, 2]) await cell(page, index).click()
  // The four seconds keep the answer back long enough for the other tab to open before there are
  // any posts to send files for.
  await journey.control('fail', { operation: 'createPostsV3', delayMs: 4000 })
  await press(page, 'Add')
  // The wait begins before the press, or a quick request could be over before anybody listens.
  // postData is null for requests without a body.
  const isSent = page.waitForRequest((request) => !!request.postData()?.includes('createPostsV3'))
  await press(page, 'Save to Timelines')
  await isSent
  const tab = await page.context().newPage()
  await tab.goto(journey.server.url)
  await expect.poll(() => added().map(({ isThere }) => isThere), { timeout: 20_000 }).toEqual([true, true])
})

test('photos that were allowed just now are there and chosen, whichever album was open, but for those added before', async () => {
  // Opened without signing in, so that the changed row and the arranged failure are in place when
  // the sign-in loads its data.
  const page = await journey.open({ device: 'photos:limited,notifications:granted' })
  const [latest] = await page.evaluate(async () => (await fetch('/samples/library.json')).json())
  // Gives a photo that Mia already has the name of the first picture in the phone's library, which
  // makes that one count as added before.
  journey.server.service.db.run`
    UPDATE media SET original_filename = ${`/samples/${latest.name}`} WHERE uid = (
      SELECT posts.mediaUid FROM posts JOIN subjects USING (timelineUid) WHERE name = 'Mia' AND posts.type = 'photo')`
  await journey.control('fail', { operation: 'getOriginalMediaDataV2' }) // the list of these, at the sign-in
  await signIn(page, 'parent@brisvale.test')
  await page.getByTestId('plusButton').click()
  await press(page, 'Photos & Videos')
  await press(page, 'Keep current selection')
  await page.getByText('Selected 5').waitFor()
  await press(page, 'All photos & videos')
  await press(page, 'Biscuit')
  // This album has no second cell. When cell 7 appears at the end, the picker must have left it
  // for one that shows the newly allowed photos.
  await expect.poll(() => cell(page, 1).count()).toBe(0)

  await press(page, 'Can’t see all your photos?')
  await press(page, 'Select individual photos')
  for (const index of [20, 30]) await page.getByRole('checkbox').nth(index).check()
  await press(page, 'Allow')
  // Five were chosen and two more are allowed, which makes 7. Index 7 below is the eighth cell, so
  // one more photo is on show than is chosen.
  await page.getByText('Selected 7').waitFor()
  await cell(page, 7).waitFor()
})

test('nobody is asked about their photos again in the next tab', async () => {
  const page = await journey.open({ device: 'notifications:granted' })
  await signIn(page, 'parent@brisvale.test')
  await press(page, 'Allow all')
  // A tab of the same context shares the storage of the first. openPicker does not answer any
  // question about photos, so it would get stuck if one were asked.
  const tab = await page.context().newPage()
  await tab.goto(journey.server.url)
  await openPicker(tab)
  await cell(tab, 0).waitFor()
})

test('photos that are taken without a connection are kept until they are on their Timeline', async () => {
  const page = await journey.enter()
  await openPicker(page)
  // The connection goes only after the picker is open, so that the photos are what has to do
  // without it.
  await page.context().setOffline(true)
  for (const count of [1, 2]) {
    await press(page, 'Take photo')
    await takePhoto(page)
    await page.getByText('Please check your internet connection').waitFor()
    await closeMessage(page)
    await page.getByText(`Selected ${count}`).waitFor()
  }
  // The first click puts the photo back, the second chooses it again. Both therefore still count
  // in the 'Selected 2' after the reload.
  const photo = cell(page, 0)
  await photo.click()
  await expect.poll(() => photo.isChecked()).toBe(false) // as any other that is put back
  await photo.click()
  await press(page, 'Close')
  await page.getByText('We kept it for you.').waitFor()

  await page.context().setOffline(false)
  await page.reload()
  await openPicker(page)
  await page.getByText('Selected 2').waitFor()
  await press(page, 'Add')
  await press(page, 'Save to Timelines')
  // added() passes over names that begin with photo-, so the camera's pictures need a query of
  // their own.
  const taken = () => journey.server.service.db.all`
    SELECT isStored FROM media WHERE original_filename LIKE '/device/photo-%'`
  await expect.poll(taken).toEqual([{ isStored: 1 }, { isStored: 1 }])
  await openPicker(page)
  // Nothing may stay chosen once it has been sent, or the next 'Add' would bring it again.
  await expect.poll(() => page.getByRole('checkbox', { checked: true }).count()).toBe(0)

  const buffer = await paper('teal').jpeg().toBuffer()
  const files = Array.from({ length: 50 }, (_, i) => ({ name: `my-${i}.jpg`, mimeType: 'image/jpeg', buffer }))
  const fromIphone = { name: 'IMG_9001.HEIC', mimeType: '', buffer: readFileSync('test/photo.heic') }
  const input = page.locator('input[type=file]')
  // Setting the files a second time replaces what the input holds while the first fifty are still
  // being read. The counter has to reach 50 + 1 = 51 all the same, and as one choice holds 50, the
  // last brings the message.
  await input.setInputFiles(files)
  await input.setInputFiles(fromIphone) // while the others are still coming
  await page.getByText(/^\d+ \/ 51$/).waitFor()
  await page.getByText('You already selected 50 items').waitFor()
})

test('a shared photo waits for its Timeline, and a discarded upload is gone everywhere', async () => {
  const page = await journey.enter()
  await share(page, ['my-beach.jpg', 'my-shell.jpg'])
  await page.getByText('Adding 2 items').waitFor()
  await page.getByRole('checkbox', { name: 'Biscuit' }).click()
  await page.context().setOffline(true)
  await press(page, 'Save to Timelines')
  await page.getByText('Please check your internet connection').waitFor()
  await closeMessage(page)
  await page.context().setOffline(false)
  // Files go up one after the other, so the first, my-beach, meets all three refusals and fails,
  // while my-shell finds the service working again. That is why a single 'Discard' is expected.
  await journey.control('fail', { operation: 'PUT', status: 400, times: 3 })
  await press(page, 'Save to Timelines')

  await page.getByRole('button', { name: 'Upload failed' }).first().click()
  await expect.poll(() => page.getByRole('button', { name: 'Discard' }).count()).toBe(1)
  await page.getByText('Retry').waitFor()
  // Takes the kept files out of the browser's private file system behind the app's back. The list
  // is closed and opened again below so that it looks for them anew. A folder that holds something
  // can only be removed with recursive.
  await page.evaluate(async () => (await navigator.storage.getDirectory()).removeEntry('files', { recursive: true }))
  await press(page, 'Close')
  await page.getByRole('button', { name: 'Upload failed' }).first().click()
  await page.getByText('Not found on this device anymore').waitFor()
  // count() does not wait, so this may only be asked once the text above has shown that the entry
  // is drawn anew.
  expect(await page.getByText('Retry').count()).toBe(0)
  await press(page, 'Discard')
  // A second click must neither discard more nor get in the way: both posts of my-shell are still
  // expected.
  await page.getByRole('dialog').getByRole('button', { name: 'Discard' }).dblclick()
  await page.getByText('Empty').waitFor()
  expect(added().map(({ file, isThere }) => [file, isThere])).toEqual([
    ['my-shell', true],
    ['my-shell', true],
  ])
  // Two posts of my-shell remain, one for each child. Those of the discarded my-beach bear a
  // deletedAt and do not count.
  const onItsDay = journey.server.service.db.all`
    SELECT uid FROM posts WHERE date = '2026-06-12T00:30:00.000Z' AND deletedAt IS NULL`
  expect(onItsDay).toHaveLength(2)

  // my-shell is on the Timeline already and is passed over. my-star is added once, as Biscuit is
  // not ticked this time, which makes three rows in all.
  await share(page, ['my-shell.jpg', 'my-star.jpg'])
  await press(page, 'Save to Timelines')
  await page.getByText('1 item is on the Timeline already').waitFor()
  await expect.poll(() => added().map(({ file }) => file)).toEqual(['my-shell', 'my-shell', 'my-star'])
})

test('new parents can drop their first photos on the page, where a tip asks for them', async () => {
  const { db } = journey.server.service
  // The account is made in the database before the page opens, and its child has no photos yet,
  // which is what the tip is for.
  const { uid: userUid } = createUser(db, { email: 'sara@brisvale.test', password: 'Brisvale2027' })
  createSubject(db, { userUid, type: 'child', name: 'Leo', birthday: '2026-05-01' })
  const page = await journey.open({ device: photosAndNotifications })
  await signIn(page, 'sara@brisvale.test')
  await page.getByTestId('photosTip').waitFor()
  await share(page, ['my-shell.jpg'])
  await press(page, 'Add to Timeline')
  await page.getByText("Add to Leo's Timeline").waitFor({ state: 'detached' })
  await page.getByText('I’ll do it later').waitFor()
  // toMatchObject leaves type and isThere open, since the upload may still be under way, but the
  // list must have exactly this one entry.
  expect(added()).toMatchObject([{ child: 'Leo', file: 'my-shell' }])
})

test('a dropped folder brings the photos of all folders in it, and nothing else', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'photos-'))
  const photo = await paper('teal').jpeg().toBuffer()
  mkdirSync(join(folder, '2026'))
  writeFileSync(join(folder, 'beach.jpg'), photo)
  writeFileSync(join(folder, 'list.txt'), 'beach')
  // A browser's readEntries gives at most 100 entries of a folder at a time. Whoever reads the
  // inner one just once gets 100 + 1 = 101 photos instead of the 102 expected, and list.txt must
  // not be counted.
  for (let i = 1; i <= 101; i++) writeFileSync(join(folder, '2026', `${i}.jpg`), photo) // they come by the hundred
  try {
    const page = await journey.enter()
    await page.getByRole('button', { name: /^Good morning/ }).waitFor() // what comes beneath the pointer ends the drag
    // A DataTransfer made by a script can hold files but no folder, so the drag is sent through
    // the DevTools protocol, which takes a path on the disk.
    const mouse = await page.context().newCDPSession(page)
    const data = { items: [], files: [folder], dragOperationsMask: 1 }
    for (const type of ['dragEnter', 'dragOver', 'drop'] as const)
      await mouse.send('Input.dispatchDragEvent', { type, x: 200, y: 300, data })
    await page.getByText('Adding 102 items').waitFor()
  } finally {
    rmSync(folder, { recursive: true })
  }
})

test('a browser of iOS 15, where no worker answers for the files, keeps a photo until it is sent', async () => {
  const page = await journey.open({ device: 'notifications:granted', serviceWorkers: 'block' })
  // An init script takes effect from the next load on, hence the reload before anything else is
  // done.
  await page.addInitScript(becomeIos15)
  await page.reload()
  await signIn(page, 'parent@brisvale.test')
  await press(page, 'Allow all')
  const isPut = (request: Request) => request.method() === 'PUT'
  // Uploads are cut off while the app can still read from storage, so the photo has to live on the
  // device alone until the routes are removed.
  await page.route('**/storage/**', (route) => (isPut(route.request()) ? route.abort() : route.fallback()))

  await openPicker(page)
  const garden = await paper('green').jpeg().toBuffer()
  await page
    .locator('input[type=file]')
    .setInputFiles({ name: 'my-garden.jpg', mimeType: 'image/jpeg', buffer: garden })
  await cell(page, 0).locator('img[src^=blob]').waitFor() // it comes chosen
  await press(page, 'Add')
  await press(page, 'Save to Timelines')
  await page.getByTestId('contentPicker').waitFor({ state: 'detached' })
  await openPicker(page)
  await press(page, 'Take photo')
  await takePhoto(page)

  await page.reload()
  const shown = page.getByTestId('timeline').locator('img[src^=blob]').first()
  // A picture that cannot be loaded has a naturalWidth of 0. The 90 of paper() proves that the
  // bytes themselves outlived the reload.
  await expect.poll(() => shown.evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBe(90)
  await page.unrouteAll()
  await page.reload()
  // Without a matching row get gives nothing, and the poll simply goes on.
  const arrived = () =>
    journey.server.service.db.get`
    SELECT isStored FROM media WHERE original_filename LIKE '%my-garden%'`?.isStored
  await expect.poll(arrived).toBe(1)
})

test('what was chosen for a Timeline that was deleted on another phone begins the next choice', async () => {
  const page = await journey.enter()
  await openPicker(page)
  for (const index of [1, 2]) await cell(page, index).click()
  // The child goes while the app still believes in it, so that the refusal comes from the service
  // at the save.
  journey.server.service.db.run`DELETE FROM subjects WHERE name = 'Mia'`
  await press(page, 'Add')
  await press(page, 'Save to Timelines')
  await page.getByText('You are not allowed to do that anymore').waitFor()
  await closeMessage(page)
  // The note leaves the button free that it speaks of.
  await page.getByText('We kept it for you.').waitFor()
  // A trial click makes the usual checks, among them that nothing covers the button, but does not
  // press it.
  await page.getByTestId('plusButton').click({ trial: true, timeout: 1000 })
  await openPicker(page)
  await page.getByText('Selected 2').waitFor()
})

test('a right that was taken back for one child leaves the photo to the other, and shows once it is back', async () => {
  const { db } = journey.server.service
  const [mia, peanut] = ['Mia', 'Peanut'].map((name) => db.get`SELECT * FROM subjects WHERE name = ${name}`)
  // Theo is invited in the name of Peanut's owner and accepts as himself, so that he may add for
  // both children before one right is taken away.
  const access = { timelineUid: peanut?.timelineUid, createdBy: peanut?.userUid, name: 'Theo', isOnlyTimeline: 0 }
  const { token } = invite(db, { ...access, permissionType: 'contributor' })
  acceptInvitation(db, token, db.get`SELECT uid FROM users WHERE nickname = 'Uncle Theo'`?.uid)
  const uncle = await journey.enter({ email: 'contributor@brisvale.test' })
  await openPicker(uncle)
  await cell(uncle, 1).click()
  await press(uncle, 'Add')
  await uncle.getByRole('checkbox', { name: 'Peanut' }).click()
  // Changed after both children are ticked and before the save, so the app still offers what the
  // service will refuse.
  db.run`UPDATE invitees SET permissionType = 'viewer' WHERE timelineUid = ${mia?.timelineUid}`
  await press(uncle, 'Save to Timelines')
  await uncle.getByText('You are not allowed to do that anymore').waitFor()
  await closeMessage(uncle)
  await uncle.keyboard.press('Escape')
  await press(uncle, 'Add')
  await press(uncle, 'Add to Timeline')
  // Exactly one post: the refused save must have left nothing behind, not even for the child he
  // may still add to.
  await expect.poll(() => added().map(({ child }) => child)).toEqual(['Peanut'])

  // The page stays open and is not reloaded, so the app has to learn of the returned right by
  // itself.
  db.run`UPDATE invitees SET permissionType = 'contributor' WHERE timelineUid = ${mia?.timelineUid}`
  await press(uncle, 'Peanut')
  await uncle.getByRole('dialog', { name: 'Timelines' }).getByText('Mia').click()
  await uncle.getByRole('button', { name: 'Mia', exact: true }).waitFor()
  await uncle.getByTestId('plusButton').waitFor()
})

test("a new child's first photo becomes its picture, also on a phone that is held sideways", async () => {
  const { db } = journey.server.service
  const { uid: userUid } = createUser(db, { email: 'new@brisvale.test', password: 'Brisvale2027' })
  createSubject(db, { userUid, type: 'child', name: 'Ada', birthday: '2026-03-05' })
  const page = await journey.enter({ email: 'new@brisvale.test' })
  await page.getByRole('heading', { name: "Ada's Profile was created" }).waitFor()
  await page.keyboard.press('Escape')
  await page.setViewportSize({ width: 844, height: 390 })
  await page.getByTestId('photosTip').dblclick()
  await cell(page, 3).waitFor()

  // An empty file will do, as it is to be turned away and never sent.
  const film = { name: 'first-steps.mp4', mimeType: 'video/mp4', buffer: Buffer.from('') }
  await page.locator('input[type=file]').setInputFiles(film)
  await page.getByText('only photos can be added here. We left out: first-steps.mp4').waitFor()
  await closeMessage(page)
  await press(page, 'Add')
  await page.getByText('Please select at least 1 photo').waitFor()
  await cell(page, 3).click()
  await journey.control('fail', { operation: 'getSubjectsPaginatedV2', drop: true }) // which would tell of another picture
  await press(page, 'Add')
  await page.getByTestId('contentPicker').waitFor({ state: 'detached' })
  // Read once and without polling, so the picture has to be stored by the time the picker closes.
  expect(db.all`SELECT name, isStored FROM subjects JOIN media ON media.uid = mediaUid WHERE name = 'Ada'`).toEqual([
    { name: 'Ada', isStored: 1 },
  ])
  expect(db.all`SELECT type FROM posts WHERE userUid = ${userUid} AND type <> 'birthday'`).toEqual([{ type: 'photo' }])
})

test('a photo can be added, opened and shared with the keys alone, on a laptop enlarged to 200 %', async () => {
  // Half of 1366 by 768, which is what such a screen has left at 200 %. The app sits in a frame
  // here, so elements are sought there, while keys are pressed on the page.
  const page = await journey.open({ device: photosAndNotifications, viewport: { width: 683, height: 384 } })
  const app = page.frameLocator('iframe')
  /** Goes on, or back from the top of the screen to its end, until the keyboard is there. */
  const goTo = async (role: 'button' | 'checkbox' | 'textbox', name: string | RegExp, key = 'Tab') => {
    const goal = app.getByRole(role, { name }).and(app.locator(':focus'))
    // Tabbing before the element exists could carry the focus past the place where it is about to
    // appear.
    await app.getByRole(role, { name }).first().waitFor()
    for (let steps = 0; !(await goal.count()); steps++) {
      // At most 20 keys are pressed. If the focus has not arrived by then, the test fails here
      // with the name of the goal instead of running on until its time is up.
      expect(steps, `steps to ${name}`).toBeLessThan(20)
      await page.keyboard.press(key)
    }
  }
  const open = async (name: string | RegExp, key?: string) => {
    await goTo('button', name, key)
    await page.keyboard.press('Enter')
  }

  await open(/Log in$/)
  await open('Continue with email')
  await goTo('textbox', 'Email')
  await page.keyboard.type('parent@brisvale.test')
  await goTo('textbox', 'Password')
  await page.keyboard.type('Brisvale2027')
  await page.keyboard.press('Enter')

  await open('Add media', 'Shift+Tab')
  await open('Photos & Videos')
  await goTo('checkbox', /2027|2026/)
  await page.keyboard.press('Space')
  await app.getByRole('checkbox', { checked: true }).waitFor()
  await open('Add', 'Shift+Tab')
  await open('Save to Timelines')
  await app.getByTestId('contentPicker').waitFor({ state: 'detached' })

  const tile = /^Good morning from the management.*, liked, commented$/
  await open(tile)
  await open('Swipe to see more memories')
  await open('Share')
  // The wait for the download stands first in the list, so it is already listening when the key is
  // pressed.
  const [file] = await Promise.all([page.waitForEvent('download'), open('Save the file')])
  expect(file.suggestedFilename()).toBe('image.jpg')
  await goTo('button', 'Share')
  await page.keyboard.press('Escape')
  // Closing has to give the focus back to the tile it all started from, or somebody without a
  // mouse would have to begin again at the top.
  await app.getByRole('button', { name: tile }).and(app.locator(':focus')).waitFor()
})
