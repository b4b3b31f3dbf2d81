/*
 * Raises the app's pop-ups and permission requests by hand, one button per entry of two tables.
 * The pop-ups come from the bridge, while their queue is read from the store, so the heading
 * follows it as it changes. Pausing and resuming goes through the same bridge. The invitation
 * modal is mounted at the end of the section.
 */
import { togglePauseQueue } from '@/bridge/popUpQueue'
import * as popUps from '@/bridge/popUps'
import { WarningVariant } from '@/bridge/popUps'
import { InviteWarningModal } from '@/components/popUps/InviteWarningModal'
import { getNotificationPermissionStatus } from '@/deviceAccess/notifications'
import { requestAudio, requestCamera, requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { permissions } from '@/platform/device/permissions'
import { PERMISSIONS_TYPES, useCustomSelector } from '@/store'
import { Example } from './Example'
import { Opener } from './Opener'

/**
 * Short names for the variants, as several pop-ups below are listed once per variant.
 */
const { First, Second, Third } = WarningVariant

/** A full storage of one's own Timeline, or one that somebody else owns. */
const fullTimelines = [
  { timelineId: 'own', userId: undefined, name: 'Mila' },
  { timelineId: 'followed', userId: 'somebody', name: 'Theo' },
]

/**
 * Maps a label to a function that needs no arguments. Pop-ups that take none are referenced
 * directly; the others are wrapped with sample values. Labels must be unique, since they are
 * object keys and React keys too.
 */
const catalogue: Record<string, () => void> = {
  somethingWentWrong: popUps.somethingWentWrongPopUp,
  caution: () => popUps.cautionPopUp('Something to be careful about.'),
  emailNotSent: popUps.emailNotSentPopUp,
  errorResetPassword: popUps.errorResetPasswordPopUp,
  maxSelectedMedia: () => popUps.maxSelectedMediaPopUp(72),
  photobookMaxSelectedPhotos: () => popUps.photobookMaxSelectedPhotosPopUp(20),
  promptWarning: popUps.promptWarningPopUp,
  'albumPickerAlreadyAdded, first': () => popUps.albumPickerAlreadyAddedPopUp(First),
  'albumPickerAlreadyAdded, second': () => popUps.albumPickerAlreadyAddedPopUp(Second),
  albumPickerMaxPicked: popUps.albumPickerMaxPickedPopUp,
  achievementNavigateError: popUps.achievementNavigateErrorPopUp,
  'contentNotAvailable, first': () => popUps.contentNotAvailablePopUp(First),
  'contentNotAvailable, second': () => popUps.contentNotAvailablePopUp(Second),
  'contentNotAvailable, third': () => popUps.contentNotAvailablePopUp(Third),
  feedBackError: popUps.feedBackErrorPopUp,
  'shareToAppUnAuth, first': () => popUps.shareToAppUnAuthPopUp(First),
  'shareToAppUnAuth, second': () => popUps.shareToAppUnAuthPopUp(Second),
  'shareToAppUnAuth, third': () => popUps.shareToAppUnAuthPopUp(Third),
  youAreNotAllowedToDo: popUps.youAreNotAllowedToDoPopUp,
  unfollowError: popUps.unfollowErrorPopUp,
  errorModalKeywordLimit: popUps.errorModalKeywordLimitPopUp,
  studioValidationError: popUps.studioValidationErrorPopUp,
  successResetPassword: popUps.successResetPasswordPopUp,
  successEmailSent: popUps.successEmailSentPopUp,
  // The wrapper matters although nothing is passed: this function also accepts options, as the
  // next entry shows, and a direct reference would receive whatever the button hands to its
  // handler.
  storageFull: () => popUps.storageFullPopUp(),
  'storageFull, several Timelines': () =>
    popUps.storageFullPopUp({
      multiTimelineError: true,
      subjectsList: fullTimelines,
      timelineIds: ['own', 'followed'],
    }),
  'permission, camera': () => popUps.permissionPopUp(PERMISSIONS_TYPES.CAMERA_PERMISSION),
  'permission, microphone': () => popUps.permissionPopUp(PERMISSIONS_TYPES.AUDIO_PERMISSION),
  'permission, photos': () => popUps.permissionPopUp(PERMISSIONS_TYPES.MEDIA_PERMISSION),
  notifications: popUps.permissionBSNotificationPopUp,
  inviteWarning: () => popUps.inviteWarningModalPopUp('Mila', '/favicon.svg'),
}

/**
 * These are the app's own request functions, not samples, so a press acts on the real permissions
 * of the device. openSettings is taken off its object and is therefore called without permissions
 * as its this.
 */
const requests: Record<string, () => void> = {
  requestMediaLibrary,
  requestCamera,
  requestAudio,
  getNotificationPermissionStatus,
  openSettings: permissions.openSettings,
}

export function PopUpsSection() {
  // Two waiting pop-ups in a paused queue give the heading 'Queue: 2 waiting, paused', and the
  // button then offers to resume.
  const { queue, paused } = useCustomSelector((state) => state.popUpQueue)

  return (
    <>
      <Example name={`Queue: ${queue.length} waiting${paused ? ', paused' : ''}`}>
        <Opener title={paused ? 'Resume' : 'Pause'} onPress={() => togglePauseQueue()} />
      </Example>
      <Example name="Permissions">
        {Object.entries(requests).map(([name, ask]) => (
          <Opener key={name} title={name} onPress={ask} />
        ))}
      </Example>
      <Example name="Catalogue">
        {Object.entries(catalogue).map(([name, raise]) => (
          <Opener key={name} title={name} onPress={raise} />
        ))}
      </Example>
      <InviteWarningModal />
    </>
  )
}
