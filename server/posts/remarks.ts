/*
 * Answers the API's questions about comments, likes and tags on a post by handing them to the
 * functions in ../remarks, which know the post just by its uid. The mutations also call touchPosts
 * on the post concerned. A new comment or like then goes to tellOfHappening with its own time and
 * the Timeline that postOf finds.
 */
import { tellOfHappening } from '../activities/tell.ts'
import type { Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { addComment, commentsPage, likesPage, removeComment, tagsPage, toggleLike } from '../remarks/remarks.ts'
import { postOf, touchPosts } from './records.ts'

/** Nobody changes what they have said, or liked. */
const neverChanged = { updated_at: ({ created_at }: Row) => created_at }

/** What people say and feel about posts, and the words under which they file them. */
export const remarksOnPosts: Resolvers = {
  Query: {
    getTimelineComments: (_, { inputData }, { db }) => commentsPage(db, inputData.postUid, inputData),
    getTimelineLikes: (_, { inputData }, { db }) => likesPage(db, inputData.postUid, inputData),
    getTimelineTags(_, { inputData }, context) {
      const { own: postTags, ...page } = tagsPage(context, inputData.postUid, inputData)
      return { ...page, postTags }
    },
  },

  Mutation: {
    createCommentV2(_, { inputData: { postUid, text } }, context) {
      touchPosts(context.db, [postUid])
      const comment = addComment(context, postUid, text)
      tellOfHappening(context, postOf(context.db, postUid).timelineUid, comment.created_at)
      return comment
    },

    deleteCommentV2(_, { commentUid }, { db }) {
      // A comment that is already gone gives no post id, so nothing is touched and the answer is
      // still true.
      const postUid = removeComment(db, commentUid)
      if (postUid) touchPosts(db, [postUid])
      return true
    },

    likeV2(_, { inputData: { postUid: uid } }, context) {
      const likedAt = toggleLike(context, uid)
      touchPosts(context.db, [uid])
      // Taking a like back gives no time: the post has been touched all the same, but nothing is
      // told.
      if (likedAt) tellOfHappening(context, postOf(context.db, uid).timelineUid, likedAt)
      return { uid }
    },
  },

  Comment: neverChanged,
  Like: neverChanged,
}
