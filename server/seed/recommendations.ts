import type { Database } from '../data/database.ts'
import { mailOf } from '../discover/recommendations.ts'
import { now } from '../time.ts'

const days = 24 * 3600

const past = [
  { productUid: 'bear', milestone: 'hello.night', age: 12, isSeen: 1, isHidden: 1 },
  { productUid: 'treasures', milestone: 'firsts.tooth', age: 8, isSeen: 1, isHidden: 0 },
  { productUid: 'train', milestone: 'everyday.book', age: 2, isSeen: 0, isHidden: 0 },
]

/** What goes with three cards of a child. One of the products was hidden, and one is new, although its message was read. */
export function recommendSome(db: Database, { userUid, timelineUid }: Record<string, string>) {
  for (const { productUid, milestone, age, isSeen, isHidden } of past) {
    db.run`
      INSERT INTO recommendations (userUid, productUid, cardUid, createdAt, isSeen, isHidden)
      SELECT ${userUid}, ${productUid}, albumCards.uid, ${now(-age * days)}, ${isSeen}, ${isHidden}
      FROM albumCards JOIN albums ON albums.uid = albumUid
      WHERE timelineUid = ${timelineUid} AND albumCards.milestone = ${milestone}`
    db.run`INSERT INTO activityMarks (userUid, activityUid) VALUES (${userUid}, ${mailOf(productUid)})`
  }
}
