import { fillSignIn, type Journey, photosAndNotifications, startJourney } from '../e2e/journey.ts'

/** In the page. */
declare let longestFrame: number

const account = 'parent@brisvale.test'
/** Everything has arrived and is kept by then, and pictures have been fetched ahead. */
const untilQuiet = 30_000

/** A Timeline that comes to a slow phone for the first time, beside one with a few posts. */
export const arrivalMeasurements = [
  async () => {
    const journey = await startJourney()
    try {
      const floor = await measureOn(journey)
      await journey.control('posts', { email: account, subject: 'Mia', count: 10_000 })
      const value = await measureOn(journey)
      return { what: 'longest frame while 10,000 posts come to a slow phone, ms', value, floor, goal: 200 }
    } finally {
      await journey.end()
    }
  },
]

/** From the sign-in on, with the processor slowed six times. */
async function measureOn(journey: Journey) {
  const page = await journey.open({ device: photosAndNotifications })
  await fillSignIn(page, account)
  await page.waitForTimeout(3000) // the scripts that come ahead are no part of it
  const cdp = await page.context().newCDPSession(page)
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 6 })
  await page.evaluate(() => {
    longestFrame = 0
    const watch = new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) longestFrame = Math.max(longestFrame, duration)
    })
    watch.observe({ type: 'longtask' })
  })
  await page.keyboard.press('Enter')
  await page.getByTestId('timelineList').locator('img').first().waitFor({ timeout: 60_000 })
  await page.waitForTimeout(untilQuiet)
  const longest = await page.evaluate(() => longestFrame)
  await page.context().close()
  return longest
}
