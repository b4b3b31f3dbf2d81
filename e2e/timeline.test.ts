/*
 * Checks in a real browser how the Timeline loads, scrolls, keeps itself up to date and recovers
 * when requests fail. The tests share one journey that is never reset, so posts added and cards
 * changed by one of them are still there for the next. Each opens a page of its own and signs in
 * as the parent. Where a test holds up or breaks requests it blocks service workers, as theirs
 * would escape the page's routes. The test that closes the server starts a journey for itself.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { Row } from '../server/data/database.ts'
import { reserveFile } from '../server/media/files.ts'
import { createPosts } from '../server/posts/create.ts'
import { tellOfUpdates } from '../server/posts/records.ts'
import { type Journey, leaveAndComeBack, photosAndNotifications, signIn, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

/**
 * The default is looked up at each call, when `beforeAll` has already set the journey. Another
 * `open` can bring a different server or prepare the page before it is signed in.
 */
async function openTimeline(open = journey.open) {
  const page = await open({ device: photosAndNotifications })
  await signIn(page, 'parent@brisvale.test')
  await post(page, latest).waitFor()
  return page
}

const latest = 'Good morning from the management.'
const post = (page: Page, name: string) => page.getByTestId('timeline').getByRole('button', { name })
const isDrawn = (page: Page, name: string) => {
  const picture = post(page, name).locator('img').first()
  // The natural width stays 0 until the picture has loaded, and also when it is broken, so an img
  // element that is merely present does not pass.
  const width = () => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)
  return expect.poll(width, { timeout: 20_000 }).toBeGreaterThan(0)
}

test('the Timeline shows the family’s posts, and the age at which each was made', async () => {
  const page = await openTimeline()
  await isDrawn(page, latest)
  await page.getByText(/^2\syears 1\smonth/).waitFor()

  const birth = page.getByText('Mia was born!')
  // The wheel scrolls whatever lies under the pointer, so the pointer has to be over the list
  // first.
  await page.mouse.move(195, 400)
  // Each try of the poll scrolls another 700 pixels and then looks, because posts further down
  // come into the page only on the way.
  const scroll = async () => {
    await page.mouse.wheel(0, 700)
    return birth.isVisible()
  }
  await expect.poll(scroll, { timeout: 20_000 }).toBe(true)
  // Counted, not merely looked for on the screen: a post left far behind must be gone from the
  // page.
  expect(await post(page, latest).count()).toBe(0)
})

test('a picture that is scrolled past before it has come holds up no other', async () => {
  const page = await journey.open({ device: photosAndNotifications, serviceWorkers: 'block' })
  const asked: string[] = []
  const givenUp: string[] = []
  page.on('requestfailed', (request) => request.resourceType() === 'image' && givenUp.push(request.url()))
  // The handler neither answers nor aborts, so each request stays open until the page itself gives
  // it up.
  await page.route('**/*_squared.jpg', (route) => void asked.push(route.request().url())) // none ever comes
  await signIn(page, 'parent@brisvale.test')
  await post(page, latest).waitFor()
  const picture = (await post(page, latest).locator('img').first().getAttribute('src')) as string
  // Scrolling has to wait until the picture was asked for; otherwise there would be no request to
  // give up.
  await expect.poll(() => asked).toContain(picture)
  await page.mouse.move(195, 400)
  const scroll = async () => {
    await page.mouse.wheel(0, 700)
    return givenUp
  }
  // An image request that the page cancels is reported as failed, which is how its address gets
  // into `givenUp`.
  await expect.poll(scroll).toContain(picture)
})

test('pictures that an opened photo covers come after it', async () => {
  const page = await journey.open({ device: photosAndNotifications, serviceWorkers: 'block' })
  // One gate for all pictures: requests wait on the same promise, and those made after it is
  // resolved go straight through.
  const line = Promise.withResolvers<void>()
  await page.route('**/*.jpg', (route) => line.promise.then(() => route.continue()).catch(() => {})) // given up
  await signIn(page, 'parent@brisvale.test')
  await post(page, latest).click()
  // A picture without a `src` has not been asked for yet. Seeing some of them first gives the
  // later count of 0 its meaning.
  const waiting = page.getByTestId('timelineList').locator('img:not([src])')
  await expect.poll(() => waiting.count()).toBeGreaterThan(0)
  line.resolve()
  await expect.poll(() => waiting.count()).toBe(0)
})

