/*
 * Handles photos that a user sends for films only, from the upload address until they are dropped.
 * Asking for an address reserves a media row and a studioOriginals row; after the upload, saving
 * checks that the file arrived and queues what has to be converted. How far a photo is stands in
 * no column: originalOf works it out from the rows, and the later answers and the subscription go
 * through it, which also limits them to the caller's own photos.
 */
import { randomUUID } from 'node:crypto'
import { closeSync, openSync, readSync } from 'node:fs'
import { listen } from '../api/listen.ts'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import { forgetLeftovers } from '../data/cleanup.ts'
import type { Database, Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { now } from '../time.ts'

/** How the files of photos end, by the names that devices have for their kinds. */
const endings = new Map(
  Object.entries({
    jpeg: 'jpg',
    jpg: 'jpg',
    png: 'png',
    webp: 'webp',
    gif: 'gif',
    avif: 'avif',
    heic: 'heic',
    heif: 'heic',
  }),
)

const aDay = 24 * 3600

/** Photos that are sent for a film and stand on no Timeline. What is no JPEG is made one first. */
export const originals: Resolvers = {
  Query: {
    getStudioSignedUrls(_, { inputData }, context) {
      const { db, user, storage, origin } = context
      return inputData.map(({ file_size, mimetype }) => {
        const ending = endings.get(mimetype.toLowerCase())
        if (!ending) throw new Refusal('The kind of file is not supported')
        const uid = randomUUID()
        const key = `${user.uid}/${uid}.${ending}`
        db.run`
          INSERT INTO media (uid, userUid, key, file_size, mimetype, uploadProcessKey, createdAt)
          VALUES (${uid}, ${user.uid}, ${key}, ${file_size * 1.048576}, ${ending}, ${uid}, ${now()})`
        // This row marks the photo as sent for films. originalOf and ownPhotoAt look for it, so
        // without it a photo on no Timeline could be neither checked nor ordered.
        db.run`INSERT INTO studioOriginals (mediaUid, createdAt) VALUES (${uid}, ${now()})`
        const preSignedUrl = storage.presign(origin, key)
        return { mediaUid: uid, preSignedUrl, uploadStatus: 'presigned', specificPrefix: user.uid }
      })
    },

    checkStatusStudioContent: (_, { media }, context) =>
      media.map((uid) => originalOf(context, uid)).filter((original) => !!original),
  },

  Mutation: {
    saveStudioOriginals: (_, { inputData }, context) =>
      inputData.map(({ mediaUid, filePath }) => {
        const original = originalOf(context, mediaUid)
        if (!original) throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
        // A repeated save queues nothing anew: once the photo has left 'presigned', the call only
        // reports how far it is.
        if (original.uploadStudioStatus === 'presigned') register(context, original, filePath)
        return originalOf(context, mediaUid) as Row
      }),
  },

  Subscription: {
    imageConvertedForStudio: listen(
      'processed',
      (uid, _, context) => !!originalOf(context, uid),
      (uid, _, context) => {
        // If the photo is gone by now, the answer is 'failed' without a path.
        const { file_path, uploadStudioStatus } = originalOf(context, uid) ?? {}
        return { mediaUid: uid, filePath: file_path, uploadStatus: uploadStudioStatus ?? 'failed' }
      },
    ),
  },
}

function register({ db, storage, processing }: Context, { uid, key }: Row, filePath: string) {
  if (storage.keyOf(filePath) !== key || !storage.has(key)) throw new Refusal('The file is not in the storage')
  // What the device said of its kind may be wrong.
  const type = isJpeg(storage.file(key)) ? 'jpg' : 'other'
  db.run`UPDATE media SET isStored = 1, mimetype = ${type} WHERE uid = ${uid}`
  if (type === 'jpg') return
  processing.add(uid, { isMediumCompress: 1 })
  processing.start()
}

function isJpeg(file: string) {
  const start = Buffer.alloc(3)
  const opened = openSync(file, 'r')
  // A file shorter than three bytes leaves zeros in the buffer and so doesn't count as a JPEG.
  readSync(opened, start, 0, 3, 0)
  closeSync(opened)
  return start.toString('hex') === 'ffd8ff'
}

/** One of the caller's own photos for films, with how far it is. */
function originalOf({ db, user, storage, origin }: Context, uid: string): Row | undefined {
  const original = db.get`
    SELECT media.*, mediaSizes.key AS converted, mediaWork.mediaUid AS isConverting
    FROM studioOriginals JOIN media ON media.uid = studioOriginals.mediaUid
    LEFT JOIN mediaSizes ON mediaSizes.mediaUid = media.uid LEFT JOIN mediaWork ON mediaWork.mediaUid = media.uid
    WHERE media.uid = ${uid} AND userUid = ${user.uid}`
  if (!original) return undefined
  const { key, isStored, mimetype, converted, isConverting } = original
  const usable = mimetype === 'jpg' ? key : converted
  // The order of the checks counts. A HEIC that was just saved is stored and has a row in
  // mediaWork, so it is 'converting'; once that row is gone it is 'ready' if mediaSizes has a key
  // for it, else 'failed'. A JPEG is usable under its own key.
  const status = !isStored ? 'presigned' : isConverting ? 'converting' : usable ? 'ready' : 'failed'
  return {
    ...original,
    uploadStudioStatus: status,
    file_path: status === 'ready' ? storage.address(origin, usable) : null,
  }
}

/** Lets go of photos that were sent more than a day ago, unless a film is still being made of them. */
export function forgetOldOriginals(db: Database) {
  const old = db.all`SELECT mediaUid FROM studioOriginals WHERE createdAt < ${now(-aDay)}`.map(
    ({ mediaUid }) => mediaUid,
  )
  if (!old.length) return
  db.run`DELETE FROM studioOriginals WHERE mediaUid IN (SELECT value FROM json_each(${old}))`
  // Only photos that never arrived are deleted here. Stored ones merely lose their studioOriginals
  // row above and are left to forgetLeftovers, so that one still needed by a film can stay.
  db.run`DELETE FROM media WHERE NOT isStored AND uid IN (SELECT value FROM json_each(${old}))`
  forgetLeftovers(db)
}
