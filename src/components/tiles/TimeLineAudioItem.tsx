/*
 * Draws an audio note as a tile: a title, a bird and, where there is room, a wave with the length
 * of the recording. All sizes follow from `gridItemStyle`, and its `hiddenElement` marks the tiles
 * that go without the wave and the length. TileFrame takes the presses and draws the marks, while
 * TileControls lies on top and is pressed by itself.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { convertMsToMinutesSeconds } from '@/formats/duration'
import { firstCharacters } from '@/formats/firstCharacters'
import { useTranslation } from '@/localization/translate'
import type { TimelinePost } from '@/store'
import { SingingBirdWithShadow } from '../art/posts/SingingBird'
import { AudioWaveAndPlayIcon } from '../icons/marks/AudioWaveAndPlayIcon'
import { Text } from '../Text'
import { audioTileBg, FONT_MONTSERRAT } from '../tokens'
import { NotArrived } from '../widgets/NotArrived'
import type { GridItemStyle } from './gridPattern'
import type { PostMarksProps } from './PostMarks'
import { TileControls, type TileControlsProps } from './TileControls'
import { TileFrame } from './TileFrame'

interface TimeLineAudioItemProps extends Partial<PostMarksProps>, Omit<TileControlsProps, 'id'> {
  /**
   * Just these three fields are needed, so a caller can draw a tile without a whole post.
   */
  item: Pick<TimelinePost, 'id' | 'caption' | 'duration'>
  gridItemStyle: GridItemStyle
  /** Whether the recording is only with whoever has made it. */
  isMissing?: boolean
  disablePress?: boolean
  noBorders?: boolean
  /** Without it the tile is a picture only. */
  onLongPress?: () => void
}

/** An audio note in the grid. */
export const TimeLineAudioItem = memo(function TimeLineAudioItem(props: TimeLineAudioItemProps) {
  const { item, gridItemStyle, isDeleteMode, isMissing, disablePress, noBorders, onLongPress } = props
  const { container, text, textTopMargin, hiddenElement } = gridItemStyle
  const { t } = useTranslation()
  // `||` rather than `??`, so that an empty caption also falls back to the translated name. The
  // same string is the visible title and the label for screen readers.
  const title = firstCharacters(item.caption ?? '', 30) || t('audioNote')

  // The frame gets the post's id only along with `onLongPress`, and without an id its press opens
  // nothing. TileControls gets the id in either case. A missing recording hides the content with
  // `display` and leaves it mounted. The title is always two lines high, so a short one doesn't
  // shift the bird. The wave keeps the proportions 309 to 51: in a tile 200 wide it is 160 wide
  // and about 26 high.
  return (
    <TileFrame
      likesSumm={props.likesSumm}
      commentsSum={props.commentsSum}
      id={onLongPress && item.id}
      gridItemStyle={gridItemStyle}
      backgroundColor={audioTileBg}
      label={title}
      isDeleteMode={isDeleteMode}
      disablePress={disablePress}
      noBorders={noBorders}
      onLongPress={onLongPress}
      controls={<TileControls {...props} id={item.id} />}
    >
      {isMissing && <NotArrived kind="audio" />}
      <View style={{ height: hiddenElement ? '100%' : '90%', display: isMissing ? 'none' : 'flex' }}>
        <Text
          numberOfLines={2}
          style={[
            styles.title,
            text,
            { height: 2 * text.lineHeight, marginTop: textTopMargin, marginHorizontal: 0.05 * container.width },
          ]}
        >
          {title}
        </Text>
        <View style={[styles.bird, hiddenElement && styles.aboveMarks]}>
          <SingingBirdWithShadow width="100%" height="100%" />
        </View>
        {!hiddenElement && (
          <View style={styles.recording}>
            <AudioWaveAndPlayIcon width={0.8 * container.width} height={(0.8 * container.width * 51) / 309} />
            <Text style={[styles.length, { fontSize: 0.7 * text.fontSize }]}>
              {convertMsToMinutesSeconds(item.duration ?? 0)}
            </Text>
          </View>
        )}
      </View>
    </TileFrame>
  )
})

/**
 * `bird` takes the height that the title and the recording leave. Without the recording it would
 * reach down to the marks, so `aboveMarks` keeps 32 free below it.
 */
const styles = StyleSheet.create({
  title: { fontFamily: FONT_MONTSERRAT.BOLD },
  bird: { flex: 1, minHeight: 0 },
  aboveMarks: { marginBottom: 32 },
  recording: { height: '25%', alignItems: 'center', justifyContent: 'center' },
  length: { marginTop: 15, fontFamily: FONT_MONTSERRAT.MEDIUM },
})
