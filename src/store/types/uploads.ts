import type { BrisvaleType, PostMedia } from './posts'
import type { Corrections, UnsavedEntries } from './unsaved'

/** A list of fields that ends with `satisfies Every<T>` does not compile while one of them is missing. */
export type Every<T> = { [K in keyof Required<T>]: T[K] }

/** What people write about what they add: all that the editor of a journal entry holds, but for its day and photo. */
export type WrittenFields = Partial<Omit<UnsavedEntries['journal'], 'date' | 'photo' | 'tags' | keyof Corrections>> & {
  tags?: string[]
}

/** A post about to be made. Every producer fills the fields it knows. */
export interface PostDraft extends WrittenFields {
  /** The device library's asset id, or the path of a file shared into the app. */
  id?: string
  /** The local file to upload: the edited one after an edit. */
  link?: string
  localPath?: string
  localUri?: string
  uri?: string
  originalUri?: string
  originalFilename?: string
  contentDate?: string | number
  /** Audio notes only. */
  date?: string
  /** By which an entry or a note is known for as long as its editor is open, should an answer get lost. */
  draftId?: string
  mediaType?: 'photo' | 'video' | 'audio'
  postType?: 'journal' | 'audio'
  /** Bytes; the journal and audio editors give decimal megabytes. */
  fileSize?: number
  duration?: number
  /** The first one is the Timeline of the post for which the queue item stands. */
  timelineIds?: string[]
}

/** What an upload keeps of its file and of the place reserved for it. */
export interface QueuedFile {
  mediaId: string
  preSignedUrl: string
  file_name: string
  specific_prefix: string
  uploadProcessKey?: string | null
  local_path?: string | null
  /** The object's address without its signature, once the file is in storage. */
  storageLocation?: string
  /** Given up at three, until the person retries. */
  failuresCount?: number
  /** The app's own copy of a photo or film, which may be deleted from the phone's library before it is sent. */
  copy?: string
  /** For an edited file: the one before, which everybody else sees until this one has arrived. */
  replaces?: PostMedia
}

export interface TimelineUpload extends PostDraft, QueuedFile {
  isTimelinePost: true
  postId: string
  /** The posts on all its Timelines, in the order of `timelineIds`. */
  postIds?: string[]
}

export interface AlbumUpload extends QueuedFile {
  isTimelinePost: false
  /** The card content the file belongs to. */
  id: string
  cardItemId: string
  mediaUid: string
  type: BrisvaleType
  postId?: string | null
  uploadData: { timelineId: string; albumUid: string; cardId?: string }
  link?: string
  localPath?: string
  date?: string
  caption?: string | null
  journalText?: string | null
  location?: string | null
  mediaOrder?: number
  mimetype?: string
  file_size?: number
  original_filename?: string | null
}

/** One file on its way to storage. */
export type UploadQueueItem = TimelineUpload | AlbumUpload

/** The same for an album card, where the text has another name. */
export type WrittenInCard = Omit<WrittenFields, 'content'> & { journalText?: string }

/** One item of an album card that is being put together. */
export interface CardContentDraft extends Omit<PostDraft, 'postType'>, WrittenInCard {
  /** Tells it from the others, whatever happens to its file and its date. */
  draftId: string
  postType: BrisvaleType
  copyToTimeline?: boolean
  /** Set for an item that the card already holds. */
  cardItemId?: string
  /** Where such an item stood when it was listed. Whoever moves nothing leaves the order to others. */
  place?: number
  /** Whether the photo of such an item was taken out. */
  deleteMedia?: boolean
  /** The fields of such an item that were changed here. All others can be changed elsewhere. */
  editedItem?: (keyof CardContentDraft)[]
  /** What these may replace, as in `Corrections`. */
  replaces?: Partial<CardContentDraft>[]
  /** Those that give way to what others write: somebody wants it so, or has not seen them since the app was killed. */
  givesWay?: (keyof CardContentDraft)[]
  /** The card had no room for it when its picker was opened: it waits beside what is in there. */
  hasNoRoom?: boolean
  postId?: string | null
}

/** Several pickers can be open, one under the news that have led to another. */
export interface DraftInPicker extends CardContentDraft {
  /** Which card it is for, and whether that is being filled or edited: `pickerOf` names both. */
  picker: string
}
