/*
 * Supplies the recommended products from the store, with loading, refreshing, paging and hiding.
 * Requests report only success or failure here; the products themselves are read from the store.
 * Choices to hide or show are laid over the stored list until the server has answered. On unmount
 * the products in the store are marked as seen, and the list is loaded again for the next visit.
 */
import { useEffect, useMemo, useRef, useState } from 'react'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { type RecommendedProduct, store, useCustomSelector, WorkflowRunner } from '@/store'
import { ADS_PRODUCTS_PORTION, loadRecommendations } from '@/workflows/discover/productRecommendations'

/** What was recommended to the family. Whoever leaves it has seen it all. */
export function useRecommendedProducts() {
  const { products, setHidden } = useHiding(useCustomSelector((state) => state.recommendedAdsProducts) ?? none)
  const [isLoading, setIsLoading] = useState(true)
  const [isRefreshing, run] = useBusy()
  const isTurningPage = useRef(false)

  // The default offset is the number of products in the render this function belongs to, so the
  // next page begins after what is listed: 20 products ask from offset 20.
  const getData = async (limit = ADS_PRODUCTS_PORTION, offset = products.length) => {
    const isLoaded = await WorkflowRunner.run(['productRecommendations', 'getRecommendedAdsProductsList'], {
      limit,
      offset,
    })
    if (!isLoaded) requestFailedPopUp()
  }

  // A failed answer is handled inside getData, so isLoading falls after it as well and the tab can
  // show the failure.
  useWhenever([], () => void getData(ADS_PRODUCTS_PORTION, 0).then(() => setIsLoading(false)))
  // The effect returns its work as a cleanup, so leave runs on unmount and not on mount.
  useEffect(() => () => void leave(), [])
  const hasFailed = useCustomSelector((state) => state.recommendedAdsProductsError)
  useRetryOnline(!isLoading && hasFailed && !products.length, loadRecommendations)

  return {
    products,
    isLoading,
    isRefreshing,
    refresh: useStableCallback(() => run(() => getData(0, 0))),
    getMore: useStableCallback(async () => {
      // Fewer products than one portion means that the first page was not full, so there is
      // nothing further to ask for. The ref stops a second request while one is running.
      if (isTurningPage.current || products.length < ADS_PRODUCTS_PORTION) return
      isTurningPage.current = true
      await getData()
      isTurningPage.current = false
    }),
    setHidden,
  }
}

/**
 * One shared array, because a new one on each render would count as a changed list and defeat the
 * useMemo in useHiding.
 */
const none: never[] = []

/** What is hidden or shown again is so at once, while the server is told, and as before if that fails. */
function useHiding(stored: RecommendedProduct[]) {
  const [chosen, setChosen] = useState<ReadonlyMap<string, boolean>>(new Map())
  const products = useMemo(
    () =>
      stored.map((product) => {
        // Undefined means no pending choice, while false is a choice to show the product again, so
        // the two must not be treated alike.
        const isHidden = chosen.get(product.uid)
        return isHidden === undefined ? product : { ...product, isHidden: Number(isHidden) }
      }),
    [stored, chosen],
  )

  const setHidden = useStableCallback(async ({ uid }: RecommendedProduct, isHidden: boolean) => {
    // A new Map each time, since React would ignore the same one changed in place.
    setChosen((known) => new Map(known).set(uid, isHidden))
    if (!(await WorkflowRunner.run(['productRecommendations', 'setHidden'], { uid, isHidden }))) requestFailedPopUp()
    // Whoever has changed their mind meanwhile is on the way to the opposite.
    setChosen((known) => new Map([...known].filter((choice) => choice[0] !== uid || choice[1] !== isHidden)))
  })
  return { products, setHidden }
}

/** Nobody waits for it any more, so it fails in silence. */
async function leave() {
  // Read from the store at the moment of leaving; the mount effect would otherwise hold the list
  // of the first render.
  const { authorized, recommendedAdsProducts } = store.getState()
  if (!authorized) return
  const adsProductsUuids = recommendedAdsProducts?.map(({ uid }) => uid) ?? []
  await WorkflowRunner.run(['productRecommendations', 'markAdsProductsAsSeen'], { adsProductsUuids })
  // Checked again because the session can end during the request.
  if (store.getState().authorized) loadRecommendations()
}
