/*
 * Measures a full load of a long Timeline and the catching up with a single changed post, each
 * beside the bare requests. In both, the app runs first while its requests are noted in app.asked,
 * and app.askAgain then repeats them without the app's own work. That list has to be emptied
 * before each run, or the bare time would include older requests. withManyPosts here turns the
 * collected times into medians.
 */
import type { Page } from 'playwright-core'
import type { Journey } from '../e2e/journey.ts'
import { touchPosts } from '../server/posts/records.ts'
import { withApp } from './app.ts'
import type { App } from './appPage.ts'
import { mainThreadOf } from './mainThread.ts'
import { median } from './median.ts'

declare const app: App

/** How the app keeps up with a Timeline of 10,000 posts. The goal is the highest value that is good enough. */
export const syncMeasurements = [
  async () => {
    const { app, bare } = await withManyPosts(firstLoad)
    return { what: 'first load of 10,000 posts, ms', value: app, floor: bare, goal: 1.5 * bare }
  },
  async () => {
    const { app, bare } = await withManyPosts(oneChange)
    return { what: 'main thread for one changed post among 10,000, ms', value: app, floor: bare, goal: 16 }
  },
]

/** Each time with the app, and with nothing but fetching and parsing the same answers. */
type Times = { app: number[]; bare: number[] }

async function withManyPosts(measure: Parameters<typeof withApp<Times>>[0]) {
  const times = await withApp(measure, { postCount: 10_000 })
  return { app: median(times.app), bare: median(times.bare) }
}

const firstLoad = (page: Page, timeline: string) =>
  page.evaluate(async (timeline) => {
    const times: Times = { app: [], bare: [] }
    for (let round = 0; round < 7; round++) {
      // Without its posts, the store makes each round a first load again.
      app.StateHelper.setIn(['media'], null)
      app.asked.length = 0
      const start = performance.now()
      // A load that fails may well be quick, so it has to stop the measurement instead of counting
      // as a good time.
      if (!(await app.run(['media', 'getAllPosts'], timeline))) throw new Error('The load failed')
      const end = performance.now()
      await app.askAgain()
      times.app.push(end - start)
      times.bare.push(performance.now() - end)
    }
    return times
  }, timeline)

async function oneChange(page: Page, timeline: string, { server }: Journey) {
  const posts = await page.evaluate(async (timeline) => {
    await app.run(['media', 'getAllPosts'], timeline)
    return app.store.getState().media?.[timeline]?.map(({ id }) => id) ?? []
  }, timeline)
  // Gives work left over from the load time to finish, so that it does not fall into the first
  // measured change.
  await page.waitForTimeout(3000)

  const mainThread = await mainThreadOf(page)
  const times: Times = { app: [], bare: [] }
  // With 10,000 posts this visits places 250, 750 and so on up to 9,750: 20 different posts,
  // spread evenly over the Timeline.
  for (let at = 250; at < posts.length; at += 500) {
    // Changes the post directly in the server's database, outside the measured part, so that only
    // the app's catching up counts.
    touchPosts(server.service.db, [posts[at] as string])
    times.app.push(
      await mainThread(() => {
        app.asked.length = 0
        return app.run(['media', 'getActualDataForAccount'])
      }),
    )
    times.bare.push(await mainThread(() => app.askAgain()))
  }
  return times
}
