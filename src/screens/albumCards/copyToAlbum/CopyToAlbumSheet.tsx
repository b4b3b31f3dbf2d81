import { useState } from 'react'
import { later } from '@/components/later'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { useTranslation } from '@/localization/translate'
import { StateHelper, useCustomSelector } from '@/store'

const CopyToAlbumContent = later(() => import('./CopyToAlbumContent'), 'CopyToAlbumContent')

const stopCopying = () => StateHelper.setIn(['copyToAlbum'], false)

/**
 * The sheet with the albums, which is open as long as a post is being copied. A screen that copies places it as its last
 * view; once opened, the sheet is as it was left the next time.
 */
export function CopyToAlbumSheet() {
  const { t } = useTranslation()
  const isCopying = useCustomSelector((state) => state.copyToAlbum)
  const [wasOpened, setWasOpened] = useState(isCopying)
  if (isCopying && !wasOpened) setWasOpened(true)

  return (
    <BottomSheet isShown={isCopying} keepsContent height="85%" label={t('copyToAlbum')} onDismiss={stopCopying}>
      {wasOpened && <CopyToAlbumContent />}
    </BottomSheet>
  )
}
