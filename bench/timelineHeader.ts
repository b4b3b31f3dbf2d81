/*
 * Times two actions from the Timeline's header, switching to another child and applying a filter,
 * by tapping the real buttons in the page. The floor for switching is opening the same Timeline
 * directly, and for the filter a bare search for the same word. Unlike timeToOpen, the local open
 * does not reload, so all rounds run on one warm page. The pauses between the steps keep
 * animations and late work out of the next time.
 */
import type { Page } from 'playwright-core'
import type { Feed } from './feed/index.tsx'
import { median } from './median.ts'
import { buildPage, withManyPosts } from './timeline.ts'

declare const feed: Feed

const rounds = 9
const rare = 'Hedgehog'

/** From one Timeline to another, and to the few posts that a filter finds. */
export const timelineHeaderMeasurements = [
  async () => {
    buildPage()
    const times = { switched: [] as number[], opened: [] as number[] }
    await withManyPosts(
      async (page) => {
        await open(page, 'TimelineScreen')
        for (let round = 0; round < rounds; round++) {
          await page.getByTestId('createSubject').click()
          // Mia is on screen at first, so even rounds go to Leo and odd ones back to Mia, and each
          // tap really changes the Timeline. The button is looked up only when it is used, after
          // the sheet has come.
          const other = page.getByRole('dialog').getByRole('button', { name: round % 2 ? /^Mia/ : /^Leo/ })
          await page.waitForTimeout(500) // until the sheet has come
          times.switched.push(await other.evaluate((button) => feed.tap(button)))
          await page.waitForTimeout(1000)
          // Opens the Timeline that was just switched to, so both times concern the same posts.
          times.opened.push(await open(page, 'TimelineScreen'))
        }
      },
      { Mia: 5000, Leo: 5000 },
    )
    const floor = median(times.opened)
    const value = median(times.switched)
    return { what: 'switching to another Timeline with 5,000 posts, ms', value, floor, goal: 1.5 * floor }
  },

  async () => {
    const times = { applied: [] as number[], bare: [] as number[] }
    await withManyPosts(async (page, db) => {
      // Gives 100 random photos a caption to search for. They are picked in a subquery because a
      // plain UPDATE in SQLite takes no limit.
      db.run`UPDATE posts SET caption = ${rare} WHERE type = 'photo' AND rowid IN (
        SELECT rowid FROM posts WHERE type = 'photo' ORDER BY random() LIMIT 100)`
      for (let round = 0; round < rounds; round++) {
        // Each round begins with the Timeline opened anew, not with the list that the last filter
        // left.
        await open(page, 'TimelineScreen')
        await page.evaluate(() => feed.openFilters())
        await page.getByPlaceholder('Search by keyword').fill(rare)
        await page.waitForTimeout(500)
        times.applied.push(await page.getByRole('button', { name: 'Apply' }).evaluate((button) => feed.tap(button)))
        await page.waitForTimeout(1000)
        // Closes the screen first, so that the bare search does not share its time with a Timeline
        // being drawn.
        await open(page)
        times.bare.push(await page.evaluate((keyword) => feed.find(keyword), rare))
      }
    })
    const floor = median(times.bare)
    const value = median(times.applied)
    return { what: 'finding 100 of 10,000 posts by a filter, ms', value, floor, goal: 1.3 * floor }
  },
]

/** Opens a screen, or none, on a page that is warm. */
async function open(page: Page, name?: 'TimelineScreen') {
  // Opening nothing takes the current screen away. Otherwise the same screen could simply stay,
  // and there would be no opening to measure.
  await page.evaluate(() => feed.open())
  await page.waitForTimeout(500)
  return page.evaluate((name) => feed.open(name), name)
}
