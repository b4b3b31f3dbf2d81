import { useIsFocused } from '@react-navigation/native'
import { useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { withMore } from '@/api/withMore'
import { useBusy } from '@/components/useBusy'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { type AdsProduct, useCustomSelector, WorkflowRunner } from '@/store'

const portion = 50

const byOrder = (a: AdsProduct, b: AdsProduct) => (a.order ?? 0) - (b.order ?? 0)

/** The products that everybody is shown. They live as long as the screen, whichever part of it is open. */
export function useFeaturedProductsData() {
  const [all, setProducts] = useState<readonly AdsProduct[]>([])
  const products = useMemo(() => all.slice(1), [all])
  const [selectedProduct, setSelectedProduct] = useState<AdsProduct>()
  const [isLoading, setIsLoading] = useState(true)
  const [isRefreshing, run] = useBusy()
  const isTurningPage = useRef(false)
  /** Pages that were asked for before the latest beginning belong to a list that is gone. */
  const latestList = useRef(0)

  const load = async () => {
    const list = ++latestList.current
    const page = await WorkflowRunner.run(['discover', 'getAdsProductsList'], { limit: portion, offset: 0 })
    if (list !== latestList.current) return
    setIsLoading(false)
    if (page) setProducts([...page].sort(byOrder))
  }

  const getMoreAdsProductsList = useStableCallback(async () => {
    if (isLoading || isTurningPage.current) return
    isTurningPage.current = true
    const list = latestList.current
    // Begins with the last product that is listed: should one have gone meanwhile, none is passed over.
    const offset = products.length
    const page = await WorkflowRunner.run(['discover', 'getAdsProductsList'], { limit: portion, offset })
    isTurningPage.current = false
    if (page && list === latestList.current) setProducts((known) => withMore(known, page, ({ uid }) => uid))
  })

  // The server writes in the language of the account.
  const language = useCustomSelector((state) => state.contentLanguage)
  const isFocused = useIsFocused()
  const loadedIn = useRef(language)
  const begin = useEffectEvent(() => void load())
  useLayoutEffect(() => begin(), []) // the rest of the screen is painted meanwhile
  useWhenever([language, isFocused], () => {
    if (loadedIn.current && !isFocused) return
    const isOutdated = !!loadedIn.current && loadedIn.current !== language
    const isMissing = !isLoading && !all.length // whoever comes back has a better connection, perhaps
    if (isOutdated || isMissing) load()
    loadedIn.current = language
  })
  const hasFailed = useCustomSelector((state) => state.adsProductsError)
  useRetryOnline(!isLoading && hasFailed && !all.length, load)

  return {
    highlightProduct: all[0],
    products,
    selectedProduct,
    setSelectedProduct,
    isLoading,
    isRefreshing,
    getMoreAdsProductsList,
    refreshAdsProductsList: useStableCallback(() => run(load)),
  }
}
