/*
 * Shows one hit of the card search as a tile: a label with the album's colour and name, and the
 * face of the card below it. The item goes back to handleTap as it came, so the tile itself knows
 * nothing of where a tap leads.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { foldersDefault, txtQuiet, white } from '@/components/tokens'
import type { AlbumSummary } from '@/store'
import { type AlbumCard, getCorrectCardData, isProcessed } from '@/workflows/albums/albumCards'
import { CardFace } from '../CardFace'

/**
 * The album travels with the card because both the tile and the tap need it: the label takes its
 * name and colours, and the search screen builds the route from it.
 */
export interface FoundCard {
  card: AlbumCard
  album: AlbumSummary
}

interface AlbumsCollectionsSearchItemProps {
  item: FoundCard
  /**
   * Takes the whole item, so that one function can serve every tile and memo is not defeated by a
   * new closure for each.
   */
  handleTap: (item: FoundCard) => void
}

/** A card below the name of its album. */
export const AlbumsCollectionsSearchItem = memo(function AlbumsCollectionsSearchItem({
  item,
  handleTap,
}: AlbumsCollectionsSearchItemProps) {
  const { card, album } = item
  const { CARD_WIDTH } = useAlbumsLayoutSizes()
  // The face gets the number of cardItems, and its picture from firstPostForCover or the link.
  const { cardItems, firstPostForCover, link } = getCorrectCardData(card)
  return (
    <CustomPressable
      aria-label={`${card.metadata.name}, ${album.name}`}
      buttonStyle={styles.tile}
      onPress={() => handleTap(item)}
    >
      <View style={[styles.album, { maxWidth: CARD_WIDTH }]}>
        <View style={[styles.dot, { backgroundColor: album.color?.colorCode ?? foldersDefault }]} />
        <Text variant="semiBold12" numberOfLines={1} style={styles.albumName}>
          {album.name}
        </Text>
      </View>
      <CardFace
        name={card.metadata.name}
        color={album.collectionColor?.colorCode}
        link={link}
        firstItem={firstPostForCover}
        itemCount={cardItems.length}
        isProcessed={isProcessed(card)}
      />
    </CustomPressable>
  )
})

const styles = StyleSheet.create({
  tile: { alignItems: 'flex-start', gap: 8 },
  album: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 25,
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: white,
  },
  dot: { width: 14, height: 14, borderRadius: 7 },
  albumName: { flexShrink: 1, color: txtQuiet },
})
