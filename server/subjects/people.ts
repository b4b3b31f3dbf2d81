import type { Database } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { pictureOf } from '../media/pictures.ts'

/** Whom the app names on a Timeline. */
export const people: Resolvers = {
  Query: {
    retrieveUsersFromTimelineV3: (_, { timelineUid }, { db }) => peopleOn(db, [timelineUid]),
    retrieveUsersFromTimelinesV2: (_, { timelines }, { db }) => peopleOn(db, timelines),
  },

  TimelineUser: { media: pictureOf, hasLeft: ({ place }) => place === places.left },
}

/** In which order they are listed. */
const places = { owner: 0, follower: 1, left: 2 }

/**
 * Everybody who can open one of the Timelines, owners first, and then those who have left: what they added, liked and said
 * is still there.
 */
const peopleOn = (db: Database, timelines: readonly string[]) => db.all`
  WITH asked AS (SELECT value AS timelineUid FROM json_each(${timelines})),
  shown AS (
    SELECT uid, userUid FROM posts WHERE timelineUid IN asked AND deletedAt IS NULL
    UNION ALL
    SELECT albumItems.uid, userUid FROM albums
    JOIN albumCards ON albumUid = albums.uid JOIN albumItems ON cardUid = albumCards.uid
    WHERE timelineUid IN asked AND albumItems.deletedAt IS NULL
  )
  SELECT users.uid, nickname, mediaUid, min(place) AS place FROM users JOIN (
    SELECT userUid, ${places.owner} AS place, createdAt AS since FROM subjects WHERE timelineUid IN asked
    UNION ALL
    SELECT userUid, ${places.follower}, confirmedAt FROM invitees
    WHERE timelineUid IN asked AND confirmedAt IS NOT NULL
    UNION ALL
    SELECT userUid, ${places.left}, '' FROM (
      SELECT userUid FROM shown
      UNION SELECT likes.userUid FROM shown JOIN likes ON about = shown.uid
      UNION SELECT comments.userUid FROM shown JOIN comments ON about = shown.uid
    )
  ) ON users.uid = userUid
  GROUP BY users.uid ORDER BY min(place), min(since), users.uid`
