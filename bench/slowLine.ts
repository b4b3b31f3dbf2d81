/*
 * Measures how soon pictures appear on a throttled line, once after hurried scrolling and once
 * after a tap on a photo. Both measurements run inside withOwnPhotos, which starts a journey,
 * fills it with 3,000 photos and ends it whatever happens. openTimeline gives the page together
 * with a function that changes its line, and untilThere polls the page until its pictures can be
 * seen. The first measurement compares with the same pictures loaded on an empty page, the second
 * one with the same tap on a good line.
 */
import { linkSync, mkdirSync } from 'node:fs'
import { dirname, join } from 'node:path'
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { type Journey, startJourney } from '../e2e/journey.ts'
import type { Service } from '../server/context.ts'
import type { Row } from '../server/data/database.ts'
import { deriveVariants } from '../server/media/variants.ts'
import { createPosts } from '../server/posts/create.ts'
import { now } from '../server/time.ts'
import type { Measurement } from './index.ts'
import { median } from './median.ts'

/** As on a train: 400 kbit/s, and 400 ms until anything comes. */
const slow = { offline: false, downloadThroughput: 50_000, uploadThroughput: 50_000, latency: 400 }
/**
 * To the browser a throughput of -1 means no limit. The other values are in bytes per second, so
 * 50,000 of them are 400 kbit/s.
 */
const good = { offline: false, downloadThroughput: -1, uploadThroughput: -1, latency: 0 }

/** What a slow phone shows on a slow line. */
export const slowLineMeasurements = [
  async (): Promise<Measurement> => {
    const times = { inList: [] as number[], alone: [] as number[] }
    await withOwnPhotos(async (journey) => {
      for (let round = 0; round < 3; round++) {
        const { page, setLine } = await openTimeline(journey)
        // The line turns slow only once the Timeline shows its first picture, so the load of the
        // app itself is not slowed.
        await setLine(slow)
        // Six flicks of 3,000 px pass 18,000 px of photos. The clock starts after the last one, so
        // what counts is how long the pictures now in view wait behind requests for those that
        // went by.
        for (let count = 0; count < 6; count++) await flick(page)
        const start = performance.now()
        const pictures = await untilThere(page, 'every', 'timelineList')
        times.inList.push(performance.now() - start)
        // The context is closed first, so that no download still under way shares the machine with
        // the measurement of the bare pictures.
        await page.context().close()
        times.alone.push(await timeAlone(journey, pictures))
      }
    })
    const floor = median(times.alone)
    const value = median(times.inList)
    return { what: 'from a flick to all pictures in view, on a slow line, ms', value, floor, goal: 3 * floor }
  },

  async (): Promise<Measurement> => {
    const times = { slow: [] as number[], good: [] as number[] }
    await withOwnPhotos(async (journey) => {
      const { page, setLine } = await openTimeline(journey)
      // The viewer is opened and left once before the rounds, so that pressing its button is not
      // part of a timed tap.
      await page.mouse.click(100, 450)
      await page.getByRole('button', { name: 'Swipe to see more memories' }).click()
      await page.goBack()
      for (let round = 0; round < 10; round++) {
        // The good line brings the list to rest on new photos with all their pictures there. Only
        // then does the line change for the tap, so the time holds none of the list's own loading.
        await setLine(good)
        await flick(page)
        await untilThere(page, 'every', 'timelineList')
        // Even rounds are good and odd ones slow, which makes five of each in ten rounds.
        const line = round % 2 ? 'slow' : 'good'
        await setLine({ slow, good }[line])
        const start = performance.now()
        await page.mouse.click(100, 450)
        await untilThere(page, 'some', 'page')
        times[line].push(performance.now() - start)
        await page.goBack()
        // The viewer has to be gone before the next round, or the wheel and the tap would land on
        // it instead of the list.
        await page.getByTestId('page').waitFor({ state: 'detached' })
      }
    })
    const floor = median(times.good)
    const value = median(times.slow)
    return { what: 'from a tap on a photo to something of it, on a slow line, ms', value, floor, goal: floor + 500 }
  },
]

/** Scrolls down by some screens, as a hand in a hurry does. */
async function flick(page: Page) {
  await page.mouse.move(200, 400)
  // 15 steps of 200 px make 3,000 px in about a quarter of a second, and the pause below lets the
  // list come to rest.
  for (let count = 0; count < 15; count++) {
    await page.mouse.wheel(0, 200)
    await page.waitForTimeout(16)
  }
  await page.waitForTimeout(400)
}

