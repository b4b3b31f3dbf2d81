/*
 * Counts the frames of more than 50 ms while an item is dragged over a full card, and while a bare
 * box goes the same way. longFrames shows one of the two, drags it with touch events sent through
 * the browser's debugging protocol, and returns its count. Five rounds in turn are added up for
 * each, so value and floor are sums, not medians.
 */
import type { Page } from 'playwright-core'
import type { Feed } from './feed/index.tsx'
import { buildPage, withManyPosts } from './timeline.ts'

declare const feed: Feed

/** An item dragged through all places of a full card, beside a bare box on the same way. */
export const cardContentMeasurements = [
  async () => {
    buildPage()
    const [value, floor] = await withManyPosts(
      async (page) => {
        await page.emulateMedia({ reducedMotion: 'no-preference' })
        const long = { FullCard: 0, BareBox: 0 }
        for (let round = 0; round < 5; round++) {
          for (const name of ['FullCard', 'BareBox'] as const) long[name] += await longFrames(page, name)
        }
        return [long.FullCard, long.BareBox]
      },
      { Mia: 100 },
    )
    return { what: 'frames over 50 ms while an item is dragged over a full card', value, floor, goal: floor }
  },
]

/** Both take the same time, in which a busy machine loses the same frames. */
const duration = 5000

async function longFrames(page: Page, name: 'FullCard' | 'BareBox') {
  await page.evaluate((name) => feed.show(name), name)
  // Only the card has to be switched to editing before its items can be dragged.
  if (name === 'FullCard') await page.getByRole('button', { name: 'Edit', exact: true }).click()
  await page.waitForTimeout(1000) // the items have shrunk

  const cdp = await page.context().newCDPSession(page)
  // Without a position the list of points is empty, as the end of a touch requires.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number, y?: number) =>
    cdp.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined || y === undefined ? [] : [{ x, y }],
    })
  await touch('touchStart', 195, 260)
  await page.waitForTimeout(300)
  await page.evaluate(() => feed.watchFrames())
  const start = performance.now()
  // The clock sets the place, not the number of steps: a slow page gets fewer moves over the same
  // five seconds.
  for (let share = 0; share < 1; share = (performance.now() - start) / duration) {
    const way = share * 4 * Math.PI
    // Two rounds of an ellipse that begins where the finger went down. After an eighth of the
    // time, way is π/2 and the finger is at 325, 450.
    await touch('touchMove', 195 + 130 * Math.sin(way), 260 + 190 * (1 - Math.cos(way)))
    await page.waitForTimeout(10)
  }
  await touch('touchEnd')
  await page.waitForTimeout(300)
  const times = await page.evaluate(() => feed.framesWatched())
  return times.filter((time) => time > 50).length
}
