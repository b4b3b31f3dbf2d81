/*
 * Times the opening of DiscoverScreen and of BareProducts in turn, nine times each, and compares
 * the medians.
 */
import { median } from './median.ts'
import { buildPage, timeToOpen, withManyPosts } from './timeline.ts'

/** Discover with many products, beside a bare grid of the same pictures. */
export const discoverMeasurements = [
  async () => {
    buildPage()
    const times = { DiscoverScreen: [] as number[], BareProducts: [] as number[] }
    await withManyPosts(
      async (page, _, { settings }) => {
        // Set before the first opening, so that every round of both has the same number of
        // products.
        settings.products = 120
        for (let round = 0; round < 9; round++) {
          for (const name of ['DiscoverScreen', 'BareProducts'] as const) times[name].push(await timeToOpen(page, name))
        }
      },
      { Mia: 100 },
    )
    const floor = median(times.BareProducts)
    const value = median(times.DiscoverScreen)
    // A floor of 200 ms allows the screen 300.
    return { what: 'opening Discover with 120 products, ms', value, floor, goal: 1.5 * floor }
  },
]
