/*
 * Holds the table of menu rows and picks those that apply to a given menu. Each entry ties a
 * callback name to a text key and an icon, either fixed or worked out from the menu and the kind
 * of post. rowsOf filters the table through isOffered and returns the entries unresolved:
 * useMiniMenuData later calls the functions, translates the keys and attaches the handlers.
 */
import type { ReactNode } from 'react'
import type { TextKey } from '@/localization/translate'
import type { PostKind } from '@/store'
import { Icon } from '../icons/Icon'
import { LineIcon } from '../icons/LineIcon'
import { AddCardIcon } from '../icons/menu/AddCardIcon'
import { DateIcon } from '../icons/menu/DateIcon'
import { FilterIcon } from '../icons/menu/FilterIcon'
import { NewShare } from '../icons/menu/NewShare'
import { UpdateIcon } from '../icons/menu/UpdateIcon'
import { Search } from '../icons/Search'
import { TimeLineIcon } from '../icons/tabs/TimeLineIcon'
import { alertDefault } from '../tokens'
import type { Callback, ItemsConfiguration } from './configuration'
import { isOffered } from './eligibility'
import { PublicityLockIcon } from './PublicityLockIcon'

/**
 * The callback name does double duty: isOffered tests it for eligibility, and the same name is
 * used to read the handler from the menu. A new kind of row therefore needs its name in Callback
 * as well as an entry in the table.
 */
interface Row {
  callback: Callback
  /**
   * Yields a translation key, not finished text. A function gets the kind already derived from
   * itemType, and has to cope with it being undefined.
   */
  text: TextKey | ((menu: ItemsConfiguration, kind?: PostKind) => TextKey)
  /**
   * Elements given directly are created once with the module and shared by all menus; anything
   * that depends on the menu has to be a function.
   */
  icon?: ReactNode | ((menu: ItemsConfiguration, kind?: PostKind) => ReactNode)
}

/**
 * Measurements and journals are entries without a picture or sound file of their own, and here
 * they differ from the rest in being shared instead of downloaded.
 */
const isWritten = (kind?: PostKind) => kind === 'measurement' || kind === 'journal'

