/*
 * Answers the app's requests about films: which templates there are, which films the user has, and
 * ordering, deleting and marking them as seen. Making a film happens elsewhere: orderFilm gives a
 * token at once, and the subscription passes on the film's row when filmed is published. The
 * queries and changes on studioVideos are bound to the user's uid, so the uid of somebody else's
 * film changes no row here.
 */
import { listen } from '../api/listen.ts'
import type { Context } from '../context.ts'
import { forgetLeftovers } from '../data/cleanup.ts'
import type { Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { now } from '../time.ts'
import { orderFilm } from './order.ts'
import { payBack } from './payment.ts'
import { accountPhotos } from './photos.ts'
import { surprise } from './surprise.ts'
import { templatesFor } from './templates/catalogue.ts'
import { showTemplate } from './templates/show.ts'

/** How long a film that could not be made stays listed, for devices that were away. */
const aWeek = 7 * 24 * 3600

/** Short films that are made of the family's photos. */
export const videos: Resolvers = {
  Query: {
    getStudioTemplatesV2: (_, __, context) => templatesFor(context.user.referredBy).map(showTemplate(context)),

    getStudioVideosV2(_, __, context) {
      const { db, user, storage } = context
      surprise(context, user.uid) // whoever looks has often just come to the end of the first run
      // The LEFT JOIN keeps films that have no file yet. A surprise stays hidden until it is
      // ready, so that it isn't given away, and a failed film drops out after a week. The filter
      // then removes films whose file is recorded but no longer in storage.
      return db.all`
        SELECT studioVideos.*, key FROM studioVideos LEFT JOIN media ON media.uid = mediaUid
        WHERE studioVideos.userUid = ${user.uid} AND NOT (status <> 'ready' AND isSurpriseVideo)
          AND (status <> 'failed' OR studioVideos.createdAt > ${now(-aWeek)})
        ORDER BY studioVideos.createdAt DESC`.filter(({ key }) => !key || storage.has(key))
    },

    getAccountPhotosV2: (_, __, context) => accountPhotos(context),
  },

  Mutation: {
    requestVideoForAccountV2(_, { inputData }, context) {
      return { message: 'The film is being made', processToken: orderFilm(context, inputData), status: 'generating' }
    },

    deleteStudioVideoV2(_, { accountVideoUid: uid }, { db, user, filming }) {
      // A film that still has a row in studioWork is unfinished, and its gems go back. This has to
      // be read before the film is deleted, because the join finds nothing afterwards.
      const unmade = db.get`
        SELECT paidGems FROM studioWork JOIN studioVideos ON uid = videoUid WHERE uid = ${uid} AND userUid = ${user.uid}`
      if (unmade) payBack(db, user.uid, uid, unmade.paidGems)
      db.run`DELETE FROM studioVideos WHERE uid = ${uid} AND userUid = ${user.uid}`
      forgetLeftovers(db)
      filming.dropDeleted()
      return { message: 'The film is deleted', status: 'deleted' }
    },

    markStudioVideosAsSeenV2(_, { accountVideoUuids }, { db, user }) {
      // The uids arrive as a JSON array. Those that belong to somebody else match no row and are
      // passed over.
      const films = db.all`
        UPDATE studioVideos SET isSeen = 1
        WHERE userUid = ${user.uid} AND uid IN (SELECT value FROM json_each(${accountVideoUuids}))
        RETURNING isSurpriseVideo`
      // A surprise that was seen is a film like any other, and stays without its Timeline.
      if (films.some(({ isSurpriseVideo }) => isSurpriseVideo)) {
        db.run`UPDATE studioSurprises SET timelineUid = NULL WHERE userUid = ${user.uid}`
      }
      return { message: 'The films are marked', status: 'seen' }
    },
  },

  Subscription: {
    studioVideoGeneratingResultV2: listen(
      'filmed',
      () => true,
      (uid, _, { db }) => db.get`SELECT * FROM studioVideos WHERE uid = ${uid}`,
    ),
  },

  StudioVideo: {
    accountUid: ({ userUid }, _, { db }) => db.get`SELECT accountUid FROM users WHERE uid = ${userUid}`?.accountUid,
    videoUrl: (video, _, context) => fileOf(video, '', context),
    thumbnailUrl: (video, _, context) => fileOf(video, '_thumbnail.jpg', context),
    animatedThumbnailUrl: (video, _, context) => fileOf(video, '_moving.webp', context),
  },
}

/**
 * The pictures lie next to the film under the same name: evening.mp4 has evening_thumbnail.jpg and
 * evening_moving.webp. Gives null as long as the film has no media record; whether the file is
 * there isn't checked.
 */
function fileOf({ mediaUid }: Row, ending: string, { db, storage, origin }: Context): string | null {
  const film = mediaUid && db.get`SELECT key FROM media WHERE uid = ${mediaUid}`
  if (!film) return null
  return storage.address(origin, ending ? film.key.replace('.mp4', ending) : film.key)
}
