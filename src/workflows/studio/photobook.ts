import { request } from '@/api/client'
import { graphql } from '@/api/graphql'

const photobookGetMarkets = graphql(`
  query photobookGetMarkets {
    photobookGetMarkets
  }
`)

const getPhotobookProductsInfo = graphql(`
  query GetPhotobookProductsInfo($marketId: Float!) {
    photobookGetProductsInfo(inputData: { marketId: $marketId })
  }
`)

const generateWebViewUri = graphql(`
  mutation GenerateWebViewUri($marketId: Float!, $psp: String!, $sku: String!) {
    photobookGenerateWebViewUri(inputData: { marketId: $marketId, psp: $psp, sku: $sku })
  }
`)

export interface PhotobookMarket {
  marketId: number
}

/** A printed book that can be ordered. */
export interface PhotobookProduct {
  sku: string
  name: string
  description: string
  /** Follows the `baseUrl` of the products. */
  thumbnail: string
  payment: { prices: { price: number | string }[] }
  currency: { left: string }
  renderOptions: { psp: string }
}

export interface PhotobookProductsInfo {
  baseUrl: string
  products: PhotobookProduct[]
}

/** Printed books. They are ordered on a page of the shop, which knows the user already. */
export const photobook = {
  async getMarkets(): Promise<PhotobookMarket[]> {
    try {
      return (await request(photobookGetMarkets)).photobookGetMarkets?.results ?? []
    } catch {
      return []
    }
  },

  /** Null when there are no books, nothing when they can't be had. */
  async getProductsInfo({ marketId }: { marketId: number }): Promise<PhotobookProductsInfo | null | undefined> {
    try {
      return (await request(getPhotobookProductsInfo, { marketId })).photobookGetProductsInfo || null
    } catch {
      return undefined
    }
  },

  /** Gives the address of the page on which the book is ordered. */
  async generateWebViewUri({ item, marketId }: { item: PhotobookProduct; marketId: number }) {
    try {
      const variables = { marketId, psp: item.renderOptions.psp, sku: item.sku }
      const { photobookGenerateWebViewUri: page } = await request(generateWebViewUri, variables)
      return page?.url as string | undefined
    } catch {
      return undefined
    }
  },
}
