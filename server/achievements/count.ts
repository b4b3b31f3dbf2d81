import type { Database } from '../data/database.ts'

/*
 * What somebody has added by themselves, on any Timeline. Each of these counts up to a limit: nobody needs to know how
 * many more there are.
 */

type Count = (db: Database, userUid: string, limit: number) => number

/** A file counts once it has arrived, and only once, however many Timelines and albums show it. */
const files =
  (type: string): Count =>
  (db, userUid, limit) =>
    db.get`
      SELECT count(*) AS count FROM (
        SELECT DISTINCT shown.uid FROM (
          SELECT mediaUid FROM posts
          WHERE userUid = ${userUid} AND type IN (${type}, ${`brisvale:${type}`}) AND deletedAt IS NULL
          UNION ALL
          SELECT mediaUid FROM albumItems
          WHERE userUid = ${userUid} AND type = ${`brisvale:${type}`} AND deletedAt IS NULL
        ) AS added
        JOIN media AS sent ON sent.uid = added.mediaUid
        JOIN media AS shown ON shown.uid = coalesce(sent.replaces, sent.uid)
        WHERE shown.isStored AND shown.userUid = ${userUid} LIMIT ${limit})`?.count

export const photos = files('photo')
export const videos = files('video')
export const recordings = files('audio')

export const measurements: Count = (db, userUid, limit) =>
  db.get`
    SELECT count(*) AS count FROM (
      SELECT 1 FROM posts WHERE userUid = ${userUid} AND type = 'measurement' AND deletedAt IS NULL LIMIT ${limit})`
    ?.count

/** An entry that was copied, to an album or from there, is still one entry. */
export const journalEntries: Count = (db, userUid, limit) =>
  db.get`
    SELECT count(*) AS count FROM (
      SELECT 1 FROM posts WHERE userUid = ${userUid} AND type = 'journal' AND deletedAt IS NULL
      UNION ALL
      SELECT 1 FROM albumItems LEFT JOIN posts ON posts.uid = postUid
      WHERE albumItems.userUid = ${userUid} AND albumItems.type = 'brisvale:journal' AND albumItems.deletedAt IS NULL
        AND posts.type IS NOT 'journal'
      LIMIT ${limit})`?.count

export const filledMilestones: Count = (db, userUid, limit) =>
  db.get`
    SELECT count(*) AS count FROM (
      SELECT DISTINCT cardUid FROM albumItems
      JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
      LEFT JOIN media ON media.uid = albumItems.mediaUid
      WHERE albumItems.userUid = ${userUid} AND albumItems.deletedAt IS NULL AND albumCards.deletedAt IS NULL
        AND albums.deletedAt IS NULL AND albumCards.milestone IS NOT NULL
        AND (media.uid IS NULL OR isStored OR replaces IS NOT NULL)
      LIMIT ${limit})`?.count

export const comments: Count = (db, userUid, limit) =>
  db.get`SELECT count(*) AS count FROM (SELECT 1 FROM comments WHERE userUid = ${userUid} LIMIT ${limit})`?.count

/** People, not Timelines: whoever follows two counts once. */
export const acceptedInvitations: Count = (db, userUid, limit) =>
  db.get`
    SELECT count(*) AS count FROM (
      SELECT DISTINCT userUid FROM invitees WHERE createdBy = ${userUid} AND confirmedAt IS NOT NULL
      LIMIT ${limit})`?.count

/** How many products were recommended, in whichever albums their cards have been. */
export const recommendations: Count = (db, userUid, limit) =>
  db.get`
    SELECT count(*) AS count FROM (SELECT 1 FROM recommendations WHERE userUid = ${userUid} LIMIT ${limit})`?.count

/** Those that were ordered. One that came as a surprise is a present. */
export const films: Count = (db, userUid, limit) =>
  db.get`
    SELECT count(*) AS count FROM (
      SELECT 1 FROM studioVideos WHERE userUid = ${userUid} AND status = 'ready' AND NOT isSurpriseVideo
      LIMIT ${limit})`?.count
