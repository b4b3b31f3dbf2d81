/*
 * Asks whether an album is to be deleted, and is open just as long as it has an album id. The
 * prominent button keeps the album and only closes; deleting is the quiet extra one, disabled
 * while a removal runs.
 */
import { useSeenContent } from '@/components/albums/useSeenContent'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { QuietButton } from '@/components/modals/QuietButton'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { removeAlbum } from '@/workflows/albums/removal'

interface DeleteAlbumModalProps {
  /** Nothing is asked without an album. */
  albumId?: string
  onClose: () => void
}

/** Asks before an album leaves the Timeline with all that it holds. */
export function DeleteAlbumModal({ albumId, onClose }: DeleteAlbumModalProps) {
  const { t } = useTranslation()
  const [isBusy, run] = useBusy()
  const seen = useSeenContent(!!albumId, albumId)

  // Closes only after the removal has been awaited. If that throws, onClose is not reached and the
  // question stays open.
  const remove = () =>
    run(async () => {
      // The content noted by useSeenContent goes along with the id.
      if (albumId) await removeAlbum(albumId, seen.current)
      onClose()
    })

  return (
    <ConfirmModal
      stateModal={!!albumId}
      closeModal={onClose}
      icon={<Warning />}
      title={`${t('deleteAlbum')}?`}
      description={t('deleteAlbumText')}
      buttonTitle={t('keepAlbum')}
      onConfirmPress={onClose}
      extraButton={<QuietButton title={t('deleteAlbum')} disabled={isBusy} onPress={remove} />}
    />
  )
}
