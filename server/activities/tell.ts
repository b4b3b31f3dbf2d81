import type { Context } from '../context.ts'
import { peopleOf } from '../subjects/permissions.ts'

type Teller = Pick<Context, 'db' | 'events'>

/** Tells everybody around a Timeline that something has happened there. Each hears of it what they may know. */
export function tellOfHappening(teller: Teller, timelineUid: string, at: string) {
  teller.db.run`INSERT INTO untold VALUES (${timelineUid}, ${at})`
  tellOpenApps(teller, timelineUid, at)
}

function tellOpenApps({ db, events }: Teller, timelineUid: string, at: string) {
  for (const userUid of peopleOf(db, timelineUid)) events.publish(userUid, 'happened', { timelineUid, at })
}

/** Shows open apps once more what a file stands for, now that it can be seen in every size. */
export function tellOfCover(teller: Teller, mediaUid: string) {
  const shown = teller.db.all`
    SELECT timelineUid, createdAt FROM posts WHERE mediaUid = ${mediaUid} AND rowid = (
      SELECT min(rowid) FROM posts AS others
      WHERE others.timelineUid = posts.timelineUid AND others.createdAt = posts.createdAt AND deletedAt IS NULL)
    UNION
    SELECT timelineUid, albumItems.createdAt FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
    JOIN albums ON albums.uid = albumUid WHERE albumItems.mediaUid = ${mediaUid} AND albumItems.rowid = (
      SELECT min(rowid) FROM albumItems AS others
      WHERE others.cardUid = albumItems.cardUid AND others.createdAt = albumItems.createdAt AND deletedAt IS NULL)`
  for (const { timelineUid, createdAt } of shown) tellOpenApps(teller, timelineUid, createdAt)
}
