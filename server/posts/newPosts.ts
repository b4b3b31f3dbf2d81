/*
 * Creates posts and reserves a place for each file, so that the answer tells the client where to
 * send it. Space is checked first, then files are reserved, then createPosts writes the rows that
 * refer to them by mediaUid. The batch mutation puts every file on several timelines at once; the
 * other three share createPost.
 */
import { randomUUID } from 'node:crypto'
import type { Context } from '../context.ts'
import type { FileInput, Resolvers } from '../generated.ts'
import { reserveFile, slotOf } from '../media/files.ts'
import { requireSpaceOn } from '../media/space.ts'
import { createPosts, type NewPost } from './create.ts'
import { postOf } from './records.ts'
import { showPosts } from './show.ts'

/** New posts, with the places to which their files can be sent. */
export const newPosts: Resolvers = {
  Mutation: {
    createPostsV3(_, { inputData: { metadata, posts } }, context) {
      const { db, user } = context
      // A timeline named twice in the metadata gets one copy of each post.
      const timelines = [...new Set(metadata.map(({ timelineUid }) => timelineUid))]
      const megabytes = posts.reduce((sum, { media }) => sum + media.file_size, 0)
      requireSpaceOn(context, timelines, megabytes)
      const processKey = randomUUID()
      const files = posts.map(({ media }) => reserveFile(db, user.uid, media, { processKey }))
      // Ids come back file by file, and within a file timeline by timeline. With 2 files and 3
      // timelines, ids 0 to 2 belong to the first file and 3 to 5 to the second, which the slice
      // below relies on.
      const uids = createPosts(
        context,
        posts.flatMap((post, i) =>
          timelines.map((timelineUid) => ({ ...post, timelineUid, userUid: user.uid, mediaUid: files[i]?.uid })),
        ),
      )
      return files.map((file, i) => ({
        ...slotOf(file, context),
        posts: uids.slice(i * timelines.length, (i + 1) * timelines.length).map((uid) => postOf(db, uid)),
      }))
    },

    createJournalPostV3: (_, { inputData }, context) => createPost(context, inputData, inputData.media),
    createAudioPostV3: (_, { inputData }, context) => createPost(context, inputData, inputData.media),
    createMeasurementPostV2: (_, { inputData }, context) => createPost(context, inputData),
  },
}

/** One post, with the place for its file if it is to have one. */
function createPost(context: Context, post: Omit<NewPost, 'userUid'>, media?: FileInput | null) {
  const { db, user } = context
  if (media) requireSpaceOn(context, [post.timelineUid], media.file_size)
  const file = media && reserveFile(db, user.uid, media)
  // One post in gives one id out; the default is there for the type.
  const [uid = ''] = createPosts(context, [{ ...post, userUid: user.uid, mediaUid: file?.uid }])
  const [created] = showPosts(context, [postOf(db, uid)])
  // The media in the answer is the list of upload slots, empty for a post without a file.
  return { ...created, media: file ? [slotOf(file, context)] : [] }
}