/** Everything that a menu can offer, in the order in which it is shown. */
const menuRows: Row[] = [
  { callback: 'chooseNewImageCallback', text: 'ChooseNewImage' },
  {
    callback: 'editCaptionCallback',
    // An empty caption counts as none, just like a missing one, so both offer to add a caption.
    text: ({ currentCaption }) => (currentCaption ? 'viewModeMenuEditCaption' : 'viewModeMenuAddCaption'),
    icon: <LineIcon name="pen" />,
  },
  { callback: 'addMediaCallback', text: 'addMedia', icon: <LineIcon name="plus" /> },
  { callback: 'editCardContentCallback', text: 'EditCardContent', icon: <LineIcon name="edit-media" /> },
  {
    callback: 'onMagicWandCallback',
    // Only a video changes the wording; a photo and an unknown kind both get the effects. Text and
    // icon test the same condition and have to be changed together.
    text: (_, kind) => (kind === 'video' ? 'openVideoEditor' : 'addEffects'),
    icon: (_, kind) => <LineIcon name={kind === 'video' ? 'editor' : 'magic-wand'} />,
  },
  { callback: 'editJournalCallback', text: 'EditEntry', icon: <LineIcon name="pen" /> },
  {
    callback: 'editMeasurementCallback',
    text: 'viewModeMenuEditMeasurements',
    icon: <LineIcon name="edit-measurement" />,
  },
  { callback: 'editDateCallback', text: 'viewModeMenuChangeDate', icon: <DateIcon /> },
  { callback: 'editLocationCallback', text: 'viewModeMenuChangeLocation', icon: <LineIcon name="location" /> },
  { callback: 'editKeywordsCallback', text: 'viewModeMenuChangeKeywords', icon: <LineIcon name="hash" /> },
  { callback: 'swapImageCallBack', text: 'swapImage', icon: <LineIcon name="swap" /> },
  { callback: 'editBirthdayCallback', text: 'editDetails', icon: <LineIcon name="pen" /> },
  {
    callback: 'editImageCallback',
    // Unlike the row for effects, this one keeps the same icon for each kind and changes only its
    // text.
    text: (_, kind) => (kind === 'video' ? 'openVideoEditor' : 'openImageEditor'),
    icon: <LineIcon name="editor" />,
  },
  { callback: 'addToAnAlbumCallback', text: 'AddToAnAlbum' },
  { callback: 'removeFromTimelineCallback', text: 'RemoveFromTimeline' },
  { callback: 'editAudioCallback', text: 'editDetails', icon: <LineIcon name="pencil" /> },
  {
    callback: 'downloadOriginalCallback',
    // A journal gives 'Share' and a photo gives 'download'. Audio does not get this far, because
    // isOffered excludes it from this row.
    text: (_, kind) => (isWritten(kind) ? 'Share' : 'download'),
    icon: (_, kind) => (isWritten(kind) ? <NewShare width={24} height={24} /> : <LineIcon name="download" />),
  },
  { callback: 'editEntryCallback', text: 'EditEntry' },
  { callback: 'copyToTimeLineCallback', text: 'CopyToTimeline', icon: <TimeLineIcon bold /> },
  { callback: 'copyToAlbumCallback', text: 'copyToAlbum', icon: <LineIcon name="copy-to-album" /> },
  { callback: 'inviteCallback', text: 'miniMenu.inviteTitle', icon: <LineIcon name="invite" /> },
  { callback: 'newPromptCallback', text: 'miniMenu.newPromptTitle', icon: <AddCardIcon bold /> },
  { callback: 'searchPromptsCallback', text: 'miniMenu.searchPromptsTitle', icon: <Search bold /> },
  { callback: 'sendLoveCallback', text: 'miniMenu.sendLoveTitle', icon: <LineIcon name="send-love" /> },
  { callback: 'filterCallback', text: 'miniMenu.filterTitle', icon: <FilterIcon bold /> },
  { callback: 'reorganizeCallback', text: 'miniMenu.reorganizeTitle', icon: <LineIcon name="edit-content" /> },
  {
    callback: 'changePublicity',
    // The suffix selects one of two keys: 1 for a private album, 0 for a public one and also when
    // isPrivateAlbum is not set.
    text: ({ isPrivateAlbum }) => `miniMenu.changePublicityTitle_${isPrivateAlbum ? 1 : 0}`,
    // Gets the same flag as the text, so the lock and the wording describe the same state.
    icon: ({ isPrivateAlbum }) => <PublicityLockIcon isPrivateAlbum={isPrivateAlbum} />,
  },
  { callback: 'onMultipleDelete', text: 'timelineMultiDeleteButtonLabel', icon: <LineIcon name="multi-delete" /> },
  { callback: 'deleteCallback', text: 'deleteEntry', icon: <LineIcon name="bin" color={alertDefault} /> },
  {
    callback: 'retryAllCallback',
    text: 'uploadManager.retryAllUploads',
    icon: <UpdateIcon width={29} height={29} style={{ marginRight: -5 }} />,
  },
  { callback: 'cancelAllCallback', text: 'uploadManager.cancelAllUploads', icon: <LineIcon name="cross" /> },
  { callback: 'hideCallback', text: 'miniMenu.hideRecoTitle', icon: <Icon name="eye-closed" /> },
  { callback: 'revealCallback', text: 'miniMenu.revealRecoTitle', icon: <Icon name="eye-openned" /> },
]

/**
 * Filtering keeps the table's order, so the position of an entry above is its position on screen,
 * whatever order a screen passes its callbacks in.
 */
export const rowsOf = (menu: ItemsConfiguration) => menuRows.filter(({ callback }) => isOffered(callback, menu))
