/*
 * Serves the pages, colors and changes of albums, and lets people create, restyle, reorder, hide
 * and delete them. Queries hand over to tree.ts or cut a piece from the palette. Mutations write
 * the row, then touch the albums, cards or posts that show it, so that the change is picked up
 * there too; both ways of changing privacy end in setPrivacy.
 */
import type { Context } from '../context.ts'
import type { FileInput, Resolvers } from '../generated.ts'
import { choosePicture, pictureSlot } from '../media/pictures.ts'
import { tellOfChanges } from '../posts/records.ts'
import { isOwner } from '../subjects/permissions.ts'
import { now } from '../time.ts'
import { colorOf, colors } from './colors.ts'
import { knownCover } from './covers.ts'
import { createAlbum } from './create.ts'
import { albumOf, cardsIn, deleteAlbum, reordered, touchAlbums, touchCards, touchPostsIn } from './records.ts'
import { nameOf } from './show.ts'
import { albumChanges, albumsPage, itemsPage } from './tree.ts'

/** The albums of every Timeline. */
export const albums: Resolvers = {
  Query: {
    getAlbumAndCardsData: (_, { inputData }, context) => albumsPage(context, inputData),
    getAlbumContentData: (_, { inputData }, context) => itemsPage(context, inputData),
    getAlbumUpdates: (_, { inputData }, context) => albumChanges(context, inputData),

    getColors: (_, { query }) => colors.slice(query.skip, query.skip + query.take),
  },

  Mutation: {
    createAlbum(_, { inputData }, context) {
      const { name, type, colorId, timelineId: timelineUid, isPublic, coverId, media } = inputData
      // Colors are looked up while the arguments are put together, so an unknown colorId is
      // refused before an album exists. A type other than brisvale is stored as custom.
      const uid = createAlbum(context.db, {
        timelineUid,
        name,
        isPublic,
        type: type === 'brisvale' ? type : 'custom',
        colorId: colorOf(colorId).id,
        coverUid: coverId && knownCover(coverId),
        mediaUid: ownPicture(context, media),
      })
      return albumOf(context.db, uid)
    },

    updateAlbum(_, { inputData }, context) {
      const { id, name, colorId, coverId, media, flag } = inputData
      const { db } = context
      const before = albumOf(db, id)
      // A chosen cover takes the place of the album's own picture. Without one, a new picture is
      // used, and failing that the present one stays.
      const mediaUid = coverId ? null : (ownPicture(context, media, before.mediaUid) ?? before.mediaUid)
      // If the name comes back just as it was shown, the stored name is kept, even where nameOf
      // shows something different from what is stored.
      db.run`
        UPDATE albums SET name = ${name === nameOf(before, context) ? before.name : name},
          colorId = ${colorOf(colorId).id}, mediaUid = ${mediaUid},
          coverUid = ${coverId ? knownCover(coverId) : before.coverUid}
        WHERE uid = ${id}`
      setPrivacy(context, id, flag)
      touchCards(db, cardsIn(db, id)) // they carry its color
      return albumOf(db, id)
    },

    /** Albums that are private to somebody else keep their places. */
    reorderAlbumsV2(_, { inputData: { timelineUid, albums } }, context) {
      const { db } = context
      const order = albums.map(({ albumUid: uid, order }) => ({ uid, order }))
      for (const { uid } of order) albumOf(db, uid)
      const all = db.all`
        SELECT uid, isPublic FROM albums WHERE timelineUid = ${timelineUid} AND deletedAt IS NULL
        ORDER BY position, rowid`
      // Owners may move every album of the Timeline, others just the public ones. Entries for
      // albums out of the caller's sight are dropped below, while the full list still goes to
      // reordered, so that these albums keep their places.
      const seen = isOwner(context, timelineUid) ? all : all.filter(({ isPublic }) => isPublic)
      const uids = reordered(
        all,
        order.filter(({ uid }) => seen.some((album) => album.uid === uid)),
      )
      for (const [i, uid] of uids.entries()) db.run`UPDATE albums SET position = ${i} WHERE uid = ${uid}`
      touchAlbums(db, uids)
      return true
    },

    detachAlbumFromTimelineV2(_, { inputData }, context) {
      deleteAlbum(context, inputData.albumUid)
      return true
    },

    updateAlbumPrivacyV2(_, { inputData: { albumUid, flag } }, context) {
      setPrivacy(context, albumUid, flag)
      return true
    },
  },

  ChangedAlbum: {
    id: ({ uid }) => uid,
    media(album, _, context) {
      const slot = pictureSlot(album, _, context)
      return slot?.preSignedUrl ? [{ ...slot, id: slot.uid }] : []
    },
  },
}

/**
 * A file counts as a picture just when it has an original_filename; otherwise choosePicture is
 * given null.
 */
const ownPicture = (context: Context, media?: FileInput | null, replaced?: string) =>
  choosePicture(context, { photo: media?.original_filename ? media : null }, replaced)

/** Whoever looks at an album that is private from now on sees it leave at once. */
function setPrivacy(context: Context, uid: string, isPublic: number) {
  const { db } = context
  // SQL reads the old row on the right side, so isPublic there is still the former value: going
  // from 0 to 1 sets openedAt, while 1 to 1 and 1 to 0 keep it.
  db.run`
    UPDATE albums SET isPublic = ${isPublic}, openedAt = iif(isPublic < ${isPublic}, ${now()}, openedAt)
    WHERE uid = ${uid}`
  touchPostsIn(db, cardsIn(db, uid))
  touchAlbums(db, [uid])
  // Comes last, when the album and the posts in its cards are already touched.
  tellOfChanges(context, albumOf(db, uid).timelineUid)
}
