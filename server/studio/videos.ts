import { randomUUID } from 'node:crypto'
import { spendGems } from '../accounts/gems.ts'
import { listen } from '../api/listen.ts'
import { Refusal } from '../api/refusal.ts'
import { forgetLeftovers } from '../cleanup.ts'
import type { Context } from '../context.ts'
import type { Row } from '../database.ts'
import type { RequestVideoGeneratingGraphqlV2, Resolvers } from '../generated.ts'
import { now } from '../time.ts'
import { accountPhotos, ownPhotoAt } from './photos.ts'
import { templatesFor } from './templates/catalogue.ts'
import { readEntries } from './templates/entries.ts'
import { showTemplate } from './templates/show.ts'

/** Short films that are made of the family's photos. */
export const videos: Resolvers = {
  Query: {
    getStudioTemplatesV2: (_, __, context) => templatesFor(context.user.referredBy).map(showTemplate(context)),

    getStudioVideosV2: (_, __, { db, user }) =>
      db.all`SELECT * FROM studioVideos WHERE userUid = ${user.uid} AND status <> 'failed' ORDER BY createdAt DESC`,

    getAccountPhotosV2: (_, __, context) => accountPhotos(context),
  },

  Mutation: {
    requestVideoForAccountV2(_, { inputData }, context) {
      const uid = order(context, inputData)
      return { message: 'The film is being made', processToken: uid, status: 'generating' }
    },

    deleteStudioVideoV2(_, { accountVideoUid }, { db, user, filming }) {
      db.run`DELETE FROM studioVideos WHERE uid = ${accountVideoUid} AND userUid = ${user.uid}`
      forgetLeftovers(db)
      filming.check()
      return { message: 'The film is deleted', status: 'deleted' }
    },

    markStudioVideosAsSeenV2(_, { accountVideoUuids }, { db, user }) {
      db.run`
        UPDATE studioVideos SET isSeen = 1, goesWith = NULL
        WHERE userUid = ${user.uid} AND uid IN (SELECT value FROM json_each(${accountVideoUuids}))`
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

function fileOf({ mediaUid }: Row, ending: string, { db, storage, origin }: Context): string | null {
  const film = mediaUid && db.get`SELECT key FROM media WHERE uid = ${mediaUid}`
  if (!film) return null
  return storage.address(origin, ending ? film.key.replace('.mp4', ending) : film.key)
}

/** Takes the gems for a film and puts it into the queue, or does neither. */
function order(context: Context, { templateUid, storyboardId, videoTitle, data }: RequestVideoGeneratingGraphqlV2) {
  const { db, user } = context
  const template = templatesFor(user.referredBy).find((each) => each.uid === templateUid)
  if (!template || storyboardId !== template.uid) throw new Refusal('Template settings not found')
  const form = new Map(data.map(({ key, val }) => [key, val]))
  if (videoTitle != null) form.set('video_title', videoTitle)
  const entries = readEntries(context, template, form, (address) => ownPhotoAt(context, address))

  const uid = randomUUID()
  spendGems(db, user.uid, `film ${uid}`, template.priceGems)
  const photos = template.fields.filter(({ type }) => type === 'photo').map(({ key }) => key)
  const about = db.get`
    SELECT name FROM posts JOIN subjects USING (timelineUid)
    WHERE subjects.userUid = ${user.uid} AND deletedAt IS NULL
      AND posts.mediaUid IN (SELECT value FROM json_each(${photos.map((key) => entries[key])}))
    GROUP BY timelineUid ORDER BY count(*) DESC`
  db.run`
    INSERT INTO studioVideos (uid, userUid, templateUid, title, subjectName, createdAt)
    VALUES (${uid}, ${user.uid}, ${templateUid}, ${entries.video_title},
      ${entries.name ?? about?.name}, ${now()})`
  db.run`INSERT INTO studioWork (videoUid, entries, paidGems) VALUES (${uid}, ${JSON.stringify(entries)}, ${template.priceGems})`
  for (const key of photos) db.run`INSERT INTO studioPhotos VALUES (${uid}, ${key}, ${entries[key]})`
  context.events.publish(user.uid, 'filmed', uid)
  context.filming.start()
  return uid
}
