import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { PlayMark } from '@/components/icons/marks/PlayMark'
import { TimeLineAudioItem } from '@/components/tiles/TimeLineAudioItem'
import { TimeLineJournalItem } from '@/components/tiles/TimeLineJournalItem'
import { usePostPicture } from '@/components/tiles/usePostPicture'
import { btnDisabled } from '@/components/tokens'
import { files } from '@/platform/files'
import { Picture } from '@/platform/views/Picture'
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
  return <MediaPicture key={link} link={link ?? ''} isVideo={kind === 'video'} />
}

function MediaPicture({ link, isVideo }: { link: string; isVideo: boolean }) {
  const file = getCachedUrl(link)
  const small = file.replace('.jpg', '_small.jpg').replace('.mp4', '_thumbnail.jpg')
  const [address, replace] = usePostPicture({
    mimetype: isVideo ? 'mp4' : 'jpg',
    thumbnail: files.isOnDevice(link) ? link : small,
    link: file,
  })
  return (
    <View style={styles.media}>
      {!!address && <Picture address={address} onError={replace} />}
      {isVideo && <PlayMark width={34} height={34} />}
    </View>
  )
}

const styles = StyleSheet.create({
  media: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: btnDisabled },
})
