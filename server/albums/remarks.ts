/*
 * Answers the comment, like and tag operations on album items by passing the item's uid to the
 * general functions for remarks. The mutations also touch the item concerned, and a new comment or
 * like is told of on the Timeline the item belongs to.
 */
import { tellOfHappening } from '../activities/tell.ts'
import type { Resolvers } from '../generated.ts'
import { addComment, commentsPage, likesPage, removeComment, tagsPage, toggleLike } from '../remarks/remarks.ts'
import { itemOf, touchItems } from './records.ts'

/** What people say and feel about what is in the albums, and the words under which they file it. */
export const remarksOnItems: Resolvers = {
  Query: {
    getAlbumComments: (_, { inputData }, { db }) => commentsPage(db, inputData.albumPostUid, inputData),
    getAlbumLikes: (_, { inputData }, { db }) => likesPage(db, inputData.albumPostUid, inputData),
    getAlbumTags(_, { inputData }, context) {
      // `own` is sent under the name `albumTags`; the other fields of the page go out unchanged.
      const { own: albumTags, ...page } = tagsPage(context, inputData.albumPostUid, inputData)
      return { ...page, albumTags }
    },
  },

  Mutation: {
    createAlbumCollectionCommentV2(_, { inputData: { albumCollectionTimelineUid: uid, text } }, context) {
      touchItems(context.db, [uid])
      const comment = addComment(context, uid, text)
      tellOfHappening(context, itemOf(context.db, uid).timelineUid, comment.created_at)
      return comment
    },

    removeAlbumCollectionCommentV2(_, { commentUid }, { db }) {
      const itemUid = removeComment(db, commentUid)
      // Which item it was is known only from the removal. Without one nothing is touched, and the
      // answer is true all the same.
      if (itemUid) touchItems(db, [itemUid])
      return true
    },

    albumContentLikeV2(_, { inputData: { albumCollectionTimelineUid: uid } }, context) {
      const likedAt = toggleLike(context, uid)
      touchItems(context.db, [uid])
      // A toggle that gives no moment still touches the item, but nobody is told.
      if (likedAt) tellOfHappening(context, itemOf(context.db, uid).timelineUid, likedAt)
      return { uid }
    },
  },
}
