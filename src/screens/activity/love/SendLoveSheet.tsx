/*
 * Opens the sticker sheet for one recipient, at once if the store already has stickers and
 * otherwise after a fetch.
 */
import { useState } from 'react'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useWhenever } from '@/components/useWhenever'
import { useTranslation } from '@/localization/translate'
import { type FollowedSubject, useCustomSelector, WorkflowRunner } from '@/store'
import { SendLoveList } from './SendLoveList'

interface SendLoveSheetProps {
  /** Whose parents get the message, whoever is on screen by then. */
  to: FollowedSubject
  onDismiss: () => void
}

const load = () => WorkflowRunner.run(['sendLove', 'getLoveAnimations'], {})

/** Comes up once it is known what can be sent. */
export function SendLoveSheet({ to, onDismiss }: SendLoveSheetProps) {
  const { t } = useTranslation()
  const hasNone = useCustomSelector((state) => !state.loveAnimations.length)
  const [isShown, setIsShown] = useState(!hasNone)

  useWhenever([], () => {
    // The workflow catches a failed request and stores an empty list, so the sheet comes up then
    // too, with the notice instead of the grid.
    if (hasNone) load().then(() => setIsShown(true))
  })
  // Waits until the sheet is up, so that no retry runs beside the first fetch.
  useRetryOnline(isShown && hasNone, load)

  return (
    <BottomSheet isShown={isShown} height="75%" label={t('sendLove')} onDismiss={onDismiss}>
      <SendLoveList to={to} onCloseBottomSheet={() => setIsShown(false)} />
    </BottomSheet>
  )
}
