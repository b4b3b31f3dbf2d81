/*
 * Draws one picture for each card of the album that largestAlbum selects, in two columns, with the
 * sizes from the app's own layout hook.
 */
import { FlashList } from '@shopify/flash-list'
import { Image } from 'expo-image'
import { View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { useCustomSelector } from '@/store'
import { cardsOf, getCorrectCardData } from '@/workflows/albums/albumCards'
import { largestAlbum } from './largestAlbum'

/** The same covers in the same places, and nothing else: what an opened album is measured against. */
export function BareCards() {
  const cards = cardsOf(useCustomSelector(largestAlbum))
  const { CARD_WIDTH: width, CARD_HEIGHT: height } = useAlbumsLayoutSizes()
  // View and picture both have the full size of a card, so a card without a link still keeps its
  // place in the grid.
  return (
    <FlashList
      data={cards}
      numColumns={2}
      renderItem={({ item }) => (
        <View style={{ width, height, marginTop: 15 }}>
          <Image source={getCachedUrl(getCorrectCardData(item).link ?? '')} style={{ width, height }} />
        </View>
      )}
    />
  )
}
