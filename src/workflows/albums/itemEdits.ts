import { request } from '@/api/client'
import { isUnanswered, knownFailure } from '@/api/failures'
import { getFileSize } from '@/api/files/mediaFiles'
import type { AlbumItemInput, UpdateAlbumCollectionTimelineGraphqlV3 } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE, store, WorkflowRunner, type WrittenInCard } from '@/store'
import { noteOwnDeletion } from '../ownDeletions'
import { announceFile } from '../uploads/unansweredFiles'
import { albumSync } from './albumSync'
import { cardItems, itemById } from './cardItems'

const {
  ALBUM_NOT_EXIST,
  ALBUM_IS_PRIVATE,
  CARD_IS_FULL,
  CARD_NOT_EXIST,
  CONTENT_NOT_EXIST,
  FORBIDDEN_RESOURCE,
  STORAGE_FULL,
} = ERROR_MESSAGE

const uploadBrisvaleContentV3 = graphql(`
  mutation uploadBrisvaleContentV3($inputData: UploadBrisvaleContentGraphqlV2!) {
    uploadBrisvaleContentV3(inputData: $inputData) {
      id: uid
      date
      caption
      journalText
      location
      type
      postId: postUid
      mediaOrder
      media {
        mediaId: uid
        preSignedUrl
        file_name
        specific_prefix
        file_size
        disk_name
        file_path
        mimetype
        original_filename
        local_path
        uploadProcessKey
      }
    }
  }
`)

const updateAlbumCollectionMediaV3 = graphql(`
  mutation updateAlbumCollectionMediaV3($inputData: UpdateAlbumCollectionTimelineGraphqlV3!) {
    updateAlbumCollectionMediaV3(inputData: $inputData) {
      date
      media {
        preSignedUrl
        file_name
        specific_prefix
        file_size
        id: uid
      }
    }
  }
`)

const updateAlbumPostMetadata = graphql(`
  mutation updateAlbumPostMetadata($inputData: UpdateAlbumCollectionTimelineGraphqlV3!) {
    updateAlbumCollectionMediaV3(inputData: $inputData) {
      caption
      date
    }
  }
`)

const reorderAlbumCollectionMediaV3 = graphql(`
  mutation reorderAlbumCollectionMediaV3($inputData: ReorderAlbumCardContentArrayGraphqlV2!) {
    reorderAlbumCollectionMediaV3(inputData: $inputData) {
      uid
    }
  }
`)

const bulkDeleteAlbumContent = graphql(`
  mutation bulkDeleteAlbumContent($albumContentUuids: [String!]! = []) {
    bulkDeleteAlbumContent(albumContentUuids: $albumContentUuids)
  }
`)

const bulkDeleteMediaV2 = graphql(`
  mutation bulkDeleteMediaV2($inputData: AlbumCollectionTimelineDeleteGraphqlV2!) {
    bulkDeleteMediaV2(inputData: $inputData)
  }
`)

const copyToTimelineV2 = graphql(`
  mutation copyToTimelineV2($inputData: CopyToTimelineGraphqlV2!) {
    copyToTimelineV2(inputData: $inputData)
  }
`)

const copyToAlbumV4 = graphql(`
  mutation copyToAlbumV4($inputData: CopyToAlbumGraphqlV3!) {
    copyToAlbumV4(inputData: $inputData) {
      uid
    }
  }
`)

interface NewContent {
  /** The card. */
  albumCollectionUid: string
  /** Its Timeline, the current one unless another is named. */
  timelineUid?: string
  content: AlbumItemInput[]
  activityData: { albumCardName: string; albumName: string; subjectName: string }
}

interface ItemPlace {
  albumCollectionMediaUid: string
  albumCollectionUid: string
  albumUid: string
}

interface ItemUpdate extends ItemPlace, Partial<Pick<UpdateAlbumCollectionTimelineGraphqlV3, keyof WrittenInCard>> {
  date?: string
  /** A file on this device that replaces the present one. */
  file_path?: string
  /** Of the photo or video that it was made of: by this, the camera roll marks what the card holds. */
  original_filename?: string
  mimetype?: string
  deleteMedia?: boolean
}

const missing = [ALBUM_NOT_EXIST, CARD_NOT_EXIST, CONTENT_NOT_EXIST, ALBUM_IS_PRIVATE] as const
const editFailures = [...missing, FORBIDDEN_RESOURCE, STORAGE_FULL] as const

/** Files of deleted items need not be sent any more. */
const forgetUploads = (postIds: string[]) =>
  WorkflowRunner.run(['effects', 'checkUploadingQueueForDeletedPosts'], { postIds, type: 'albums' })

const isListed = (id: string) => !!itemById(store.getState(), id)

