/*
 * Writes a Timeline as a zip to a file on disk. One query fetches the posts; from them the text
 * goes into the zip first, then each stored file in turn. What the zip emits is written
 * synchronously, so the pieces land in order and don't pile up in memory.
 */
import { closeSync, createReadStream, mkdirSync, openSync, writeSync } from 'node:fs'
import { dirname, extname } from 'node:path'
import { strToU8, Zip, ZipPassThrough } from 'fflate'
import type { Row } from './database.ts'
import type { Service } from './service.ts'

/**
 * Packs a Timeline: every file as it was uploaded, named by its day, and a text with all that was written. Files go
 * through piece by piece, because a childhood does not fit into memory.
 */
export async function packTimeline({ db, storage }: Pick<Service, 'db' | 'storage'>, timelineUid: string, to: string) {
  const posts = db.all`
    SELECT posts.*, media.key, isStored FROM posts LEFT JOIN media ON media.uid = mediaUid
    WHERE timelineUid = ${timelineUid} AND type <> 'birthday' AND deletedAt IS NULL ORDER BY date, posts.uid`
  mkdirSync(dirname(to), { recursive: true })
  const archive = openSync(to, 'w')
  try {
    const zip = new Zip((error, piece) => {
      if (error) throw error
      writeSync(archive, piece)
    })
    const add = (name: string) => {
      const file = new ZipPassThrough(name)
      zip.add(file)
      return file
    }

    add('Timeline.txt').push(strToU8(posts.map(describe).join('\n\n')), true)
    for (const [i, { date, key, isStored }] of posts.entries()) {
      // Skipped posts still use up their number, so names agree with those in describe: the third
      // post may be "2027-01-31 3.jpg" even if the second has no file.
      if (!isStored) continue
      const file = add(`${date.slice(0, 10)} ${i + 1}${extname(key)}`)
      for await (const piece of createReadStream(storage.file(key))) file.push(piece)
      // The stream doesn't tell which piece is its last, so an empty one marks the end of the
      // entry.
      file.push(new Uint8Array(), true)
    }
    zip.end()
  } finally {
    closeSync(archive)
  }
}

function describe({ date, caption, content, location, weight, height, key, isStored }: Row, i: number) {
  const day = date.slice(0, 10)
  const size = [weight && `${weight} kg`, height && `${height} cm`].filter(Boolean).join(', ')
  const file = isStored && `${day} ${i + 1}${extname(key)}`
  return [day, file, caption, location, size, content].filter(Boolean).join('\n')
}
