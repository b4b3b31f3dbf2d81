import type { NavigatorScreenParams } from '@react-navigation/native'
import type {
  AcceptedInvitee,
  FtueStatus,
  FtueStep,
  PendingInvitee,
  StudioTemplate,
  StudioVideo,
  TimelineActivity,
  TimelinePost,
  TimelinePostType,
  UploadReminderFrequency,
} from '@/store'
import { type AlbumCardParams, type EditedEntry, type FeedContext, type PageParams, pickerOf } from './routeRecords'

/** Where an entry belongs: to a Timeline, or to a card. */
type EntryPlace = { timelineId: string; albumData?: undefined } | { timelineId?: undefined; albumData: AlbumCardParams }
const idOfPlace = ({ timelineId, albumData }: EntryPlace) => (albumData ? pickerOf(albumData) : timelineId)

/** What the inner screen of each tab can be opened with. */
export type TimelineTabParams = {
  /** `postId` scrolls to a post; the tokens are those of an invitation. */
  Timeline: { postId?: string | null; token?: string; inviteToken?: string } | undefined
}
export type BrisvaleTabParams = {
  Albums: { openPromptModal?: boolean; tab?: 'brisvale' | 'custom' } | undefined
}
export type StudioTabParams = {
  Studio: { shouldLandOnVideos?: boolean; shouldLandOnPavrinTemplate?: boolean; shouldOpenImgly?: boolean } | undefined
}
export type DiscoverTabParams = { Discover: { tab?: 'featured_products' | 'for_you' } | undefined }
export type AccountTabParams = { Account: { openManageTimelines?: boolean } | undefined }

export type TabParams = {
  TimelineTab: NavigatorScreenParams<TimelineTabParams> | undefined
  BrisvaleTab: NavigatorScreenParams<BrisvaleTabParams> | undefined
  StudioTab: NavigatorScreenParams<StudioTabParams> | undefined
  DiscoverTab: NavigatorScreenParams<DiscoverTabParams> | undefined
  AccountTab: NavigatorScreenParams<AccountTabParams> | undefined
}

/** The tab that holds each inner screen. */
export const tabOf = {
  Timeline: 'TimelineTab',
  Albums: 'BrisvaleTab',
  Studio: 'StudioTab',
  Discover: 'DiscoverTab',
  Account: 'AccountTab',
} as const satisfies Record<string, keyof TabParams>

/** Every screen of the root stack with the parameters it takes. */
export type RootParams = {
  Root: (NavigatorScreenParams<TabParams> & { shouldFetchData?: boolean }) | { shouldFetchData?: boolean } | undefined

  Welcome: undefined
  Login: undefined
  LoginEmail: undefined
  /** Somebody who has just dealt with an invitation is not asked whether there is one. */
  SignUp: { acceptInvite?: boolean; inviteExpired?: boolean } | undefined
  SignUpEmail: { appleOrGoogleSignUp?: boolean } | undefined

  ImagesLimitedVSFull: undefined
  CreateGroupOfSubjects: { editMode?: boolean } | undefined
  /** `step` and `payload` say where an interrupted first run goes on, `isBegun` that something is entered. */
  AddBabyPet: { disableBack?: boolean; step?: FtueStep; payload?: FtueStatus['payload']; isBegun?: boolean } | undefined
  NotFound: undefined
  /** Where the invitation began, for analytics. */
  TimelineShare: { timelineId: string; from: 'popup' | 'timeline' | 'albums' | 'manage_timeline' }
  InviteeScreen: { timelineId: string } & (
    | { info: PendingInvitee; status: 'pending' }
    | { info: AcceptedInvitee; status: 'accepted' }
  )
  ManageInvitees: undefined
  MeasurementInfo: {
    timelineId: string
    /** The weight and height to start from. */
    kg?: number | null
    cm?: number | null
    /** Edits the post `postId` of the day `date`. */
    editPost?: boolean
    postId?: string
    date?: string
    showTapableToaster?: boolean
  }
  AudioRecordInfo: EntryPlace & { editPost?: boolean; currentPost?: EditedEntry }
  AudioViewInfo: PageParams | undefined
  MomentsViewModeGallery: {
    categoryName: string
    /** The card. */
    albumId: string
    title: string
    color?: string | null
    promptImageLink?: string | null
    isReserved?: boolean | number
    /** The album. */
    categoryId: string
    isHighLight?: boolean
    idToFocus?: string
    shouldNavigateToComments?: boolean
    isSwipeDisabled?: boolean
  }
  /** An item of the card that is being put together. */
  CameraMediaInfo: {
    draftId: string
    link: string
    mediaType: TimelinePostType
    contentDate?: string | number
    caption?: string | null
    location?: string | null
    /** Joined by single spaces. */
    tags?: string
    originalFilename?: string
    point: 'album_photo'
    editMode: false
  }
  /** Of a post or of an album item. */
  KeywordsScreen: {
    tags: string[]
    timelinePostData?: { uid: string; date: string; type: TimelinePostType }
    albumPostData?: { albumCollectionMediaUid: string; albumUid: string; albumCollectionUid: string }
  }
  JournalInfo: EntryPlace & {
    /** An entry that exists is edited. */
    editJournal?: boolean
    currentPost?: EditedEntry
    /** The entry is stored in the card, not a draft. */
    singleEditing?: boolean
  }
  JournalView: PageParams | undefined
  Profile: { isLinkGood?: boolean } | undefined
  ProductRecommendations: undefined
  AchievementsScreen: { achievementIndex?: number } | undefined
  ManageTimeline: { timelineId: string; prevScreen?: 'Account' }
  Preferences: undefined
  Notifications: { upload_reminders?: UploadReminderFrequency } | undefined
  NotificationsFrequency: { upload_reminders?: UploadReminderFrequency } | undefined
  MeasurementView: PageParams | undefined
  ContentPicker: { timelineId: string }
  StudioContentPicker: { fieldName: string; headerTitle: string }
  ResetPassword: { token?: string } | undefined
  BulkDownload: undefined
  AlbumContentPicker: AlbumCardParams
  /** Of a post or of an album item. */
  LikesScreen: { timelinePostId?: string; albumPostUid?: string }
  MultipleMediaScreen: { postIdArray?: string[]; pushData?: Record<string, string>; activity?: TimelineActivity }
  PersonalizeScreen: {
    template: StudioTemplate
    /** What the photo picker comes back with: a stored photo or one of the device, and the field that asked for it. */
    mediaURL?: string | null
    localUri?: string | null
    fieldName?: string
  }
  TimeLineViewModeGallery: {
    /** The post to turn to. The viewer takes it back once it has. */
    id?: string
    /** Shows these posts only. */
    renderIds?: string[]
    isSwipeDisabled?: boolean
    shouldOpenComments?: boolean
  }
  CommentsScreen: {
    /** The place in the list that the viewer shows; `postIdFromActivity` names a post in its stead. */
    postIndex?: number
    postIdFromActivity?: string
    /** For an item of the card `albumId` in the album `categoryId`. */
    galleryName?: 'Moments'
    categoryId?: string
    albumId?: string
    itemId?: string
  }
  ActivityTimeline: undefined
  ActivitiesAccountScreen: { updateListFromPush?: boolean } | undefined
  AlbumCollections: {
    id: string
    itemId?: string
    title?: string
    /** How many of its cards are filled, such as "3 / 12". */
    counters?: string
    isPrivateAlbum?: boolean
    color?: string | null
    coverLink?: string | null
    coverId?: string | number | null
    isReserved?: boolean | number
    /** Scrolls to the card of `promptData`, or else `itemId`. */
    shouldScroll?: boolean
    collectionColor?: { colorCode?: string; id?: string } | null
    /** The card to fill at once. */
    promptData?: { id: string; cardName: string }
    fromSearchScreen?: boolean
    openCreateCardModal?: boolean
  }
  SurpriseVideoModal: undefined
  TimelineItemModal: {
    item: TimelinePost
    /** The picture that the pressed tile was showing. */
    extraThumbnailUri?: string
    extraData: Pick<FeedContext, 'baby_name' | 'groupData'>
  }
  VideoPlayerModal: {
    /** One of the two. */
    template?: StudioTemplate
    video?: StudioVideo | { localPath: string }
    shouldHideBottomButton?: boolean
  }
  AchievementsInviteModal: undefined
  UploadManagerScreen: undefined
  StudioEditorResultScreen: {
    uri: string
    mediaType: 'photo' | 'video'
    /** Of the picked item, in milliseconds. */
    creationTime?: number
    id?: string
    /** Of the photo, or of a still of the video, as far as it could be measured. */
    width?: number
    height?: number
  }
  ChangePassword: undefined
  AlbumsCollectionsSearchScreen: undefined
  Tip: { animation: string; text: string }
}