/** What can be done with the content of a card. The next sync brings it into the album tree. */
export const itemEdits = {
  /** Gives the new and changed items with the places for their files, or what went wrong. */
  async uploadBrisvaleContent({ activityData, ...card }: NewContent) {
    WorkflowRunner.run(['analytics', 'sendSessionId'])
    try {
      const inputData = { timelineUid: store.getState().timelineId ?? '', ...card, ...activityData }
      const created = (await request(uploadBrisvaleContentV3, { inputData })).uploadBrisvaleContentV3
      return created
    } catch (error) {
      return knownFailure(error, [...editFailures, CARD_IS_FULL]) ?? false
    }
  },

  /**
   * Changes an item. What is left out stays as others have it, an empty text clears. Gives the place for a replaced file,
   * else the date of the item.
   */
  async updateAlbumCollectionMedia({ file_path, original_filename = file_path, mimetype, ...item }: ItemUpdate) {
    try {
      const file = { disk_name: 's3', original_filename, local_path: file_path, mimetype: mimetype ?? '' }
      const media = file_path ? { ...file, file_size: await getFileSize(file_path) } : undefined
      const inputData = { ...item, media }
      const save = () => request(updateAlbumCollectionMediaV3, { inputData })
      const changed = (await announceFile(file_path, save)).updateAlbumCollectionMediaV3
      return changed.media ?? changed.date
    } catch (error) {
      return knownFailure(error, editFailures)
    }
  },

  /** Changes what is written about an item. What is left out stays, an empty text clears. */
  async updateAlbumPostMetadata({
    date,
    ...item
  }: ItemPlace & Pick<ItemUpdate, 'caption' | 'location' | 'date' | 'tags'>) {
    try {
      const inputData = { ...item, date: date || undefined }
      return (await request(updateAlbumPostMetadata, { inputData })).updateAlbumCollectionMediaV3.date
    } catch (error) {
      return knownFailure(error, editFailures)
    }
  },

  async reorderAlbumCollectionMedia({
    media,
    albumUid,
  }: {
    media: { albumCardContentUid: string; mediaOrder: number }[]
    albumUid: string
  }) {
    try {
      const inputData = { albumContentToReorder: media, albumUid }
      return !!(await request(reorderAlbumCollectionMediaV3, { inputData })).reorderAlbumCollectionMediaV3
    } catch (error) {
      return knownFailure(error, [...missing, FORBIDDEN_RESOURCE]) ?? false
    }
  },

  /** Deletes those of the items that are still there. */
  async bulkDeleteAlbumContent({ albumContentUuids }: { albumContentUuids: string[] }) {
    try {
      const answer = await request(bulkDeleteAlbumContent, { albumContentUuids })
      forgetUploads(albumContentUuids)
      return answer.bulkDeleteAlbumContent
    } catch {
      return false
    }
  },

  async bulkDeleteMedia(inputData: { albumCollectionTimelineUids: string[]; albumUid: string }) {
    const ids = inputData.albumCollectionTimelineUids
    const wereListed = ids.every(isListed)
    const forgetDeletion = noteOwnDeletion(ids)
    try {
      const isDeleted = (await request(bulkDeleteMediaV2, { inputData })).bulkDeleteMediaV2
      if (isDeleted) forgetUploads(ids)
      return isDeleted
    } catch (error) {
      // The service may have acted although its answer got lost.
      const isUnsure = isUnanswered(error) && wereListed
      if (isUnsure && (await albumSync.updateAlbumsData()) && !ids.some(isListed)) {
        forgetUploads(ids)
        return true
      }
      forgetDeletion()
      return knownFailure(error, missing) ?? false
    }
  },

  async copyToTimeline(inputData: { albumCollectionTimelineUids: string[] }) {
    try {
      return (await request(copyToTimelineV2, { inputData })).copyToTimelineV2
    } catch {
      return false
    }
  },

  /** Puts a post of the Timeline into a card. Gives the item's `uid`, or the failure itself. */
  async handleCopyToAlbum(inputData: { albumCollectionUid: string; postUid: string; albumUid: string }) {
    try {
      const copy = (await request(copyToAlbumV4, { inputData })).copyToAlbumV4
      await albumSync.updateAlbumsData()
      await WorkflowRunner.run(['media', 'getActualDataForAccount'])
      return copy
    } catch (error) {
      if (!isUnanswered(error) || !(await albumSync.updateAlbumsData())) return error as Error
      const { albumUid, albumCollectionUid, postUid } = inputData
      const copy = cardItems(store.getState(), albumUid, albumCollectionUid).find(({ postId }) => postId === postUid)
      return copy ? { uid: copy.id } : (error as Error)
    }
  },
}
