/*
 * Times the opening of AlbumsScreen and of BareAlbums on the same page and compares their medians.
 * The albums and their covers are written to the database before feed.loadAlbums runs, so both
 * find the same data.
 */
import { covers } from '../server/catalogue/offers.ts'
import type { Row } from '../server/data/database.ts'
import { fillAlbums } from './albums.ts'
import type { Feed } from './feed/index.tsx'
import { median } from './median.ts'
import { buildPage, timeToOpen, withManyPosts } from './timeline.ts'

declare const feed: Feed

/** The albums tab with 300 albums and 5,000 items, beside a bare grid of the same covers. */
export const albumsTabMeasurements = [
  async () => {
    buildPage()
    const times = { AlbumsScreen: [] as number[], BareAlbums: [] as number[] }
    await withManyPosts(
      async (page, db) => {
        // The highest rowid belongs to the subject that was added last.
        const { timelineUid } = db.get`SELECT timelineUid FROM subjects ORDER BY rowid DESC LIMIT 1` as Row
        fillAlbums(db, timelineUid)
        const albums = db.all`SELECT uid FROM albums WHERE timelineUid = ${timelineUid} AND type = 'custom'`
        for (const [i, { uid }] of albums.entries()) {
          // Covers repeat in order: with 40 of them, the album at index 45 gets the one at index
          // 5.
          db.run`UPDATE albums SET coverUid = ${covers[i % covers.length]?.uid} WHERE uid = ${uid}`
        }
        await page.evaluate(() => feed.loadAlbums())
        for (let round = 0; round < 9; round++) {
          // Taking turns lets a slow spell of the machine fall on both.
          for (const name of ['AlbumsScreen', 'BareAlbums'] as const) times[name].push(await timeToOpen(page, name))
        }
      },
      { Mia: 100 },
    )
    const floor = median(times.BareAlbums)
    const value = median(times.AlbumsScreen)
    return { what: 'opening the albums tab with 300 albums and 5,000 items, ms', value, floor, goal: 1.5 * floor }
  },
]
