import { memo } from 'react'
import { type ColorValue, StyleSheet, View } from 'react-native'
import { Picture } from '@/platform/views/Picture'
import { StillDrawing } from '@/platform/views/StillDrawing'
import { kindOf, type TimelinePostType } from '@/store'
import { audioTileBg, black25, btnDisabled, journalTileBg, transparent } from '../../tokens/colors'
import { FolderShape } from './FolderShape'
import { FrameForFolder } from './FrameForFolder'

interface AlbumCardTileProps {
  cardWidth: number
  cardHeight: number
  cardColor?: ColorValue
  /** The address of the cover, or "PlusButtonIcon" for the entry that creates a card. */
  link?: string | null
  /** The id of what the cover shows. */
  of?: string
  /** Of the first item, as an album or as a Timeline names it; nothing for an empty card. */
  postType?: TimelinePostType | null
  albumCardLength?: number | null
  /** Of the surface on which the card lies. */
  backgroundColor?: ColorValue
  /** Whether the card is lifted from its surface. */
  isEditOpened?: boolean
}

/** The ground of an album's card: a folder in its colour, or its cover in the shape of the folder. */
export const AlbumCardTile = memo(function AlbumCardTile({
  cardWidth,
  cardHeight,
  cardColor = btnDisabled,
  link,
  of,
  postType,
  albumCardLength,
  backgroundColor = transparent,
  isEditOpened = false,
}: AlbumCardTileProps) {
  const kind = kindOf(postType)
  const isPicture = kind === 'photo' || kind === 'video' || (kind === 'journal' && !!link)
  const color =
    link === 'PlusButtonIcon'
      ? btnDisabled
      : kind === 'audio'
        ? audioTileBg
        : kind === 'journal' && !link
          ? journalTileBg
          : cardColor

  const frame = { width: cardWidth + 3, height: cardHeight + 1 }

  return (
    <View style={[styles.card, { width: cardWidth, height: cardHeight }]}>
      {isPicture && !isEditOpened && (
        <View style={[StyleSheet.absoluteFill, { backgroundColor: cardColor }]}>
          {!!link && <Picture address={link} of={of} />}
          <View style={[StyleSheet.absoluteFill, styles.veil]} />
        </View>
      )}
      {isPicture && isEditOpened && (
        <View style={styles.frame}>
          <FrameForFolder {...frame} color={transparent} link={link} />
        </View>
      )}
      {!!albumCardLength && !isEditOpened && (
        <StillDrawing name={`frame ${cardWidth} ${String(backgroundColor)}`} style={styles.frame}>
          <FrameForFolder {...frame} color={backgroundColor} />
        </StillDrawing>
      )}
      {!isPicture && <FolderShape width={cardWidth} height={cardHeight} color={color} />}
    </View>
  )
})

const styles = StyleSheet.create({
  card: { alignItems: 'center', justifyContent: 'center' },
  veil: { backgroundColor: black25 },
  frame: { position: 'absolute', left: -1.5, top: -0.5 },
})
