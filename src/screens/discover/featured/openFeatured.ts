import { AnalyticsName } from '@/analytics/names'
import { type AdsProduct, WorkflowRunner } from '@/store'
import { openProductUrl } from '@/workflows/discover/productLinks'

type Place = 'header_item' | 'list_item' | 'list_item_modal'

/** Leads to the page of a product, and counts from where. */
export function openFeatured({ brandName, ctc }: AdsProduct, from_source: Place) {
  const params = { from_source, action: 'open_link', brand: brandName, product: ctc }
  WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.Featured, params })
  if (ctc) openProductUrl(ctc)
}
