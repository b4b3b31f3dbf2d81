/*
 * Shows the album editor in a bottom sheet while isAddingAlbumsCategory is set in the store.
 * Dismissing the sheet and finishing in the editor both clear that flag. The editor is given no
 * album, which is why it creates one.
 */
import { later } from '@/components/loading/later'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { useTranslation } from '@/localization/translate'
import { ownsTimeline, StateHelper, useCustomSelector } from '@/store'

const AlbumEditorSheet = later(() => import('./AlbumEditorSheet'), 'AlbumEditorSheet')

const close = () => StateHelper.setIn(['isAddingAlbumsCategory'], false)

/** Makes a new album whenever the app's state asks for one. */
export function AlbumEditorHost() {
  const { t } = useTranslation()
  const isShown = useCustomSelector((state) => state.isAddingAlbumsCategory)
  const isOwn = useCustomSelector(ownsTimeline())
  return (
    <BottomSheet isShown={isShown} height="90%" label={t('newCustomAlbum')} onDismiss={close}>
      <AlbumEditorSheet showPrivateToggle={isOwn} onClose={close} />
    </BottomSheet>
  )
}
