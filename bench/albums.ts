/*
 * Measures a full load of many albums and the arrival of a single changed item, each beside a
 * replay of the requests that the app made for it. withManyAlbums prepares the data and the page,
 * hands over to fullLoad or oneChange, and reduces their two lists of times to medians. Both empty
 * app.asked before the app runs, and app.askAgain then sends what that run recorded, so the bare
 * time depends on the run before it.
 */
import type { Page } from 'playwright-core'
import type { Journey } from '../e2e/journey.ts'
import { createAlbum, createCard, createItem } from '../server/albums/create.ts'
import { touchItems } from '../server/albums/records.ts'
import type { Database } from '../server/data/database.ts'
import { withApp } from './app.ts'
import type { App } from './appPage.ts'
import { mainThreadOf } from './mainThread.ts'
import { median } from './median.ts'

declare const app: App

/** How the app keeps up with 300 albums that hold 5,000 items. */
export const albumMeasurements = [
  async () => {
    const { app, bare } = await withManyAlbums(fullLoad)
    // With a floor of 400 ms, the app may take 600.
    return { what: 'full load of 300 albums with 5,000 items, ms', value: app, floor: bare, goal: 1.5 * bare }
  },
  async () => {
    const { app, bare } = await withManyAlbums(oneChange)
    // This goal is fixed: the floor is reported beside it but does not move it.
    return { what: 'main thread for one changed item among 5,000, ms', value: app, floor: bare, goal: 16 }
  },
]

/** Each time with the app, and with nothing but fetching and parsing the same answers. */
type Times = { app: number[]; bare: number[] }

async function withManyAlbums(measure: (page: Page, journey: Journey) => Promise<Times>) {
  const times = await withApp<Times>(
    async (page, timeline, journey) => {
      fillAlbums(journey.server.service.db, timeline)
      await page.evaluate(() => app.run(['subjects', 'getSubjectsPaginated']))
      return measure(page, journey)
    },
    { postCount: 100 },
  )
  return { app: median(times.app), bare: median(times.bare) }
}

/** Gives a Timeline so many albums that it has 300, with 5,000 items in them. */
export function fillAlbums(db: Database, timelineUid: string) {
  // Items borrow their user and picture from these posts in turn, so at least one post with media
  // has to exist.
  const posts = db.all`SELECT userUid, mediaUid FROM posts WHERE mediaUid IS NOT NULL`
  const { count } = db.get`SELECT count(*) AS count FROM albums WHERE timelineUid = ${timelineUid}` as { count: number }
  // Albums that are there already count: with 2 of them, 298 are added.
  const albums = Array.from({ length: 300 - count }, (_, i) =>
    createAlbum(db, { timelineUid, type: 'custom', name: `Album ${i}`, isPublic: 1, colorId: 'sky' }),
  )
  const cards = albums.flatMap((albumUid) => ['One', 'Two'].map((name) => createCard(db, { albumUid, name })))
  // The items go round the cards: 298 new albums have 596 cards, of which the first 232 get nine
  // items and the others eight.
  const items = Array.from({ length: 5000 }, (_, i) => ({
    cardUid: cards[i % cards.length] as string,
    type: 'brisvale:photo',
    date: new Date(),
    caption: `Number ${i}`,
    ...(posts[i % posts.length] as { userUid: string; mediaUid: string }),
  }))
  db.atOnce(() => {
    for (const item of items) createItem(db, item)
  })
}

/**
 * The function runs inside the page, where it can reach the global app but no value of this
 * module.
 */
const fullLoad = (page: Page) =>
  page.evaluate(async () => {
    const times: Times = { app: [], bare: [] }
    const load = async () => {
      app.StateHelper.setIn(['albumsData'], null)
      // From here on the list holds the requests of this load alone, which the next bare round
      // repeats.
      app.asked.length = 0
      if ((await app.run(['albums', 'getAlbumsData'])) !== 'SUCCESS') throw new Error('The load failed')
    }
    const timeOf = async (work: () => Promise<unknown>) => {
      await new Promise((resolve) => setTimeout(resolve, 1500)) // the app fetches some pictures ahead
      const start = performance.now()
      await work()
      return performance.now() - start
    }
    // Not timed: without this load, the first bare round would have nothing to send.
    await load()
    for (let round = 0; round < 7; round++) {
      times.bare.push(await timeOf(app.askAgain))
      times.app.push(await timeOf(load))
    }
    return times
  })

async function oneChange(page: Page, { server }: Journey) {
  const { db } = server.service
  await page.evaluate(async () => {
    // The full load and a first update come before the rounds, so that neither is timed.
    await app.run(['albums', 'getAlbumsData'])
    await app.run(['albums', 'updateAlbumsData'])
  })
  await page.waitForTimeout(3000)

  const mainThread = await mainThreadOf(page)
  const times: Times = { app: [], bare: [] }
  // With rowids from 1 to 5,000, this takes 250, 500 and so on: 20 rounds.
  for (const { uid } of db.all`SELECT uid FROM albumItems WHERE rowid % 250 = 0`) {
    db.run`UPDATE albumItems SET caption = 'Changed' WHERE uid = ${uid}`
    touchItems(db, [uid])
    times.app.push(
      await mainThread(() => {
        app.asked.length = 0
        return app.run(['albums', 'updateAlbumsData'])
      }),
    )
    // Repeats just the requests of the update above, since the list was emptied right before it.
    times.bare.push(await mainThread(() => app.askAgain()))
  }
  return times
}
