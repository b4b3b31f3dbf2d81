/*
 * Logs what happens to recommended products, always with the mailbox as the source, and keeps the
 * modal that shows one in full. Opening logs the click, stores the item and then shows it.
 */
import { useState } from 'react'
import { Screens } from '@/analytics/names'
import { useStableCallback } from '@/components/useStableCallback'
import { RecommendationModal } from '@/screens/discover'
import type { AccountActivity } from '@/store'
import { handleProductRecommendationAnalytics, ProductAction } from '@/workflows/discover/productLinks'

type Action = (typeof ProductAction)[keyof typeof ProductAction]

export function logRecommendation({ brandName, albumName, albumCardName }: AccountActivity, action: Action) {
  const from_source = Screens.MailBox
  handleProductRecommendationAnalytics({ action, from_source, brandName, albumName, albumCardName })
}

/** Shows a recommended product in full. It belongs to the screen: rows of the list are used again for others. */
export function useOpenRecommendation() {
  // The item and its visibility are kept apart: closing changes only isShown, so the modal still
  // has its content while it goes away. Before the first opening no modal is drawn at all.
  const [recommendation, setRecommendation] = useState<AccountActivity>()
  const [isShown, setIsShown] = useState(false)

  return {
    openRecommendation: useStableCallback((item: AccountActivity) => {
      logRecommendation(item, ProductAction.ClickProduct)
      setRecommendation(item)
      setIsShown(true)
    }),
    recommendationModal: recommendation && (
      <RecommendationModal visible={isShown} closeModal={setIsShown} recommendation={recommendation} />
    ),
  }
}
