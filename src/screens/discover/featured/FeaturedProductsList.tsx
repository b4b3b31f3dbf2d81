/*
 * Lays out the featured tab as a two-column list with the highlighted product as its header. The
 * data, the paging and refresh callbacks and the selection setter all come in as props; only the
 * failure flag is read from the store here. When the grid has no items, the loading and failure
 * flags decide between a placeholder and the message that there are no products.
 */
import { FlashList } from '@shopify/flash-list'
import { StyleSheet, View } from 'react-native'
import { ComingSoonHeart } from '@/components/art/hearts'
import { Text } from '@/components/Text'
import { DeviceMetrics } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { RefreshControl } from '@/platform/views/RefreshControl'
import { useCustomSelector } from '@/store'
import { ProductsPlaceholder } from '../ProductsPlaceholder'
import { FeaturedProductsListHeader } from './FeaturedProductsListHeader'
import { FeaturedProductsListItem } from './FeaturedProductsListItem'
import type { FeaturedProductsData } from './FeaturedProductsTab'

/** One product in large, and the others in two columns. */
export function FeaturedProductsList(props: Omit<FeaturedProductsData, 'selectedProduct'>) {
  // The products here do not include the highlighted one, so the grid can be empty while the
  // header is shown.
  const { products, highlightProduct, setSelectedProduct, isLoading, isRefreshing } = props
  const { t } = useTranslation()
  const hasFailed = useCustomSelector((state) => state.adsProductsError)

  // For an empty grid, loading comes first: the placeholder then gets hasFailed false, even if an
  // earlier request failed. Once loading is over, a failure shows only without a highlighted
  // product. Other cases get NoProducts.
  return (
    <FlashList
      data={products}
      numColumns={2}
      keyExtractor={({ uid }) => uid}
      renderItem={({ item, index }) => (
        <FeaturedProductsListItem item={item} index={index} setSelectedProduct={setSelectedProduct} />
      )}
      ListHeaderComponent={highlightProduct && <FeaturedProductsListHeader item={highlightProduct} />}
      ListEmptyComponent={
        isLoading || (hasFailed && !highlightProduct) ? (
          <ProductsPlaceholder hasFailed={!isLoading} columns={2} />
        ) : (
          <NoProducts />
        )
      }
      refreshControl={
        <RefreshControl refreshing={isRefreshing} label={t('refresh')} onRefresh={props.refreshAdsProductsList} />
      }
      onEndReached={props.getMoreAdsProductsList}
      contentContainerStyle={styles.list}
    />
  )
}

function NoProducts() {
  const { t } = useTranslation()
  return (
    <View style={styles.empty}>
      <ComingSoonHeart width={heart} height={heart} />
      <Text variant="bold18" role="heading" style={styles.text}>
        {t('featuredProducts.featuredProductsEmptyTitle')}
      </Text>
      <Text variant="medium14" style={styles.text}>
        {t('featuredProducts.featuredProductsEmptySubtitle')}
      </Text>
    </View>
  )
}

/**
 * Half the window width, so 390 gives 195. It is worked out once, when the module loads.
 */
const heart = DeviceMetrics.window.width / 2

const styles = StyleSheet.create({
  list: { paddingHorizontal: 15, paddingBottom: 30 },
  empty: { alignItems: 'center', gap: 10, paddingTop: 40, paddingHorizontal: 20 },
  text: { textAlign: 'center' },
})