/** Ends when every picture is there that has its place in view within an element, or some are. Gives their addresses. */
async function untilThere(page: Page, amount: 'every' | 'some', testId: string) {
  // Looks every 50 ms and without a time limit, because a slow line may well need longer than the
  // usual limit.
  const seen = await page.waitForFunction(
    ([amount, testId]) => {
      const place = document.querySelector(`[data-testid="${testId}"]`)
      // While the element is not there yet, the list is empty and the polling goes on.
      const pictures = [...(place?.querySelectorAll('img') ?? [])].filter((picture) => {
        const { top, bottom, left, right } = picture.getBoundingClientRect()
        return bottom > 0 && top < innerHeight && right > 0 && left < innerWidth
      })
      // The length is checked first because "every" holds for an empty list. A picture that failed
      // to load is complete too, but has a natural width of 0, so both are asked for.
      const isEnough = pictures.length && pictures[amount](({ complete, naturalWidth }) => complete && naturalWidth)
      return isEnough && pictures.map(({ src }) => src)
    },
    [amount, testId] as const,
    { timeout: 0, polling: 50 },
  )
  return (await seen.jsonValue()) as string[]
}

/** How long the same pictures take on such a line if nothing else comes. */
async function timeAlone({ browser, server }: Journey, pictures: string[]) {
  // A page made directly by the browser has a context of its own, so no picture comes from the
  // cache of the journey.
  const page = await browser.newPage()
  const address = `${server.url}/bench`
  // The blank page is answered here but has the server's origin, so the pictures load as they
  // would from the app, with nothing else on the line.
  await page.route(address, (route) => route.fulfill({ contentType: 'text/html', body: '<title>Measuring</title>' }))
  await page.goto(address)
  await (await slowPhone(page))(slow)
  const start = performance.now()
  // All pictures are asked for at once. decode() ends when a picture is ready to be painted and
  // rejects if it can't be loaded, which fails the measurement instead of giving a short time.
  await page.evaluate(
    (pictures) => Promise.all(pictures.map((src) => Object.assign(new Image(), { src }).decode())),
    pictures,
  )
  await page.close()
  return performance.now() - start
}

const threeHours = 3 * 3600 * 1000

/** Measures with 3,000 photos that weigh what a phone's do. None has its address in common with another one. */
async function withOwnPhotos(measure: (journey: Journey) => Promise<void>) {
  const journey = await startJourney()
  try {
    await addPhotos(journey.server.service, 3000)
    await measure(journey)
  } finally {
    await journey.end()
  }
}

async function addPhotos(service: Service, count: number) {
  const { db, storage } = service
  // Needs a subject with this name in the journey's database, since its Timeline and user own all
  // the photos.
  const { timelineUid, userUid } = db.get`SELECT timelineUid, userUid FROM subjects WHERE name = 'Mia'` as Row
  await storage.inNewFolder(async (folder) => {
    const file = join(folder, 'photo.jpg')
    // A plain white picture would shrink to almost nothing as a JPEG. Noise gives it the weight of
    // a real photo, and the blur takes off the hardest grain.
    const noise = { type: 'gaussian', mean: 128, sigma: 40 } as const
    await sharp({ create: { width: 3000, height: 4000, channels: 3, background: 'white', noise } })
      .blur(1)
      .toFile(file)
    const wanted = { isMediumCompress: 1, isSquared: 1 }
    const { files } = await deriveVariants({ key: 'photo.jpg', file, ...wanted }, folder, AbortSignal.timeout(60_000))
    // Links can't be made in a folder that does not exist. The file name serves only to find the
    // folder, and the call throws if the folder is there already, so a storage can be filled this
    // way just once.
    mkdirSync(dirname(storage.file('photos/1.jpg')))

    const photos = Array.from({ length: count }, (_, i) => {
      const uid = `photos/${i}`
      db.run`
        INSERT INTO media (uid, userUid, key, isStored, mimetype, original_filename, local_path, uploadProcessKey, createdAt)
        VALUES (${uid}, ${userUid}, ${`${uid}.jpg`}, 1, 'jpg', 'IMG.jpg', ${`/device/${i}.jpg`}, ${uid}, ${now()})`
      for (const { key, part } of files) {
        const own = key.replace('photo', uid)
        // The variants are derived once and linked for each photo, so 3,000 photos take the disk
        // space of one while each has its own key. For photo 7, a key "photo.jpg" becomes
        // "photos/7.jpg". Hard links need both paths on the same file system.
        linkSync(part, storage.file(own))
        db.run`INSERT INTO mediaSizes VALUES (${own}, ${uid}, ${own}, 'jpg')`
      }
      // One photo every three hours, newest first, is 8 a day, so 3,000 reach back 375 days.
      return { timelineUid, userUid, type: 'photo', date: new Date(Date.now() - i * threeHours), mediaUid: uid }
    })
    createPosts(service, photos)
  })
}

/** A Timeline on a phone four times slower than this machine, and what changes its line. */
async function openTimeline(journey: Journey) {
  const page = await journey.enter()
  // Waits for a first picture before the CPU is slowed, so that signing in and the first load run
  // at full speed.
  await page.getByTestId('timelineList').locator('img').first().waitFor()
  return { page, setLine: await slowPhone(page) }
}

async function slowPhone(page: Page) {
  // The CPU stays slowed for as long as the session lives, while the returned function may be
  // called again and again, each call replacing the line set before.
  const cdp = await page.context().newCDPSession(page)
  await cdp.send('Network.enable')
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return (line: typeof slow) => cdp.send('Network.emulateNetworkConditions', line)
}
