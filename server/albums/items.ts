/*
 * Answers the changes to the items in album cards: uploading, replacing media, ordering, deleting,
 * and copying between a card and the Timeline. New rows go through createItem and edits through
 * changeItem; both touch the item, which marks its card, album and linked post as changed. An item
 * is tied to its post by postUid, and copyToTimeline looks for posts that are there already before
 * it creates the rest. An upload stores its entries first, then copies them, then passes on the
 * moment they share.
 */
import { randomUUID } from 'node:crypto'
import { tellOfHappening } from '../activities/tell.ts'
import { listen } from '../api/listen.ts'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { recommendFor } from '../discover/recommendations.ts'
import type { Resolvers } from '../generated.ts'
import { reserveFile, showFiles, slotOf } from '../media/files.ts'
import { requireSpaceOn, requireSpaceToReplace } from '../media/space.ts'
import { createPosts } from '../posts/create.ts'
import { tellOfChanges } from '../posts/records.ts'
import { setTags, tagsOf } from '../remarks/remarks.ts'
import { momentOf, now } from '../time.ts'
import { copiesOf, correctCopies } from './copies.ts'
import { createItem, type ItemTexts } from './create.ts'
import { cardOf, deleteItems, itemOf, reordered, touchItems } from './records.ts'
import { itemsShowing } from './show.ts'

