/*
 * Draws one photo or video post inside a TileFrame, which supplies the size, the press area and
 * the marks. usePostPicture gives the address to load. That address goes both to the picture and
 * to the long press handler, and a failed load reports back through `replace`. A press opens the
 * post, or in delete mode toggles its selection. The props are passed on whole to TileControls,
 * which takes from them what it needs.
 */
import { memo } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { Picture } from '@/platform/views/Picture'
import { PlayMark } from '../icons/marks/PlayMark'
import { white } from '../tokens'
import { Checkbox } from '../widgets/Checkbox'
import { NotArrived } from '../widgets/NotArrived'
import type { GridItemStyle } from './gridPattern'
import type { PostMarksProps } from './PostMarks'
import { TileControls, type TileControlsProps } from './TileControls'
import { TileFrame } from './TileFrame'
import { usePostPicture } from './usePostPicture'

interface GalleryGridItemProps extends PostMarksProps, TileControlsProps {
  gridItemStyle: GridItemStyle
  label: string
  /**
   * Compared with 'jpg' alone: any other value, or none, counts as a video here and gets the play
   * mark.
   */
  mimetype?: string
  thumbnail?: string
  link?: string
  /** Whether the service has made the sizes of the file. */
  isCompressingFinished: boolean
  /** Whether the file is only with whoever has sent it. */
  isMissing: boolean
  /** Whether the user may delete the post. */
  isPublisher: boolean
  selectedForDelete: boolean
  toggleSelectedForDelete: () => void
  /** Told of the picture on show. */
  onLongPress: (address?: string) => void
}

/** A photo or a video in the grid. */
export const GalleryGridItem = memo(function GalleryGridItem(props: GalleryGridItemProps) {
  const { id, gridItemStyle, label, mimetype, thumbnail, link, isCompressingFinished, isMissing } = props
  const { uploadsData, isDeleteMode, isPublisher, selectedForDelete, toggleSelectedForDelete } = props
  // While there is no address no Picture is drawn, so the tile's background shows, and a long
  // press passes on that same missing address.
  const [address, replace] = usePostPicture({ mimetype, thumbnail, link })

  const press = () => {
    // TileFrame gets no `id` from this tile, so this handler alone decides what a press does. In
    // delete mode a press by someone who isn't the publisher does nothing, though `isSelectable`
    // keeps the tile from being dimmed.
    if (!isDeleteMode) rootNavigate('TimeLineViewModeGallery', { id })
    else if (isPublisher) toggleSelectedForDelete()
  }

  // The checkbox and the spinner share one corner and never meet, as one needs delete mode and the
  // other its absence. The spinner also gives way to `uploadsData`, for which TileControls shows
  // its own button.
  return (
    <TileFrame
      likesSumm={props.likesSumm}
      commentsSum={props.commentsSum}
      gridItemStyle={gridItemStyle}
      backgroundColor={gridItemStyle.container.backgroundColor}
      label={label}
      isDeleteMode={isDeleteMode}
      isSelectable
      onPress={press}
      onLongPress={() => props.onLongPress(address)}
      controls={
        <>
          <TileControls {...props} />
          {isDeleteMode && isPublisher && (
            <Checkbox
              isChecked={selectedForDelete}
              label={label}
              containerStyle={styles.corner}
              onPress={toggleSelectedForDelete}
            />
          )}
        </>
      }
    >
      {isMissing && <NotArrived kind={mimetype === 'jpg' ? 'photo' : 'video'} />}
      {!isMissing && !!address && <Picture address={address} of={id} onError={replace} />}
      {!isMissing && mimetype !== 'jpg' && (
        <View style={styles.play}>
          <PlayMark />
        </View>
      )}
      {!isCompressingFinished && !isMissing && !isDeleteMode && !uploadsData && (
        <ActivityIndicator size={15} color={white} style={styles.corner} />
      )}
    </TileFrame>
  )
})

const styles = StyleSheet.create({
  play: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  corner: { position: 'absolute', top: 7, end: 7 },
})
