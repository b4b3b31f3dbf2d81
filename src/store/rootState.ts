import type { AlbumCardsFilter, FetchStatus, LoginMethod, UnitSystem } from './enums'
import type {
  AccountAchievement,
  AccountAlert,
  AccountLimitations,
  FtueStatus,
  InfoTip,
  PushNotificationSettings,
  RecommendedProduct,
  SessionData,
  StickerCategory,
  UserMedia,
} from './types/account'
import type { AccountActivity, LoveAnimation, TimelineActivity } from './types/activity'
import type { AlbumColor, AlbumCover, AlbumSummary, AlbumTree } from './types/albums'
import type { PopUpQueue } from './types/popUps'
import type { LatestMeasurement, TimelineFilter, TimelinePost, TimelinePrompt } from './types/posts'
import type { AccountPhoto, StudioTemplate, StudioVideo } from './types/studio'
import type {
  AccountSubject,
  DefaultAvatar,
  FollowedSubject,
  LaterInvite,
  PetType,
  SubjectType,
  TimelineExport,
  TimelineGroup,
  TimelineInvitees,
  TimelineUserInfo,
} from './types/subjects'
import type { UnsavedEntries } from './types/unsaved'
import type { DraftInPicker, UploadQueueItem } from './types/uploads'

/** A key that survives a restart of the app. */
const kept = <T>(value: T) => ({ value, persisted: true })
/** A key that begins every run with its default. */
const fleeting = <T>(value: T) => ({ value, persisted: false })

/** Why somebody is signed in no more: they wanted it, the session has ended by itself, or the account is deleted. */
export type Leaving = 'signedOut' | 'ended' | 'deleted'

export interface LeftBehind {
  uploads: UploadQueueItem[]
  /** Files of this device that the service may be waiting for: they were announced, and no answer came. */
  announced?: string[]
  /** What they had not saved when the session ended by itself, or the photos among it that were taken in the app. */
  unsaved?: Pick<RootState, 'unsavedEntries' | 'unansweredDrafts' | 'lostPlaces'>
  /** Somebody else has signed in since. Nothing is left of their files but what is named here. */
  isCleared?: boolean
}

