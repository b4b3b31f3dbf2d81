/*
 * Offers a fixed list of printed books in a single market. The queries give the app the market and
 * its products, and the mutation turns a chosen product into the address of its order page.
 */
import { Refusal } from '../api/refusal.ts'
import type { Resolvers } from '../generated.ts'

interface Book {
  sku: string
  psp: string
  name: string
  description: string
  price: number
  cover: string
}

const books: readonly Book[] = [
  {
    sku: 'first-year',
    psp: 'square-21',
    name: 'The First Year',
    description: 'Twelve months on 48 pages',
    price: 39,
    cover: 'portrait-mia_middle.jpg',
  },
]

const market = { marketId: 1 }

/** Printed books, which are ordered on a page of their own. */
export const photobooks: Resolvers = {
  Query: {
    photobookGetMarkets: () => ({ results: [market] }),

    // `cover` goes out as a bare file name, which belongs beneath `baseUrl`.
    photobookGetProductsInfo(_, { inputData }, { storage, origin }) {
      if (inputData.marketId !== market.marketId) throw new Refusal('There is no such market')
      return {
        baseUrl: storage.address(origin, 'samples/'),
        products: books.map(({ sku, psp, name, description, price, cover }) => ({
          sku,
          name,
          description,
          thumbnail: cover,
          payment: { prices: [{ price }] },
          currency: { left: '$' },
          renderOptions: { psp },
        })),
      }
    },
  },

  Mutation: {
    photobookGenerateWebViewUri(_, { inputData: { marketId, sku, psp } }, { origin }) {
      // Both values have to belong to the same book, so a known `sku` with another `psp` is
      // refused. The address then carries the `sku` alone.
      const book = books.find((each) => each.sku === sku && each.psp === psp)
      if (!book || marketId !== market.marketId) throw new Refusal('There is no such book')
      return { url: `${origin}/books/${sku}` }
    },
  },
}
