import type { BrisvaleType, MediaSize, PostComment, PostLike } from './posts'

export interface AlbumRecord {
  id: string
  name: string
  type: 'brisvale' | 'custom'
  order: number
  isPublic: number
  isReserved?: number | boolean
  deleted_at: string | null
  coverUrl: string | null
  customCover?: { file_path: string | null } | null
  cover?: { id: string } | null
  color?: { colorCode: string } | null
  collectionColor?: { colorCode: string } | null
}

export interface AlbumCardRecord {
  id: string
  albumId: string
  name: string
  order: number
  coverUrl: string | null
  isReserved?: number | boolean
  deleted_at: string | null
  color?: { colorCode: string } | null
  cover?: { media: { file_path: string | null } | null } | null
}

export interface CardContentItem {
  id: string
  albumId: string
  albumCardUid: string
  type: BrisvaleType
  date: string
  created_at: string
  deleted_at: string | null
  caption: string | null
  location: string | null
  journalText: string | null
  duration: number | null
  mediaOrder: number
  postId: string | null
  publisherId: string
  isLikedByMe: boolean | number
  likesCounter: number
  commentsCounter: number
  displayLikes: PostLike[]
  displayComments: PostComment[]
  albumContentTags: { name: string }[]
  media: {
    id: string
    file_path: string | null
    local_path: string | null
    mimetype: string
    mediaSizes: MediaSize[]
  } | null
}

export interface RecentlyAddedContent extends CardContentItem {
  albumCollection: {
    id: string
    name: string
    coverUrl: string | null
    isReserved: number | boolean
    albumId: string
    album: { type: 'brisvale' | 'custom'; colorCode: string | null }
  }
}

/** A card can be known by its content before its own record has arrived. */
export interface AlbumCardEntry {
  metadata?: AlbumCardRecord
  cardContent?: Record<string, CardContentItem>
}

export interface AlbumEntry {
  metadata?: AlbumRecord
  albumCards: { items: Record<string, AlbumCardEntry> }
}

export interface TimelineAlbums {
  brisvale: Record<string, AlbumEntry>
  custom?: Record<string, AlbumEntry>
  recentlyAdded: RecentlyAddedContent[]
}

/** Every album of every Timeline the user can open, by Timeline id. */
export type AlbumTree = Record<string, TimelineAlbums>

export interface AlbumColor {
  id: string
  colorCode: string
  children: { id: string; colorCode: string }[]
  childColors: { id: string; colorCode: string }[]
}

export interface AlbumCover {
  id: string
  file_path: string
}
