/*
 * Measures the Timeline with many posts for opening, smooth scrolling and memory, and holds the
 * setup that other benchmarks share. buildPage exports the page into a cache folder, which has to
 * be filled before withManyPosts serves it. withManyPosts then prepares a server, an account with
 * posts and a signed-in page, runs the given measurement and closes everything. Within it,
 * timeToOpen can be called as often as needed, because each call starts from a reload.
 */
import { execFileSync } from 'node:child_process'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { launchBrowser, phone } from '../e2e/browser.ts'
import { createUser } from '../server/accounts/users.ts'
import type { Service } from '../server/context.ts'
import type { Database } from '../server/data/database.ts'
import { addBulkPosts } from '../server/seed/bulkPosts.ts'
import { seeds } from '../server/seed/index.ts'
import { startServer } from '../server/server.ts'
import { createSubject } from '../server/subjects/subjects.ts'
import type { Feed, Screen } from './feed/index.tsx'
import { median } from './median.ts'

declare const feed: Feed

const account = { email: 'many@brisvale.test', password: 'Brisvale2027' }
const app = join(import.meta.dirname, '../.cache/feed')

/** The Timeline with 10,000 posts, beside a bare list of the same pictures. */
export const timelineMeasurements = [
  async () => {
    buildPage()
    const times = { TimelineScreen: [] as number[], BareList: [] as number[] }
    await withManyPosts(async (page) => {
      for (let round = 0; round < 9; round++) {
        // The two lists take turns, so that a machine growing slower during the run affects both
        // alike.
        for (const name of ['TimelineScreen', 'BareList'] as const) times[name].push(await timeToOpen(page, name))
      }
    })
    const floor = median(times.BareList)
    const value = median(times.TimelineScreen)
    return { what: 'opening the Timeline with 10,000 posts, ms', value, floor, goal: 1.5 * floor }
  },

  async () => {
    const counts = { TimelineScreen: [] as number[], BareList: [] as number[] }
    await withManyPosts(async (page) => {
      for (let round = 0; round < 5; round++) {
        for (const name of ['TimelineScreen', 'BareList'] as const) {
          await timeToOpen(page, name)
          const { times, empty } = await page.evaluate(() => feed.scroll(300, 200))
          if (empty) console.warn(`${name} was empty in ${empty} of ${times.length} frames`)
          // Long frames and empty ones are added up: 4 frames over 50 ms and 2 empty ones give 6.
          // A list that stays quick by showing nothing gains no advantage from it.
          counts[name].push(times.filter((time) => time > 50).length + empty)
        }
      }
    })
    const floor = median(counts.BareList)
    const value = median(counts.TimelineScreen)
    return { what: 'long or empty frames while scrolling fast', value, floor, goal: floor }
  },

  async () => {
    const [before, after] = await withManyPosts(async (page) => {
      await timeToOpen(page, 'TimelineScreen')
      // Taken with the Timeline already open, so the floor includes the screen itself and the
      // difference is what scrolling leaves behind.
      const before = await memoryOf(page)
      await page.evaluate(async () => {
        // The second call has the opposite sign and brings the list back, so both memory values
        // belong to the same place in the Timeline.
        await feed.scroll(460, 2000)
        await feed.scroll(460, -2000)
      })
      await page.waitForTimeout(1000)
      return [before, await memoryOf(page)] as const
    })
    return { what: 'memory after scrolling to the end and back, MB', value: after, floor: before, goal: 1.2 * before }
  },
]

/**
 * Shared by all benchmarks of one process, so that the slow export runs only for the first one
 * that asks.
 */
let isBuilt = false

export function buildPage() {
  if (isBuilt) return
  isBuilt = true
  // Blocks until the export is done and throws if it fails. Its output is hidden.
  execFileSync('expo', ['export', '--platform', 'web', '--output-dir', app], {
    cwd: join(import.meta.dirname, 'feed'),
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    stdio: 'ignore',
  })
}

/** Measures as the parent of one child with so many posts, or of several. The first one is on screen. */
export async function withManyPosts<T>(
  measure: (page: Page, db: Database, service: Service) => Promise<T>,
  postCounts: Record<string, number> = { Mia: 10_000 },
): Promise<T> {
  // Server and browser are new for each call, so posts and changes of one measurement don't reach
  // the next.
  const server = await startServer({ app })
  const browser = await launchBrowser()
  try {
    const { service } = server
    await seeds.family(service) // for its many pictures
    const { uid } = createUser(service.db, account)
    // Keeps the order in which the names were given, which decides below which Timeline ends up on
    // screen.
    const timelines = Object.entries(postCounts).map(([name, count]) => {
      const child = createSubject(service.db, { userUid: uid, type: 'child', name, birthday: '2024-03-05' })
      addBulkPosts(service, { email: account.email, subject: name, count })
      return child.timelineUid
    })

    const page = await (await browser.newContext(phone)).newPage()
    // Errors thrown inside the page would otherwise go unseen here, and a broken screen could pass
    // as a fast one.
    page.on('pageerror', (error) => console.error(error))
    await page.goto(server.url)
    await page.evaluate(() => feed.restore())
    await page.evaluate((inputData) => feed.signIn(inputData), account)
    // Loaded last to first, because the Timeline loaded last is the one on screen: with Mia and
    // Leo given, Leo is loaded first and then Mia. This turns the array itself around, which does
    // no harm as it isn't used again.
    for (const timeline of timelines.reverse()) {
      await page.evaluate((timelineId) => feed.load(timelineId), timeline)
    }
    await page.waitForTimeout(3000) // the app fetches some pictures ahead
    return await measure(page, service.db, service)
  } finally {
    // Also runs when the measurement throws, so that no browser or server stays behind to slow
    // down the next one.
    await browser.close()
    await server.close()
  }
}

/** As after a start of the app. */
export async function timeToOpen(page: Page, name: Screen) {
  // The reload empties the page's memory and restore brings back the kept state. The pause lets
  // that settle, so that the returned time is that of the opening alone.
  await page.reload()
  await page.evaluate(() => feed.restore())
  await page.waitForTimeout(500)
  return page.evaluate((name) => feed.open(name), name)
}

async function memoryOf(page: Page) {
  const cdp = await page.context().newCDPSession(page)
  await cdp.send('HeapProfiler.enable')
  // Collecting first leaves only what is still held, so garbage that happens to wait does not
  // count. The size is that of the JavaScript heap, in millions of bytes: 52,300,000 give 52.3.
  await cdp.send('HeapProfiler.collectGarbage')
  const { usedSize } = await cdp.send('Runtime.getHeapUsage')
  return usedSize / 1_000_000
}
