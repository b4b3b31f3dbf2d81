import { useEffect, useRef, useState } from 'react'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { type RecommendedProduct, StateHelper, store, useCustomSelector, WorkflowRunner } from '@/store'
import { ADS_PRODUCTS_PORTION, loadRecommendations } from '@/workflows/discover/productRecommendations'

/** What was recommended to the family. Whoever leaves it has seen it all. */
export function useRecommendedProducts() {
  const products = useCustomSelector((state) => state.recommendedAdsProducts) ?? none
  const [isLoading, setIsLoading] = useState(true)
  const [isRefreshing, run] = useBusy()
  const isTurningPage = useRef(false)

  const getData = async (limit = ADS_PRODUCTS_PORTION, offset = products.length) => {
    const isLoaded = await WorkflowRunner.run(['productRecommendations', 'getRecommendedAdsProductsList'], {
      limit,
      offset,
    })
    if (!isLoaded) requestFailedPopUp()
  }

  useWhenever([], () => void getData(ADS_PRODUCTS_PORTION, 0).then(() => setIsLoading(false)))
  useEffect(() => () => void leave(), [])

  return {
    products,
    isLoading,
    isRefreshing,
    refresh: useStableCallback(() => run(() => getData(0, 0))),
    getMore: useStableCallback(async () => {
      if (isTurningPage.current || products.length < ADS_PRODUCTS_PORTION) return
      isTurningPage.current = true
      await getData()
      isTurningPage.current = false
    }),
    /** It goes or comes at once, and back if that could not be kept. */
    setHidden: useStableCallback(async ({ uid, isHidden: before }: RecommendedProduct, isHidden: boolean) => {
      show(uid, Number(isHidden))
      if (await WorkflowRunner.run(['productRecommendations', 'setHidden'], { uid, isHidden })) return
      show(uid, before)
      requestFailedPopUp()
    }),
  }
}

const none: never[] = []

const show = (uid: string, isHidden: number) =>
  StateHelper.updateIn(
    ['recommendedAdsProducts'],
    (known) => known?.map((product) => (product.uid === uid ? { ...product, isHidden } : product)) ?? null,
  )

/** Nobody waits for it any more, so it fails in silence. */
async function leave() {
  const { authorized, recommendedAdsProducts } = store.getState()
  if (!authorized) return
  const adsProductsUuids = recommendedAdsProducts?.map(({ uid }) => uid) ?? []
  await WorkflowRunner.run(['productRecommendations', 'markAdsProductsAsSeen'], { adsProductsUuids })
  if (store.getState().authorized) loadRecommendations()
}
