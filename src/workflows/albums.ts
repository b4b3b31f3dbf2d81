import type { BrisvaleType, ErrorText } from '@/store'

/** An item of a card as the server has just made it, with the place for its file if one is to come. */
export interface CreatedCardContent {
  id: string
  type: BrisvaleType
  date: string
  caption: string | null
  journalText: string | null
  location: string | null
  mediaOrder: number
  postId: string | null
  media: {
    mediaId: string
    preSignedUrl: string
    file_name: string
    specific_prefix: string
    local_path: string | null
    uploadProcessKey?: string | null
  } | null
}

/** What the server is told of a new or changed item of a card. */
export interface CardContentInput {
  type: BrisvaleType
  date: string
  caption?: string
  journalText?: string
  location: string
  duration?: number
  mediaOrder: number
  shouldCopyToTimeline: number
  tags: string[]
  /** Of an item that the card holds already. */
  albumCardMediaUid?: string
  postUid?: string | null
  media?: {
    mimetype: string
    local_path: string
    /** Decimal megabytes. */
    file_size: number
    disk_name: string
    original_filename?: string
  }
}

/** The album tree and what can be done with albums, cards and their content. */
export const albums = {
  async getAlbumsData() {},
  /** False when the service cannot be reached. */
  async updateAlbumsData(): Promise<boolean | undefined> {
    return undefined
  },
  async uploadBrisvaleContent(_: {
    albumCollectionUid: string
    content: CardContentInput[]
    activityData: { albumCardName: string; albumName: string; subjectName: string }
  }): Promise<CreatedCardContent[] | ErrorText | false> {
    return false
  },
  async reorderAlbumCollectionMedia(_: {
    media: { albumCardContentUid: string; mediaOrder: number }[]
    albumUid: string
  }): Promise<boolean | ErrorText> {
    return false
  },
}
