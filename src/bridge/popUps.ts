/*
 * Turns things that happened into messages with translated texts and appends them to the pop-up
 * queue. The exported functions choose the wording, then go through `warn` or `celebrate`, or
 * straight to `raise` or `raiseOnce`, which fill in the target and the priority. Texts are
 * translated when the message is raised, not when it is shown. Nothing here waits for an answer:
 * showing and closing belong to whoever reads the queue.
 */
import { t } from '@/localization/translate'
import {
  ERROR_MESSAGE,
  PERMISSIONS_TYPES,
  type PermissionType,
  type PopUpItem,
  QueueTarget,
  QueueVariant,
} from '@/store'
import { isOnline } from './connection'
import { enqueuePopUp } from './popUpQueue'

/** How many photos and videos can be chosen at a time. */
export const MAX_SELECTED_ASSETS = 50
const PERMISSION_MODAL_ERROR = 'PERMISSION_ISSUE_MODAL_ERROR'

/** Chooses the wording of the pop-ups that have more than one. */
export const WarningVariant = { First: 'first', Second: 'second', Third: 'third' } as const
/**
 * The type covers the values 'first', 'second' and 'third', not the capitalised names. They are
 * the keys of the wording tables below, so a further variant needs a row in each.
 */
export type WarningVariant = (typeof WarningVariant)[keyof typeof WarningVariant]

/**
 * The variant doubles as the priority, and the smaller number is shown first. Repeats are let in:
 * two failures in a row give two messages.
 */
const raise = (variant: QueueVariant, info?: PopUpItem['info']) =>
  enqueuePopUp({ variant, priority: variant, target: QueueTarget.GLOBAL, info })

/** Says nothing new while one of its kind is waiting. */
const raiseOnce = (variant: QueueVariant, info?: PopUpItem['info']) =>
  enqueuePopUp({ variant, priority: variant, target: QueueTarget.GLOBAL, info }, undefined, false)

const warn = (title: string | undefined, content: string) => raise(QueueVariant.WARNING_MODAL, { title, content })
const celebrate = (title: string, content: string) => raise(QueueVariant.SUCCESS_MODAL, { title, content })

export const somethingWentWrongPopUp = () => warn(undefined, t('OopsSomethingWentWrongPleaseTryAgain'))

/** The text to show for a failed request: what is said of the matter, unless there is no connection at all. */
export const unlessOffline = (text: string) => (isOnline() ? text : t('emptySendLoveListDescription'))

/**
 * The connection is checked at the moment of the call. The offline message bypasses `warn`, which
 * has no room for `typeOfError`.
 */
export const requestFailedPopUp = () =>
  isOnline()
    ? somethingWentWrongPopUp()
    : raise(QueueVariant.WARNING_MODAL, {
        typeOfError: ERROR_MESSAGE.NETWORK_FAILED,
        title: t('emptySendLoveListTitle'),
        content: t('emptySendLoveListDescription'),
      })

export const cautionPopUp = (content: string) => warn(t('Caution'), content)

/**
 * Only the content depends on the connection; the title says in both cases that the email was not
 * sent.
 */
