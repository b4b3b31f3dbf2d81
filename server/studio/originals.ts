import { randomUUID } from 'node:crypto'
import { listen } from '../api/listen.ts'
import { Refusal, refusals } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { now } from '../time.ts'

/** How the kinds of photos end that devices send. */
const endings: Record<string, string> = {
  jpeg: 'jpg',
  jpg: 'jpg',
  png: 'png',
  webp: 'webp',
  gif: 'gif',
  avif: 'avif',
  heic: 'heic',
  heif: 'heic',
}

/** Photos that are sent for a film and stand on no Timeline. */
export const originals: Resolvers = {
  Query: {
    getStudioSignedUrls: (_, { inputData }, context) =>
      inputData.map(({ file_size, mimetype }) => {
        const { db, user, storage, origin } = context
        const ending = endings[mimetype.toLowerCase()]
        if (!ending) throw new Refusal('The kind of file is not supported')
        const uid = randomUUID()
        const key = `${user.uid}/${uid}.${ending}`
        db.run`
          INSERT INTO media (uid, userUid, key, file_size, mimetype, uploadProcessKey, createdAt)
          VALUES (${uid}, ${user.uid}, ${key}, ${file_size * 1.048576}, ${ending}, ${uid}, ${now()})`
        db.run`INSERT INTO studioOriginals (mediaUid, createdAt) VALUES (${uid}, ${now()})`
        return {
          mediaUid: uid,
          preSignedUrl: storage.presign(origin, key),
          uploadStatus: 'presigned',
          specificPrefix: user.uid,
        }
      }),

    checkStatusStudioContent: (_, { media }, context) =>
      media.flatMap((uid) => {
        const original = originalOf(context, uid)
        return original ? [show(context, original)] : []
      }),
  },

  Mutation: {
    saveStudioOriginals: (_, { inputData }, context) =>
      inputData.map(({ mediaUid, filePath }) => {
        const { db, storage } = context
        const original = originalOf(context, mediaUid)
        if (!original) throw new Refusal(refusals.forbidden)
        if (original.status !== 'presigned') return show(context, original)
        if (storage.keyOf(filePath) !== original.key || !storage.has(original.key)) {
          throw new Refusal('The file is not in the storage')
        }
        db.run`UPDATE media SET isStored = 1 WHERE uid = ${mediaUid}`
        db.run`UPDATE studioOriginals SET status = 'ready' WHERE mediaUid = ${mediaUid}`
        return show(context, originalOf(context, mediaUid) as Row)
      }),
  },

  Subscription: {
    imageConvertedForStudio: listen(
      'converted',
      () => true,
      (uid, _, context) => {
        const { file_path, uploadStudioStatus } = show(context, originalOf(context, uid) as Row)
        return { mediaUid: uid, filePath: file_path, uploadStatus: uploadStudioStatus }
      },
    ),
  },
}

const originalOf = ({ db, user }: Context, uid: string) =>
  db.get`
    SELECT * FROM studioOriginals JOIN media ON media.uid = mediaUid
    WHERE mediaUid = ${uid} AND userUid = ${user.uid}`

const show = ({ storage, origin }: Context, { uid, key, status, local_path }: Row) => ({
  uid,
  file_path: status === 'ready' ? storage.address(origin, key) : null,
  local_path,
  uploadStudioStatus: status,
})
