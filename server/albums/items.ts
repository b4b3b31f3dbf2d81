import { randomUUID } from 'node:crypto'
import { listen } from '../api/listen.ts'
import { Refusal, refusals } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { reserveFile, showFiles, slotOf } from '../media/files.ts'
import { requireSpaceOn } from '../media/space.ts'
import { createPosts } from '../posts/create.ts'
import { setTags, tagsOf } from '../remarks/remarks.ts'
import { momentOf } from '../time.ts'
import { createItem } from './create.ts'
import { cardOf, deleteItems, itemOf, reordered, touchItems } from './records.ts'
import { itemsShowing } from './show.ts'

/** What is in the cards of albums: photos, videos, recordings and journal entries. */
export const items: Resolvers = {
  Mutation: {
    uploadBrisvaleContentV3(_, { inputData: { albumCollectionUid: cardUid, content } }, context) {
      const { db, user } = context
      const megabytes = content.reduce((sum, { media }) => sum + (media?.file_size ?? 0), 0)
      requireSpaceOn(context, [cardOf(db, cardUid).timelineUid], megabytes)
      const processKey = randomUUID()
      return content.map(({ albumCardMediaUid, mediaOrder: position, shouldCopyToTimeline, media, ...entry }) => {
        const replaced = albumCardMediaUid && itemOf(db, albumCardMediaUid).mediaUid
        const file = media && reserveFile(db, user.uid, media, { processKey, replaced })
        if (albumCardMediaUid) changeItem(db, albumCardMediaUid, { ...entry, position }, file)
        const uid =
          albumCardMediaUid ?? createItem(db, { ...entry, cardUid, userUid: user.uid, position, mediaUid: file?.uid })
        if (shouldCopyToTimeline) copyToTimeline(context, uid)
        return { ...itemOf(db, uid), media: file ? slotOf(file, context) : null }
      })
    },

    updateAlbumCollectionMediaV3(_, { inputData }, context) {
      const { db, user } = context
      const { albumCollectionMediaUid: uid, media } = inputData
      const before = itemOf(db, uid)
      if (media) requireSpaceOn(context, [before.timelineUid], media.file_size)
      const file = media && reserveFile(db, user.uid, media, { replaced: before.mediaUid })
      changeItem(db, uid, inputData, file)
      return { ...itemOf(db, uid), media: file ? slotOf(file, context) : null }
    },

    reorderAlbumCollectionMediaV3(_, { inputData: { albumContentToReorder } }, { db }) {
      const order = albumContentToReorder.map((item) => ({ uid: item.albumCardContentUid, order: item.mediaOrder }))
      const cardUid = order[0] && itemOf(db, order[0].uid).cardUid
      const all = db.all`
        SELECT uid FROM albumItems WHERE cardUid = ${cardUid} AND deletedAt IS NULL ORDER BY position, rowid`
      const uids = reordered(all, order)
      for (const [i, uid] of uids.entries()) db.run`UPDATE albumItems SET position = ${i} WHERE uid = ${uid}`
      touchItems(db, uids)
      return { uid: cardUid }
    },

    bulkDeleteAlbumContent(_, { albumContentUuids }, { db }) {
      deleteItems(db, albumContentUuids)
      return true
    },
    bulkDeleteMediaV2(_, { inputData }, { db }) {
      deleteItems(db, inputData.albumCollectionTimelineUids)
      return true
    },

    copyToTimelineV2(_, { inputData }, context) {
      for (const uid of inputData.albumCollectionTimelineUids) copyToTimeline(context, uid)
      return true
    },

    copyToAlbumV4(_, { inputData: { albumCollectionUid: cardUid, postUid } }, { db, user }) {
      const { timelineUid } = cardOf(db, cardUid)
      const post = db.get`
        SELECT * FROM posts WHERE uid = ${postUid} AND timelineUid = ${timelineUid} AND deletedAt IS NULL`
      if (!post) throw new Refusal(refusals.contentNotExist)
      const copy = db.get`
        SELECT 1 FROM albumItems WHERE cardUid = ${cardUid} AND postUid = ${postUid} AND deletedAt IS NULL`
      if (copy) throw new Refusal(refusals.alreadyCopied)
      const type = `brisvale:${post.type.split(':').pop()}`
      if (!itemTypes.includes(type)) throw new Refusal('This kind of post does not go into albums')
      const tags = tagsOf(db, postUid)
      const { date, caption, location, content: journalText, duration, mediaUid } = post
      const entry = { date, caption, location, journalText, duration, mediaUid, tags }
      return { uid: createItem(db, { ...entry, cardUid, userUid: user.uid, type, postUid }) }
    },
  },

  Subscription: {
    fileCompressedForAlbumCardContentV2: listen(
      'processed',
      (mediaUid, { timelineUid }, context) =>
        itemsShowing(context, { files: [mediaUid] }).some((item) => item.timelineUid === timelineUid),
      (mediaUid, _, context) => ({
        ...showFiles(context, [mediaUid]).get(mediaUid),
        albumCollectionsTimeline: itemsShowing(context, { files: [mediaUid] }),
      }),
    ),
  },

  AlbumItem: { mediaOrder: ({ position }) => position },

  CompressedAlbumItem: {
    publisherUid: ({ userUid }) => userUid,
    timeline: ({ timelineUid }) => ({ uid: timelineUid }),
    albumCollection: ({ cardUid, albumUid }) => ({ uid: cardUid, album: { uid: albumUid } }),
  },
}

const itemTypes = ['brisvale:photo', 'brisvale:video', 'brisvale:audio', 'brisvale:journal']

interface Changes {
  date?: string | null
  caption?: string | null
  location?: string | null
  journalText?: string | null
  /** Milliseconds. */
  duration?: number | null
  tags?: readonly string[] | null
  position?: number
  deleteMedia?: boolean | null
}

/** What is left out stays as it is. */
function changeItem(db: Database, uid: string, changes: Changes, file?: Row | null) {
  const { date, caption, location, journalText, duration, tags, position, deleteMedia } = changes
  db.run`
    UPDATE albumItems SET date = coalesce(${date && momentOf(date)}, date),
      caption = coalesce(${caption}, caption), location = coalesce(${location}, location),
      journalText = coalesce(${journalText}, journalText), duration = coalesce(${duration}, duration),
      position = coalesce(${position}, position),
      mediaUid = iif(${!!deleteMedia}, NULL, coalesce(${file?.uid}, mediaUid))
    WHERE uid = ${uid}`
  if (tags) setTags(db, uid, tags)
  touchItems(db, [uid])
}

/** Shows an item on its Timeline too, unless it is there already. */
function copyToTimeline(context: Context, uid: string) {
  const { db, user } = context
  const item = itemOf(db, uid)
  if (item.postUid) return
  const tags = tagsOf(db, uid)
  const { timelineUid, type, date, caption, location, journalText: content, duration, mediaUid } = item
  const entry = { type, date, caption, location, content, duration, mediaUid, tags }
  const [postUid] = createPosts(context, [{ ...entry, timelineUid, userUid: user.uid }])
  db.run`UPDATE albumItems SET postUid = ${postUid} WHERE uid = ${uid}`
  touchItems(db, [uid])
}