export const emailNotSentPopUp = () => warn(t('emailNotSent'), unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain')))

export const errorResetPasswordPopUp = () => warn(undefined, t('errorResetPassword1'))

/**
 * `count` is how many were chosen. With 53, the title gets 53 and the body the limit 50 and the
 * surplus 3. With 50 or fewer, or no argument, the body names the limit alone.
 */
export const maxSelectedMediaPopUp = (count: number = MAX_SELECTED_ASSETS) =>
  warn(
    t('maxSelectedMediasWarningTitle', { count }),
    count > MAX_SELECTED_ASSETS
      ? t('tooManyMediasWarningBody', { limit: MAX_SELECTED_ASSETS, count: count - MAX_SELECTED_ASSETS })
      : t('maxSelectedMediasWarningBody', { count: MAX_SELECTED_ASSETS }),
  )

/**
 * The limit comes from the caller here; `MAX_SELECTED_ASSETS` plays no part.
 */
export const photobookMaxSelectedPhotosPopUp = (count: number) =>
  warn(t('photobookMaxSelectedPhotosWarningTitle'), t('photobookMaxSelectedPhotosWarningBody', { count }))

export const promptWarningPopUp = () => warn(undefined, t('promptAlertCard_Message'))

/**
 * Only `Second` changes the description; `First` and `Third` read the same.
 */
export const albumPickerAlreadyAddedPopUp = (variant: WarningVariant) =>
  warn(
    t('albumPickerAlreadyAddedErrorTitle'),
    t(
      variant === WarningVariant.Second
        ? 'albumPickerMaxPickedErrorDescription2'
        : 'albumPickerAlreadyAddedErrorDescription',
    ),
  )

export const albumPickerMaxPickedPopUp = () =>
  warn(t('albumPickerMaxPickedErrorTitle'), t('albumPickerMaxPickedErrorDescription1'))

export const achievementNavigateErrorPopUp = () =>
  warn(t('achievementsNavigateAlbumsNotFoundTitle'), t('achievementsNavigateAlbumsNotFoundContent'))

/**
 * Title and content keys by variant. `as const` keeps them literal instead of widening them to
 * plain strings.
 */
const missingContent = {
  first: ['warning', 'contentNotAvailable'],
  second: ['permissionTitle', 'contentNotExistAnymore'],
  third: ['permissionTitle', 'contentNotAvailableAnymore'],
} as const

export function contentNotAvailablePopUp(variant: WarningVariant) {
  const [title, content] = missingContent[variant]
  warn(t(title), t(content))
}

export const feedBackErrorPopUp = () => warn(t('feedBackErrorTitle'), t('feedBackErrorDescription'))

const refusedShares = {
  first: ['shareToAppUnauthWarningTitle', 'shareToAppUnauthWarningBody'],
  second: ['shareToAppUnauthWarningTitle', 'shareToAppFTUEWarningBody'],
  third: ['shareToAppNoPermissionTitle', 'shareToAppNoPermissionBody'],
} as const

/**
 * The first two variants differ only in the body; the third has its own title too.
 */
export function shareToAppUnAuthPopUp(variant: WarningVariant) {
  const [title, content] = refusedShares[variant]
  warn(t(title), t(content))
}

export const youAreNotAllowedToDoPopUp = () => warn(t('permissionTitle'), t('youAreNotAllowedToDoThatAnymore'))

/** Says only what is known: the service may have forgotten the session after a new password, or the whole account. */
export const sessionEndedPopUp = (isSomethingUnsaved: boolean) =>
  warn(t('sessionEndedTitle'), t('sessionEndedText', { context: isSomethingUnsaved ? 'unsaved' : undefined }))

export const unfollowErrorPopUp = () => warn(t('Oops'), t('unfollowErrorMessage'))

export const errorModalKeywordLimitPopUp = () =>
  warn(t('errorModalKeywordLimitTitle'), t('errorModalKeywordLimitDescription'))

export const studioValidationErrorPopUp = () =>
  warn(t('studioValidationErrorTitle'), t('studioValidationErrorDescription'))

export const orderedBeforePopUp = () => warn(t('studioOrderedBeforeTitle'), t('studioOrderedBeforeText'))

export const successResetPasswordPopUp = () => celebrate(t('Success'), t('successResetPassword'))

export const successEmailSentPopUp = () => celebrate(t('emailSent'), t('checkYourEmailForInstructions'))

/**
 * While one is waiting, a second call is dropped whole, and its `additionalData` with it.
 */
export const storageFullPopUp = (additionalData?: NonNullable<PopUpItem['info']>['additionalData']) =>
  raiseOnce(QueueVariant.FULL_STORAGE_ERROR_MODAL, { typeOfError: ERROR_MESSAGE.STORAGE_FULL, additionalData })

/**
 * Duplicates are judged by variant, not by permission. If the audio permission is waiting, a
 * request for the camera adds nothing and the waiting message keeps its `typePermission`; one for
 * media is still queued.
 */
export const permissionPopUp = (typePermission: PermissionType) =>
  raiseOnce(
    typePermission === PERMISSIONS_TYPES.MEDIA_PERMISSION
      ? QueueVariant.PERMISSION_BS_IMAGES_NOT_ALLOW
      : QueueVariant.PERMISSION_MODAL,
    { typeOfError: PERMISSION_MODAL_ERROR, additionalData: { typePermission } },
  )

export const permissionBSNotificationPopUp = () => raiseOnce(QueueVariant.PERMISSION_BS_NOTIFICATION)

/**
 * Goes through `raise`, so invitations for two babies can wait side by side. The second text
 * travels as `description`, not as `content` like in the warnings.
 */
export const inviteWarningModalPopUp = (babyName: string, uri?: string) =>
  raise(QueueVariant.INVITE_WARING_MODAL, {
    title: t('ftueInvitePopupTitle', { babyName }),
    description: t('ftueInvitePopupSubTitle'),
    additionalData: { uri },
  })
