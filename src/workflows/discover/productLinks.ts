import { analytics } from '@/analytics/analytics'
import { AnalyticsName, type ScreenName } from '@/analytics/names'
import { requestFailedPopUp } from '@/bridge/popUps'
import { openWebPage } from '@/platform/device/webPage'

/** Opens the page of a product. What is no web page is not opened: the address comes from outside. */
export async function openProductUrl(url?: string | null) {
  try {
    if (!/^https?:\/\//i.test(url ?? '')) throw new Error('Not a web page')
    await openWebPage(url as string)
  } catch {
    requestFailedPopUp()
  }
}

/** What people do with a recommendation. */
export const ProductAction = {
  ClickProduct: 'click_product',
  ClickLink: 'click_link',
  ShowProduct: 'show_product',
} as const

interface RecommendationEvent {
  action: (typeof ProductAction)[keyof typeof ProductAction]
  from_source: ScreenName
  brandName?: string | null
  albumName?: string | null
  albumCardName?: string | null
}

export function handleProductRecommendationAnalytics(event: RecommendationEvent) {
  const { action, from_source, brandName: brand, albumName: album, albumCardName: card } = event
  analytics.logEvent({
    eventName: AnalyticsName.ProductRecommendation,
    params: { from_source, action, brand, album, card },
  })
}
