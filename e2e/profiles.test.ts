/*
 * Adds children and pets through the real screens of the app and then reads the server's database
 * and stored files to see what arrived. The first test covers avatars from a file, the camera and
 * the ready-made pictures, the second a sign-up that is interrupted by reloads and a broken
 * connection, the third a portrait whose upload is given up half way. All share one server, which
 * is reset to the same family before each test, so none may count on what another has added.
 */
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { closeMessage, type Journey, photosAndNotifications, press, startJourney, takePhoto } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

/**
 * Two clicks come in quick succession, yet the callers go on as after one step.
 */
const next = (page: Page) => page.getByTestId('actionButton').dblclick()
/**
 * The Canadian format gives the day as year-month-day. It is worked out inside the page, so it
 * follows the timezoneId of that browser and not the zone of the test process.
 */
const dayOn = (page: Page) => page.evaluate(() => new Date().toLocaleDateString('en-CA'))

async function nameAndDate(page: Page, name: string) {
  await page.getByTestId('nicknameInput').fill(name)
  await page.keyboard.press('Enter')
  // The picker is confirmed without being touched, so the date is the one it opens with.
  await page.getByTestId('birthday').click()
  await page.getByTestId('birthday_setButton').click()
}

async function subjectsNamed(name: string) {
  const { db, storage } = journey.server.service
  // The join leaves out a subject without a media row. The key is then replaced by what the
  // storage returns for it, so a test can open the picture or look at its name.
  const subjects = db.all`
    SELECT subjects.type, petType, birthday, key FROM subjects JOIN media ON media.uid = mediaUid WHERE name = ${name}`
  return subjects.map(({ key, ...subject }) => ({ ...subject, file: storage.file(key) }))
}

async function addProfile(page: Page) {
  await page.getByRole('tab', { name: 'Account' }).click()
  await press(page, 'Add new Profile')
}

test('an owner adds an expected child and pets, with pictures from everywhere', async () => {
  // Auckland is at least twelve hours ahead of UTC: at 20:00 UTC on 1 June it is already 2 June
  // there. A birthday taken from the UTC day would fail the comparison below for about half of
  // each day.
  const page = await journey.enter({ timezoneId: 'Pacific/Auckland' })
  await addProfile(page)
  await page.getByRole('radio', { name: "I'm expecting" }).click()
  await next(page)
  await nameAndDate(page, 'Olive')
  await next(page)
  // Escape leads back to the name, and the next step forward has to work from there again.
  await page.keyboard.press('Escape')
  await page.getByTestId('nicknameInput').waitFor()
  await next(page)

  // The photo lies on its side, and says so.
  const sky = { create: { width: 400, height: 600, channels: 3, background: 'blue' } } as const
  const grass = { create: { width: 400, height: 300, channels: 3, background: 'green' } } as const
  // Upright, the picture is 400 wide and 600 high, with its upper half blue and its lower half
  // green.
  const upright = await sharp(sky)
    .composite([{ input: await sharp(grass).png().toBuffer(), gravity: 'south' }])
    .png()
    .toBuffer()
  // The pixels are turned by 270 degrees and stored as 600 by 400, while orientation 6 asks the
  // viewer for the remaining 90. If the tag were ignored, the colours would lie side by side
  // instead of one above the other.
  const buffer = await sharp(upright).rotate(270).withMetadata({ orientation: 6 }).jpeg().toBuffer()
  await page.getByTestId('chooseAvatarButton').click()
  await press(page, 'Camera Roll')
  // The wait has to begin before the press that opens the chooser, or the event could pass
  // unheard.
  const choosing = page.waitForEvent('filechooser')
  await press(page, 'Add from this device')
  await (await choosing).setFiles({ name: 'meadow.jpg', mimeType: 'image/jpeg', buffer })
  await page
    .getByRole('checkbox')
    .filter({ has: page.locator('img[src*=meadow]') })
    .click()
  await press(page, 'Done')
  await next(page)
  await page.getByRole('tab', { name: 'Account' }).waitFor()

  const [olive, ...others] = await subjectsNamed('Olive')
  expect(others).toEqual([])
  expect(olive).toMatchObject({ type: 'child', birthday: `${await dayOn(page)}T00:00:00Z` })
  const avatar = sharp(olive?.file)
  expect(await avatar.metadata()).toMatchObject({ format: 'jpeg', width: 300, height: 300 })
  // Squashed to one column of two pixels, the avatar is six bytes: red, green and blue of the top,
  // then of the bottom. Index 2 is the blue above, near 255, and index 4 is the green below, near
  // 128, so the two limits hold only if the picture stands upright.
  const colours = await avatar.resize(1, 2, { fit: 'fill' }).raw().toBuffer()
  expect(colours[2]).toBeGreaterThan(200)
  expect(colours[4]).toBeGreaterThan(100)

  const addPet = async (kind: string, name: string, choosePicture: () => Promise<void>) => {
    await addProfile(page)
    await page.getByText('My little one is a pet').dblclick()
    await press(page, 'Dog')
    await page.getByRole('menuitem', { name: kind }).click()
    await next(page)
    await nameAndDate(page, name)
    await next(page)
    await page.getByTestId('chooseAvatarButton').click()
    await choosePicture()
    await next(page)
    await page.getByRole('tab', { name: 'Account' }).waitFor()
  }
  await addPet('Cat', 'Tiger', async () => {
    await press(page, 'Take photo')
    await takePhoto(page)
    await press(page, 'Done')
  })
  await addPet('Other', 'Hopper', async () => {
    await press(page, 'Brisvale avatars')
    // Counting starts at 0, so this is the ninth picture, which the check below expects to be a
    // rabbit.
    await page.getByRole('radio').nth(8).click()
    await page.getByRole('dialog', { name: 'Brisvale avatars' }).getByText('Next').click()
  })
  // An array has to match in length too, so this also proves that each pet was added just once.
  expect(await subjectsNamed('Tiger')).toMatchObject([{ type: 'pet', petType: 'cat' }])
  expect(await subjectsNamed('Hopper')).toMatchObject([{ petType: 'other', file: expect.stringContaining('rabbit') }])
})

