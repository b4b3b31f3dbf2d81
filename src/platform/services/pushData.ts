/** Where a notification leads when it is opened. */
type Destination =
  | 'accountActivity'
  | 'activity'
  | 'comments'
  | 'discoverTab'
  | 'momentsComments'
  | 'momentsView'
  | 'multipleView'
  | 'ownTimeline'
  | 'studioVideos'
  | 'view'

type Detail =
  | 'accountSubjectUid'
  | 'albumCollectionUid'
  | 'cardContentUid'
  | 'categoryUid'
  | 'photoCount'
  | 'publisherNickname'
  | 'publisherUid'
  | 'subsection'
  | 'uid'
  | 'uids'
  | 'videoCount'

/** What a notification carries for the app. Every value is a text. */
export type PushData = { navigateTo?: Destination } & Partial<Record<Detail, string>>
