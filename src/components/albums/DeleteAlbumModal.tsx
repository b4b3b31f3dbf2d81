import { useRef } from 'react'
import { useTranslation } from '@/localization/translate'
import { contentIds, isAllSeen, removeAlbum, removeCard } from '@/workflows/albums/removal'
import { Warning } from '../icons/Warning'
import { DeletionModal } from '../modals/DeletionModal'
import { useWhatStays } from '../modals/useWhatStays'
import { useWhenever } from '../useWhenever'

interface DeleteAlbumModalProps {
  isAsked: boolean
  albumId?: string
  /** Only this card of the album is to go. */
  cardId?: string
  onClose: () => void
  onDeleted?: () => void
}

const albumTexts = { delete: 'deleteAlbum', keep: 'keepAlbum', warning: 'deleteAlbumText' } as const
const cardTexts = { delete: 'deleteFolder', keep: 'keepFolder', warning: 'deleteAlbumCardText' } as const
const copiesStay = [
  ['timeline', 'alsoOnTimelineStays'],
  ['otherTimeline', 'alsoOnOtherTimelineStays'],
] as const

/** Asks before an album, or one of its cards, leaves the Timeline with all that it holds. */
export function DeleteAlbumModal({ isAsked, albumId = '', cardId, onClose, onDeleted }: DeleteAlbumModalProps) {
  const { t } = useTranslation()
  const whatStays = useWhatStays(isAsked, () => contentIds(albumId, cardId), copiesStay)
  const texts = cardId ? cardTexts : albumTexts
  /** What it held when the question came up. More can arrive behind that before somebody answers. */
  const seen = useRef<string[]>([])
  useWhenever([isAsked], () => {
    if (isAsked) seen.current = contentIds(albumId, cardId)
  })

  const remove = async () => {
    if (cardId) await removeCard(albumId, cardId)
    else if (await removeAlbum(albumId)) onDeleted?.()
  }

  return (
    <DeletionModal
      isAsked={isAsked}
      icon={<Warning />}
      title={t(texts.delete, { context: 'question' })}
      description={t(texts.warning) + whatStays}
      keepTitle={t(texts.keep)}
      deleteTitle={t(texts.delete)}
      onClose={onClose}
      check={() => isAllSeen(seen.current, albumId, cardId)}
      remove={remove}
    />
  )
}
