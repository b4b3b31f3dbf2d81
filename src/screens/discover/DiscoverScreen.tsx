/*
 * Shows the discover tab as a header, a row of pills and one pane at a time. Which panes exist
 * follows from the country and the account, and the pane shown follows from that list and the last
 * choice. A choice comes from a press on a pill or from a route param, which is used once and then
 * cleared.
 */
import { type RouteProp, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Screens } from '@/analytics/names'
import type { DiscoverTabParams } from '@/bridge/routes'
import { useScreenView } from '@/components/navigation/useScreenView'
import { useSetParams } from '@/components/navigation/useSetParams'
import { bgDefault } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { PillTabs } from '@/components/widgets/PillTabs'
import { useTranslation } from '@/localization/translate'
import { isInIsrael, useLocalCountryCode } from '@/platform/device/region'
import { useCustomSelector, WorkflowRunner } from '@/store'
import { DiscoverHeader } from './DiscoverHeader'
import { FeaturedProductsTab } from './featured/FeaturedProductsTab'
import { useFeaturedProductsData } from './featured/useFeaturedProductsData'
import { ForYouTab } from './forYou/ForYouTab'
import { TipsTab } from './tips/TipsTab'

type Pane = 'featured_products' | 'for_you' | 'tips'

const titles = {
  featured_products: 'discoverTab.featuredProductsTabTitle',
  for_you: 'discoverTab.forYouTabTitle',
  tips: 'discoverTab.tipsTabTitle',
} as const

/** Small things to find around family life: products, and tips for keeping more of it. */
export function DiscoverScreen() {
  const { t } = useTranslation()
  const ownsSubjects = useCustomSelector((state) => state.accountSubjects.length > 0)
  // False as long as the products are not loaded; a single unseen one is enough for the badge.
  const hasNewProducts = useCustomSelector((state) => !!state.recommendedAdsProducts?.some(({ isSeen }) => !isSeen))
  // Called here and not in the tab, which unmounts whenever another pane is shown.
  const featured = useFeaturedProductsData()
  const [chosen, setChosen] = useState<Pane>('featured_products')
  useVisit()

  // The hook has to stay on the left of &&, or it would be skipped for accounts without subjects
  // and break the order of hooks.
  const isForYouOffered = isInIsrael(useLocalCountryCode()) && ownsSubjects
  const panes: Pane[] = isForYouOffered ? ['featured_products', 'for_you', 'tips'] : ['featured_products', 'tips']
  // The choice is kept even while its pane is not offered, so for_you comes back if it is offered
  // again. The index must be looked up in panes: tips is 1 of two panes but 2 of three.
  const pane = panes.includes(chosen) ? chosen : 'featured_products'

  const { params } = useRoute<RouteProp<DiscoverTabParams, 'Discover'>>()
  const setParams = useSetParams<'Discover'>()
  // Depends on the offer too, because a request for for_you may arrive before that pane is
  // offered. Until then the param is left in place.
  useWhenever([params?.tab, isForYouOffered], () => {
    if (!params?.tab || !panes.includes(params.tab)) return
    setChosen(params.tab)
    // Cleared so that the same tab can be requested again later.
    setParams({ tab: undefined })
  })

  return (
    <View testID="discoverScreen" style={styles.screen}>
      <DiscoverHeader />
      <PillTabs
        isBold
        tabs={panes.map((each) => ({ title: t(titles[each]), isBadged: each === 'for_you' && hasNewProducts }))}
        index={panes.indexOf(pane)}
        onPress={(index) => setChosen(panes[index] as Pane)}
      />
      <View style={styles.pane}>
        {pane === 'featured_products' && <FeaturedProductsTab {...featured} />}
        {pane === 'for_you' && <ForYouTab />}
        {pane === 'tips' && <TipsTab />}
      </View>
    </View>
  )
}

/** Whoever has been here needs no dot that leads them here. */
function useVisit() {
  const isBadged = useCustomSelector((state) => state.isDiscoverTabBadged)
  useScreenView(Screens.Discover)
  // Watches the flag and not just the first mount, so a dot that appears while the screen is
  // mounted is cleared as well.
  useWhenever([isBadged], () => {
    if (isBadged) WorkflowRunner.run(['discover', 'markAdsTabFlagAsVisited'])
  })
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  pane: { flex: 1 },
})
