/*
 * Runs the discover workflow once, on mounting, for at most 50 products, then draws the first as a
 * square header and the others in two columns.
 */
import { FlashList } from '@shopify/flash-list'
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { DeviceMetrics } from '@/components/tokens'
import { type AdsProduct, WorkflowRunner } from '@/store'

const { width } = DeviceMetrics.window
/**
 * In a window 375 wide a picture gets (375 - 45) / 2 = 165.
 */
const side = (width - 45) / 2

/** The same pictures in the same places, and nothing else: what Discover is measured against. */
export function BareProducts() {
  // Splitting the first one off keeps it out of the grid. While the list is empty, `first` is
  // undefined and there is no header.
  const [[first, ...products], setProducts] = useState<readonly AdsProduct[]>([])
  useEffect(() => {
    WorkflowRunner.run(['discover', 'getAdsProductsList'], { limit: 50, offset: 0 }).then((page) =>
      setProducts(page ?? []),
    )
  }, [])
  return (
    <FlashList
      data={products}
      numColumns={2}
      ListHeaderComponent={first && <Image source={first.background} style={{ width, height: width }} />}
      renderItem={({ item }) => (
        <View style={{ height: side + 100, backgroundColor: item.background }}>
          <Image source={item.brandThumb} recyclingKey={item.uid} style={{ width: 119, height: 28 }} />
          <Image source={item.productThumb} recyclingKey={item.uid} style={{ width: side, height: side }} />
        </View>
      )}
    />
  )
}
