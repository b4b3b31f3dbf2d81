/*
 * Lets people fill, correct, reorder, delete and copy the items in the cards of albums, and
 * answers subscribers when the file of an item has been processed. Uploads and edits meet in
 * changeItem, which writes the row and then marks the item and its posts as touched; rows are
 * otherwise read, added and deleted through the helpers of items.ts and records.ts. Each mutation
 * writes inside db.atOnce, and the two that take files ask for space before they open it.
 */
import { randomUUID } from 'node:crypto'
import { listen } from '../api/listen.ts'
import { Refusal, refusals } from '../api/refusal.ts'
import type { Database, Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { reserveFile, showFiles, slotOf } from '../media/files.ts'
import { requireSpaceOn } from '../media/space.ts'
import type { Context } from '../service.ts'
import { momentOf } from '../time.ts'
import { addItems, copyToTimeline, tagItem } from './items.ts'
import { cardOf, deleteItems, itemsOf, reordered, touchItems, touchPostsOfItems } from './records.ts'
import { itemsShowing } from './show.ts'

/** What is in the cards of albums: photos, videos, recordings and journal entries. */
export const albumItems: Resolvers = {
  Mutation: {
    // Entries with an albumCardMediaUid change that item and the others become new items, so one
    // call can mix both. The answers come in the order of content, with media null for an entry
    // that brought no file.
    uploadBrisvaleContentV3(_, { inputData: { albumCollectionUid: cardUid, content } }, context) {
      const { db, user } = context
      // Sizes are added up for the whole call, because files that fit one by one may not fit
      // together. An entry without a file counts as 0, so 300, none and 200 ask for 500.
      const sizes = content.map(({ media }) => media?.file_size ?? 0)
      requireSpaceOn(
        context,
        [cardOf(db, cardUid).timelineUid],
        sizes.reduce((sum, size) => sum + size, 0),
      )
      // Drawn once, before the loop, so that all files of this call are reserved under the same
      // key.
      const processKey = randomUUID()
      return db.atOnce(() =>
        content.map(({ albumCardMediaUid, mediaOrder, shouldCopyToTimeline, media, ...item }) => {
          // Has to be read before changeItem runs, which points the item at the new file and so
          // loses the old mediaUid.
          const replaced = albumCardMediaUid && itemsOf(db, [albumCardMediaUid])[0]?.mediaUid
          const file = media && reserveFile(db, user.uid, media, { processKey, replaced })
          const uid =
            albumCardMediaUid ??
            (addItems(db, [
              { ...item, cardUid, userUid: user.uid, position: mediaOrder, mediaUid: file?.uid },
            ])[0] as string)
          if (albumCardMediaUid) changeItem(db, uid, { ...item, mediaOrder }, file)
          // Comes after the item is written, since the copy is told nothing but its uid.
          if (shouldCopyToTimeline) copyToTimeline(context, [uid])
          const saved = itemsOf(db, [uid])[0] as Row
          return { ...saved, mediaOrder: saved.position, media: file ? slotOf(file, context) : null }
        }),
      )
    },

    updateAlbumCollectionMediaV3(_, { inputData }, context) {
      const { db, user } = context
      const { albumCollectionMediaUid: uid, media } = inputData
      const [item] = itemsOf(db, [uid])
      if (media) requireSpaceOn(context, [item?.timelineUid], media.file_size)
      return db.atOnce(() => {
        const file = media && reserveFile(db, user.uid, media, { replaced: item?.mediaUid })
        changeItem(db, uid, inputData, file)
        return { ...(itemsOf(db, [uid])[0] as Row), media: file ? slotOf(file, context) : null }
      })
    },

    reorderAlbumCollectionMediaV3: (_, { inputData: { albumContentToReorder } }, { db }) =>
      db.atOnce(() => {
        const order = albumContentToReorder.map((item) => ({ uid: item.albumCardContentUid, order: item.mediaOrder }))
        const [first] = itemsOf(
          db,
          order.map(({ uid }) => uid),
        )
        // The whole card is read, not just the items that were sent, since positions are written
        // anew from 0. The rowid settles ties, as when two items were both uploaded with
        // mediaOrder 0.
        const all = db.all`
          SELECT uid FROM albumItems WHERE cardUid = ${first?.cardUid} AND deletedAt IS NULL ORDER BY position, rowid`
        const uids = reordered(all, order)
        for (const [i, uid] of uids.entries()) db.run`UPDATE albumItems SET position = ${i} WHERE uid = ${uid}`
        touchItems(db, uids)
        return { uid: first?.cardUid }
      }),

    bulkDeleteAlbumContent: (_, { albumContentUuids }, { db }) => db.atOnce(() => deleteItems(db, albumContentUuids)),
    bulkDeleteMediaV2: (_, { inputData }, { db }) =>
      db.atOnce(() => deleteItems(db, inputData.albumCollectionTimelineUids)),

    copyToTimelineV2: (_, { inputData }, context) =>
      context.db.atOnce(() => {
        copyToTimeline(context, inputData.albumCollectionTimelineUids)
        return true
      }),

    copyToAlbumV4: (_, { inputData: { albumCollectionUid: cardUid, postUid } }, { db, user }) =>
      db.atOnce(() => {
        const { timelineUid } = cardOf(db, cardUid)
        // The post must be on the card's own Timeline; one from elsewhere is refused just like one
        // that is deleted.
        const post = db.get`
          SELECT * FROM posts WHERE uid = ${postUid} AND timelineUid = ${timelineUid} AND deletedAt IS NULL`
        if (!post) throw new Refusal(refusals.contentNotExist)
        // An item that was deleted from the card does not count, so its post can be copied there
        // again.
        const copy = db.get`
          SELECT 1 FROM albumItems WHERE cardUid = ${cardUid} AND postUid = ${postUid} AND deletedAt IS NULL`
        if (copy) throw new Refusal(refusals.alreadyCopied)
        const tags = db.all`SELECT name FROM postTags WHERE postUid = ${postUid} ORDER BY rowid`
        const { date, caption, location, content: journalText, duration, mediaUid } = post
        // What follows the last colon gets the prefix of albums: photo and brisvale:photo both
        // become brisvale:photo.
        const type = `brisvale:${post.type.split(':').pop()}`
        if (!itemTypes.includes(type)) throw new Refusal('This kind of post does not go into albums')
        // The item takes over the mediaUid of the post, so both show one file and nothing is
        // reserved.
        const [uid] = addItems(db, [
          {
            ...{ cardUid, userUid: user.uid, type, date, caption, location, journalText, duration, mediaUid, postUid },
            tags: tags.map(({ name }) => name),
          },
        ])
        touchPostsOfItems(db, [uid as string])
        return { uid }
      }),
  },

  Subscription: {
    fileCompressedForAlbumCardContentV2: listen(
      'processed',
      (mediaUid, { timelineUid }, context) => itemsOn(context, timelineUid, mediaUid).length > 0,
      (mediaUid, { timelineUid }, context) => ({
        ...showFiles(context, [mediaUid]).get(mediaUid),
        albumCollectionsTimeline: itemsOn(context, timelineUid, mediaUid),
      }),
    ),
  },

  CompressedAlbumItem: {
    publisherUid: ({ userUid }) => userUid,
    timeline: ({ timelineUid }) => ({ uid: timelineUid }),
    albumCollection: ({ cardUid, albumUid }) => ({ uid: cardUid, album: { uid: albumUid } }),
  },
}

/** The items of a Timeline's albums that show a file to the caller. */
const itemsOn = (context: Context, timelineUid: string, mediaUid: string) =>
  itemsShowing(context, { files: [mediaUid] }).filter((item) => item.timelineUid === timelineUid)

const itemTypes = ['brisvale:photo', 'brisvale:video', 'brisvale:audio', 'brisvale:journal']

/**
 * Null leaves a field as it is. A mediaOrder of 0 is a value like any other and moves the item to
 * the front.
 */
interface Changes {
  date?: string | null
  caption?: string | null
  location?: string | null
  journalText?: string | null
  tags?: readonly string[] | null
  mediaOrder?: number
  /**
   * Wins over a new file: when both are given, mediaUid becomes NULL.
   */
  deleteMedia?: boolean | null
}

/** Changes what is given. The present file stays until the one that replaces it has arrived. */
function changeItem(db: Database, uid: string, changes: Changes, file?: Row | null) {
  const { date, caption, location, journalText, tags, mediaOrder, deleteMedia } = changes
  db.run`
    UPDATE albumItems SET date = coalesce(${date && momentOf(date)}, date),
      caption = coalesce(${caption}, caption), location = coalesce(${location}, location),
      journalText = coalesce(${journalText}, journalText), position = coalesce(${mediaOrder}, position),
      mediaUid = iif(${!!deleteMedia}, NULL, coalesce(${file?.uid}, mediaUid))
    WHERE uid = ${uid}`
  // An empty list passes this check and goes to tagItem; a missing one leaves the tags alone.
  if (tags) tagItem(db, uid, tags)
  touchItems(db, [uid])
  touchPostsOfItems(db, [uid])
}
