import { createWriteStream } from 'node:fs'
import { extname } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { ZipFile } from 'yazl'
import type { Service } from '../context.ts'
import type { Row } from '../database.ts'

/**
 * Packs everything on a Timeline and in its albums: each file as it was uploaded, named by its day, and a text with
 * all that was written.
 */
export async function packTimeline(
  { db, storage }: Pick<Service, 'db' | 'storage'>,
  timelineUid: string,
  to: string,
  signal: AbortSignal,
) {
  const memories = db.all`
    SELECT memories.*, media.key, media.isStored FROM (
      SELECT date, caption, location, content, weight, height, mediaUid FROM posts
      WHERE timelineUid = ${timelineUid} AND type <> 'birthday' AND deletedAt IS NULL
      UNION ALL
      SELECT date, caption, location, journalText, NULL, NULL, albumItems.mediaUid FROM albumItems
      JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
      WHERE timelineUid = ${timelineUid} AND postUid IS NULL AND albumItems.deletedAt IS NULL
    ) AS memories LEFT JOIN media AS latest ON latest.uid = mediaUid
    LEFT JOIN media ON media.uid = coalesce(latest.replaces, latest.uid) ORDER BY date, mediaUid`
  // A file that was lost must not keep people from taking home the others.
  for (const memory of memories) memory.isLost = memory.isStored && !storage.has(memory.key)

  const archive = new ZipFile()
  archive.addBuffer(Buffer.from(memories.map(describe).join('\n\n')), 'Timeline.txt')
  for (const [i, memory] of memories.entries()) {
    if (!memory.isStored || memory.isLost) continue
    // Pictures and films are as small as they get.
    archive.addFile(storage.file(memory.key), fileName(memory, i), { compress: false })
  }
  archive.end()
  const file = createWriteStream(to)
  archive.on('error', (error) => file.destroy(error))
  await pipeline(archive.outputStream, file, { signal })
}

const fileName = ({ date, key }: Row, i: number) => `${date.slice(0, 10)} ${i + 1}${extname(key)}`

function describe(memory: Row, i: number) {
  const { date, caption, location, weight, height, content } = memory
  const size = [weight && `${weight} kg`, height && `${height} cm`].filter(Boolean).join(', ')
  const file = memory.isStored && fileName(memory, i) + (memory.isLost ? ' (lost)' : '')
  return [date.slice(0, 10), file, caption, location, size, content].filter(Boolean).join('\n')
}
