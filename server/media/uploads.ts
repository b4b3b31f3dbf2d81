import { touchAlbumsOfMedia } from '../albums/records.ts'
import { listen } from '../api/listen.ts'
import { Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import type { Resolvers, SaveLinkGraphqlV3 } from '../generated.ts'
import { tellOfChanges, touchPostsOfMedia } from '../posts/records.ts'
import { permissionsOf } from '../subjects/permissions.ts'
import { showFiles, slotOf } from './files.ts'

/** The way of files into the storage, and what becomes of them there. */
export const uploads: Resolvers = {
  Query: {
    getNewPreSignedUrlV2(_, { inputData }, context) {
      const media = context.db.get`SELECT * FROM media WHERE uid = ${inputData.mediaUid}` as Row
      if (media.isStored) throw new Refusal('The file has already arrived')
      return { ...slotOf(media, context), mediaUid: media.uid }
    },

    /** Only what the caller has sent: another phone may have another photo of the same name, as messengers number them. */
    getOriginalMediaDataV2: (_, { query }, { db, user }) =>
      db.all`
        SELECT original_filename FROM media
        WHERE userUid = ${user.uid}
          AND uid IN (SELECT mediaUid FROM posts WHERE timelineUid = ${query.timelineUid} AND deletedAt IS NULL)
        ORDER BY createdAt DESC, uid LIMIT ${query.take} OFFSET ${query.skip}`,
  },

  Mutation: {
    updateMediaLinkV5(_, { inputData }, context) {
      register(context, [inputData])
      return inputData.file_path
    },
    bulkUpdateMediaLinksV2(_, { inputData }, context) {
      register(context, inputData.links)
      return true
    },
  },

  Subscription: {
    fileCompressedForMultipleTimelinesV2: listen(
      'processed',
      (mediaUid, { timelineUids }, context) => postsShowing(context, mediaUid, timelineUids).length > 0,
      (mediaUid, { timelineUids }, context) => ({
        ...showFiles(context, [mediaUid]).get(mediaUid),
        posts: postsShowing(context, mediaUid, timelineUids),
      }),
    ),
  },

  MediaSize: {
    size_type: ({ file_path }) => /_([a-z]+)\.\w+$/.exec(file_path)?.[1] ?? '',
  },

  CompressedPost: {
    publisherUid: ({ userUid }) => userUid,
  },
}

/** The posts that show a file on those of the Timelines that are open to the user. */
function postsShowing({ db, user }: Context, mediaUid: string, timelineUids: readonly string[]) {
  const open = permissionsOf(db, user.uid)
  return db.all`SELECT * FROM posts WHERE mediaUid = ${mediaUid} AND deletedAt IS NULL`.filter(
    ({ timelineUid }) => timelineUid in open && timelineUids.includes(timelineUid),
  )
}

/**
 * Lets what is to show the arrived files do so, and has their variants derived. An app that lost the answer registers
 * again; the second time changes nothing.
 */
function register(context: Context, links: readonly SaveLinkGraphqlV3[]) {
  const { db, storage, processing } = context
  for (const link of links) {
    const media = db.get`SELECT * FROM media WHERE uid = ${link.mediaUid}` as Row
    if (storage.keyOf(link.file_path) !== media.key || !storage.has(media.key)) {
      throw new Refusal('The file is not in the storage')
    }
    if (media.isStored) continue
    db.run`UPDATE media SET isStored = 1, replaces = NULL WHERE uid = ${media.uid}`
    touchPostsOfMedia(db, media.uid)
    touchAlbumsOfMedia(db, media.uid)
    processing.add(media.uid, link)
    tellOfPicture(context, media.uid)
  }
  processing.start()
}

/** Others heard of a new picture of a child or an album when it was chosen, and still got the one before. */
function tellOfPicture(context: Context, mediaUid: string) {
  const shown = context.db.all`
    SELECT timelineUid FROM subjects WHERE mediaUid = ${mediaUid}
    UNION SELECT timelineUid FROM albums WHERE mediaUid = ${mediaUid}`
  for (const { timelineUid } of shown) tellOfChanges(context, timelineUid)
}
