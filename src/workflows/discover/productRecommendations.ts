import { request } from '@/api/client'
import type { GetProductRecommendationQuery, GetRecommendedListArgsGraphql } from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { inTurn } from '@/api/inTurn'
import { withMore } from '@/api/withMore'
import { type RecommendedProduct, StateHelper, store } from '@/store'
import { noteFailure } from './noteFailure'

/** How many recommended products are loaded at a time. */
export const ADS_PRODUCTS_PORTION = 50

/** What also comes with a live one. */
export const recommendedProductFields = graphql(`
  fragment RecommendedProductFields on RecommendedAdsProduct {
    background
    backgroundType
    brandName
    brandThumb
    ctc
    ctcTitle
    ctcType
    description
    isHidden
    isSeen
    productThumb
    title
    uid
  }
`)

const getRecommendedAdsProductsList = withFragments(
  graphql(`
    query getRecommendedAdsProductsList($inputData: GetRecommendedListArgsGraphql!) {
      getRecommendedAdsProductsList(inputData: $inputData) {
        data {
          ...RecommendedProductFields
        }
        itemsCount
      }
    }
  `),
  recommendedProductFields,
)

const markAdsProductsAsSeen = graphql(`
  mutation markAdsProductsAsSeen($adsProductsUuids: [String!]!) {
    markAdsProductsAsSeen(adsProductsUuids: $adsProductsUuids)
  }
`)

const toggleAdsProductVisibility = graphql(`
  mutation toggleAdsProductVisibility($adsProductsUuid: String!) {
    toggleAdsProductVisibility(adsProductsUuid: $adsProductsUuid)
  }
`)

const getProductRecommendation = graphql(`
  query getProductRecommendation {
    getProductRecommendationList {
      uid
      logoUrl
      thumbnail
      description
      productName
      productLink
      title
      brisvaleCardUrl
      albumName
      albumCardName
      subjectName
      visitBtn
    }
  }
`)

/** One with the album that it goes with. */
export type ProductRecommendation = GetProductRecommendationQuery['getProductRecommendationList'][number]

/** Loads the first of them anew. */
export const loadRecommendations = () =>
  productRecommendations.getRecommendedAdsProductsList({ limit: ADS_PRODUCTS_PORTION, offset: 0 })

/** The list begins anew with its first page. Pages that were asked for before that belong to nobody any more. */
let latestList = 0

/** Products that go with what the family keeps. */
export const productRecommendations = {
  /** Loads some of them, all if the limit is 0. A failure leaves the list as it is. */
  async getRecommendedAdsProductsList(inputData: GetRecommendedListArgsGraphql) {
    const list = inputData.offset ? latestList : ++latestList
    const page: readonly RecommendedProduct[] | null = await request(getRecommendedAdsProductsList, { inputData }).then(
      (answer) => answer.getRecommendedAdsProductsList?.data ?? null,
      () => null,
    )
    noteFailure('recommendedAdsProductsError', !page)
    if (page && list === latestList) {
      StateHelper.updateIn(['recommendedAdsProducts'], (known) =>
        inputData.offset ? withMore(known ?? [], page, ({ uid }) => uid) : [...page],
      )
    }
    return !!page
  },

  async markAdsProductsAsSeen({ adsProductsUuids }: { adsProductsUuids: string[] }) {
    await request(markAdsProductsAsSeen, { adsProductsUuids }).catch(() => {})
  },

  async toggleAdsProductVisibility({ adsProductsUuid }: { adsProductsUuid: string }) {
    await request(toggleAdsProductVisibility, { adsProductsUuid }).catch(() => {})
  },

  /**
   * Hides a product, or shows it again. The server can only turn its state around: where another phone has done so
   * before, once is not enough. Says whether the product is now as it was wanted.
   */
  setHidden: (choice: HiddenOrNot) => oneByOne(() => setHidden(choice))(),

  /** Those that are not hidden, with the albums they go with. False when they could not be loaded. */
  async getProductRecommendations() {
    try {
      return (await request(getProductRecommendation)).getProductRecommendationList
    } catch {
      return false
    }
  },
}

interface HiddenOrNot {
  uid: string
  isHidden: boolean
}

/** Two at a time would turn the state around under each other. */
const oneByOne = inTurn()

async function setHidden({ uid, isHidden }: HiddenOrNot) {
  const isAsWanted = () =>
    store.getState().recommendedAdsProducts?.every((product) => product.uid !== uid || !!product.isHidden === isHidden)
  for (let tries = 0; tries < 2; tries++) {
    await productRecommendations.toggleAdsProductVisibility({ adsProductsUuid: uid })
    if (!(await productRecommendations.getRecommendedAdsProductsList({ limit: 0, offset: 0 }))) return false
    if (isAsWanted()) return true
  }
  return false
}
