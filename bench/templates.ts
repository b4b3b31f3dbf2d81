/*
 * Times the opening of the Studio's templates and of a bare list in turns, nine times each, and
 * compares the medians.
 */
import type { Feed } from './feed/index.tsx'
import { median } from './median.ts'
import { buildPage, timeToOpen, withManyPosts } from './timeline.ts'

declare const feed: Feed

/** The templates of the Studio, beside a bare list of the same pictures. */
export const templateMeasurements = [
  async () => {
    buildPage()
    const times = { Templates: [] as number[], BareTemplates: [] as number[] }
    await withManyPosts(
      async (page) => {
        // Done once before the rounds, so that loading the templates is not part of the times.
        // Each timeToOpen then reloads the page and restores its state.
        await page.evaluate(() => feed.loadTemplates())
        for (let round = 0; round < 9; round++) {
          for (const name of ['Templates', 'BareTemplates'] as const) times[name].push(await timeToOpen(page, name))
        }
      },
      { Mia: 1 },
    )
    const floor = median(times.BareTemplates)
    const value = median(times.Templates)
    return { what: 'opening the templates of the Studio, ms', value, floor, goal: 1.5 * floor }
  },
]
