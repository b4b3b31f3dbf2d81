/*
 * Shows the printable books in two columns and lays the order page over them as soon as there is
 * an address for it. The hook holds the products, the busy flag and that address: a press on a
 * card asks it for an address, and closing the page clears it again. An empty list shows its
 * header and the preloader while loading, and an offer to reload once loading is over.
 */
import { useEffect } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { txtMute } from '@/components/tokens'
import { NotLoaded } from '@/components/widgets/NotLoaded'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { OrderPage } from './OrderPage'
import { ProductCard } from './ProductCard'
import { usePhotobookData } from './usePhotobookData'

interface PhotobookTabProps {
  /** Tells while a book is being ordered. */
  onOccupied: (isOccupied: boolean) => void
}

/** The books that can be printed from the family's photos. */
export function PhotobookTab({ onOccupied }: PhotobookTabProps) {
  const { t } = useTranslation()
  // `reload` runs `load` with the busy flag set. `load` alone, given to `onOnlineAgain`, fetches
  // without the preloader.
  const { info, isLoading, load, reload, webViewUri, closeOrder, handleGenerate } = usePhotobookData()

  // The cleanup also runs before each rerun, so a new address reports false and then true. It
  // keeps the parent from staying occupied when the tab goes away in the middle of an order. An
  // `onOccupied` with a new identity on each render would repeat both calls each time.
  useEffect(() => {
    onOccupied(!!webViewUri)
    return () => onOccupied(false)
  }, [webViewUri, onOccupied])

  return (
    <View style={styles.tab}>
      <FlatList
        data={info?.products}
        numColumns={2}
        keyExtractor={({ sku }) => sku}
        contentContainerStyle={styles.list}
        columnWrapperStyle={styles.row}
        ListHeaderComponent={
          <View style={styles.header}>
            <Text role="heading" variant="bold16" style={styles.line}>
              {t('photobook.title')}
            </Text>
            <Text variant="bold14" style={[styles.line, styles.subtitle]}>
              {t('photobook.subtitle')}
            </Text>
          </View>
        }
        ListEmptyComponent={
          isLoading ? undefined : (
            <View style={styles.nothing}>
              <NotLoaded onReload={reload} onOnlineAgain={load} />
            </View>
          )
        }
        renderItem={({ item }) => <ProductCard item={item} baseUrl={info?.baseUrl ?? ''} onPress={handleGenerate} />}
      />
      <Preloader showPreloader={isLoading} isConfined />
      <OrderPage address={webViewUri} onClose={closeOrder} />
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  list: { flexGrow: 1, paddingLeft: 15, paddingBottom: 15 },
  row: { alignItems: 'stretch' },
  header: { alignItems: 'flex-start', marginTop: 15, marginBottom: 20, marginLeft: 10, maxWidth: '85%' },
  line: { lineHeight: 21 },
  subtitle: { marginTop: 10, color: txtMute },
  nothing: { alignItems: 'center', gap: 20, marginTop: 60, marginRight: 15 },
})
