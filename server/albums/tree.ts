/*
 * Reads albums, cards and items for a device, either page by page or as what changed since a
 * moment. Each read begins with the Timelines whose albums the user can read and hands them to
 * SQLite as JSON, joined like a table. Rows that are closed to the user are dropped or cut down,
 * the others are shaped by `showAlbums` and `showItems`, and `byTimeline` sorts the results into
 * lists. Album pages and changes also carry the latest items of each Timeline.
 */
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { openTimelines } from '../subjects/permissions.ts'
import { now } from '../time.ts'
import { showAlbums, showItems } from './show.ts'

interface Page {
  limit: number
  offset: number
}

/** The Timelines whose albums the user can see. An owner sees the private ones too. */
const withAlbums = (context: Context, lastSync?: string | null) =>
  openTimelines(context, lastSync).filter(({ words }) => words.includes('read_album'))

/** One list for each Timeline, an empty one where there is nothing. */
function byTimeline(timelines: readonly { timelineUid: string }[], rows: readonly Row[], shown: readonly Row[]) {
  const lists: Record<string, Row[]> = Object.fromEntries(timelines.map(({ timelineUid }) => [timelineUid, []]))
  // `shown[i]` has to be made from `rows[i]`: the Timeline is read from the raw row, because the
  // shown record doesn't carry it.
  for (const [i, { timelineUid }] of rows.entries()) lists[timelineUid]?.push(shown[i] as Row)
  return lists
}

/*
 * Pages are counted over everything that was ever there, deleted and private records included: so nothing moves to a
 * page that was read already while a device turns them.
 */

/** A page of all albums, with their cards. */
export function albumsPage(context: Context, { limit, offset }: Page) {
  const { db } = context
  const timelines = withAlbums(context)
  // The filter runs after LIMIT, so a page can be shorter than asked for. With a limit of 20 and 3
  // deleted albums among them, 17 are sent, and the next offset is still 20.
  const albums = db.all`
    SELECT albums.*, isPublic OR value ->> 'isOwn' AS isOpen
    FROM albums JOIN json_each(${timelines}) ON timelineUid = value ->> 'timelineUid'
    ORDER BY albums.rowid LIMIT ${limit} OFFSET ${offset}`.filter((album) => album.isOpen && !album.deletedAt)
  const cards = db.all`
    SELECT * FROM albumCards WHERE deletedAt IS NULL
      AND albumUid IN (SELECT value FROM json_each(${albums.map(({ uid }) => uid)}))`
  // The same join as for the page, without its filter: offsets up to this number reach every row.
  const count = db.get`
    SELECT count(*) AS count FROM albums JOIN json_each(${timelines}) ON timelineUid = value ->> 'timelineUid'`
  return {
    data: byTimeline(timelines, albums, showAlbums(context, albums, cards)),
    recentlyAdded: recentlyAdded(context, timelines),
    itemCount: count?.count,
  }
}

/** A page of what is in the cards. */
export function itemsPage(context: Context, { limit, offset }: Page) {
  const { db } = context
  const timelines = withAlbums(context)
  const items = db.all`
    SELECT albumItems.*, albumUid, timelineUid, isPublic OR value ->> 'isOwn' AS isOpen
    FROM json_each(${timelines}) JOIN albums ON timelineUid = value ->> 'timelineUid'
    JOIN albumCards ON albumUid = albums.uid JOIN albumItems ON cardUid = albumCards.uid
    ORDER BY albumItems.rowid LIMIT ${limit} OFFSET ${offset}`.filter((item) => item.isOpen && !item.deletedAt)
  const count = db.get`
    SELECT count(*) AS count FROM json_each(${timelines}) JOIN albums ON timelineUid = value ->> 'timelineUid'
    JOIN albumCards ON albumUid = albums.uid JOIN albumItems ON cardUid = albumCards.uid`
  return { data: byTimeline(timelines, items, showItems(context, items)), itemCount: count?.count }
}

interface Since {
  lastModifiedTimestamp?: string | null
  albumLimit: number
  albumOffset: number
  albumContentLimit: number
  albumContentOffset: number
}