/** A route that can't be opened without parameters is about something. */
type AboutSomething = { [N in keyof RootParams as undefined extends RootParams[N] ? never : N]: RootParams[N] }
type GetId<Params> = (route: { params: Params }) => string | undefined

/**
 * What each of them is about, as the library's `getId` tells it. Who is writing and opens the same kind of screen for
 * something else gets a second one, and the half-written one stays below. Those without an id are open once, and show
 * whatever they are asked for.
 */
export const routeIds = {
  TimelineShare: ({ params }) => params.timelineId,
  InviteeScreen: ({ params }) => (params.status === 'pending' ? params.info.inviteesUid : params.info.uid),
  MeasurementInfo: ({ params }) => params.postId ?? params.timelineId,
  AudioRecordInfo: ({ params }) => params.currentPost?.draftId ?? idOfPlace(params),
  MomentsViewModeGallery: undefined,
  CameraMediaInfo: ({ params }) => params.draftId,
  KeywordsScreen: ({ params }) => params.timelinePostData?.uid ?? params.albumPostData?.albumCollectionMediaUid,
  JournalInfo: ({ params: { currentPost, ...place } }) =>
    currentPost?.draftId ?? currentPost?.albumCollectionMediaId ?? currentPost?.id ?? idOfPlace(place),
  ManageTimeline: ({ params }) => params.timelineId,
  ContentPicker: ({ params }) => params.timelineId,
  StudioContentPicker: undefined,
  AlbumContentPicker: ({ params }) => pickerOf(params),
  LikesScreen: ({ params }) => params.timelinePostId ?? params.albumPostUid,
  MultipleMediaScreen: undefined,
  PersonalizeScreen: undefined,
  TimeLineViewModeGallery: undefined,
  CommentsScreen: ({ params }) => params.itemId ?? params.postIdFromActivity,
  AlbumCollections: undefined,
  TimelineItemModal: undefined,
  VideoPlayerModal: undefined,
  StudioEditorResultScreen: undefined,
  Tip: undefined,
} satisfies { [N in keyof AboutSomething]: GetId<AboutSomething[N]> | undefined }

type Everywhere = RootParams &
  TabParams &
  TimelineTabParams &
  BrisvaleTabParams &
  StudioTabParams &
  DiscoverTabParams &
  AccountTabParams

export type RouteName = keyof Everywhere
export type RouteParams<N extends RouteName> = Everywhere[N]

declare global {
  namespace ReactNavigation {
    interface RootParamList extends Everywhere {}
  }
}
