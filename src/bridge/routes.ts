import type { NavigatorScreenParams } from '@react-navigation/native'
import type { FtueStatus, FtueStep } from '@/store'

/** What the inner screen of each tab can be opened with. */
export type TimelineTabParams = { Timeline: { token?: string } | undefined }
export type BrisvaleTabParams = { Albums: undefined }
export type StudioTabParams = { Studio: undefined }
export type DiscoverTabParams = { Discover: { tab?: 'featured_products' | 'for_you' | 'tips' } | undefined }
export type AccountTabParams = { Account: undefined }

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
  CreateGroupOfSubjects: undefined
  /** `step` and `payload` say where an interrupted first run goes on. */
  AddBabyPet: { disableBack?: boolean; step?: FtueStep; payload?: FtueStatus['payload'] } | undefined
  NotFound: undefined
  TimelineShare: undefined
  InviteeScreen: undefined
  ManageInvitees: undefined
  MeasurementInfo: undefined
  AudioRecordInfo: undefined
  AudioViewInfo: undefined
  MomentsViewModeGallery: {
    categoryName: string
    /** The card. */
    albumId: string
    title: string
    color?: string
    promptImageLink?: string | null
    isReserved?: boolean
    /** The album. */
    categoryId: string
    idToFocus?: string
    shouldNavigateToComments?: boolean
  }
  CameraMediaInfo: undefined
  KeywordsScreen: undefined
  JournalInfo: undefined
  JournalView: undefined
  Profile: { token?: string } | undefined
  ProductRecommendations: undefined
  AchievementsScreen: undefined
  ManageTimeline: undefined
  Preferences: undefined
  Notifications: undefined
  NotificationsFrequency: undefined
  MeasurementView: undefined
  ContentPicker: undefined
  StudioContentPicker: undefined
  ResetPassword: { token?: string } | undefined
  BulkDownload: undefined
  AlbumContentPicker: undefined
  LikesScreen: undefined
  MultipleMediaScreen: { postIdArray?: string[]; pushData?: Record<string, string>; activityId?: string }
  PersonalizeScreen: undefined
  TimeLineViewModeGallery: { id: string; shouldOpenComments?: boolean }
  CommentsScreen: undefined
  ActivityTimeline: undefined
  ActivitiesAccountScreen: { updateListFromPush?: boolean } | undefined
  AlbumCollections: {
    id: string
    itemId?: string
    title?: string
    isPrivateAlbum?: boolean
    color?: string
    coverLink?: string | null
    coverId?: string | number
    isReserved?: boolean
    shouldScroll?: boolean
    collectionColor?: { colorCode?: string }
  }
  SurpriseVideoModal: undefined
  TimelineItemModal: undefined
  VideoPlayerModal: undefined
  AchievementsInviteModal: undefined
  UploadManagerScreen: undefined
  StudioEditorResultScreen: undefined
  ChangePassword: undefined
  AlbumsCollectionsSearchScreen: undefined
  Tip: undefined
}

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
