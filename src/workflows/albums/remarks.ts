/*
 * Sends likes and comments on album items to the service and reads comments, likes and tags back.
 * Each method catches what its request throws and answers with a value instead: knownFailure turns
 * a listed refusal into its text. For other failures, liking and removing a comment give false,
 * while the rest pass on the empty result of knownFailure. Callers therefore have to tell a
 * refusal text from a real result.
 */
import { request } from '@/api/client'
import { knownFailure } from '@/api/failures'
import type { GetPaginatedAlbumCommentsArgsGraphql, GetPaginatedAlbumLikesArgsGraphql } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE } from '@/store'
import { commentOnce, type WrittenComment } from '../commentOnce'
import { MAX_TAGS, withSuggestions } from '../posts/tags'

const { ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE, CARD_NOT_EXIST, CONTENT_NOT_EXIST, FORBIDDEN_RESOURCE } = ERROR_MESSAGE

const albumContentLikeV2 = graphql(`
  mutation albumContentLikeV2($inputData: SetLikeGraphqlV2!) {
    albumContentLikeV2(inputData: $inputData) {
      uid
    }
  }
`)

/**
 * The uid of the new comment comes back as id here, while getAlbumComments leaves it as uid.
 */
const createAlbumCollectionCommentV2 = graphql(`
  mutation createAlbumCollectionCommentV2($inputData: CreateAlbumCollectionCommentGraphqlV2!) {
    createAlbumCollectionCommentV2(inputData: $inputData) {
      userUid
      id: uid
      text
    }
  }
`)

const removeAlbumCollectionCommentV2 = graphql(`
  mutation removeAlbumCollectionCommentV2($commentUid: String!) {
    removeAlbumCollectionCommentV2(commentUid: $commentUid)
  }
`)

const getAlbumComments = graphql(`
  query getAlbumComments($inputData: GetPaginatedAlbumCommentsArgsGraphql!) {
    getAlbumComments(inputData: $inputData) {
      comments {
        created_at
        text
        userUid
        uid
      }
      itemCount
    }
  }
`)

const getAlbumLikes = graphql(`
  query getAlbumLikes($inputData: GetPaginatedAlbumLikesArgsGraphql!) {
    getAlbumLikes(inputData: $inputData) {
      likes {
        created_at
        userUid
        uid
      }
      itemCount
    }
  }
`)

const getAlbumTags = graphql(`
  query getAlbumTags($inputData: GetPaginatedAlbumTagsArgsGraphql!) {
    getAlbumTags(inputData: $inputData) {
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
      albumTags {
        tag {
          name
        }
      }
      itemCount
    }
  }
`)

const refusals = [ALBUM_NOT_EXIST, CARD_NOT_EXIST, CONTENT_NOT_EXIST, ALBUM_IS_PRIVATE, FORBIDDEN_RESOURCE] as const

/** What people say and feel about the items in the albums, and the words they file them under. */
export const remarks = {
  /** Likes an item, or takes the like back. */
  async albumContentLike(inputData: { albumCollectionTimelineUid: string }) {
    try {
      await request(albumContentLikeV2, { inputData })
      // True rather than the uid, as a refusal text is a string too: itemLikes takes nothing but
      // true for success.
      return true
    } catch (error) {
      return knownFailure(error, refusals) ?? false
    }
  },

  async createAlbumCollectionComment(comment: { postId: string; text: string; shown?: readonly WrittenComment[] }) {
    const { postId, text, shown } = comment
    const inputData = { albumCollectionTimelineUid: postId, text }
    // Asks for no more than the first 50 comments of the item, whose id is called albumPostUid
    // here and albumCollectionTimelineUid when sending.
    const page = { albumPostUid: postId, limit: 50, offset: 0 }
    try {
      return await commentOnce({
        about: postId,
        text,
        shown,
        // Reading and sending are handed over as functions, so neither request starts until
        // commentOnce calls it, and an error that it lets through ends in the catch below.
        latest: async () => (await request(getAlbumComments, { inputData: page })).getAlbumComments.comments,
        send: async () => (await request(createAlbumCollectionCommentV2, { inputData })).createAlbumCollectionCommentV2,
      })
    } catch (error) {
      return knownFailure(error, refusals)
    }
  },

  async removeAlbumCollectionComment({ commentUid }: { commentUid: string }) {
    try {
      // A true answer is given as it is, and false becomes undefined. False itself therefore comes
      // only from the catch, for a failure that is not among the refusals.
      return (await request(removeAlbumCollectionCommentV2, { commentUid })).removeAlbumCollectionCommentV2 || undefined
    } catch (error) {
      return knownFailure(error, refusals) ?? false
    }
  },

  async getAlbumComments(inputData: GetPaginatedAlbumCommentsArgsGraphql) {
    try {
      return (await request(getAlbumComments, { inputData })).getAlbumComments
    } catch (error) {
      return knownFailure(error, refusals)
    }
  },

  async getAlbumLikes(inputData: GetPaginatedAlbumLikesArgsGraphql) {
    try {
      return (await request(getAlbumLikes, { inputData })).getAlbumLikes
    } catch (error) {
      return knownFailure(error, refusals)
    }
  },

  /** The words of an item, and those the user has filed others under. */
  async getAlbumTags({ albumPostUid }: { albumPostUid: string }) {
    try {
      // One page of MAX_TAGS is all that is asked for; no later page is fetched.
      const inputData = { limit: MAX_TAGS, offset: 0, albumPostUid }
      const { albumTags, frequentlyUsed, lastUsed } = (await request(getAlbumTags, { inputData })).getAlbumTags
      // One request brings all three lists. The item's own words are passed first, apart from the
      // two that serve as suggestions.
      return withSuggestions(albumTags, frequentlyUsed, lastUsed)
    } catch (error) {
      return knownFailure(error, refusals)
    }
  },
}
