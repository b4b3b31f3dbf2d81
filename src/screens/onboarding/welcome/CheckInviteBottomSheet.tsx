/*
 * Shows a notice with a single button that closes it. The parent owns the ref and opens the sheet;
 * this component closes it, on a press or as soon as the store holds an invite token.
 */
import { type RefObject, useEffect } from 'react'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Icon } from '@/components/icons/Icon'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { NoticeSheet } from '@/components/sheets/NoticeSheet'
import { grdFog } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'

interface CheckInviteBottomSheetProps {
  bottomSheetRef: RefObject<BottomSheetRef | null>
}

/** Tells who was invited where to find the way in. It gives way to an invitation that arrives meanwhile. */
export function CheckInviteBottomSheet({ bottomSheetRef }: CheckInviteBottomSheetProps) {
  const { t } = useTranslation()
  const invitation = useCustomSelector((state) => state.currentDeepLinkData?.inviteToken)
  const close = () => bottomSheetRef.current?.dismiss()

  // Also runs after mounting, so a token that is already there dismisses the sheet at once.
  // Without a token nothing happens.
  useEffect(() => {
    if (invitation) bottomSheetRef.current?.dismiss()
  }, [invitation, bottomSheetRef])

  return (
    <NoticeSheet
      ref={bottomSheetRef}
      background={background}
      picture={<Icon name="toaster-intact" />}
      title={t('checkInviteBottomSheetTitle')}
      description={t('checkInviteBottomSheetDescription')}
    >
      <SolidButton title={t('gotItWithExclamationMark')} height={50} func={close} />
    </NoticeSheet>
  )
}

/**
 * Copied first because reverse works in place and grdFog is shared with the welcome screen. The
 * stops mirror those used there: 1 - 0.85 is 15%, and 1 - 0.39 is 61%.
 */
const background = { colors: [...grdFog].reverse(), locations: ['15%', '61%'] }
