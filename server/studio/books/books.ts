/*
 * Sells the books of the catalogue through a page outside the app. The mutation stores an order
 * under the hash of a random token and returns an address with that token; `answerBooks` later
 * trades the token for the order, its user and some photos. The table `bookOrders` is all that
 * links the two steps.
 */
import { createHash, randomBytes } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { originOf } from '../../api/callers.ts'
import { Refusal } from '../../api/refusal.ts'
import type { Service } from '../../context.ts'
import type { Resolvers } from '../../generated.ts'
import { inLanguage } from '../../languages.ts'
import { now } from '../../time.ts'
import { accountPhotos } from '../photos.ts'
import { books } from './catalogue.ts'
import { orderPage, usedPage } from './orderPage.ts'

const market = { marketId: 1 }

/**
 * Only the hash is stored, so the table does not reveal an address that still works. Both sides
 * have to hash alike to find the row.
 */
const hashOf = (token: string) => createHash('sha256').update(token).digest('base64')

/** Printed books, which are ordered on a page of their own. */
export const photobooks: Resolvers = {
  Query: {
    photobookGetMarkets: () => ({ results: [market] }),

    photobookGetProductsInfo(_, { inputData }, { storage, origin, user }) {
      if (inputData.marketId !== market.marketId) throw new Refusal('There is no such market')
      return {
        baseUrl: storage.address(origin, 'samples/studio/'),
        products: books.map(({ sku, psp, name, description, price }) => ({
          sku,
          name: inLanguage(name, user.lang),
          description: inLanguage(description, user.lang),
          thumbnail: `book-${sku}.jpg`,
          payment: { prices: [{ price }] },
          currency: { left: '$' },
          renderOptions: { psp },
        })),
      }
    },
  },

  Mutation: {
    photobookGenerateWebViewUri(_, { inputData: { marketId, sku, psp } }, { db, user, origin }) {
      if (marketId !== market.marketId || !books.some((book) => book.sku === sku && book.psp === psp)) {
        throw new Refusal('There is no such book')
      }
      // 24 bytes make 32 characters of base64url, which fit into an address without escaping.
      const token = randomBytes(24).toString('base64url')
      // Orders that were never opened are cleared away here, whenever a new one is made.
      db.run`DELETE FROM bookOrders WHERE expiresAt < ${now()}`
      db.run`INSERT INTO bookOrders VALUES (${hashOf(token)}, ${user.uid}, ${sku}, ${now(600)})`
      return { url: `${origin}/books/${token}` }
    },
  },
}

/** The page on which a book is ordered. Its address names the user, and serves once. */
export const answerBooks =
  ({ db, storage }: Service) =>
  (request: IncomingMessage, response: ServerResponse, token: string) => {
    // Reading and deleting are one statement, so of two requests with the same token only one gets
    // the order. An expired one is used up as well.
    const order = db.get`DELETE FROM bookOrders WHERE hash = ${hashOf(token)} RETURNING *`
    const user = order && order.expiresAt > now() && db.get`SELECT * FROM users WHERE uid = ${order.userUid}`
    const book = books.find(({ sku }) => sku === order?.sku)
    // The address holds the token: `no-referrer` keeps it from being passed on to other addresses,
    // and `no-store` keeps the page out of caches.
    const headers = {
      'content-type': 'text/html; charset=utf-8',
      'cache-control': 'no-store',
      'referrer-policy': 'no-referrer',
    }
    // Reached for a token that is unknown, used or expired, and also when the user or the book is
    // gone.
    if (!user || !book) return response.writeHead(410, headers).end(usedPage(request))
    // Takes the first six photos across all groups, in their middle size: `a.jpg` becomes
    // `a_middle.jpg`.
    const photos = Object.values(accountPhotos({ db, storage, user, origin: originOf(request) }))
      .flatMap(({ photos }) => photos)
      .slice(0, 6)
      .map(({ file_path }) => file_path.replace('.jpg', '_middle.jpg'))
    response.writeHead(200, headers).end(orderPage({ book, lang: user.lang, name: user.nickname, photos }))
  }
