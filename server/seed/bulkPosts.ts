/*
 * Fills one existing Timeline, found by its owner's email and its subject's name, with a chosen
 * number of posts. Each post is worked out from its index alone, going back in time from now, and
 * those with a picture get a media row of their own before createPosts receives the whole list.
 */
import { randomUUID } from 'node:crypto'
import type { Service } from '../context.ts'
import type { Row } from '../data/database.ts'
import { createPosts, type NewPost } from '../posts/create.ts'
import { now } from '../time.ts'

const threeHours = 3 * 3600 * 1000

const texts = [
  'First tooth!',
  'At the lake with grandma',
  'She would not let go of the bear',
  'Pancakes everywhere',
  '',
]

/** Fills a Timeline with posts of every type, for measurements. Many posts show the same few pictures. */
export function addBulkPosts(
  service: Service,
  { email, subject, count }: { email: string; subject: string; count: number },
) {
  const { db } = service
  const owned = db.get`
    SELECT timelineUid, userUid FROM subjects JOIN users ON users.uid = userUid
    WHERE email = ${email} AND name = ${subject}`
  if (!owned) throw new Error(`${email} has no ${subject}`)
  const { timelineUid, userUid } = owned
  // Files that belong to a user come first, because IS NULL gives 0 for them and 1 for the rest.
  const pictures = db.all`
    SELECT * FROM media WHERE isStored AND mimetype IN ('jpg', 'mp4') ORDER BY userUid IS NULL, rowid LIMIT 200`
  const sizes = Map.groupBy(db.all`SELECT * FROM mediaSizes`, ({ mediaUid }) => mediaUid)
  const latest = Date.now()
  const time = now()

  /** A file of its own for a post, with the content of another one. */
  const copyOf = ({ uid: original, key, mimetype, file_size }: Row) => {
    const uid = randomUUID()
    db.run`
      INSERT INTO media (uid, userUid, key, isStored, file_size, mimetype, original_filename, local_path,
        uploadProcessKey, createdAt)
      VALUES (${uid}, ${userUid}, ${key}, 1, ${file_size}, ${mimetype}, ${`IMG_${uid.slice(0, 6)}.${mimetype}`},
        ${`/device/${uid}.${mimetype}`}, ${uid}, ${time})`
    // The sizes are copied like the file itself: new rows under new ids, but with the keys of the
    // original, so no content is stored twice.
    for (const size of sizes.get(original) ?? []) {
      db.run`INSERT INTO mediaSizes VALUES (${randomUUID()}, ${uid}, ${size.key}, ${size.mimetype})`
    }
    return uid
  }

  const postAt = (i: number): NewPost => {
    const date = new Date(latest - i * threeHours)
    const common = { timelineUid, userUid, date, caption: texts[i % texts.length] }
    // Of every twenty posts one is a journal (7, 27, 47) and one a measurement (13, 33, 53); the
    // other eighteen show a picture.
    if (i % 20 === 7) return { ...common, type: 'journal', content: `Day ${i}. ${texts.join(' ')}` }
    if (i % 20 === 13) return { ...common, type: 'measurement', height: 50 + (i % 60), weight: 3 + (i % 17) }
    // The pictures are used in turn, so at least one must be stored: with none, i % 0 is NaN and
    // there is no row to copy.
    const picture = pictures[i % pictures.length] as Row
    return { ...common, type: picture.mimetype === 'mp4' ? 'video' : 'photo', mediaUid: copyOf(picture) }
  }
  db.atOnce(() =>
    createPosts(
      service,
      Array.from({ length: count }, (_, i) => postAt(i)),
    ),
  )
}
