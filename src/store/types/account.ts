import type { DeviceAlbum } from '@/platform/media/photoLibrary'

/** The steps of the first run, in the order a new user passes them. */
export const ftueSteps = {
  STEP_START: 'Timeline:0',
  STEP_1: 'AddBabyPet:1',
  STEP_3: 'AddBabyPet:3',
  STEP_4: 'Timeline:4',
  STEP_5: 'Timeline:5',
  STEP_7: 'AddContentModal:7',
  STEP_8: 'ContentPicker:8',
  STEP_9: 'BeautifulStartModal:9',
  STEP_10: 'AlbumTooltip:10',
  STEP_END: 'END',
} as const
export type FtueStep = (typeof ftueSteps)[keyof typeof ftueSteps]

export interface FtueStatus {
  step: FtueStep | null
  payload: {
    /** The screen or state to come back to; may be empty. */
    screenStatus: string | number
    params: Record<string, unknown>
    ftueIsCompleted?: boolean
  }
}

export interface UserMedia {
  id: string
  file_path: string | null
  file_name: string | null
  file_size: number | null
  isChosen: number | null
}

export interface PushNotificationSettings {
  on_album_upload: number
  on_comments: number
  on_likes: number
  on_timeline_upload: number
  upload_reminders: UploadReminderFrequency
}

export type UploadReminderFrequency = 'daily' | 'twiceAWeek' | 'onceAWeek' | 'off'

/** The longest recordings, in seconds, that are taken without trimming. */
export interface AccountLimitations {
  videoSec: number
  audioSec: number
}

export interface AccountAlert {
  uid: string
  showAgain: number
  shownCounter: number
  alert: { uid: string; name: string; type: string }
}

/** Something to reach, and the gems it earns. */
export interface AccountAchievement {
  uid: string
  accountUid: string
  action: string
  order: number
  name: string
  description: string
  /** The badge. */
  thumbnail: string
  colorCode: string
  gradient: { colors: readonly string[]; locations: readonly string[] }
  progressCount: number
  destinationCount: number
  isDone: number
  isClaimed: number
  isCurrent: number
  /** "awaiting_confirmation" until the user has heard that it is done. */
  notifyStatus: string
  rewardType: string
  rewardQuantity: number
  shareAchievementText: string
  inviteText?: string | null
  /** Where it is done, and the name of the button that leads there. */
  navigationScreenName?: string | null
  navigationParams?: Record<string, unknown> | null
  navigationButtonName?: string | null
}

export interface InfoTip {
  uid: string
  title: string
  text: string
  thumbnail: string
  thumbnailBackgroundColor: string
  animation: string
}

export interface StickerCategory {
  name: string
  identifier: string
  thumbnailURI: string
  items: StickerItem[]
}

export interface StickerItem {
  identifier: string
  name: string
  stickerURI: string
}

/** The device albums that the pickers open on. */
export interface SessionData {
  lastUserAlbum?: DeviceAlbum | null
  studioLastUserAlbum?: DeviceAlbum | null
}

/** A product of somebody else's. Its texts can name the child or pet as "{subjectName}". */
export interface AdsProduct {
  uid: string
  title: string
  description: string
  /** The address of a picture behind the first product of the tab, a colour behind the others. */
  background: string
  backgroundType: string
  brandName: string
  /** The logo of the brand. */
  brandThumb: string
  productThumb: string
  /** The page of the product, and what the link to it says. */
  ctc: string
  ctcTitle: string
  ctcType: string
  order?: number
}

export interface RecommendedProduct extends AdsProduct {
  isSeen: number
  isHidden: number
}
