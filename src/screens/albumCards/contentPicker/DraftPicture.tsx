/*
 * Chooses the look of a draft by its kind: journal and audio entries borrow the Timeline's items,
 * fitted into a square of the given size, and whatever is left is drawn as a picture or a video.
 */
import { getCachedUrl } from '@/api/files/mediaFiles'
import { MediaPicture } from '@/components/tiles/MediaPicture'
import { TimeLineAudioItem } from '@/components/tiles/TimeLineAudioItem'
import { TimeLineJournalItem } from '@/components/tiles/TimeLineJournalItem'
import { btnDisabled } from '@/components/tokens'
import { type CardContentDraft, kindOf } from '@/store'

/** What something looks like that waits for its card. It can't be pressed. */
export function DraftPicture({ draft, size }: { draft: CardContentDraft; size: number }) {
  const { draftId, caption, duration, link } = draft
  const kind = kindOf(draft.postType)
  const gridItemStyle = {
    container: { width: size, height: size, backgroundColor: btnDisabled },
    text: { fontSize: 12, lineHeight: 18 },
    textTopMargin: 32, // below the tick
    hiddenElement: { display: 'none' },
  } as const
  const look = { gridItemStyle, disablePress: true, noBorders: true }

  if (kind === 'journal') return <TimeLineJournalItem {...look} caption={caption} link={link && getCachedUrl(link)} />
  if (kind === 'audio') {
    return <TimeLineAudioItem {...look} item={{ id: draftId, caption: caption ?? null, duration: duration ?? null }} />
  }
  // Keyed by the link, so that an edited file mounts a new picture instead of reusing the old one.
  // Any kind but video counts as a still picture here.
  return <MediaPicture key={link} link={link ?? ''} isVideo={kind === 'video'} />
}
