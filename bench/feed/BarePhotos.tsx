/*
 * Asks the device library once, on mounting, for one page of up to 10,000 photos and videos, and
 * lays out their thumbnails as squares, three to a row. Until the answer comes, the grid has no
 * items.
 */
import { FlashList } from '@shopify/flash-list'
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { DeviceMetrics } from '@/components/tokens'
import { type DeviceAsset, photoLibrary } from '@/platform/media/photoLibrary'

const side = DeviceMetrics.window.width / 3

/** The photos of the device, and nothing else: what the picker is measured against. */
export function BarePhotos() {
  const [photos, setPhotos] = useState<DeviceAsset[]>([])
  useEffect(() => {
    photoLibrary.page({ mediaTypes: ['photo', 'video'], count: 10_000 }).then(({ assets }) => setPhotos(assets))
  }, [])
  return (
    <FlashList
      data={photos}
      numColumns={3}
      renderItem={({ item }) => (
        <Image source={item.thumbnail} recyclingKey={item.uri} style={{ width: side, height: side }} />
      )}
    />
  )
}
