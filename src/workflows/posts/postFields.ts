/*
 * Declares the selection of a post's fields that queries can share, with its likes, comments,
 * publisher and media nested inside.
 */
import { graphql } from '@/api/graphql'

/**
 * The aliases (`id`, `timelineId`, `createdAt`) stop short of `displayLikes` and
 * `displayComments`, which keep `uid` and `created_at`. The media come without an upload address.
 */
export const postFields = graphql(`
  fragment PostFields on Post {
    id: uid
    timelineId: timelineUid
    type
    date
    caption
    location
    content
    createdAt: created_at
    updatedAt: updated_at
    deletedAt: deleted_at
    height
    weight
    lb
    oz
    duration
    isLikedByMe
    likesCounter
    commentsCounter
    displayLikes {
      uid
      userUid
      created_at
      updated_at
    }
    displayComments {
      uid
      userUid
      text
      created_at
      updated_at
    }
    albumCardInfoSection {
      addedAt
      caption
      cardName
      coverUrl
      cardColor
    }
    publisher {
      id: uid
      nickname
    }
    media {
      id: uid
      file_name
      file_path
      file_size
      disk_name
      mimetype
      original_filename
      local_path
      mediaSizes {
        id: uid
        file_path
        mimetype
      }
    }
  }
`)
