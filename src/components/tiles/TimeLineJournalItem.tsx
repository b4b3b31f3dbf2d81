/*
 * Draws a journal entry in one of two looks, chosen by whether it has a `link`: its text over a
 * tinted photo, or on a plain colour above a drawing. On small tiles, told by `hiddenElement`, the
 * content is left out and the title stands alone. Photo picks which form of the picture to load.
 * TileFrame takes the presses and TileControls lies on top of it.
 */
import { memo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { firstCharacters } from '@/formats/firstCharacters'
import { useTranslation } from '@/localization/translate'
import { files } from '@/platform/files'
import { balancedText } from '@/platform/text/balancedText'
import { Picture } from '@/platform/views/Picture'
import { StillDrawing } from '@/platform/views/StillDrawing'
import { JournalArt } from '../art/posts/JournalArt'
import { Text } from '../Text'
import { black25, FONT_MONTSERRAT, journalTileBg, onPhoto, txtIcnDefault } from '../tokens'
import type { GridItemStyle } from './gridPattern'
import type { PostMarksProps } from './PostMarks'
import { TileControls, type TileControlsProps } from './TileControls'
import { TileFrame } from './TileFrame'

/**
 * `id` is taken out of the control props so that it can be optional here. Without one the controls
 * aren't drawn at all.
 */
interface TimeLineJournalItemProps extends Partial<PostMarksProps>, Omit<TileControlsProps, 'id'> {
  /** Without one the tile opens nothing. */
  id?: string
  gridItemStyle: GridItemStyle
  caption?: string | null
  content?: string | null
  /** The photo of the entry. */
  link?: string | null
  disablePress?: boolean
  noBorders?: boolean
  /** Without it the tile is a picture only. */
  onLongPress?: () => void
}

/** A journal entry in the grid: its title and first lines, over its photo if it has one. */
export const TimeLineJournalItem = memo(function TimeLineJournalItem(props: TimeLineJournalItemProps) {
  const { id, gridItemStyle, caption, content, link, isDeleteMode, disablePress, noBorders, onLongPress } = props
  const { text, textTopMargin, hiddenElement } = gridItemStyle
  const { t } = useTranslation()
  // A caption of spaces only becomes empty here, so the label falls through to the start of the
  // content and then to the translated 'Journal'. The visible title has no such fallback.
  const title = caption?.trim() ?? ''
  // Stands after `text` in the style lists, so what it sets wins over the grid's own text style.
  const look = link ? onPhoto : onColor

  // Blank lines in the content are folded, so that they don't use up the two lines on show: 'One',
  // two empty lines and 'Two' come out as 'One' directly above 'Two'. On a small tile without a
  // photo the title keeps the height of two lines, which holds the drawing below in place.
  return (
    <TileFrame
      likesSumm={props.likesSumm}
      commentsSum={props.commentsSum}
      id={onLongPress && id}
      gridItemStyle={gridItemStyle}
      backgroundColor={link ? gridItemStyle.container.backgroundColor : journalTileBg}
      label={title || firstCharacters(content ?? '', 30) || t('Journal')}
      isDeleteMode={isDeleteMode}
      disablePress={disablePress}
      noBorders={noBorders}
      onLongPress={onLongPress}
      controls={id && <TileControls {...props} id={id} />}
    >
      {!!link && <Photo address={link} of={id} />}
      <View style={[styles.texts, link ? styles.overPhoto : { marginTop: textTopMargin }]}>
        <Text
          numberOfLines={2}
          style={[
            styles.title,
            balancedText.style,
            text,
            look,
            !link && styles.titleAlone,
            !link && hiddenElement && { height: 2 * text.lineHeight },
          ]}
        >
          {title}
        </Text>
        {!!content && !hiddenElement && (
          <Text numberOfLines={2} style={[styles.content, look, { fontSize: 0.8 * text.fontSize }]}>
            {content.trim().replace(/\n\s*\n/g, '\n')}
          </Text>
        )}
      </View>
      {!link && (
        <StillDrawing name="journal" style={hiddenElement ? styles.smallMark : styles.mark}>
          <JournalArt width="100%" height="65%" />
        </StillDrawing>
      )}
    </TileFrame>
  )
})

/**
 * Asks for the square form first, 'a_squared.jpg' for 'a.jpg', and for the whole photo once that
 * has failed. A file on the device is shown as it is.
 */
function Photo({ address, of }: { address: string; of?: string }) {
  /** The photo whose square form is not there. */
  const [withoutSquare, setWithoutSquare] = useState<string>()
  // The state holds the failed address and not a plain flag, so a new address gets its own try at
  // the square form. If the whole photo fails too, the same address is set again, which changes
  // nothing and starts no loop.
  const isWhole = files.isOnDevice(address) || withoutSquare === address
  return (
    <>
      <Picture
        of={of}
        address={isWhole ? address : address.replace('.jpg', '_squared.jpg')}
        onError={() => setWithoutSquare(address)}
      />
      <View style={styles.tint} />
    </>
  )
}

/**
 * Declared below the component that reads it, which works because it is read only on drawing, when
 * the module has been run through.
 */
const onColor = { color: txtIcnDefault }

/**
 * `tint` covers the photo but not the words, because the texts are drawn after it.
 */
const styles = StyleSheet.create({
  tint: { ...StyleSheet.absoluteFill, backgroundColor: black25 },
  texts: { marginHorizontal: 10, justifyContent: 'center' },
  overPhoto: { flex: 1 },
  title: { marginBottom: 5, fontFamily: FONT_MONTSERRAT.BOLD },
  titleAlone: { marginTop: 5 },
  content: { marginBottom: 5, fontFamily: FONT_MONTSERRAT.MEDIUM },
  mark: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  /** Leaves the bottom to the marks. */
  smallMark: { flex: 1, alignItems: 'center', paddingBottom: 10 },
})