/** What is in the cards of albums: photos, videos, recordings and journal entries. */
export const items: Resolvers = {
  Mutation: {
    uploadBrisvaleContentV3(_, { inputData: { albumCollectionUid: cardUid, content } }, context) {
      const { db, user } = context
      const megabytes = content.reduce((sum, { media }) => sum + (media?.file_size ?? 0), 0)
      // The sum covers the whole batch and is handed over before any file is reserved; an entry
      // without media counts as 0.
      requireSpaceOn(context, [cardOf(db, cardUid).timelineUid], megabytes)
      const processKey = randomUUID()
      // One moment for the whole batch: createItem stores it as createdAt, and the calls at the
      // end get the same value.
      const addedAt = now()
      const toCopy: string[] = []
      const stored = content.map(
        ({ albumCardMediaUid, mediaOrder: position, shouldCopyToTimeline, media, ...entry }) => {
          // An entry with an id changes the item that is there; itemOf refuses if that one is
          // deleted.
          const before = albumCardMediaUid ? itemOf(db, albumCardMediaUid) : undefined
          const file = media && reserveFile(db, user.uid, media, { processKey, replaced: before?.mediaUid })
          if (before) {
            // Takes the row as it was before changeItem, because the post is compared with the
            // former mediaUid.
            if (file && shouldCopyToTimeline) showOnCopy(db, before, file)
            changeItem(context, before.uid, { ...entry, position }, file)
          }
          const uid =
            before?.uid ??
            createItem(db, { ...entry, cardUid, userUid: user.uid, position, mediaUid: file?.uid, addedAt })
          if (shouldCopyToTimeline) toCopy.push(uid)
          return { uid, media: file ? slotOf(file, context) : null }
        },
      )
      // Waits until every entry has its row, so that the posts are created in one call.
      copyToTimeline(context, toCopy)
      tellOfHappening(context, cardOf(db, cardUid).timelineUid, addedAt)
      recommendFor(context, cardUid, addedAt)
      // Read again, because copying may have set postUid since the row was stored.
      return stored.map(({ uid, media }) => ({ ...itemOf(db, uid), media }))
    },

    updateAlbumCollectionMediaV3(_, { inputData }, context) {
      const { db, user } = context
      const { albumCollectionMediaUid: uid, media } = inputData
      const before = itemOf(db, uid)
      if (media) requireSpaceToReplace(context, before.timelineUid, media.file_size, before.mediaUid)
      const file = media && reserveFile(db, user.uid, media, { replaced: before.mediaUid })
      // inputData holds more than the changes; changeItem picks out the fields it knows and leaves
      // the rest unused.
      changeItem(context, uid, inputData, file)
      return { ...itemOf(db, uid), media: file ? slotOf(file, context) : null }
    },

    reorderAlbumCollectionMediaV3(_, { inputData: { albumContentToReorder } }, { db }) {
      const order = albumContentToReorder.map((item) => ({ uid: item.albumCardContentUid, order: item.mediaOrder }))
      // The first item tells which card is meant, so an empty list gives nothing to start from.
      if (!order[0]) throw new Refusal('There is nothing to put in order')
      const { cardUid } = itemOf(db, order[0].uid)
      const all = db.all`
        SELECT uid FROM albumItems WHERE cardUid = ${cardUid} AND deletedAt IS NULL ORDER BY position, rowid`
      // Items of other cards drop out here. With a, b, c, d in the card and d asked for before b,
      // the places of b and d are filled in that order: a, d, c, b. Then the whole card is
      // numbered from 0 without gaps.
      const uids = reordered(all, order)
      for (const [i, uid] of uids.entries()) db.run`UPDATE albumItems SET position = ${i} WHERE uid = ${uid}`
      touchItems(db, uids)
      return { uid: cardUid }
    },

    bulkDeleteAlbumContent(_, { albumContentUuids }, context) {
      deleteItems(context, albumContentUuids)
      return true
    },
    bulkDeleteMediaV2(_, { inputData }, context) {
      deleteItems(context, inputData.albumCollectionTimelineUids)
      return true
    },

    copyToTimelineV2(_, { inputData }, context) {
      copyToTimeline(context, inputData.albumCollectionTimelineUids)
      return true
    },

    copyToAlbumV4(_, { inputData: { albumCollectionUid: cardUid, postUid } }, context) {
      const { db, user } = context
      const { timelineUid } = cardOf(db, cardUid)
      // The post must be on the same Timeline as the card; one from elsewhere is refused as if it
      // did not exist.
      const post = db.get`
        SELECT * FROM posts WHERE uid = ${postUid} AND timelineUid = ${timelineUid} AND deletedAt IS NULL`
      if (!post) throw new Refusal(ERROR_MESSAGE.CONTENT_NOT_EXIST)
      // A story has no file, and in SQL nothing equals NULL, so for it only postUid can show that
      // the card has it already. Deleted items do not count, so a post can be copied again after
      // its item is removed.
      const copy = db.get`
        SELECT 1 FROM albumItems
        WHERE cardUid = ${cardUid} AND (postUid = ${postUid} OR mediaUid = ${post.mediaUid}) AND deletedAt IS NULL`
      if (copy) throw new Refusal(ERROR_MESSAGE.ALREADY_COPIED)
      // Swaps whatever stands before the last colon: a type that ends in ':photo' becomes
      // 'brisvale:photo'.
      const type = `brisvale:${post.type.split(':').pop()}`
      if (!itemTypes.includes(type)) throw new Refusal('This kind of post does not go into albums')
      const tags = tagsOf(db, postUid)
      const { date, content: journalText, ...entry } = post
      const addedAt = now()
      // The spread comes first, so that the item is registered to whoever copies it and not to the
      // author of the post. The post's own uid comes along too, but createItem does not use it.
      const item = { ...entry, date, journalText, tags, cardUid, userUid: user.uid, type, postUid, addedAt }
      const uid = createItem(db, item)
      tellOfHappening(context, timelineUid, addedAt)
      recommendFor(context, cardUid, addedAt)
      return { uid }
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

interface Changes extends Partial<ItemTexts> {
  date?: string | null
  /** Milliseconds. */
  duration?: number | null
  tags?: readonly string[] | null
  position?: number
  deleteMedia?: boolean | null
}

/** What is left out stays as it is. */
function changeItem(context: Context, uid: string, changes: Changes, file?: Row | null) {
  const { db } = context
  // Looked up while the row is still as it was, and corrected once the UPDATE has run.
  const copies = copiesOf(db, uid)
  const { date, duration, tags, position, deleteMedia, ...texts } = changes
  const { caption, location, journalText, ...forgotten } = texts
  // Fails to compile when ItemTexts gains a field that is not taken out above, which would
  // otherwise be dropped in silence.
  forgotten satisfies Record<string, never>
  // coalesce treats null like a value left out, so null does not clear a field. Only deleteMedia
  // clears mediaUid, and it wins over a new file.
  db.run`
    UPDATE albumItems SET date = coalesce(${date && momentOf(date)}, date),
      caption = coalesce(${caption}, caption), location = coalesce(${location}, location),
      journalText = coalesce(${journalText}, journalText), duration = coalesce(${duration}, duration),
      position = coalesce(${position}, position),
      mediaUid = iif(${!!deleteMedia}, NULL, coalesce(${file?.uid}, mediaUid))
    WHERE uid = ${uid}`
  if (tags) setTags(db, uid, tags)
  correctCopies(context, uid, copies)
  touchItems(db, [uid])
  tellOfChanges(context, itemOf(db, uid).timelineUid)
}

/**
 * After a lost answer, an app sends its items again, with a new place for each file. Nothing comes to the former one any
 * more, for which the copy on the Timeline would wait.
 */
function showOnCopy(db: Database, { postUid, mediaUid }: Row, file: Row) {
  // Does nothing if the post shows another file by now, or if the former one has been stored after
  // all.
  db.run`
    UPDATE posts SET mediaUid = ${file.uid}
    WHERE uid = ${postUid} AND mediaUid IN (SELECT uid FROM media WHERE uid = ${mediaUid} AND NOT isStored)`
}

/** Shows items on their Timeline too, unless they are there already. */
function copyToTimeline(context: Context, uids: readonly string[]) {
  const { db, user } = context
  const files = uids.flatMap((uid) => itemOf(db, uid).mediaUid ?? [])
  // Both links must come before the filter below, or an item whose photo or story is on the
  // Timeline already would get a second post.
  linkToPosts(db, files)
  linkStories(db, uids)
  // Read afresh to see the links just made. The Set keeps an id that was sent twice from making
  // two posts.
  const items = [...new Set(uids)].map((uid) => itemOf(db, uid)).filter(({ postUid }) => !postUid)
  const posts = createPosts(
    context,
    items.map(({ timelineUid, type, date, journalText: content, ...item }) => {
      const tags = tagsOf(db, item.uid)
      return { ...item, timelineUid, type, date, content, tags, userUid: user.uid }
    }),
  )
  // The new ids are matched by place: posts[i] belongs to items[i], so the order must not change
  // in between.
  for (const [i, { uid }] of items.entries()) db.run`UPDATE albumItems SET postUid = ${posts[i]} WHERE uid = ${uid}`
  // Now the new posts can be found as well. If a photo is in cards A and B and is copied from A,
  // this links the item in B, which had no post to find before.
  linkToPosts(db, files)
  touchItems(db, uids)
}

/** Several folders can hold the same photo. All of them know when it comes back to their Timeline from one. */
function linkToPosts(db: Database, files: readonly string[]) {
  // Joins each post to the cards of its own Timeline, and takes only items without a link, so a
  // second run leaves earlier links alone.
  const items = db.all`
    UPDATE albumItems SET postUid = posts.uid
    FROM posts JOIN albums USING (timelineUid) JOIN albumCards ON albumUid = albums.uid
    WHERE cardUid = albumCards.uid AND albumItems.mediaUid = posts.mediaUid
      AND albumItems.mediaUid IN (SELECT value FROM json_each(${files}))
      AND postUid IS NULL AND posts.deletedAt IS NULL AND albumItems.deletedAt IS NULL
    RETURNING uid`
  touchItems(
    db,
    items.map(({ uid }) => uid),
  )
}

/** A story without a photo has no file. It is the one on the Timeline if it has the same words and the same moment. */
function linkStories(db: Database, uids: readonly string[]) {
  // The words are compared with =, so a story without any matches nothing; the captions with IS,
  // so two missing ones count as equal. Where no post fits, the subquery gives NULL and postUid
  // stays empty.
  db.run`
    UPDATE albumItems SET postUid = (
      SELECT posts.uid FROM posts JOIN albums USING (timelineUid) JOIN albumCards ON albumUid = albums.uid
      WHERE albumCards.uid = cardUid AND posts.mediaUid IS NULL AND posts.deletedAt IS NULL
        AND posts.date = albumItems.date AND content = journalText AND posts.caption IS albumItems.caption)
    WHERE uid IN (SELECT value FROM json_each(${uids})) AND postUid IS NULL AND mediaUid IS NULL`
}