/** Every key of the app's state: its type, its default, and whether it is kept on the device. */
export const rootStateTable = {
  // Session
  authorized: kept(false),
  access_token: kept(''),
  refresh_token: kept(''),
  /** A rotated refresh token whose confirmation is pending. */
  new_refresh_token: kept(''),
  loginMethod: kept<LoginMethod | null>(null),
  isSocialConnected: kept(false),
  isAppleOrGoogleSignUp: fleeting(false),
  /** Null once the server has refused this version of the app. */
  apiVersion: fleeting<number | null>(14),
  pushToken: kept<string | null>(null),
  /** Somebody has signed out, and this device may still get their notifications. */
  isPushTokenObsolete: kept(false),
  /** Somebody is signing out at this moment. */
  leaving: kept<Leaving | null>(null),
  /** Refresh tokens of sessions that have ended here, and the server does not know it yet. */
  unsentSignOuts: kept<string[]>([]),

  // The signed-in user
  userId: kept(''),
  accountId: kept(''),
  email: kept(''),
  isEmailConfirmed: kept(false),
  nicknameData: kept<{ nickname: string; isDefaultNickname: number } | null>(null),
  /** What the server still calls somebody who has chosen a name of their own, until that has arrived. */
  nicknameToReplace: kept<string | null>(null),
  avatarUser: kept<Partial<UserMedia>>({}),
  storeCountryCode: kept<string | null>(null),
  /** The referral code the account registered with; its third part, between colons, names a partner. */
  referredBy: kept(''),
  referralLink: fleeting<string | null>(null),
  gems: kept<number | null>(null),
  rewardForReferralGems: kept(5),
  maxReferralRewardGems: kept(25),
  createdInviteesCounter: kept(0),
  /** Megabytes. */
  storageAllMemory: kept(0),
  storageUsedMemory: kept(0),
  userLimitations: kept<AccountLimitations | null>(null),
  allowBookPrinting: kept(false),

  /** By user id, what waits on this device for somebody who has signed out. */
  leftBehind: kept<Record<string, LeftBehind>>({}),

  // Preferences
  /** The language in which the server has named the albums, cards and suggestions on the device. */
  contentLanguage: kept(''),
  unitSystem: kept<UnitSystem | ''>(''),
  isBrisvaleIndicationActivated: kept(1),
  isProductRecommendationsActivated: kept(1),
  suggestions: kept<'ON' | 'OFF'>('ON'),
  pushNotificationSettings: kept<PushNotificationSettings | null>(null),

  // The subject or group on screen
  accountSubjectsId: kept<string | null>(''),
  timelineId: kept<string | null>(''),
  groupsOfSubjectsId: kept<string | null>(null),
  baby_name: kept<string | null>(''),
  birthday: kept<string | null>(''),
  type: kept<SubjectType | '' | null>(''),
  petType: fleeting<PetType | '' | null>(''),
  avatar: kept<{ file_path?: string | null }>({}),
  ownerName: kept(''),
  /** The last Timeline of somebody has gone, and they are asked for a new one. */
  isWithoutTimeline: kept(false),

  // Subjects and the people around them
  accountSubjects: kept<AccountSubject[]>([]),
  followingAccountSubjects: kept<FollowedSubject[]>([]),
  groupsOfSubjects: kept<TimelineGroup[] | null>(null),
  defaultAvatars: fleeting<DefaultAvatar[] | null>(null),
  /** The permission words of the user, by Timeline id. */
  permissions: kept<Record<string, string[]> | null>(null),
  invitees: kept<TimelineInvitees | null>(null),
  /** Names and pictures of those who can see the current Timeline, by user id. */
  inviteesData: kept<Record<string, TimelineUserInfo> | null>(null),
  timeLinesToExport: fleeting<TimelineExport[]>([]),

  // Timeline
  media: kept<Record<string, TimelinePost[]> | null>(null),
  lastModifiedTimestamp: kept<string | null>(null),
  lastMeasurementPostsData: kept<Record<string, LatestMeasurement> | null>(null),
  prompt: kept<Record<string, TimelinePrompt[]> | null>(null),
  filterTimeline: fleeting<TimelineFilter | null>(null),
  /** The posts as they were when somebody left the top of the Timeline. What is added elsewhere after that waits. */
  mediaBeforeScroll: fleeting<Record<string, TimelinePost[]> | null>(null),
  currentPost: fleeting<TimelinePost | null>(null),
  timelineMultipleDeleteInitialPost: fleeting<TimelinePost | null>(null),

  // Uploads
  /** Created posts on their way into the queue. */
  timelinePostsToUpload: kept<UploadQueueItem[]>([]),
  needUploadToTimeline: fleeting(false),
  timelineUploadingQueue: kept<UploadQueueItem[] | null>(null),
  uploadProgressData: fleeting<{ id?: string; progressValue: number } | null>(null),
  /** By Timeline id, the names of the device files that are already there. */
  originalFileNames: kept<Record<string, Record<string, true>> | null>(null),
  timelinesWithFullStorage: fleeting<string[] | null>(null),
  limitedAccessImages: kept<{ id: string }[] | null>(null),
  /**
   * Creations that got no answer, by draft: each form that was sent, when the last one was, which of them a sync has
   * brought since, and the ids of what looked the same before.
   */
  unansweredDrafts: kept<Record<string, { sent: string[]; sentAt?: number; arrived?: string; before: string[] }>>({}),
  /** By editor and entry, what somebody has written and not saved yet. */
  unsavedEntries: kept<{ [Editor in keyof UnsavedEntries]?: Record<string, UnsavedEntries[Editor]> }>({}),
  /**
   * Where unsaved entries begin the next one, by the name under which they are kept, such as the id of a deleted card or
   * post: on that Timeline, or on whichever comes next if it is empty.
   */
  lostPlaces: kept<Record<string, string>>({}),

  // Albums
  albumsData: kept<AlbumTree | null>(null),
  lastModifiedAlbumsDate: kept<string | null>(null),
  albumsFetchStatus: kept<FetchStatus | null>(null),
  activeAlbumsTab: fleeting<'brisvale' | 'custom'>('brisvale'),
  albumColors: fleeting<AlbumColor[] | null>(null),
  albumCovers: fleeting<AlbumCover[] | null>(null),
  albumCardsFilters: fleeting<AlbumCardsFilter>('all'),
  contentForAdding: fleeting<DraftInPicker[]>([]),
  copyToAlbum: fleeting(false),
  isFolder: fleeting(false),
  isAddingAlbumsCategory: fleeting(false),
  isAddingAlbumsCategoryInstant: fleeting(false),
  brisvaleChangeOrderMode: fleeting(false),
  brisvaleCategoriesForReorder: fleeting<AlbumSummary[] | null>(null),
  customCategoriesForReorder: fleeting<AlbumSummary[] | null>(null),
  /** Posts made by copying album items to the Timeline in the last card upload. */
  copiedMediasToTimelineIds: fleeting<string[] | null>(null),

  // Activity, love and achievements
  activities: fleeting<TimelineActivity[]>([]),
  accountActivities: fleeting<AccountActivity[]>([]),
  isFilterActivityOpen: fleeting(false),
  /** "comments", "likes", "me" and "others", as they were ticked. */
  filterActivity: fleeting<string[]>([]),
  loveAnimations: fleeting<LoveAnimation[]>([]),
  achievements: kept<AccountAchievement[] | null>([]),

  // Studio
  studioVideos: kept<StudioVideo[] | null>(null),
  studioTemplates: kept<StudioTemplate[] | null>(null),
  studioPickerData: kept<Record<string, { photos: AccountPhoto[] }> | null>(null),
  studioSurpriseVideo: fleeting<StudioVideo | null>(null),
  showStudioSurpriseVideo: fleeting(false),
  pendingMarkVideosAsSeen: kept<string[] | null>(null),
  imglyIsOpen: fleeting(false),
  imglyStickersData: kept<{ imglyStickers: StickerCategory[] } | null>(null),

  // Discover
  recommendedAdsProducts: kept<RecommendedProduct[] | null>(null),
  recommendedAdsProductsError: kept(false),
  adsProductsError: kept(false),
  infoTips: kept<InfoTip[] | null>(null),

  // Tips, badges and the first run
  ftueStatus: kept<FtueStatus | null>(null),
  /** The first run has ended, and the server does not know it yet. */
  isFirstRunEndUnsent: kept(false),
  accountTips: kept<AccountAlert[] | null>(null),
  studioBadge: kept<number | null>(null),
  accountActivityBadge: fleeting(false),
  isAlbumsTabBadged: kept(false),
  isDiscoverTabBadged: kept(false),
  isCherryBadged: kept(false),

  // Messages, links and notifications
  popUpQueue: kept<PopUpQueue>({ queue: [], paused: false }),
  /** An invitation and a referral that wait for the sign-in. */
  deepLinksQueue: kept<{ invite?: string | null; refInvite?: string | null } | null>(null),
  /** Invitations that wait behind the one in `deepLinksQueue` or on the screen, the oldest first. */
  laterInvites: kept<LaterInvite[]>([]),
  /** An invitation that was accepted here, until the answer comes, with the subjects that were followed before. */
  sentInvite: kept<{ token: string; known: string[] } | null>(null),
  currentDeepLinkData: fleeting<{
    inviteToken?: string | null
    detectedInvite?: boolean
    inviteExpired?: boolean
  } | null>(null),
  /** A tapped notification waits for its post or album item. */
  handlingPushNotif: fleeting(false),

  // Analytics sessions
  sessionId: fleeting<string | null>(null),
  sessionCount: kept(0),
  sessionData: fleeting<SessionData | null>(null),
  appsflyerId: kept<string | null>(null),
  /** The session in which an update of the app's script was applied. */
  updateInProgressSession: kept<string | null>(''),
}

type Table = typeof rootStateTable
export type RootState = { [K in keyof Table]: Table[K]['value'] }

export const rootStateKeys = Object.keys(rootStateTable) as (keyof RootState)[]

/** The state of a fresh installation, and of every logout. */
export const data = Object.fromEntries(rootStateKeys.map((key) => [key, rootStateTable[key].value])) as RootState
