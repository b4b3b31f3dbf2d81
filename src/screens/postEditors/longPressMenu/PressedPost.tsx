/*
 * Draws a single post as a square tile, choosing the component by the post's type. Most types go
 * to the tiles of the Timeline with presses and borders switched off; photos and videos are drawn
 * here by `PhotoOrVideo`. The parent's `ref` sits on the view inside the rounded frame, so the
 * tile can be captured while the rounding stays outside.
 */
import type { ComponentRef, Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RouteParams } from '@/bridge/routes'
import { PlayMark } from '@/components/icons/marks/PlayMark'
import type { GridItemStyle } from '@/components/tiles/gridPattern'
import { TimeLineAudioItem } from '@/components/tiles/TimeLineAudioItem'
import { TimeLineBirthdayItem } from '@/components/tiles/TimeLineBirthdayItem'
import { TimeLineJournalItem } from '@/components/tiles/TimeLineJournalItem'
import { TimeLineMeasurementItem } from '@/components/tiles/TimeLineMeasurementItem'
import { usePostPicture } from '@/components/tiles/usePostPicture'
import { btnDisabled } from '@/components/tokens'
import { Picture } from '@/platform/views/Picture'
import { useCustomSelector } from '@/store'

interface PressedPostProps extends RouteParams<'TimelineItemModal'> {
  /** What can be made a picture: the tile without its round corners. */
  ref: Ref<ComponentRef<typeof View>>
  /**
   * Width and height alike, in layout units.
   */
  side: number
  /** A file that is about to take the place of the post's own. */
  editedFile?: string
}

/** The post as its tile, which a long press has brought nearer. */
export function PressedPost({ ref, side, editedFile, ...pressed }: PressedPostProps) {
  const { item, extraData } = pressed
  // The kind of subject is read from the store rather than the post; the birthday tile alone needs
  // it.
  const type = useCustomSelector((state) => state.type)
  const isBrisvaleIndicationActivated = useCustomSelector((state) => !!state.isBrisvaleIndicationActivated)
  // Larger text than a small grid cell would hold, as the tile fills `side`.
  const gridItemStyle: GridItemStyle = {
    container: { width: side, height: side, backgroundColor: btnDisabled },
    text: { fontSize: 16, lineHeight: 24 },
    textTopMargin: 25,
  }
  // Shared by the journal, audio and measurement tiles. The two sums are flags rather than counts:
  // one like or one comment is enough to make them true.
  const common = {
    gridItemStyle,
    likesSumm: !!item.isLikedByMe || item.displayLikes.length > 0,
    commentsSum: item.displayComments.length > 0,
    noBorders: true,
    disablePress: true,
    albumCardInfoSection: item.albumCardInfoSection,
    isBrisvaleIndicationActivated,
  }
  // Undefined for a post without media, hence the optional reads below.
  const [file] = item.media

  const tile = () => {
    switch (item.type) {
      case 'photo':
      case 'video':
      case 'brisvale:photo':
      case 'brisvale:video':
        return <PhotoOrVideo {...pressed} editedFile={editedFile} />
      case 'journal':
      case 'brisvale:journal':
        return (
          <TimeLineJournalItem
            {...common}
            id={item.id}
            caption={item.caption}
            content={item.content}
            link={file?.file_path ?? file?.original_filename}
          />
        )
      case 'audio':
      case 'brisvale:audio':
        return <TimeLineAudioItem {...common} item={item} />
      case 'measurement':
        return (
          <TimeLineMeasurementItem
            {...common}
            id={item.id}
            weight={item.weight}
            height={item.height}
            extraData={extraData}
            timelineId={item.timelineId}
          />
        )
      case 'birthday':
        return (
          <TimeLineBirthdayItem
            id={item.id}
            gridItemStyle={gridItemStyle}
            babyName={item.content ?? ''}
            date={item.date}
            createdAt={item.createdAt}
            typeOfSubject={type}
          />
        )
      default:
        // Compile-time check: a type added to the union without a case of its own fails here.
        item.type satisfies never
        return null // a newer version of the app knows what it is
    }
  }

  // The outer view clips to the round corners. The inner one needs `collapsable={false}`, since
  // Android may otherwise drop a view that only does layout, and `ref` would have nothing to
  // capture. With `box-none` neither of them catches touches itself.
  return (
    <View pointerEvents="box-none" style={[styles.frame, { width: side, height: side }]}>
      <View ref={ref} collapsable={false} pointerEvents="box-none" style={styles.whole}>
        {tile()}
      </View>
    </View>
  )
}

function PhotoOrVideo({ item, extraThumbnailUri, editedFile }: Omit<PressedPostProps, 'ref' | 'side'>) {
  // Matches both 'video' and 'brisvale:video'.
  const isVideo = item.type.endsWith('video')
  // An edited file wins for thumbnail and link alike; otherwise the old thumbnail would still
  // show. After it come the thumbnail handed over by the route and then the post's own. `replace`
  // is called when the picture can't be loaded.
  const [address, replace] = usePostPicture({
    mimetype: isVideo ? 'mp4' : 'jpg',
    thumbnail: editedFile ?? extraThumbnailUri ?? item.thumbnail,
    link: editedFile ?? item.media[0]?.file_path ?? undefined,
  })
  return (
    <View style={[styles.whole, styles.picture]}>
      {!!address && <Picture address={address} of={item.id} onError={replace} />}
      {isVideo && <PlayMark />}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { borderRadius: 12, overflow: 'hidden' },
  whole: { flex: 1 },
  picture: { alignItems: 'center', justifyContent: 'center', backgroundColor: btnDisabled, pointerEvents: 'none' },
})
