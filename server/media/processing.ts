import { randomUUID } from 'node:crypto'
import { touchAlbumsOfMedia } from '../albums/records.ts'
import type { Database, Row } from '../database.ts'
import type { Events } from '../events.ts'
import { touchPostsOfMedia } from '../posts/records.ts'
import { peopleOf } from '../subjects/permissions.ts'
import type { Storage } from './storage.ts'
import { deriveVariants, type Variant, type Wanted } from './variants.ts'

/** Derives the variants of registered files while the service does other things. */
export interface Processing {
  add(mediaUid: string, wanted: Wanted): void
  /** Takes up what waits, also what an earlier run of the service left undone. */
  start(): void
  stop(): void
}

const atATime = 2
/** A file that cannot be read, or that brought the service down, does not hold up the others for ever. */
const maxAttempts = 3

export function createProcessing(db: Database, storage: Storage, events: Events): Processing {
  const taken = new Set<string>()
  let isStopped = false

  const next = (): Row | undefined =>
    db.all`SELECT * FROM mediaWork JOIN media ON uid = mediaUid ORDER BY mediaWork.rowid LIMIT ${atATime}`.find(
      ({ uid }) => !taken.has(uid),
    )

  async function work(media: Row) {
    const { uid, key, attempts } = media
    taken.add(uid)
    db.run`UPDATE mediaWork SET attempts = attempts + 1 WHERE mediaUid = ${uid}`
    const [derived] = await Promise.allSettled([deriveVariants(storage, key, media)])
    taken.delete(uid)
    if (isStopped) return
    const variants = derived.status === 'fulfilled' ? derived.value : []
    if (!db.get`SELECT 1 FROM mediaWork WHERE mediaUid = ${uid}`) {
      for (const variant of variants) storage.remove(variant.key) // the file was deleted meanwhile
    } else if (derived.status === 'rejected') {
      console.error(derived.reason)
      if (attempts + 1 >= maxAttempts) finish(uid, [])
    } else {
      finish(uid, variants)
    }
    processing.start()
  }

  function finish(uid: string, variants: Variant[]) {
    db.atOnce(() => {
      db.run`DELETE FROM mediaWork WHERE mediaUid = ${uid}`
      for (const { key, mimetype } of variants) {
        db.run`INSERT INTO mediaSizes VALUES (${randomUUID()}, ${uid}, ${key}, ${mimetype})`
      }
      touchPostsOfMedia(db, uid)
      touchAlbumsOfMedia(db, uid)
    })
    for (const userUid of peopleWhoSee(db, uid)) events.publish(userUid, 'processed', uid)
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
        work(media)
      }
    },
    stop() {
      isStopped = true
    },
  }
  return processing
}

/** Everybody to whom a Timeline is open where the file stands, be it in an album. */
function peopleWhoSee(db: Database, mediaUid: string) {
  const timelines = db.all`
    SELECT timelineUid FROM posts WHERE mediaUid = ${mediaUid}
    UNION SELECT timelineUid FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
    JOIN albums ON albums.uid = albumUid WHERE albumItems.mediaUid = ${mediaUid}`
  return new Set(timelines.flatMap(({ timelineUid }) => peopleOf(db, timelineUid)))
}
