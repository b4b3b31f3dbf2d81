import { useState } from 'react'
import { later } from '@/components/loading/later'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { useTranslation } from '@/localization/translate'
import { StateHelper, store, useCustomSelector } from '@/store'

const CopyToAlbumContent = later(() => import('./CopyToAlbumContent'), 'CopyToAlbumContent')

/**
 * The sheet with the albums, which is open as long as a post is being copied. A screen that copies places it as its last
 * view; once opened, the sheet is as it was left the next time. `onCopied` is told when it has closed after a copy, not
 * when somebody closes it.
 */
export function CopyToAlbumSheet({ onCopied }: { onCopied?: () => void }) {
  const { t } = useTranslation()
  const isCopying = useCustomSelector((state) => state.copyToAlbum)
  const [wasOpened, setWasOpened] = useState(isCopying)
  if (isCopying && !wasOpened) setWasOpened(true)

  const stop = () => {
    if (store.getState().copyToAlbum) StateHelper.setIn(['copyToAlbum'], false)
    else onCopied?.()
  }

  return (
    <BottomSheet isShown={isCopying} keepsContent height="85%" label={t('copyToAlbum')} onDismiss={stop}>
      {wasOpened && <CopyToAlbumContent />}
    </BottomSheet>
  )
}
