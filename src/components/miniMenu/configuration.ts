import type { StyleProp, ViewStyle } from 'react-native'
import type { TimelinePostType } from '@/store'

/** How the panel comes and goes. */
export const MiniMenuAnimations = { RIGHT_CORNER: 'rightCorner', FADE: 'fade' } as const
export type MiniMenuAnimations = (typeof MiniMenuAnimations)[keyof typeof MiniMenuAnimations]

/** What can be offered. Passing a callback makes its row eligible. */
export type Callback =
  | 'chooseNewImageCallback'
  | 'editCaptionCallback'
  | 'addMediaCallback'
  | 'editCardContentCallback'
  | 'onMagicWandCallback'
  | 'editJournalCallback'
  | 'editMeasurementCallback'
  | 'editDateCallback'
  | 'editLocationCallback'
  | 'editKeywordsCallback'
  | 'swapImageCallBack'
  | 'editBirthdayCallback'
  | 'editImageCallback'
  | 'addToAnAlbumCallback'
  | 'removeFromTimelineCallback'
  | 'editAudioCallback'
  | 'downloadOriginalCallback'
  | 'editEntryCallback'
  | 'copyToTimeLineCallback'
  | 'copyToAlbumCallback'
  | 'inviteCallback'
  | 'newPromptCallback'
  | 'searchPromptsCallback'
  | 'sendLoveCallback'
  | 'filterCallback'
  | 'reorganizeCallback'
  | 'changePublicity'
  | 'onMultipleDelete'
  | 'deleteCallback'
  | 'retryAllCallback'
  | 'cancelAllCallback'
  | 'hideCallback'
  | 'revealCallback'

export interface ItemsConfiguration extends Partial<Record<Callback, () => void>> {
  /** The content type of what the menu acts on; it hides what makes no sense there. */
  itemType?: TimelinePostType
  currentCaption?: string
  /** "Copy to Timeline" is listed but does nothing. */
  copyToTimeLineCallbackDisable?: boolean
  isFilterDotVisible?: boolean
  isPrivateAlbum?: boolean
  isOnlyDelete?: boolean
  /** Whom the rows speak of, if not the child or pet on screen. */
  babyName?: string
  /** The album is deleted after a question of its own. All else is asked about here. */
  isAlbumDelete?: boolean
  /** The post or album item that is deleted: the question says where it stays. */
  deletedId?: string
  typeOfEnterExitAnimation?: MiniMenuAnimations
  customModalBlockStyles?: StyleProp<ViewStyle>
}
