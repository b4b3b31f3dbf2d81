/*
 * Sends the requests about comments, likes and tags of posts, and turns their failures into values
 * instead of throwing. A method gives data or true when it worked, and a string when the server
 * refused for one of the reasons in `refusals`. Other failures end as undefined or, for deleting
 * and liking, as false, so callers must tell a string from data before they use it. New comments
 * go through commentOnce, which is handed the means to send and to look up, so that a lost answer
 * does not lead to a second comment.
 */
import { request } from '@/api/client'
import { knownFailure } from '@/api/failures'
import type { GetPaginatedCommentsArgsGraphql, GetPaginatedLikesArgsGraphql } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE } from '@/store'
import { commentOnce, type WrittenComment } from '../commentOnce'
import { MAX_TAGS, withSuggestions } from './tags'

/**
 * The new comment carries its uid as `id`, while the lists below call it `uid`.
 */
const createCommentV2 = graphql(`
  mutation createCommentV2($inputData: CommentInputGraphqlV2!) {
    createCommentV2(inputData: $inputData) {
      id: uid
      userUid
      text
      created_at
    }
  }
`)

const deleteCommentV2 = graphql(`
  mutation deleteCommentV2($commentUid: String!) {
    deleteCommentV2(commentUid: $commentUid)
  }
`)

const likeV2 = graphql(`
  mutation likeV2($inputData: CreateLikesGraphqlV2!) {
    likeV2(inputData: $inputData) {
      uid
    }
  }
`)

/**
 * The field inside has another name than the query, and the tests order its failures by the name
 * of the field.
 */
const getTimelinePostComments = graphql(`
  query getTimelinePostComments($inputData: GetPaginatedCommentsArgsGraphql!) {
    getTimelineComments(inputData: $inputData) {
      comments {
        uid
        text
        userUid
        created_at
      }
      itemCount
    }
  }
`)

const getTimelinePostLikes = graphql(`
  query getTimelinePostLikes($inputData: GetPaginatedLikesArgsGraphql!) {
    getTimelineLikes(inputData: $inputData) {
      likes {
        uid
        userUid
        created_at
      }
      itemCount
    }
  }
`)

const getTimelineTags = graphql(`
  query getTimelineTags($inputData: GetTimelinePaginatedTagsArgsGraphql!) {
    getTimelineTags(inputData: $inputData) {
      frequentlyUsed {
        tag {
          name
        }
      }
      lastUsed {
        tag {
          name
        }
      }
      postTags {
        tag {
          name
        }
      }
      itemCount
    }
  }
`)

const refusals = [ERROR_MESSAGE.POST_NOT_EXIST, ERROR_MESSAGE.FORBIDDEN_RESOURCE] as const

/** What people say and feel about posts, and the words they file them under. */
export const comments = {
  async createComment({ postId, text, shown }: { postId: string; text: string; shown?: readonly WrittenComment[] }) {
    const inputData = { postUid: postId, text }
    // The newest come first, so a comment with fifty newer ones above it is out of reach for the
    // lookup.
    const page = { postUid: postId, limit: 50, offset: 0 }
    try {
      // Without this await, a rejection would pass by the catch below.
      return await commentOnce({
        about: postId,
        text,
        shown,
        latest: async () => (await request(getTimelinePostComments, { inputData: page })).getTimelineComments.comments,
        send: async () => (await request(createCommentV2, { inputData })).createCommentV2,
      })
    } catch (error) {
      return knownFailure(error, refusals)
    }
  },

  async deleteComment({ commentUid }: { commentUid: string }) {
    try {
      // A plain no from the server becomes undefined, while false stands for a request that
      // failed.
      return (await request(deleteCommentV2, { commentUid })).deleteCommentV2 || undefined
    } catch (error) {
      return knownFailure(error, refusals) ?? false
    }
  },

  /** Likes a post, or takes the like back. */
  async likePost({ postUid }: { postUid: string }) {
    try {
      // One request both sets and removes the like, and its answer is not passed on: true does not
      // say which of the two happened.
      await request(likeV2, { inputData: { postUid } })
      return true
    } catch (error) {
      return knownFailure(error, refusals) ?? false
    }
  },

  async getTimelinePostComments(inputData: GetPaginatedCommentsArgsGraphql) {
    try {
      return (await request(getTimelinePostComments, { inputData })).getTimelineComments
    } catch (error) {
      return knownFailure(error, refusals)
    }
  },

  async getTimelinePostLikes(inputData: GetPaginatedLikesArgsGraphql) {
    try {
      return (await request(getTimelinePostLikes, { inputData })).getTimelineLikes
    } catch (error) {
      return knownFailure(error, refusals)
    }
  },

  /** The words of a post, and those the user has filed others under. */
  async getTimelinePostTags({ postUid }: { postUid: string }) {
    try {
      const answer = await request(getTimelineTags, { inputData: { limit: MAX_TAGS, offset: 0, postUid } })
      const { postTags, frequentlyUsed, lastUsed } = answer.getTimelineTags
      // The post's own words may be suggested as well: a post with Lake and Grandma still finds
      // both among its suggestions.
      return withSuggestions(postTags, frequentlyUsed, lastUsed)
    } catch (error) {
      return knownFailure(error, refusals)
    }
  },
}
