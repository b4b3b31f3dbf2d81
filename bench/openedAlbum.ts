/*
 * Writes a large album into the server's database, lets the page load it, and opens the app's
 * screen and the bare one nine times each. The rows have to be there before `loadAlbums` asks for
 * them. `times` is filled inside the callback and read once `withManyPosts` is done.
 */
import { createAlbum, createCard, createItem } from '../server/albums/create.ts'
import type { Row } from '../server/data/database.ts'
import type { Feed } from './feed/index.tsx'
import { median } from './median.ts'
import { buildPage, timeToOpen, withManyPosts } from './timeline.ts'

/**
 * Lives in the page; here it only gives types to the functions that are evaluated there.
 */
declare const feed: Feed

/** An album of 60 cards with 10 photos each, beside a bare grid of the same covers. */
export const openedAlbumMeasurements = [
  async () => {
    buildPage()
    const times = { AlbumCollectionsScreen: [] as number[], BareCards: [] as number[] }
    await withManyPosts(
      async (page, db) => {
        // The subject that was inserted last.
        const { timelineUid } = db.get`SELECT timelineUid FROM subjects ORDER BY rowid DESC LIMIT 1` as Row
        const albumUid = createAlbum(db, {
          timelineUid,
          type: 'custom',
          name: 'All of it',
          isPublic: 1,
          colorId: 'sky',
        })
        const photos = db.all`SELECT userUid, mediaUid FROM posts WHERE type = 'photo' AND mediaUid IS NOT NULL`
        db.atOnce(() => {
          for (let card = 0; card < 60; card++) {
            const cardUid = createCard(db, { albumUid, name: `Card ${card}` })
            for (let item = 0; item < 10; item++) {
              // Begins again when the photos run out: with 250 of them, card 25 starts at 250 %
              // 250 = 0.
              const photo = photos[(card * 10 + item) % photos.length] as { userUid: string; mediaUid: string }
              createItem(db, { cardUid, type: 'brisvale:photo', date: new Date(), ...photo })
            }
          }
        })
        await page.evaluate(() => feed.loadAlbums())
        for (let round = 0; round < 9; round++) {
          // Taking turns spreads a change in the machine's speed over both.
          for (const name of ['AlbumCollectionsScreen', 'BareCards'] as const) {
            times[name].push(await timeToOpen(page, name))
          }
        }
      },
      { Mia: 100 },
    )
    const floor = median(times.BareCards)
    const value = median(times.AlbumCollectionsScreen)
    return { what: 'opening an album of 60 cards with 10 items each, ms', value, floor, goal: 1.5 * floor }
  },
]
