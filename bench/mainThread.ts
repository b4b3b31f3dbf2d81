import type { Page } from 'playwright-core'

/**
 * Tells how many milliseconds the main thread of a page is busy with something and with what follows from it. The time in
 * which other processes have the processor does not count.
 */
export async function mainThreadOf(page: Page) {
  const cdp = await page.context().newCDPSession(page)
  await cdp.send('Performance.enable', { timeDomain: 'threadTicks' })
  const busySeconds = async () => {
    const { metrics } = await cdp.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0
  }
  return async (work: () => Promise<unknown>) => {
    const before = await busySeconds()
    await page.evaluate(work)
    await page.waitForTimeout(400) // the app writes its state within this time
    return ((await busySeconds()) - before) * 1000
  }
}
