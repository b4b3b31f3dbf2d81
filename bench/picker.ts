/*
 * Times two ways into the app, opening the picker and adding photos to a Timeline, each beside a
 * bare counterpart, and gives the medians with a goal of 1.5 times the bare one. Both measurements
 * build the page first, then let withManyPosts provide a signed-in page. App and bare take turns
 * within a round, so a slow spell of the machine weighs on both.
 */
import type { Page } from 'playwright-core'
import type { Feed } from './feed/index.tsx'
import { median } from './median.ts'
import { buildPage, timeToOpen, withManyPosts } from './timeline.ts'

declare const feed: Feed

/** The way of photos from the device to the Timeline. */
export const pickerMeasurements = [
  async () => {
    buildPage()
    const times = { ContentPickerScreen: [] as number[], BarePhotos: [] as number[] }
    await withManyPosts(
      async (page) => {
        await fillLibrary(page, 10_000)
        for (let round = 0; round < 9; round++) {
          for (const name of ['ContentPickerScreen', 'BarePhotos'] as const) {
            times[name].push(await timeToOpen(page, name))
          }
        }
      },
      { Mia: 100 },
    )
    const floor = median(times.BarePhotos)
    const value = median(times.ContentPickerScreen)
    return { what: 'opening the picker on 10,000 pictures, ms', value, floor, goal: 1.5 * floor }
  },

  async () => {
    buildPage()
    const times = { asTheAppDoes: [] as number[], bare: [] as number[] }
    await withManyPosts(
      async (page) => {
        for (let round = 0; round < 9; round++) {
          for (const [way, list] of [
            ['asTheAppDoes', 'TimelineScreen'],
            ['bare', 'BareList'],
          ] as const) {
            await timeToOpen(page, list)
            times[way].push(await page.evaluate((way) => feed.add(50, way), way))
          }
        }
      },
      { Mia: 1000 },
    )
    const floor = median(times.bare)
    const value = median(times.asTheAppDoes)
    return { what: 'from "Add" on 50 photos to their Timeline, ms', value, floor, goal: 1.5 * floor }
  },
]

/** The sample phone's pictures over and over, as if there were so many. */
async function fillLibrary(page: Page, count: number) {
  // The route stays on the page, so the reloads in timeToOpen get the long library too.
  await page.route('**/samples/library.json', async (route) => {
    const samples = await (await route.fetch()).json()
    const json = Array.from({ length: count }, (_, i) => {
      // With 30 samples, entry 31 is sample 1 again, with "-31" added to its id and "?31" to its
      // name, so no two entries from one sample are alike.
      const sample = samples[i % samples.length]
      return { ...sample, id: `${sample.id}-${i}`, name: `${sample.name}?${i}` }
    })
    await route.fulfill({ json })
  })
  // Has to come after the route, or the first request would get the short library. Later reloads
  // keep this address and its device setting.
  await page.goto(`${new URL(page.url()).origin}/?device=photos:granted`)
}
