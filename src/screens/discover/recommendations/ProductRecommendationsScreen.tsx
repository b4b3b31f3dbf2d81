/*
 * Lists the recommendations that belong to album cards, and opens a product's page when its card
 * is pressed. Unlike the For you tab, it keeps the loaded list in its own state, so each visit
 * loads afresh. Opening, pulling down and the reload button share one path that shows a pop-up on
 * failure, while coming back online loads quietly. Until a list has arrived, the empty area tells
 * waiting from failure; after that, an empty list means there are no recommendations.
 */
import { useNavigation } from '@react-navigation/native'
import { FlashList } from '@shopify/flash-list'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Screens } from '@/analytics/names'
import { rootNavigate } from '@/bridge/navigation'
import { requestFailedPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Header } from '@/components/headers/Header'
import { HeartSad } from '@/components/icons/HeartSad'
import { RichText } from '@/components/RichText'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault, textStyles, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { NotLoaded } from '@/components/widgets/NotLoaded'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import { RefreshControl } from '@/platform/views/RefreshControl'
import { useCustomSelector, WorkflowRunner } from '@/store'
import { handleProductRecommendationAnalytics, openProductUrl, ProductAction } from '@/workflows/discover/productLinks'
import type { ProductRecommendation } from '@/workflows/discover/productRecommendations'
import { describe } from './describe'

/** Everything that goes with the filled cards of the family's albums. */
export function ProductRecommendationsScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Added to the list's bottom padding, so the last card can scroll clear of the system area: an
  // inset of 34 gives 54.
  const { bottom } = useSafeAreaInsets()
  // Undefined means that no list has arrived yet, while an empty array is a real answer without
  // recommendations. The empty area relies on this difference.
  const [products, setProducts] = useState<readonly ProductRecommendation[]>()
  const [hasFailed, setHasFailed] = useState(false)
  const [isRefreshing, run] = useBusy()

  // A failed answer leaves the earlier products in place, so a failed refresh does not empty the
  // screen. The boolean lets the caller decide whether to tell the user.
  const load = async () => {
    const answer = await WorkflowRunner.run(['productRecommendations', 'getProductRecommendations'])
    setHasFailed(!answer)
    if (answer) setProducts(answer)
    return !!answer
  }
  // The pop-up is reached only when load gives false. Passing load itself, as onOnlineAgain does,
  // skips both the pop-up and the busy state.
  const reload = useStableCallback(() => run(async () => (await load()) || requestFailedPopUp()))
  // Runs again whenever reload changes, so reload must keep its identity or each render would
  // start a request.
  useEffect(() => void reload(), [reload])

  // The first load also counts as refreshing, so the pull indicator waits until there are
  // products; before that Waiting is the only sign. After a failure, pressing reload sets
  // isRefreshing and brings Waiting back, whereas load by itself leaves NotLoaded in place until
  // an answer comes.
  return (
    <View style={styles.screen}>
      <Header titleText={t('productRecommendationsHeaderTitle')} onPress={navigation.goBack} />
      <FlashList
        data={products}
        keyExtractor={({ uid }) => uid}
        renderItem={({ item }) => <RecommendationCard item={item} />}
        refreshControl={
          <RefreshControl refreshing={isRefreshing && !!products} label={t('refresh')} onRefresh={reload} />
        }
        ListEmptyComponent={
          products ? (
            <NoRecommendations />
          ) : hasFailed && !isRefreshing ? (
            <View style={styles.failed}>
              <NotLoaded onReload={reload} onOnlineAgain={load} />
            </View>
          ) : (
            <Waiting />
          )
        }
        contentContainerStyle={{ paddingTop: 5, paddingHorizontal: 15, paddingBottom: bottom + 20 }}
      />
    </View>
  )
}

/**
 * The description is filled with the item's own subject name, and with the baby's name if that is
 * missing or empty.
 */
function RecommendationCard({ item }: { item: ProductRecommendation }) {
  const { t } = useTranslation()
  const babyName = useCustomSelector((state) => state.baby_name)

  // Shared by both events, so a view and a click carry the same brand, album and card and can be
  // matched. The view is logged when the logo's loading ends, not when the card is rendered.
  const log = (action: 'show_product' | 'click_link') =>
    handleProductRecommendationAnalytics({
      action,
      from_source: Screens.ProductRecommendation,
      brandName: item.productName,
      albumName: item.albumName,
      albumCardName: item.albumCardName,
    })
  // Logged before the link opens, as the app may go to the background then.
  const openPage = () => {
    log(ProductAction.ClickLink)
    openProductUrl(item.productLink)
  }

  // The whole card is one button, so the link text inside needs no handler. The recyclingKey ties
  // each image to its product, because the list reuses row views and could briefly show the
  // previous picture.
  return (
    <CustomPressable pressedOpacity={0.7} buttonStyle={styles.card} onPress={openPage}>
      <Image
        source={item.thumbnail}
        recyclingKey={item.uid}
        accessibilityLabel=""
        contentFit="contain"
        style={styles.picture}
      />
      <View style={styles.words}>
        <RichText style={styles.description}>{describe(item.description, item.subjectName || babyName)}</RichText>
        <View style={styles.lower}>
          <Text variant="semiBold13" style={styles.link}>
            {t('productRecommendationLink', { brand: item.productName.toUpperCase() })}
          </Text>
          <Image
            source={item.logoUrl}
            recyclingKey={item.uid}
            accessibilityLabel=""
            style={styles.logo}
            onLoadEnd={() => log(ProductAction.ShowProduct)}
          />
        </View>
      </View>
    </CustomPressable>
  )
}

/**
 * Has a height of its own, as the preloader is confined to this box.
 */
const Waiting = () => (
  <View style={styles.waiting}>
    <Preloader showPreloader isConfined grayPreloader />
  </View>
)

/**
 * Shown only once a list has arrived empty; its button leads to the albums, whose filled cards
 * bring recommendations.
 */
function NoRecommendations() {
  const { t } = useTranslation()
  return (
    <View style={styles.empty}>
      <HeartSad width={90} height={72} />
      <Text variant="bold18" role="heading" style={styles.text}>
        {t('emptyProductRecommendationListTitle')}
      </Text>
      <Text variant="medium14" style={[styles.text, styles.hint]}>
        {t('emptyProductRecommendationListDescription')}
      </Text>
      <SolidButton title={t('goToAlbums')} borderColor={null} func={() => rootNavigate('BrisvaleTab')} />
    </View>
  )
}

/**
 * The card stretches its columns to equal height, and space-between then pushes the link row to
 * the bottom beside a tall picture. The link text may shrink, so a long brand name wraps instead
 * of pushing the logo, 28 wide, out of the card.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  card: {
    flexDirection: 'row',
    alignItems: 'stretch',
    gap: 14,
    marginTop: 10,
    padding: 14,
    borderRadius: 15,
    backgroundColor: white,
  },
  picture: { width: '30%', aspectRatio: 1 },
  words: { flex: 1, gap: 10, justifyContent: 'space-between' },
  description: { ...textStyles.medium13, lineHeight: 19 },
  lower: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  link: { flexShrink: 1, color: accentDefault },
  logo: { width: 28, height: 28, borderRadius: 14 },
  waiting: { height: 200 },
  empty: { alignItems: 'center', paddingTop: '25%' },
  failed: { alignItems: 'center', gap: 16, paddingTop: '25%' },
  text: { marginTop: 16, textAlign: 'center' },
  hint: { marginTop: 8, marginBottom: 28, lineHeight: 20 },
})
