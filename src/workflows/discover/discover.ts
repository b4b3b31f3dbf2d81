/*
 * Loads product pages for the Discover tab and clears the tab's badge. A page goes back to the
 * caller and is not put in the store, which only learns whether the load failed. Neither method
 * rejects when its request fails.
 */
import { request } from '@/api/client'
import type { GetListAdsProductsArgsGraphql } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { type AdsProduct, StateHelper } from '@/store'
import { noteFailure } from './noteFailure'

const getAdsProductsList = graphql(`
  query GetAdsProductsList($inputData: GetListAdsProductsArgsGraphql!) {
    getAdsProductsList(inputData: $inputData) {
      data {
        background
        backgroundType
        brandName
        brandThumb
        ctc
        ctcTitle
        ctcType
        description
        order
        productThumb
        title
        uid
      }
      itemsCount
    }
  }
`)

const markAdsTabFlagAsVisited = graphql(`
  mutation MarkAdsTabFlagAsVisited {
    markAdsTabFlagAsVisited
  }
`)

/** What the Discover tab shows to everybody. */
export const discover = {
  /** One page of the products, or nothing when it could not be loaded. */
  async getAdsProductsList(inputData: GetListAdsProductsArgsGraphql): Promise<readonly AdsProduct[] | null> {
    // A failed request and an answer without data both become null. An empty list stays a list, so
    // it does not count as a failure.
    const page = await request(getAdsProductsList, { inputData }).then(
      (answer) => answer.getAdsProductsList?.data ?? null,
      () => null,
    )
    // Called after a success too, which takes back an earlier failure.
    noteFailure('adsProductsError', !page)
    return page
  },

  async markAdsTabFlagAsVisited() {
    try {
      const { markAdsTabFlagAsVisited: isMarked } = await request(markAdsTabFlagAsVisited)
      if (isMarked) StateHelper.setIn(['isDiscoverTabBadged'], false)
    } catch {} // the next visit tries again
  },
}
