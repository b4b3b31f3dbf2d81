import type { SubjectType, TimelinePost, TimelinePostType } from '@/store'

/** The card that content is added to, on its way from screen to screen. */
export interface AlbumCardParams {
  /** The card. */
  id: string
  albumId: string
  title?: string
  cardName?: string
  /** Its cover. */
  link?: string | null
  color?: string | null
  collectionColor?: string | null
  isReserved?: boolean | number
  /** Opens on the gallery, not on the card's content. */
  picking?: boolean
  /** The card's stored items are edited. */
  editingMode?: boolean
  isFromPrompt?: boolean
  albumCollectionID?: string
}

/**
 * Names the picker that fills a card, or the one that edits what it holds, and the drafts in each: while they are put
 * together, and as they are kept.
 */
export const pickerOf = ({ id, editingMode }: Pick<AlbumCardParams, 'id' | 'editingMode'>) =>
  editingMode ? `${id} edited` : id
/** Both of a card: the one that fills it comes first. */
export const pickersOf = ({ id }: Pick<AlbumCardParams, 'id'>) =>
  [pickerOf({ id }), pickerOf({ id, editingMode: true })] as const
export const cardOfPicker = (picker: string) => picker.replace(/ edited$/, '')

/** An entry that an editor opens with: a post, a stored album item or a draft for a card. */
export interface EditedEntry {
  id?: string
  /** Of a draft for a card, which is found by it. */
  draftId?: string
  type?: TimelinePostType
  caption?: string | null
  /** The text of a journal entry. */
  content?: string | null
  date?: string | null
  location?: string | null
  /** Milliseconds. */
  duration?: number | null
  /** The first one is the entry's file. Without an id it has no place on the service yet. */
  media?: { id?: string; file_path?: string | null; local_path?: string | null }[]
  postTags?: ({ tag: { name: string } } | { name: string } | string)[] | null
  /** Of a stored album item. */
  albumCollectionMediaId?: string
}

/** What the Timeline tells each of its tiles, and the menu of a post. */
export interface FeedContext {
  accountId: string
  userId: string
  type?: SubjectType | '' | null
  avatar?: { file_path?: string | null }
  baby_name?: string | null
  /** One entry for each Timeline of the group on screen. */
  groupData?: {
    id: string
    metaData: { type: SubjectType; avatar: { file_path?: string | null }; baby_name: string }
  }[]
  isBrisvaleIndicationActivated: boolean
  currentPill: string | null
  onPressPill: (postId?: string) => void
  isDeleteMode: boolean
  postsSelectedForDelete: Record<string, TimelinePost>
  toggleSelectedForDelete: (post: TimelinePost) => void
  handleCheckAccessToLongTap: (publisherId: string) => boolean
  isUserTimelineOwner: boolean
  uploadsData: Record<string, 'uploading' | 'failed'>
  onPressPromptItem: () => void
}

/** What the viewers tell the page of a post or an album item. */
export interface PageParams {
  /** The address of its file, on this device or not. */
  link?: string | null
  caption?: string | null
  /** The text of a journal entry. */
  content?: string | null
  date?: string | null
  /** Milliseconds. */
  duration?: number | null
  weight?: number | null
  height?: number | null
  /** Its place among the pages. */
  index?: number
  timelineId?: string
  type?: string
  /** The album card that holds it. */
  albumTitle?: string | null
  albumImage?: string | null
}
