/*
 * Shows the family's recommended products in one column, with a placeholder or an empty message
 * when there are none. The products and the actions on them come from useRecommendedProducts. The
 * tab adds two pieces of state: which item is being greeted and whose menu is open. Both are kept
 * as uids and compared for each row, so a row learns only whether it is the one.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { PandaWithParcel } from '@/components/art/PandaWithParcel'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Text } from '@/components/Text'
import { accentDefault, FONT_MONTSERRAT, transparent } from '@/components/tokens'
import { NewestFirstList } from '@/components/widgets/NewestFirstList'
import { useTranslation } from '@/localization/translate'
import { type RecommendedProduct, useCustomSelector } from '@/store'
import { ProductsPlaceholder } from '../ProductsPlaceholder'
import { ForYouListItem } from './ForYouListItem'
import { useRecommendedProducts } from './useRecommendedProducts'

/** Products that go with the milestones of the family. */
export function ForYouTab() {
  const { products, isLoading, isRefreshing, refresh, getMore, setHidden } = useRecommendedProducts()
  const hasFailed = useCustomSelector((state) => state.recommendedAdsProductsError)
  const introduced = useIntroduction(products[0])
  // A single uid rather than a flag in each row, so opening one menu closes the other.
  const [menuOf, setMenuOf] = useState<string>()

  // The rows depend on the greeting and the menu as well as on the products, so both are passed as
  // extraData; otherwise the list could keep rows that are out of date.
  return (
    <NewestFirstList
      data={products}
      extraData={[introduced, menuOf]}
      keyExtractor={({ uid }) => uid}
      renderItem={({ item }) => (
        <ForYouListItem
          item={item}
          isIntroduced={item.uid === introduced}
          isMenuOpen={item.uid === menuOf}
          setMenuOf={setMenuOf}
          setHidden={setHidden}
        />
      )}
      ListEmptyComponent={
        isLoading || hasFailed ? <ProductsPlaceholder hasFailed={!isLoading} columns={1} /> : <NothingForYou />
      }
      refreshing={isRefreshing}
      onRefresh={refresh}
      onEndReached={getMore}
      onEndReachedThreshold={0.1}
      contentContainerStyle={styles.list}
    />
  )
}

/**
 * In milliseconds.
 */
const greeting = 2500

/** A new product at the head of the list says so first. Gives its id meanwhile. */
function useIntroduction(first?: RecommendedProduct) {
  const isNew = !!first && !first.isSeen && !first.isHidden
  // Remembers which product was at the head and whether it is still being greeted.
  const [shown, setShown] = useState({ uid: first?.uid, isNew })
  // Set during render, so React starts over before painting and a new product does not flash its
  // ordinary card first. The comparison is by uid alone: the same product arriving again with
  // other flags is not greeted twice.
  if (shown.uid !== first?.uid) setShown({ uid: first?.uid, isNew })

  useEffect(() => {
    if (!shown.isNew) return
    // The uid is kept and only isNew falls, so the check during render finds no change and the
    // greeting does not restart. If another product takes the head first, the cleanup drops this
    // timer.
    const timer = setTimeout(() => setShown({ ...shown, isNew: false }), greeting)
    return () => clearTimeout(timer)
  }, [shown])

  // After loading, a new first product "a" gives "a" for 2500 ms and then undefined, which turns
  // its greeting into the card.
  return shown.isNew ? shown.uid : undefined
}

function NothingForYou() {
  const { t } = useTranslation()
  return (
    <View style={styles.empty}>
      <PandaWithParcel />
      <Text variant="bold18" role="heading" style={styles.title}>
        {t('emptyProductRecommendationListTitle')}
      </Text>
      <Text variant="medium14" style={styles.text}>
        {t('emptyProductRecommendationListDescription')}
      </Text>
      <SolidButton
        title={t('emptyProductRecommendationListButton')}
        color={transparent}
        colorTitle={accentDefault}
        titleSize={16}
        titleFont={FONT_MONTSERRAT.BOLD}
        height={40}
        borderColor={null}
        func={() => rootNavigate('BrisvaleTab')}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 15, paddingBottom: 30 },
  empty: { alignItems: 'center', paddingTop: '12%' },
  title: { marginTop: 20, textAlign: 'center' },
  text: { marginTop: 8, marginBottom: 12, lineHeight: 20, textAlign: 'center' },
})
