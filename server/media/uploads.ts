import { randomUUID } from 'node:crypto'
import { touchAlbumsOfMedia } from '../albums/records.ts'
import { Refusal } from '../api/refusal.ts'
import type { Row } from '../database.ts'
import type { PostMediaInput, Resolvers, SaveLinkGraphqlV3 } from '../generated.ts'
import { createPosts, livePost, type NewPost, showPosts, touchPostsOfMedia } from '../posts/records.ts'
import type { Context } from '../service.ts'
import { reserveFile, showFiles, slotOf } from './files.ts'
import { requireSpaceOn } from './space.ts'

/** New posts, and the way of their files into the storage. */
export const uploads: Resolvers = {
  Query: {
    getNewPreSignedUrlV2(_, { inputData }, context) {
      const media = context.db.get`SELECT * FROM media WHERE uid = ${inputData.mediaUid}` as Row
      if (media.isStored) throw new Refusal('The file has already arrived')
      return { ...slotOf(media, context), mediaUid: media.uid }
    },

    getOriginalMediaDataV2: (_, { query }, { db }) =>
      db.all`
        SELECT original_filename FROM media
        WHERE uid IN (SELECT mediaUid FROM posts WHERE timelineUid = ${query.timelineUid} AND deletedAt IS NULL)
        ORDER BY createdAt, uid LIMIT ${query.take} OFFSET ${query.skip}`,
  },

  Mutation: {
    createPostsV3(_, { inputData: { metadata, posts } }, context) {
      const { db, user } = context
      const timelines = metadata.map(({ timelineUid }) => timelineUid)
      requireSpaceOn(context, timelines, total(posts.map(({ media }) => media.file_size)))
      const processKey = randomUUID()
      return db.atOnce(() => {
        const files = posts.map(({ media }) => reserveFile(db, user.uid, media, processKey))
        const uids = createPosts(
          context,
          posts.flatMap((post, i) =>
            timelines.map((timelineUid) => ({ ...post, timelineUid, userUid: user.uid, mediaUid: files[i]?.uid })),
          ),
        )
        return files.map((file, i) => ({
          ...slotOf(file, context),
          posts: uids
            .slice(i * timelines.length, (i + 1) * timelines.length)
            .map((uid) => ({ uid, date: (livePost(db, uid) as Row).date })),
        }))
      })
    },

    createJournalPostV3: (_, { inputData }, context) => createPost(context, inputData, inputData.media),
    createAudioPostV3: (_, { inputData }, context) => createPost(context, inputData, inputData.media),
    createMeasurementPostV2: (_, { inputData }, context) => createPost(context, inputData),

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
    fileCompressedForMultipleTimelinesV2: {
      subscribe: (_, { timelineUids }, { events, user }) =>
        events.subscribe(user.uid, 'compressed', (file: CompressedFile) =>
          file.timelineUids.some((timelineUid) => timelineUids.includes(timelineUid)),
        ) as never,
      resolve: (file: unknown, { timelineUids }: { timelineUids: string[] }, context: Context) => {
        const { mediaUid, timelineUids: open } = file as CompressedFile
        const posts = context.db.all`
          SELECT uid, date, userUid AS publisherUid, type, timelineUid FROM posts
          WHERE mediaUid = ${mediaUid} AND deletedAt IS NULL`
        return {
          ...showFiles(context, [mediaUid]).get(mediaUid),
          posts: posts.filter(({ timelineUid }) => open.includes(timelineUid) && timelineUids.includes(timelineUid)),
        } as never
      },
    },
  },
}

interface CompressedFile {
  mediaUid: string
  /** Where the listening user sees it. */
  timelineUids: string[]
}

const total = (sizes: readonly number[]) => sizes.reduce((sum, size) => sum + size, 0)

/** One post, with the place for its file if it is to have one. */
function createPost(context: Context, post: Omit<NewPost, 'userUid'>, media?: PostMediaInput | null) {
  const { db, user } = context
  if (media) requireSpaceOn(context, [post.timelineUid], media.file_size)
  return db.atOnce(() => {
    const file = media && reserveFile(db, user.uid, media)
    const [uid = ''] = createPosts(context, [{ ...post, userUid: user.uid, mediaUid: file?.uid }])
    const [created = {}] = showPosts(context, [livePost(db, uid) as Row])
    return { ...created, media: file ? [slotOf(file, context)] : [] }
  })
}

/**
 * Lets the posts and album items of arrived files show them, and has their variants derived. An app that lost the answer registers
 * again; the second time changes nothing.
 */
function register({ db, storage, processing }: Context, links: readonly SaveLinkGraphqlV3[]) {
  db.atOnce(() => {
    for (const link of links) {
      const media = db.get`SELECT * FROM media WHERE uid = ${link.mediaUid}` as Row
      if (storage.keyOf(link.file_path) !== media.key || !storage.has(media.key)) {
        throw new Refusal('The file is not in the storage')
      }
      if (media.isStored) continue
      db.run`UPDATE media SET isStored = 1 WHERE uid = ${media.uid}`
      touchPostsOfMedia(db, media.uid)
      touchAlbumsOfMedia(db, media.uid)
      processing.add(media.uid, link)
    }
  })
  processing.start()
}
