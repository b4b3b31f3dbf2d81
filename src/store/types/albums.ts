import type { BrisvaleType, PostMedia } from './posts'

interface AlbumShade {
  id: string
  colorCode: string
}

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
  color?: AlbumShade | null
  /** That of its cards. */
  collectionColor?: AlbumShade | null
}

export interface AlbumCardRecord {
  id: string
  albumId: string
  name: string
  order: number
  coverUrl: string | null
  isReserved?: number | boolean
  deleted_at: string | null
  /** That of its album. */
  color?: AlbumShade | null
  cover?: { media: { file_path: string | null } | null } | null
  /** How many items it holds on the server. */
  albumCardLength: number
  /** Its first item. */
  firstMediaForCover?: { resource_type: BrisvaleType; file_path: string | null } | null
}

/** A like or, with its text, a comment. */
interface AlbumRemark {
  id: string
  userId: string
  created_at: string
  text?: string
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
  displayLikes: AlbumRemark[]
  displayComments: AlbumRemark[]
  albumContentTags: { name: string }[]
  /** With the posts of the Timeline that show it too. */
  media: (Omit<PostMedia, 'albumCollectionsTimeline'> & { posts: { id: string }[] }) | null
}

export interface RecentlyAddedEntry extends CardContentItem {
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
  cardContent: Record<string, CardContentItem>
}

export interface AlbumEntry {
  metadata?: AlbumRecord
  albumCards: { items: Record<string, AlbumCardEntry> }
}

/** An album as its tile shows it. */
export interface AlbumSummary extends AlbumRecord {
  /** How many cards it has, and how many of them hold something. */
  total_album_collections: number
  filled_album_collections: number
}

export interface TimelineAlbums {
  brisvale: Record<string, AlbumEntry>
  /** Never filled: the service gives the albums of both kinds as one list. */
  custom?: Record<string, AlbumEntry>
  recentlyAdded: RecentlyAddedEntry[]
}

/** Every album of every Timeline the user can open, by Timeline id. */
export type AlbumTree = Record<string, TimelineAlbums>

export interface AlbumColor {
  id: string
  colorCode: string
  children: AlbumShade[]
  /** The second one is for the cards. */
  childColors: AlbumShade[]
}

export interface AlbumCover {
  id: string
  file_path: string
}
