/*
 * Draws one of three explanatory sheets, whose picture and texts come from a table indexed by
 * `type`. It can be opened in two ways: by `showBottomSheet`, or by `present` on the ref, which
 * also takes a string to remember. The first button dismisses the sheet, waits, and then passes
 * that string to `firstBtnFunc`. The second button and the cross, where there are any, merely
 * dismiss.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { type TextKey, useTranslation } from '@/localization/translate'
import { InviteSentArt } from '../art/InviteSentArt'
import { NotificationPromptArt } from '../art/NotificationPromptArt'
import { SolidButton } from '../buttons/SolidButton'
import type { BottomSheetRef } from '../sheets/BottomSheet'
import { NoticeSheet } from '../sheets/NoticeSheet'
import { txtMute, white } from '../tokens'
import { MediaPermissionIcon } from './PermissionPictures'

export const PermissionBottomSheetType = { MEDIA_PERMISSION: 0, NOTIFICATION_PERMISSION: 1, INVITE_SENT: 2 } as const
/**
 * Shares its name with the object above: as a type it is the union 0 | 1 | 2, taken from the
 * object's values.
 */
type PermissionBottomSheetType = (typeof PermissionBottomSheetType)[keyof typeof PermissionBottomSheetType]

/**
 * Texts are held as keys and translated at render, so the table can be built once. Without
 * `secondButton` or `hasCross`, that control is not drawn.
 */
interface Content {
  picture: ReactNode
  title: TextKey
  description: TextKey
  firstButton: TextKey
  secondButton?: TextKey
  hasCross?: boolean
}

/**
 * The `Record` makes the compiler demand an entry for every type, so a new type cannot be added
 * without its content.
 */
const contents: Record<PermissionBottomSheetType, Content> = {
  [PermissionBottomSheetType.MEDIA_PERMISSION]: {
    picture: <MediaPermissionIcon />,
    title: 'cameraPermissionBottomSheetTitle',
    description: 'cameraPermissionBottomSheetDescription',
    firstButton: 'Continue',
    hasCross: true,
  },
  [PermissionBottomSheetType.NOTIFICATION_PERMISSION]: {
    picture: <NotificationPromptArt />,
    title: 'notificationPermissionBottomSheetTitle',
    description: 'notificationPermissionBottomSheetDescription',
    firstButton: 'Confirm',
  },
  [PermissionBottomSheetType.INVITE_SENT]: {
    picture: <InviteSentArt />,
    title: 'sentInviteBottomSheetTitle',
    description: 'sentInviteBottomSheetDescription',
    firstButton: 'sentInviteBottomSheetButtonYes',
    secondButton: 'sentInviteBottomSheetButtonNo',
  },
}

/** `present` can be given what the sheet is about; the first button hands it on. */
export interface PermissionSheetRef extends Pick<BottomSheetRef, 'dismiss'> {
  present(data?: string): void
}

interface PermissionBottomSheetProps {
  refBottomSheet?: Ref<PermissionSheetRef>
  type: PermissionBottomSheetType
  /** Runs when the first button was pressed and the sheet is gone. */
  firstBtnFunc?: (data?: string) => void
  onDismiss?: () => void
  /** The sheet comes by itself when this becomes true. */
  showBottomSheet?: boolean
}

/** Explains what the system is about to ask, or asks what the system cannot tell. */
export function PermissionBottomSheet({
  refBottomSheet,
  type,
  firstBtnFunc,
  onDismiss,
  showBottomSheet,
}: PermissionBottomSheetProps) {
  const { t } = useTranslation()
  const sheet = useRef<BottomSheetRef>(null)
  // A ref, because the string is never drawn and need not cause a render. Each `present`
  // overwrites it, so a call without an argument clears what an earlier one left.
  const data = useRef<string>(undefined)
  const { picture, title, description, firstButton, secondButton, hasCross } = contents[type]

  // Being async, it gives a promise even when no sheet is mounted, so it can be awaited either
  // way.
  const dismiss = async () => sheet.current?.dismiss()
  // Without a dependency list the handle is renewed after each render.
  useImperativeHandle(refBottomSheet, () => ({
    present(about) {
      data.current = about
      sheet.current?.present()
    },
    dismiss,
  }))

  // `firstBtnFunc` was captured when the button was pressed, so it still runs if `onDismiss` makes
  // the parent remove this component during the wait.
  const agree = async () => {
    await dismiss()
    firstBtnFunc?.(data.current)
  }

  return (
    <NoticeSheet
      ref={sheet}
      isShown={showBottomSheet}
      picture={picture}
      title={t(title)}
      description={t(description)}
      onClose={hasCross ? dismiss : undefined}
      onDismiss={onDismiss}
    >
      <SolidButton title={t(firstButton)} func={agree} />
      {secondButton && <SolidButton title={t(secondButton)} color={white} colorTitle={txtMute} func={dismiss} />}
    </NoticeSheet>
  )
}
