/*
 * Measures what the app's persistence costs with many posts in the store, for small writes and for
 * the restore at start. Both fill the store through load, which fetches the posts and flushes them
 * to the device before any clock runs. Small writes are compared with the same writes in a store
 * where no posts were loaded, and the restore with reading and parsing one single text of the same
 * data.
 */
import type { Page } from 'playwright-core'
import { withApp } from './app.ts'
import type { App } from './appPage.ts'
import { median } from './median.ts'

declare const app: App

/** What keeping the state on the device costs with a Timeline of 10,000 posts in it. */
export const storeMeasurements = [
  async () => {
    const floor = await withApp(smallWrite)
    const value = await withApp(
      async (page, timeline) => {
        await load(page, timeline)
        return smallWrite(page)
      },
      { postCount: 10_000 },
    )
    return { what: 'one small write, kept, with 10,000 posts in the store, ms', value, floor, goal: 1.5 * floor }
  },
  async () => {
    const { own, bare } = await withApp(
      async (page, timeline) => {
        await load(page, timeline)
        return restore(page)
      },
      { postCount: 10_000 },
    )
    const floor = median(bare)
    return { what: 'restoring 10,000 posts at start, ms', value: median(own), floor, goal: 1.5 * floor }
  },
]

const load = (page: Page, timeline: string) =>
  page.evaluate(async (timeline) => {
    await app.run(['media', 'getAllPosts'], timeline)
    // Flushed here so that keeping the posts themselves is not charged to the first small write.
    app.persist.flush()
  }, timeline)

const smallWrite = async (page: Page) =>
  median(
    await page.evaluate(async () => {
      const times: number[] = []
      // Each of the 50 times is the mean of 20 writes, since a single one may be too short for the
      // clock, and the median of the 50 is the result.
      for (let round = 0; round < 50; round++) {
        const start = performance.now()
        for (let write = 0; write < 20; write++) {
          // The number is new for each write, as 20 writes stay below the step of 100: round 3,
          // write 5 sets 305. So no write sets the value that is already there.
          app.StateHelper.setIn(['createdInviteesCounter'], round * 100 + write)
          app.persist.flush()
        }
        times.push((performance.now() - start) / 20)
        // Lets waiting work of the page run between the rounds, outside the measured time.
        await new Promise((resolve) => setTimeout(resolve, 10))
      }
      return times
    }),
  )

/** Beside it: reading, decrypting and parsing the same posts as one text. */
async function restore(page: Page) {
  // Written once, before the reloads, and read back after each of them.
  await page.evaluate(async () => {
    const whole = await app.openEncryptedStorage('bare')
    await whole.write(new Map([['posts', JSON.stringify(app.store.getState().media)]]))
  })
  const times = { own: [] as number[], bare: [] as number[] }
  for (let round = 0; round < 9; round++) {
    // The reload drops the state from memory, so that start() has to bring it back from the
    // device.
    await page.reload()
    const [own, bare] = await page.evaluate(async () => {
      const start = performance.now()
      await app.persist.start()
      // One reading ends the app's time and begins the bare one, so the two lie directly behind
      // each other on the same fresh page.
      const middle = performance.now()
      JSON.parse((await app.openEncryptedStorage('bare')).read('posts') ?? '')
      return [middle - start, performance.now() - middle] as const
    })
    times.own.push(own)
    times.bare.push(bare)
  }
  return times
}