/** What changed in the albums since a moment, deleted records included. */
export function albumChanges(context: Context, query: Since) {
  const { db } = context
  // Taken before the queries, so that the mark sent as `dirtyModifiedTimestamp` isn't later than
  // what they read. A later one could make the next call pass over a change.
  const moment = now()
  const timelines = withAlbums(context, query.lastModifiedTimestamp)

  // Whoever could see an album before it became private is told that it is gone, and nothing else.
  const albums = db.all`
    SELECT albums.*, isPublic OR value ->> 'isOwn' AS isOpen,
      iif(openedAt > value ->> 'since' AND NOT value ->> 'isOwn', '', value ->> 'since') AS since
    FROM albums JOIN json_each(${timelines}) ON timelineUid = value ->> 'timelineUid'
    WHERE updatedAt > value ->> 'since' AND (isPublic OR value ->> 'isOwn' OR openedAt IS NOT NULL)
    ORDER BY albums.rowid`
  // Each album keeps its own `since`, because the query replaces it where an album was opened
  // after the Timeline's moment and the user isn't the owner. Cards and items are compared with
  // this one.
  const from = (rows: Row[]) => rows.map(({ uid, since }) => ({ uid, since }))
  // All changed albums are read and the page is cut here, since the items below need the whole
  // list and `itemCount` is its length.
  const albumRows = albums.slice(query.albumOffset, query.albumOffset + query.albumLimit)
  const cards = db.all`
    SELECT albumCards.* FROM json_each(${from(albumRows)}) JOIN albumCards ON albumUid = value ->> 'uid'
    WHERE albumCards.updatedAt > value ->> 'since'`
  // `i` finds the raw row, as `showAlbums` keeps the order it was given. `isOpen` exists only
  // there.
  const albumsShown = showAlbums(context, albumRows, cards).map((album, i) =>
    albumRows[i]?.isOpen ? album : { uid: album.uid, isPublic: 0, deleted_at: null, albumCards: [] },
  )

  // This starts from all changed albums, not just those on the page, so items can be paged
  // independently. An item is found only through an album in that list: whoever changes an item or
  // a card must renew the album's `updatedAt` too, or the change isn't seen here.
  const items = db.all`
    SELECT albumItems.uid, albumUid FROM json_each(${from(albums)})
    JOIN albumCards ON albumUid = value ->> 'uid' JOIN albumItems ON cardUid = albumCards.uid
    WHERE albumItems.updatedAt > value ->> 'since' ORDER BY albumItems.rowid`
  const openAlbums = new Set(albums.filter(({ isOpen }) => isOpen).map(({ uid }) => uid))
  // Cutting comes before filtering, so items of closed albums keep their places. With a limit of
  // 50 and 5 of them closed, 45 are sent, and the next page starts at 50.
  const itemPage = items
    .slice(query.albumContentOffset, query.albumContentOffset + query.albumContentLimit)
    .filter(({ albumUid }) => openAlbums.has(albumUid))
  // Whole rows are read only for the items on this page; the query before fetched just the uids.
  const itemRows = db.all`
    SELECT albumItems.*, albumUid, timelineUid FROM json_each(${itemPage.map(({ uid }) => uid)})
    JOIN albumItems ON albumItems.uid = value
    JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid`

  // Unlike the pages, changes leave out a Timeline for which there is nothing to send.
  const changed = (rows: Row[]) => timelines.filter((each) => rows.some((row) => row.timelineUid === each.timelineUid))
  return {
    albumUpdates: { timelines: byTimeline(changed(albumRows), albumRows, albumsShown), itemCount: albums.length },
    albumContentUpdates: {
      timelines: byTimeline(changed(itemRows), itemRows, showItems(context, itemRows)),
      itemCount: items.length,
    },
    recentlyAdded: recentlyAdded(context, timelines),
    dirtyModifiedTimestamp: moment,
  }
}

/**
 * The limit holds for each Timeline and counts cards, as every card gives one item.
 */
const highlights = 10

/** The latest item of each card that was filled last. */
function recentlyAdded(context: Context, timelines: readonly { timelineUid: string; isOwn: number }[]) {
  return Object.fromEntries(
    timelines.map(({ timelineUid, isOwn }) => {
      // SQLite takes the plain columns of a group from the row that has the `max`, so
      // `albumItems.*` is the card's latest item. Without `max` it could be any item of the card.
      const items = context.db.all`
        SELECT albumItems.*, max(albumItems.createdAt), albumUid, timelineUid FROM albums
        JOIN albumCards ON albumUid = albums.uid JOIN albumItems ON cardUid = albumCards.uid
        WHERE timelineUid = ${timelineUid} AND (isPublic OR ${isOwn}) AND albumItems.deletedAt IS NULL
        GROUP BY cardUid ORDER BY albumItems.createdAt DESC LIMIT ${highlights}`
      return [timelineUid, showHighlights(context, items)]
    }),
  )
}

function showHighlights(context: Context, items: readonly Row[]) {
  const { db } = context
  const albums = db.all`
    SELECT * FROM albums WHERE uid IN (SELECT value FROM json_each(${items.map(({ albumUid }) => albumUid)}))`
  const cards = db.all`
    SELECT * FROM albumCards WHERE uid IN (SELECT value FROM json_each(${items.map(({ cardUid }) => cardUid)}))`
  // Only the cards of these items are passed, so `albumCards` holds just those.
  const shown = showAlbums(context, albums, cards)
  return showItems(context, items).map((item) => {
    const album = shown.find(({ uid }) => uid === item.albumUid) as Row
    // Album and card were both loaded by the ids in these items. If the card weren't found, taking
    // the fields apart would throw.
    const { uid, name, coverUrl, isReserved } = album.albumCards.find((card: Row) => card.uid === item.albumCardUid)
    const albumCollection = {
      uid,
      name,
      coverUrl,
      isReserved,
      albumUid: album.uid,
      album: { type: album.type, colorCode: album.color?.colorCode },
    }
    return { ...item, albumCollection }
  })
}
