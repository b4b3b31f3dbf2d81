import { randomUUID } from 'node:crypto'
import sharp from 'sharp'
import { now, type Row } from '../database.ts'
import { storeFile } from '../media/files.ts'
import { createPosts, type NewPost } from '../posts/records.ts'
import type { Service } from '../service.ts'

const threeHours = 3 * 3600 * 1000

const texts = [
  'First tooth!',
  'At the lake with grandma',
  'She would not let go of the bear',
  'Pancakes everywhere',
  '',
]

/** Fills a Timeline with posts of every type, for measurements. Many posts show the same few pictures. */
export async function addBulkPosts(
  service: Service,
  { email, subject, count }: { email: string; subject: string; count: number },
) {
  const { db } = service
  const owned = db.get`
    SELECT timelineUid, userUid FROM subjects JOIN users ON users.uid = userUid
    WHERE email = ${email} AND name = ${subject} AND deletedAt IS NULL`
  if (!owned) throw new Error(`${email} has no ${subject}`)
  const pictures = await samplePictures(service, owned.userUid)
  const sizes = Map.groupBy(db.all`SELECT * FROM mediaSizes`, ({ mediaUid }) => mediaUid)
  const latest = Date.now()
  const time = now()

  /** A file of its own for a post, with the content of a sample. */
  const copyOf = ({ uid: original, key, mimetype, file_size }: Row) => {
    const uid = randomUUID()
    db.run`
      INSERT INTO media (uid, userUid, key, isStored, file_size, mimetype, original_filename, local_path,
        uploadProcessKey, createdAt)
      VALUES (${uid}, ${owned.userUid}, ${key}, 1, ${file_size}, ${mimetype}, ${`IMG_${uid.slice(0, 6)}.${mimetype}`},
        ${`/device/${uid}.${mimetype}`}, ${uid}, ${time})`
    for (const size of sizes.get(original) ?? []) {
      db.run`INSERT INTO mediaSizes VALUES (${randomUUID()}, ${uid}, ${size.key}, ${size.mimetype})`
    }
    return uid
  }

  const postAt = (i: number): NewPost => {
    const common = {
      timelineUid: owned.timelineUid,
      userUid: owned.userUid,
      date: new Date(latest - i * threeHours),
      caption: texts[i % texts.length],
    }
    if (i % 20 === 7) return { ...common, type: 'journal', content: `Day ${i}. ${texts.join(' ')}` }
    if (i % 20 === 13) return { ...common, type: 'measurement', height: 50 + (i % 60), weight: 3 + (i % 17) }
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

async function samplePictures(service: Service, userUid: string): Promise<Row[]> {
  const stored = () => service.db.all`
    SELECT media.* FROM media JOIN posts ON mediaUid = media.uid
    WHERE isStored = 1 AND mimetype IN ('jpg', 'mp4') GROUP BY key LIMIT 200`
  if (stored().length) return stored()
  for (const background of ['#A778EC', '#F4B9C8', '#9AD4C5', '#F6D486']) {
    const content = await sharp({ create: { width: 600, height: 800, channels: 3, background } })
      .jpeg()
      .toBuffer()
    await storeFile(
      service,
      userUid,
      content,
      { mimetype: 'jpg' },
      { isMediumCompress: 1, isSmallCompress: 1, isSquared: 1 },
    )
  }
  return service.db.all`SELECT * FROM media WHERE userUid = ${userUid} AND isStored = 1`
}
