/*
 * Compares the app's photo viewer with bare ones, for the time until a photo is there in full and
 * for long frames while swiping. Both measurements open the Timeline first, since the viewers are
 * opened from it, and go back to it after each use. App and bare take turns on the same page.
 * Swipes are sent as touch events through a DevTools session, so they pass through the browser's
 * own input handling.
 */
import type { Page } from 'playwright-core'
import type { Feed } from './feed/index.tsx'
import type { Measurement } from './index.ts'
import { median } from './median.ts'
import { withManyPosts } from './timeline.ts'

declare const feed: Feed

/**
 * Taken from the feed itself, so the names allowed here follow those that it can show.
 */
type Viewer = Parameters<Feed['view']>[0]

/** The viewer with 10,000 posts, beside bare screens with the same pictures. */
export const viewerMeasurements = [
  async (): Promise<Measurement> => {
    const times = { TimeLineViewModeGallery: [] as number[], BarePicture: [] as number[] }
    await withManyPosts(async (page) => {
      await openTimeline(page)
      for (let round = 0; round < 18; round++) {
        // Even rounds show the app's viewer and odd ones the bare picture, nine of each. The round
        // is passed on too, so no number is used twice.
        const viewer = round % 2 ? 'BarePicture' : 'TimeLineViewModeGallery'
        times[viewer].push(await page.evaluate(([viewer, round]) => feed.view(viewer, round), [viewer, round] as const))
        await page.evaluate(() => feed.back())
        // Gives the closing viewer time to leave before the next one opens.
        await page.waitForTimeout(700)
      }
    })
    const floor = median(times.BarePicture)
    const value = median(times.TimeLineViewModeGallery)
    return { what: 'from a tap on a photo to all of it, sharp, ms', value, floor, goal: 1.3 * floor }
  },

  // In turns, so that both have the same share of a busy machine.
  async (): Promise<Measurement> => {
    const count = { BarePager: 0, TimeLineViewModeGallery: 0 }
    await withManyPosts(async (page) => {
      await openTimeline(page)
      const swipe = await fingerOn(page)
      // Eight turns give each viewer four, and four times 50 swipes are the 200 that the result
      // speaks of.
      for (let turn = 0; turn < 8; turn++) {
        const viewer = turn % 2 ? 'TimeLineViewModeGallery' : 'BarePager'
        count[viewer] += await longFrames(page, viewer, swipe)
      }
    })
    const { BarePager: floor, TimeLineViewModeGallery: value } = count
    return { what: 'frames over 50 ms in 200 swipes from post to post', value, floor, goal: floor }
  },
]

async function openTimeline(page: Page) {
  // Asks for full motion, whatever the context was set to, so that animations are part of what is
  // measured.
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  await page.evaluate(() => feed.open('TimelineScreen'))
  await page.waitForTimeout(500)
}

/** How many there are in 50 swipes. */
async function longFrames(page: Page, viewer: Viewer, swipe: () => Promise<void>) {
  await page.evaluate((viewer) => feed.view(viewer, 0), viewer)
  // Frames are watched only once the viewer is open and read before it closes, so neither opening
  // nor closing adds long frames.
  await page.evaluate(() => feed.watchFrames())
  for (let count = 0; count < 50; count++) await swipe()
  const times = await page.evaluate(() => feed.framesWatched())
  await page.evaluate(() => feed.back())
  await page.waitForTimeout(700)
  return times.filter((time) => time > 50).length
}

/** Gives a swipe to the next page, as a hasty thumb does it. */
async function fingerOn(page: Page) {
  const cdp = await page.context().newCDPSession(page)
  // The end of a touch has to be sent without any points, which is what leaving out x does.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    cdp.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: 400 }] })

  return async () => {
    await touch('touchStart', 320)
    // Eight moves, from 285 down to 40, take the finger 280 px to the left of its start in little
    // more than 80 ms.
    for (let x = 285; x > 20; x -= 35) {
      await touch('touchMove', x)
      await page.waitForTimeout(10)
    }
    await touch('touchEnd')
    // Time for the page to slide into place before the next swipe starts.
    await page.waitForTimeout(300)
  }
}