test('what others add moves nothing for whoever looks further down, until they tap on the notice', async () => {
  const page = await openTimeline()
  await page.mouse.move(195, 400)
  await page.mouse.wheel(0, 1500)
  // Names the post at a fixed point of the screen. If anything were put in above without holding
  // the place, another name would stand there.
  const inView = () =>
    page.evaluate(() => document.elementFromPoint(195, 400)?.closest('[role=button]')?.getAttribute('aria-label'))
  await expect.poll(inView).not.toBe(latest)
  const before = await inView()

  const { db } = journey.server.service
  const [theo] = db.all`SELECT uid FROM users WHERE nickname = 'Uncle Theo'` as [Row]
  const [sample] = db.all`
    SELECT timelineUid, posts.mediaUid FROM posts JOIN subjects USING (timelineUid)
    WHERE name = 'Mia' AND posts.type = 'photo' LIMIT 1` as [Row]
  const { timelineUid, mediaUid } = sample
  const photo = { timelineUid, mediaUid, userUid: theo.uid, type: 'photo', date: new Date(), caption: 'Ice cream!' }
  // Only a place for the file is reserved and nothing is uploaded, so the second post exists
  // before its picture does.
  const onItsWay = reserveFile(db, theo.uid, { mimetype: 'jpg', file_size: 1 }).uid
  const created = createPosts(journey.server.service, [photo, { ...photo, mediaUid: onItsWay, caption: 'And me!' }])

  const notice = page.getByText('Tap to view updates')
  const isTold = () => {
    tellOfUpdates(journey.server.service, created) // whoever does not listen yet hears nothing
    return notice.isVisible()
  }
  await expect.poll(isTold, { timeout: 20_000, interval: 500 }).toBe(true)
  // Set up before the app is left, because the answer could come before a later listener.
  const synced = page.waitForResponse((answer) => !!answer.request().postData()?.includes('getActualData'))
  await leaveAndComeBack(page)
  await synced
  // Gives the page a frame to draw what the sync brought; compared too early, the place would look
  // unmoved for lack of any change.
  await page.getByTestId('timelineList').evaluate(() => new Promise(requestAnimationFrame))
  expect(await inView()).toBe(before)
  await notice.click()
  await isDrawn(page, 'Ice cream!')
  expect(await notice.count()).toBe(0)
  await post(page, 'And me!').getByText('This photo hasn’t arrived yet').waitFor()
})

test('what was seen opens again without the server', async () => {
  const { open, server, browser } = await startJourney()
  const page = await openTimeline(open)
  await isDrawn(page, latest)
  // The server may only go once the start page is in the cache, or the reload would find nothing
  // to open.
  await expect.poll(() => page.evaluate(async () => !!(await caches.match('/')))).toBe(true)
  await server.close()
  await page.reload()
  await isDrawn(page, latest)
  await page.getByTestId('timeline').getByRole('button', { name: 'Refresh' }).press('Enter')
  await page.getByText('Please check your internet connection').waitFor()
  await browser.close()
})

test('posts that the service could not give at the sign-in come by themselves once it can', async () => {
  const page = await journey.open({ device: photosAndNotifications, serviceWorkers: 'block' })
  await page.route('**/gql', (route) =>
    route.request().postData()?.includes('getAllPostsV5') ? route.fulfill({ status: 500 }) : route.fallback(),
  )
  await signIn(page, 'parent@brisvale.test')
  // The failure has to be on the screen before the route is lifted. After that nothing is pressed,
  // so the posts must come from a new try of the app's own.
  await page.getByText('Pull down to refresh and try again.').waitFor()
  await page.unrouteAll()
  await isDrawn(page, latest)
})

test('what moves, and the child’s picture, come although the line breaks once in each', async () => {
  const { db } = journey.server.service
  // `IS NOT` also holds for a card without a milestone, where `!=` would give NULL. Every other
  // card gets 1 and is dismissed; the sleeping one gets 0.
  db.run`UPDATE albumCards SET isDismissed = milestone IS NOT 'everyday.asleep'`
  db.run`DELETE FROM albumItems WHERE cardUid IN (SELECT uid FROM albumCards WHERE milestone = 'everyday.asleep')`
  const broken = new Set<string>()
  const page = await openTimeline(async (options) => {
    // Starts on another path so that the routes stand before the app makes its first request; only
    // `goto` below loads the app.
    const page = await journey.open({ ...options, path: '/elsewhere.html', serviceWorkers: 'block' })
    await page.route(/\/lottie-|moving-covers|_squared\.jpg/, (route) => {
      const address = route.request().url()
      // Counted by address: the first request for a file is remembered and aborted, the second
      // finds it in the set and passes.
      if (broken.has(address)) return route.continue()
      broken.add(address)
      return route.abort()
    })
    await page.goto(journey.server.url)
    return page
  })
  await page.getByTestId('promptTile').locator('svg image').last().waitFor()
  const picture = page.getByRole('button', { name: /^Mia/ }).first().locator('img')
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
  // Makes sure that both kinds really were broken. A set keeps the order of insertion, so this
  // also asks that the animation was requested before its covers.
  expect([...broken].join()).toMatch(/lottie-.*moving-covers/)
})
