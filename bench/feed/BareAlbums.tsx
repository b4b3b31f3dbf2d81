import { FlashList } from '@shopify/flash-list'
import { Image } from 'expo-image'
import { View } from 'react-native'
import { useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { useCustomSelector } from '@/store'
import { albumSummaries } from '@/workflows/albums/albumSummaries'

/** The same covers in the same places, and nothing else: what the albums tab is measured against. */
export function BareAlbums() {
  const albums = useCustomSelector(albumSummaries()) ?? []
  const { ALBUM_ITEM_SIZE: side } = useAlbumsLayoutSizes()
  return (
    <FlashList
      data={albums}
      numColumns={2}
      renderItem={({ item }) => (
        <View style={{ width: side, height: side, marginBottom: 10, backgroundColor: item.color?.colorCode }}>
          <Image source={item.coverUrl} recyclingKey={item.coverUrl} style={{ width: side / 2, height: side / 2 }} />
        </View>
      )}
    />
  )
}