test('a first child is expected once, whatever interrupts its parents', async () => {
  const page = await journey.open({ device: photosAndNotifications, timezoneId: 'Pacific/Honolulu' })
  await page.getByText('Sign up', { exact: true }).click()
  await page.getByText('Sign up with email').click()
  await page.getByPlaceholder('Your name').fill('Sara')
  await page.getByPlaceholder('Your email').fill('sara@brisvale.test')
  await page.keyboard.press('Enter')
  await page.getByPlaceholder('Create password').fill('Brisvale2027')
  await page.getByPlaceholder('Confirm password').fill('Brisvale2027')
  await press(page, 'Next')

  await page.getByRole('radio', { name: "I'm expecting" }).click()
  await next(page)
  await nameAndDate(page, 'Bean')
  const dueDate = await page.getByTestId('birthday').textContent()
  await page.reload()

  // Still a child to come, with what was entered, and later days to choose from.
  await page.getByText('Congratulations!').waitFor()
  expect(await page.getByTestId('nicknameInput').inputValue()).toBe('Bean')
  expect(await page.getByTestId('birthday').textContent()).toBe(dueDate)
  await page.getByTestId('birthday').click()
  // The expected birthday is one year later than today, so this single key press has to move the
  // year.
  await page.getByRole('slider').last().press('ArrowDown')
  await page.getByTestId('birthday_setButton').click()
  // For 2031-03-14 this gives the year 2031 and the rest 03 and 14, from which the last check
  // builds 2032-03-14T00:00:00Z.
  const [year = '', ...day] = (await dayOn(page)).split('-')

  // The connection breaks while the answer is on its way, and the app is closed before it is back.
  await journey.control('fail', { operation: 'createNewAccountSubjectV4', delayMs: 300, drop: true })
  await next(page)
  const calls = async () => (await journey.control('operations')).map((call: { name: string }) => call.name)
  // The second failure is set up after the server has noted the call, so the creation is under way
  // by then.
  await expect.poll(calls).toContain('createNewAccountSubjectV4')
  await journey.control('fail', { operation: 'getSubjectsPaginatedV2', drop: true })
  await page.getByText('Please check your internet connection').waitFor()
  await page.reload()
  await page.getByRole('tab', { name: 'Timeline' }).waitFor()
  const beans = journey.server.service.db.all`SELECT type, birthday FROM subjects WHERE name = 'Bean'`
  // A child created again after the reload would show here as a second row.
  expect(beans).toEqual([{ type: 'child', birthday: `${[Number(year) + 1, ...day].join('-')}T00:00:00Z` }])
})

test('a portrait that is taken stays in its cropper until it has arrived, unless somebody gives it up', async () => {
  const page = await journey.enter()
  await press(page, 'Activity')
  const takePortrait = async () => {
    await press(page, 'Choose avatar')
    await press(page, 'Take photo')
    await takePhoto(page)
  }
  const cropper = page.getByRole('dialog', { name: 'Resize and position' })
  // Pictures of the seed have keys that begin with samples/, so what remains are the portraits
  // this test has uploaded.
  const arrivals = () => journey.server.service.db.all`
    SELECT media.isStored FROM subjects JOIN media ON media.uid = mediaUid WHERE name = 'Mia' AND key NOT LIKE 'samples/%'`
  const isSent = () => page.waitForResponse((response) => response.request().method() === 'PUT')

  await takePortrait()
  await page.context().setOffline(true)
  await press(page, 'Done')
  await page.getByText('Please check your internet connection').waitFor()
  await closeMessage(page)
  await page.context().setOffline(false)
  await journey.control('fail', { operation: 'PUT', delayMs: 1000 })
  // The array is filled from left to right: listening for the answer begins first, then the button
  // is pressed. The promise inside the array is not awaited here, so the upload is still running
  // when the next line goes on.
  const [sent] = [isSent(), await press(page, 'Done')]
  // The row exists while the answer to the upload is held back for a second, so the cropper is
  // closed in the midst of it.
  await expect.poll(arrivals).toHaveLength(1)
  await cropper.getByRole('button', { name: 'Close' }).click()
  await cropper.waitFor({ state: 'detached' })
  // Once the answer is here, the row that is still not stored below can't be explained by an
  // upload that is merely late.
  await sent

  // It exists nowhere else, so that the app offers it again.
  await press(page, 'Choose avatar')
  await press(page, 'Camera Roll')
  await page
    .getByRole('checkbox')
    .filter({ has: page.locator('img[src*="/device/photo-"]') })
    .click()
  expect(arrivals()).toEqual([{ isStored: 0 }])
  await press(page, 'Done')
  await cropper.waitFor({ state: 'detached' })
  expect(arrivals()).toEqual([{ isStored: 1 }])
})
