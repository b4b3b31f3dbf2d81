export const TimelinePostTypeEnum = {
  TIMELINE_PHOTO: 'photo',
  TIMELINE_VIDEO: 'video',
  TIMELINE_AUDIO: 'audio',
  TIMELINE_JOURNAL: 'journal',
  TIMELINE_MEASUREMENT: 'measurement',
  TIMELINE_BIRTHDAY: 'birthday',
  TIMELINE_BRIVSALE_PROMPT: 'brisvale',
} as const

export const BrisvaleTypeEnum = {
  BRISVALE_PHOTO: 'brisvale:photo',
  BRISVALE_VIDEO: 'brisvale:video',
  BRISVALE_AUDIO: 'brisvale:audio',
  BRISVALE_JOURNAL: 'brisvale:journal',
} as const
export type BrisvaleType = (typeof BrisvaleTypeEnum)[keyof typeof BrisvaleTypeEnum]

/** A prompt is a tile among the posts, and none itself. */
export type PostKind = Exclude<(typeof TimelinePostTypeEnum)[keyof typeof TimelinePostTypeEnum], 'brisvale'>
export type TimelinePostType = PostKind | BrisvaleType

const albumPrefix = 'brisvale:'

/** The same for a post and for its like in an album, whose type has a prefix. */
export const kindOf = (type?: TimelinePostType | null) =>
  (type?.startsWith(albumPrefix) ? type.slice(albumPrefix.length) : type) as PostKind | undefined

/** One of the sizes the server derived from a stored file; the suffix of its address names the size. */
export interface MediaSize {
  id: string
  file_path: string
  mimetype: string
}

export interface PostMedia {
  id: string
  file_name: string
  /** Null until the upload is registered. */
  file_path: string | null
  /** Decimal megabytes. */
  file_size: number
  disk_name: string
  mimetype: string
  original_filename: string | null
  /** Where the file lay on the device that made the post; shown until the stored file exists. */
  local_path: string | null
  mediaSizes: MediaSize[]
  albumCollectionsTimeline?: { id: string }[] | null
}

export interface PostLike {
  uid: string
  userUid: string
  created_at: string
  updated_at?: string
}

export interface PostComment extends PostLike {
  text: string
}

export interface TimelinePost {
  id: string
  timelineId: string
  type: TimelinePostType
  date: string
  caption: string | null
  location: string | null
  /** The text of a journal entry. */
  content: string | null
  createdAt: string
  updatedAt: string
  deletedAt: string | null
  /** Centimetres. */
  height: number | null
  /** Kilograms. */
  weight: number | null
  lb: number | null
  oz: number | null
  /** Milliseconds. */
  duration: number | null
  isLikedByMe: boolean | number
  likesCounter: number
  commentsCounter: number
  displayLikes: PostLike[]
  displayComments: PostComment[]
  albumCardInfoSection: {
    addedAt: string
    caption: string | null
    cardName: string
    coverUrl: string | null
    cardColor: string | null
  } | null
  publisher: { id: string; nickname: string }
  media: PostMedia[]
  /** Address of the picture that stands for the post in a grid; empty where there is none. */
  thumbnail: string
}

export interface LatestMeasurement {
  id?: string
  weight: number | null
  height: number | null
  date: string
}

/** A card of the Brisvale albums that suits the child's age, suggested on the Timeline. */
export interface TimelinePrompt {
  id: string
  type: 'brisvale'
  name: string
  /** Days. */
  age_start: number
  age_end: number
  coverUrl: string | null
  animationUrl: string | null
  album: {
    id: string
    name: string
    isPublic: number
    color: { id: string; colorCode: string } | null
    gradientColor: { gradient: { locations: string[]; colors: string[] } } | null
    collectionColor: { id: string; colorCode: string } | null
  }
}

export interface TimelineFilter {
  keywords?: string
  since?: Date | string | null
  until?: Date | string | null
  added_by?: string[]
  comment_by?: string[]
  liked_by?: string[]
  media_types?: string[]
}
