import { once } from 'node:events'
import { createWriteStream } from 'node:fs'
import { type FileHandle, open } from 'node:fs/promises'
import { extname } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { setImmediate } from 'node:timers/promises'
import { ZipFile } from 'yazl'
import type { Service } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { type Texts, textsToRead } from '../posts/create.ts'
import { clockIn } from '../time.ts'

type Means = Pick<Service, 'db' | 'storage'>

interface Wanted {
  timelineUid: string
  /** Where the family is: what happened in the evening was not on the next day. */
  timeZone: string
  /** Where the archive is written. */
  to: string
}

/**
 * Packs everything on a Timeline and in its albums: each file as it was uploaded, named by its day, and a text with
 * all that was written. Each memory is taken as it is when its turn comes: packing takes its time, and what has gone by
 * then was deleted on purpose.
 */
export async function packTimeline(means: Means, { timelineUid, timeZone, to }: Wanted, signal: AbortSignal) {
  const clock = clockIn(timeZone)
  const archive = new ZipFile()
  const file = createWriteStream(to)
  archive.on('error', (error) => file.destroy(error))
  const written = pipeline(archive.outputStream, file, { signal })
  written.catch(() => {}) // whoever waits for a file hears of it, too
  const texts: string[] = []
  try {
    for (const [i, uid] of memoriesOn(means.db, timelineUid).entries()) {
      await setImmediate() // others want an answer meanwhile
      signal.throwIfAborted()
      const [memory, content] = await take(means, uid)
      if (!memory) continue
      const time = clock(memory.date)
      const ending = (content && (await endingOf(content))) ?? extname(memory.key ?? '')
      const name = `${time.slice(0, 10)} ${i + 1}${ending}`
      texts.push(describe(memory, time.slice(0, 10), memory.isStored && (content ? name : `${name} (lost)`)))
      if (content) await addFile(archive, written, content, name, dateShown(memory.date, time))
    }
    archive.addBuffer(Buffer.from(texts.join('\n\n')), 'Timeline.txt')
    archive.end()
    await written
  } finally {
    file.destroy()
  }
}

/** The ids of all that is on a Timeline and only in its albums, the oldest first. */
const memoriesOn = (db: Database, timelineUid: string): string[] =>
  db.all`
    SELECT uid, date, mediaUid FROM posts
    WHERE timelineUid = ${timelineUid} AND type <> 'birthday' AND deletedAt IS NULL
    UNION ALL
    SELECT albumItems.uid, date, albumItems.mediaUid FROM albumItems
    JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
    WHERE timelineUid = ${timelineUid} AND postUid IS NULL AND albumItems.deletedAt IS NULL
    ORDER BY date, mediaUid`.map(({ uid }) => uid)

function memoryOf(db: Database, uid: string): Row | undefined {
  const memory =
    db.get`SELECT * FROM posts WHERE uid = ${uid} AND deletedAt IS NULL` ??
    db.get`SELECT *, journalText AS content FROM albumItems WHERE uid = ${uid} AND deletedAt IS NULL`
  const file = db.get`
    SELECT media.key, media.isStored, media.file_size FROM media AS latest
    JOIN media ON media.uid = coalesce(latest.replaces, latest.uid) WHERE latest.uid = ${memory?.mediaUid}`
  return memory && { ...memory, ...file }
}

/** A memory with its file, which stays readable from now on. An edited photo may just take the place of the former one. */
async function take({ db, storage }: Means, uid: string): Promise<[Row?, FileHandle?]> {
  const memory = memoryOf(db, uid)
  if (!memory?.isStored) return [memory]
  await storage.requireRoom(memory.file_size * 1_000_000)
  const content = await open(storage.file(memory.key)).catch((error) => {
    if (error.code === 'ENOENT') return undefined
    throw error
  })
  // A file that was lost must not keep people from taking home the others.
  return content || memoryOf(db, uid)?.key === memory.key ? [memory, content] : take({ db, storage }, uid)
}

/** Every photo is kept under the name of a JPEG. Some programs refuse one that is none. */
async function endingOf(content: FileHandle) {
  const { buffer } = await content.read(Buffer.alloc(12), 0, 12, 0)
  const start = buffer.toString('latin1')
  return Object.entries(pictureStarts).find(([, form]) => form.test(start))?.[0]
}

const pictureStarts = { '.png': /^\x89PNG/, '.gif': /^GIF8/, '.webp': /^RIFF.{4}WEBP/s }

/** Resolves once the file is in the archive. Pictures and films are as small as they get. */
async function addFile(archive: ZipFile, written: Promise<void>, content: FileHandle, name: string, mtime: Date) {
  const stream = content.createReadStream()
  try {
    const { size } = await content.stat()
    // The exact moment can't be written for anything older than 1970, and would end the archive.
    const forceDosTimestamp = mtime.getTime() < 0
    archive.addReadStream(stream, name, { mtime, size, compress: false, forceDosTimestamp })
    await Promise.race([once(stream, 'close'), written])
  } finally {
    stream.destroy()
  }
}

/**
 * The moment of a memory, for an archive. Old programs read only the part without a time zone, which is taken from what
 * a date says of its day and hour: that is to be the family's time, not that of this machine.
 */
function dateShown(moment: string, time: string) {
  const shown = new Date(`${time.replace(' ', 'T')}Z`)
  return Object.assign(new Date(moment), {
    getFullYear: () => shown.getUTCFullYear(),
    getMonth: () => shown.getUTCMonth(),
    getDate: () => shown.getUTCDate(),
    getHours: () => shown.getUTCHours(),
    getMinutes: () => shown.getUTCMinutes(),
  })
}

function describe(memory: Row, day: string, file: string | false) {
  const { weight, height } = memory
  const { caption, location, content } = textsToRead(memory)
  const size = [weight && `${weight} kg`, height && `${height} cm`].filter(Boolean).join(', ')
  const texts = { caption, location, size, content } satisfies Record<keyof Texts | 'size', string>
  return [day, file, ...Object.values(texts)].filter(Boolean).join('\n')
}

/** How browsers name the file when it is downloaded: by the child. Its address says nothing about anybody. */
export function downloadName({ db }: Pick<Service, 'db'>, key: string): string | undefined {
  const name = db.get`SELECT name FROM timelineExports JOIN subjects USING (timelineUid) WHERE key = ${key}`?.name
  const file = name
    ?.toWellFormed()
    .replace(/[\\/:*?"<>|\p{Cc}]/gu, ' ')
    .trim()
  return file && `attachment; filename*=UTF-8''${encodeURIComponent(`${file}.zip`).replace(/['()*]/g, '_')}`
}
