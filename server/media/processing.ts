import { randomUUID } from 'node:crypto'
import { tellOfCover } from '../activities/tell.ts'
import { touchAlbumsOfMedia } from '../albums/records.ts'
import type { Database, Row } from '../data/database.ts'
import type { Events } from '../events.ts'
import { touchPostsOfMedia } from '../posts/records.ts'
import { peopleOf } from '../subjects/permissions.ts'
import { createAttempts, maxAttempts } from './attempts.ts'
import type { Storage } from './storage.ts'
import { deriveVariants, type Variants, type Wanted } from './variants.ts'

/** Derives the variants of registered files while the service does other things. */
export interface Processing {
  add(mediaUid: string, wanted: Wanted): void
  /** Takes up what waits, also what an earlier run of the service left undone. */
  start(): void
  stop(): void
}

const atATime = 3
/** They take minutes: there is always room for a photo beside them. */
const filmsAtATime = 2
const none: Variants = { sizes: [], files: [] }

export function createProcessing(
  db: Database,
  storage: Storage,
  events: Events,
  onFinished: (mediaUid: string) => void = () => {},
): Processing {
  const taken = new Set<string>()
  let servedLast: string | undefined
  const attempts = createAttempts()
  const stopping = new AbortController()

  /** Whoever has sent many files lets others pass. */
  const next = (): Row | undefined => {
    const atWork = [...taken]
    return db.get`
      SELECT * FROM mediaWork JOIN media ON uid = mediaUid
      WHERE uid NOT IN (SELECT value FROM json_each(${atWork})) AND (mimetype <> 'mp4' OR ${filmsAtATime} >
        (SELECT count(*) FROM media WHERE mimetype = 'mp4' AND uid IN (SELECT value FROM json_each(${atWork}))))
      ORDER BY userUid IS ${servedLast}, mediaWork.rowid LIMIT 1`
  }

  /** A file may be deleted while it is at work. */
  const isWanted = (uid: string) => !!db.get`SELECT 1 FROM mediaWork WHERE mediaUid = ${uid}`

  async function work(media: Row) {
    const { uid } = media
    taken.add(uid)
    servedLast = media.userUid
    try {
      await storage.inNewFolder((folder) => attempt(media, folder))
    } catch (error) {
      if (stopping.signal.aborted) return
      if (isWanted(uid)) await attempts.recoverFrom(error, uid)
    } finally {
      taken.delete(uid)
    }
    if (!stopping.signal.aborted) processing.start()
  }

  async function attempt(media: Row, folder: string) {
    const { uid, key } = media
    const failures = attempts.before(media)
    db.run`UPDATE mediaWork SET attempts = ${failures + 1} WHERE mediaUid = ${uid}`
    if (media.mimetype === 'mp4') await storage.requireRoom(media.file_size * 1_000_000) // the smaller one takes less
    const source = { ...media, key, file: storage.file(key) }
    const { sizes, files } = failures >= maxAttempts ? none : await deriveVariants(source, folder, stopping.signal)
    let isFinished = false
    await storage.complete(files, () => {
      isFinished = finish(uid, sizes)
    })
    if (isFinished) tellOf(uid)
  }

  /** Gives false when the file was deleted meanwhile. */
  function finish(uid: string, sizes: Variants['sizes']) {
    if (!db.run`DELETE FROM mediaWork WHERE mediaUid = ${uid}`.changes) return false
    for (const { key, mimetype } of sizes) {
      db.run`INSERT INTO mediaSizes VALUES (${randomUUID()}, ${uid}, ${key}, ${mimetype})`
    }
    touchPostsOfMedia(db, uid)
    touchAlbumsOfMedia(db, uid)
    return true
  }

  function tellOf(uid: string) {
    for (const userUid of peopleWhoSee(db, uid)) events.publish(userUid, 'processed', uid)
    tellOfCover({ db, events }, uid)
    onFinished(uid)
  }

  const processing: Processing = {
    add(mediaUid, wanted) {
      const { isMediumCompress, isSmallCompress, isSquared, isGenerateThumbnail } = wanted
      db.run`
        INSERT OR REPLACE INTO mediaWork (mediaUid, isMediumCompress, isSmallCompress, isSquared, isGenerateThumbnail)
        VALUES (${mediaUid}, ${isMediumCompress ?? 0}, ${isSmallCompress ?? 0}, ${isSquared ?? 0},
          ${isGenerateThumbnail ?? 0})`
    },
    start() {
      while (taken.size < atATime) {
        const media = next()
        if (!media) return
        work(media).catch(console.error)
      }
    },
    stop() {
      stopping.abort()
      try {
        // No file is to blame for being interrupted.
        db.run`
          UPDATE mediaWork SET attempts = attempts - 1
          WHERE attempts > 0 AND mediaUid IN (SELECT value FROM json_each(${[...taken]}))`
      } catch (error) {
        console.error(error) // the disk is full
      }
    },
  }
  return processing
}

/** Everybody to whom a Timeline is open where the file stands, be it in an album, or who has sent it for a film. */
function peopleWhoSee(db: Database, mediaUid: string) {
  const timelines = db.all`
    SELECT timelineUid FROM posts WHERE mediaUid = ${mediaUid}
    UNION SELECT timelineUid FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
    JOIN albums ON albums.uid = albumUid WHERE albumItems.mediaUid = ${mediaUid}`
  const senders = db.all`
    SELECT userUid FROM studioOriginals JOIN media ON uid = mediaUid WHERE uid = ${mediaUid} AND userUid IS NOT NULL`
  return new Set([
    ...timelines.flatMap(({ timelineUid }) => peopleOf(db, timelineUid)),
    ...senders.map(({ userUid }) => userUid as string),
  ])
}
