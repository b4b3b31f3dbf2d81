/*
 * Answers the app's questions about tips and products, and keeps what a user has seen or hidden.
 * Offered products depend on the settings alone, while recommended ones are read for the caller by
 * recommendationsOf, which the lists and the subscription share. The mutations change only rows of
 * the caller, and the next query shows the result.
 */
import { listen } from '../api/listen.ts'
import type { Context } from '../context.ts'
import type { Resolvers } from '../generated.ts'
import { recommendationsOf } from './recommendations.ts'
import { offered, showProduct } from './show.ts'
import { textsIn } from './texts.ts'
import { infoTips } from './tips.ts'

/** Tips, and products that are offered to everybody or recommended to somebody. */
export const discover: Resolvers = {
  Query: {
    getInfoTips: (_, __, { user, storage, origin }) =>
      infoTips.map(({ uid, key, colour, thumbnail, animation }) => ({
        uid,
        ...textsIn(user.lang).tips[key],
        thumbnail: storage.address(origin, thumbnail),
        animation: storage.address(origin, animation),
        thumbnailBackgroundColor: colour,
      })),

    // The count is that of all products, not of the page, so the app can tell whether more follow:
    // of 30, an offset of 20 with a limit of 20 gives 10.
    getAdsProductsList(_, { inputData: { limit, offset } }, context) {
      const products = offered(context.settings.products)
      const page = products.slice(offset, offset + limit)
      return { data: page.map((product) => showProduct(context, product)), itemsCount: products.length }
    },

    getRecommendedAdsProductsList(_, { inputData: { limit, offset } }, context) {
      const products = recommendationsOf(context)
      // Unlike above, a limit of 0 means no limit here: slice then runs to the end.
      return { data: products.slice(offset, limit ? offset + limit : undefined), itemsCount: products.length }
    },

    getProductRecommendationList: (_, __, context) =>
      recommendationsOf(context)
        .filter(({ isHidden }) => !isHidden)
        .map(({ title, description, ...product }) => ({
          uid: product.uid,
          title,
          description: `<bold>${title}</bold>\n${description}`,
          thumbnail: product.productThumb,
          logoUrl: product.sign,
          productName: product.brandName,
          productLink: product.ctc,
          visitBtn: product.ctcTitle,
          subjectName: product.subjectName,
          albumName: product.albumName,
          albumCardName: product.albumCardName,
          brisvaleCardUrl: product.cardCoverUrl,
        })),
  },

  Mutation: {
    markAdsTabFlagAsVisited(_, __, { db, user }) {
      db.run`UPDATE users SET hasVisitedAdsTab = 1 WHERE uid = ${user.uid}`
      return true
    },

    // Products that were never recommended to the caller match no row and are passed over; the
    // answer is true all the same.
    markAdsProductsAsSeen(_, { adsProductsUuids }, { db, user }) {
      db.run`
        UPDATE recommendations SET isSeen = 1
        WHERE userUid = ${user.uid} AND productUid IN (SELECT value FROM json_each(${adsProductsUuids}))`
      return true
    },

    // Each call turns the mark around, so a second one reveals the product again. The answer is
    // false when the caller has no such recommendation.
    toggleAdsProductVisibility: (_, { adsProductsUuid }, { db, user }) =>
      db.run`
        UPDATE recommendations SET isHidden = NOT isHidden
        WHERE userUid = ${user.uid} AND productUid = ${adsProductsUuid}`.changes > 0,
  },

  Subscription: {
    newAdsProductTriggered: listen(
      'recommended',
      () => true,
      (productUid, _, context) => recommended(context, productUid),
    ),
  },
}

/**
 * The event carries only the id. The product is looked up among the caller's own recommendations,
 * so it arrives in the same form as in the list, or as undefined when it is no longer there.
 */
const recommended = (context: Context, productUid: string) =>
  recommendationsOf(context).find(({ uid }) => uid === productUid)
