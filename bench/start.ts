/*
 * Compares the built app with an empty Expo app in what a first visit costs: the compressed size
 * of its scripts and the time to the first paint. The first measurement builds both apps into
 * their folders, and the second one only serves those folders, so they have to be filled before it
 * runs. Each timed visit gets a server and a browser of its own and closes them even when it
 * fails.
 */
import { execFileSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Page } from 'playwright-core'
import { launchBrowser, phone } from '../e2e/browser.ts'
import { startServer } from '../server/server.ts'
import type { Measurement } from './index.ts'
import { median } from './median.ts'

const own = join(import.meta.dirname, '../dist')
const empty = join(import.meta.dirname, '../.cache/empty')

/** What a first visit pays before it sees the splash, beside an app of the same stack that only says hello. */
export const startMeasurements = [
  async (): Promise<Measurement> => {
    const environment = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' }
    // The script's path is relative, so this has to run from the root of the project. A build that
    // fails throws here, before anything is measured.
    execFileSync('node', ['scripts/build.ts'], { stdio: 'ignore' })
    execFileSync('expo', ['export', '--platform', 'web', '--output-dir', empty], {
      cwd: join(import.meta.dirname, 'empty'),
      env: environment,
      stdio: 'ignore',
    })
    const floor = firstScript(empty)
    return { what: 'compressed script before the first screen, kB', value: firstScript(own), floor, goal: 1.3 * floor }
  },

  async (): Promise<Measurement> => {
    const times = { own: [] as number[], empty: [] as number[] }
    for (let round = 0; round < 9; round++) {
      times.own.push(await timeToFirstPicture(own))
      times.empty.push(await timeToFirstPicture(empty))
    }
    const floor = median(times.empty)
    return { what: 'from opening the page to the splash, ms', value: median(times.own), floor, goal: 1.3 * floor }
  },
]

/**
 * Adds up the scripts that index.html names itself, each compressed on its own, in units of 1,000
 * bytes: 200,000 and 50,000 bytes give 250. Scripts loaded later by other scripts don't count.
 */
const firstScript = (app: string) =>
  [...readFileSync(join(app, 'index.html'), 'utf8').matchAll(/<script src="([^"]+)"/g)]
    .map(([, file = '']) => gzipSync(readFileSync(join(app, file)), { level: 9 }).length / 1000)
    .reduce((all, size) => all + size, 0)

const timeToFirstPicture = (app: string) =>
  visit(app, (page) =>
    page.evaluate(
      () =>
        new Promise<number>((resolve) => {
          const watch = new PerformanceObserver((list) => {
            // The first report may hold another kind of paint, in which case the promise waits for
            // the next one. The start time counts from the start of the navigation, not from this
            // call.
            const paint = list.getEntriesByName('first-contentful-paint')[0]
            if (paint) resolve(paint.startTime)
          })
          // With "buffered", a paint that came before the observer is reported as well. Without
          // it, a fast page could leave the promise waiting forever.
          watch.observe({ type: 'paint', buffered: true })
        }),
    ),
  )

/** A first visit, with nothing in the browser's cache. */
async function visit(app: string, measure: (page: Page) => Promise<number>) {
  const server = await startServer({ app })
  const browser = await launchBrowser()
  try {
    const page = await (await browser.newContext(phone)).newPage()
    // Goes on as soon as the answer begins to arrive, so the observer is set up early and does not
    // wait for the whole load.
    await page.goto(server.url, { waitUntil: 'commit' })
    return await measure(page)
  } finally {
    await browser.close()
    await server.close()
  }
}
