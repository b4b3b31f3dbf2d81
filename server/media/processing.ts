import { touchAlbumsOfMedia } from '../albums/records.ts'
import type { Database, Row } from '../database.ts'
import type { Events } from '../events.ts'
import { peopleOf, publishToTimeline, touchPostsOfMedia } from '../posts/records.ts'
import { saveVariants } from './files.ts'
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
    let variants: Variant[] | undefined
    let failure: unknown
    try {
      variants = await deriveVariants(storage, key, media)
    } catch (error) {
      failure = error
    }
    taken.delete(uid)
    if (isStopped) return
    if (db.get`SELECT 1 FROM mediaWork WHERE mediaUid = ${uid}`) {
      if (failure) console.error(failure)
      if (variants || attempts + 1 >= maxAttempts) finish(uid, variants ?? [])
    }
    processing.start()
  }

  function finish(uid: string, variants: Variant[]) {
    db.atOnce(() => {
      db.run`DELETE FROM mediaWork WHERE mediaUid = ${uid}`
      saveVariants(db, uid, variants)
      touchPostsOfMedia(db, uid)
      touchAlbumsOfMedia(db, uid)
    })
    announce(db, events, uid)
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

/** Tells everybody who sees the file on a Timeline, once, that it can be shown in every size. */
function announce(db: Database, events: Events, mediaUid: string) {
  const albums = db.all`
    SELECT DISTINCT timelineUid FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
    JOIN albums ON albums.uid = albumUid WHERE albumItems.mediaUid = ${mediaUid} AND albumItems.deletedAt IS NULL`
  for (const { timelineUid } of albums) {
    publishToTimeline({ db, events }, timelineUid, 'albumCompressed', { mediaUid, timelineUid })
  }
  const timelines = db.all`SELECT DISTINCT timelineUid FROM posts WHERE mediaUid = ${mediaUid} AND deletedAt IS NULL`
  const pairs = timelines.flatMap(({ timelineUid }) => peopleOf(db, timelineUid).map((user) => ({ user, timelineUid })))
  for (const [user, seen] of Map.groupBy(pairs, (pair) => pair.user)) {
    events.publish(user, 'compressed', { mediaUid, timelineUids: seen.map(({ timelineUid }) => timelineUid) })
  }
}
