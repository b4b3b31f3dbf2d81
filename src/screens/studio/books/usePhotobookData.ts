/*
 * Loads the products of the first market and turns a chosen product into the address of its order
 * page. `load` keeps the id of the market, which `handleGenerate` needs, so nothing can be ordered
 * before a market was found. `reload` and `handleGenerate` go through the same `run` and share one
 * busy flag.
 */
import { useState } from 'react'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { useWhenever } from '@/components/useWhenever'
import { useCustomSelector, WorkflowRunner } from '@/store'
import type { PhotobookProduct, PhotobookProductsInfo } from '@/workflows/studio/photobook'

/** The books that can be printed, and the page on which one is ordered. */
export function usePhotobookData() {
  const [marketId, setMarketId] = useState<number>()
  const [info, setInfo] = useState<PhotobookProductsInfo>()
  const [webViewUri, setWebViewUri] = useState<string>()
  const [isLoading, run] = useBusy()

  const load = async () => {
    const [market] = await WorkflowRunner.run(['photobook', 'getMarkets'])
    // Without a market, or without products further down, the earlier `info` stays as it was.
    if (!market) return
    setMarketId(market.marketId)
    const found = await WorkflowRunner.run(['photobook', 'getProductsInfo'], { marketId: market.marketId })
    if (found) setInfo(found)
  }
  const reload = () => run(load)
  const language = useCustomSelector((state) => state.contentLanguage) // in which the server describes them
  useWhenever([language], () => void reload())

  const handleGenerate = (item: PhotobookProduct) =>
    run(async () => {
      if (marketId === undefined) return
      const address = await WorkflowRunner.run(['photobook', 'generateWebViewUri'], { item, marketId })
      // The order page opens only with an address; otherwise a pop-up tells of the failure.
      if (address) setWebViewUri(address)
      else requestFailedPopUp()
    })

  return { info, isLoading, load, reload, webViewUri, closeOrder: () => setWebViewUri(undefined), handleGenerate }
}
