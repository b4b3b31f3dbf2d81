/*
 * Creates, renames, reorders and deletes the cards of albums, and works out the fields of a card
 * that are not stored as the API wants them. Changes are written first and touched after, so that
 * those who hold older data can tell what is new. The field resolvers take a card's row and look
 * up its milestone, subject and album when these are asked for.
 */
import type { Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { tellOfChanges } from '../posts/records.ts'
import { coverUrl, knownCover } from './covers.ts'
import { createCard } from './create.ts'
import { milestoneCards } from './milestones/index.ts'
import { cardOf, deleteCards, reordered, touchCards, touchPostsIn } from './records.ts'
import { colorsOf, nameOf } from './show.ts'

/** The cards of albums. */
export const cards: Resolvers = {
  Mutation: {
    createAlbumCollectionV3: (_, { inputData: { name, albumUid, defaultAvatarUid: cover } }, { db }) =>
      cardOf(db, createCard(db, { name, albumUid, coverUid: cover && knownCover(cover) })),

    updateAlbumCollectionV2(_, { inputData: { uid, name, defaultAvatarUid } }, context) {
      const { db } = context
      const before = cardOf(db, uid)
      // A name that comes back as it was shown leaves the stored one alone, and without a new
      // cover the old one stays.
      db.run`
        UPDATE albumCards SET name = ${name === nameOf(before, context) ? before.name : name},
          coverUid = ${defaultAvatarUid ? knownCover(defaultAvatarUid) : before.coverUid}
        WHERE uid = ${uid}`
      touchCards(db, [uid])
      touchPostsIn(db, [uid])
      tellOfChanges(context, before.timelineUid)
      return cardOf(db, uid)
    },

    /** Cards that somebody has deleted meanwhile are passed over. */
    reorderAlbumCardsV2(_, { inputData: { albumUid, albumCollections } }, { db }) {
      const order = albumCollections.map(({ albumCollectionUid: uid, order }) => ({ uid, order }))
      // Deleted cards are left out here, so they get no new position; the others are numbered from
      // 0 without gaps.
      const all = db.all`
        SELECT uid FROM albumCards WHERE albumUid = ${albumUid} AND deletedAt IS NULL ORDER BY position, rowid`
      const uids = reordered(all, order)
      for (const [i, uid] of uids.entries()) db.run`UPDATE albumCards SET position = ${i} WHERE uid = ${uid}`
      touchCards(db, uids)
      return true
    },

    detachAlbumCollectionFromTimelineV2(_, { inputData: { albumCollectionUid: uid } }, context) {
      deleteCards(context, [uid])
      return { uid }
    },
  },

  AlbumCollection: {
    name: (card, _, context) => nameOf(card, context),
    isReserved: ({ milestone }) => Number(!!milestone),
    isPromptable: ({ milestone }) => Number(!!milestone),
    subjectType: ({ timelineUid }, _, { db }) =>
      db.get`SELECT type FROM subjects WHERE timelineUid = ${timelineUid}`?.type,
    // Null for a card without a milestone, and for a key that milestoneCards does not know. A
    // start of 0 stays 0, as just null and undefined are replaced.
    age_start: ({ milestone }) => milestoneCards.find(({ key }) => key === milestone)?.from ?? null,
    age_end: ({ milestone }) => milestoneCards.find(({ key }) => key === milestone)?.to ?? null,
    order: ({ position }) => position,
    coverUrl: (card, _, context) => coverUrl(card, context),
    album({ albumUid }, _, context) {
      const album = context.db.get`SELECT * FROM albums WHERE uid = ${albumUid}` as Row
      // The order matters: colors and the shown name come after the row and replace its own
      // values.
      return { ...album, ...colorsOf(album), name: nameOf(album, context) }
    },
  },
}
