import { AccountEventEnum } from '../../src/store/types/activity.ts'
import { noteAchievements } from '../achievements/reach.ts'
import { coverUrl } from '../albums/covers.ts'
import { milestoneName } from '../albums/milestones/index.ts'
import type { Context, Service } from '../context.ts'
import type { Row } from '../data/database.ts'
import { now } from '../time.ts'
import { logoOf } from './brands.ts'
import { offered, showProduct } from './show.ts'

/** Nothing is advertised for a pregnancy: not every one of them ends well. */
const quietAlbums = ['waiting', 'bump', 'ready']

/**
 * Recommends something to the owner of a Timeline when a card of its milestone albums has got its first items, which
 * were added at that moment. Cards that people have named themselves bring nothing: nobody knows what they are about.
 */
export function recommendFor(service: Pick<Service, 'db' | 'events' | 'settings'>, cardUid: string, addedAt: string) {
  const { db, events, settings } = service
  const card = db.get`
    SELECT subjects.userUid, albums.milestone AS album
    FROM albumCards JOIN albums ON albums.uid = albumUid JOIN subjects USING (timelineUid)
    JOIN users ON users.uid = subjects.userUid
    WHERE albumCards.uid = ${cardUid} AND albumCards.milestone IS NOT NULL AND isProductRecommendationsActivated
      AND albums.milestone NOT IN (SELECT value FROM json_each(${quietAlbums}))
      AND NOT EXISTS (SELECT 1 FROM albumItems WHERE cardUid = albumCards.uid AND createdAt < ${addedAt})
      AND NOT EXISTS (SELECT 1 FROM recommendations WHERE cardUid = albumCards.uid)`
  if (!card) return

  const { userUid, album } = card
  const known = db.all`SELECT productUid FROM recommendations WHERE userUid = ${userUid}`
  const others = offered(settings.products).filter(({ uid }) => !known.some(({ productUid }) => productUid === uid))
  const product = others.find(({ suits }) => (suits as readonly string[]).includes(album)) ?? others[0]
  if (!product) return

  db.run`
    INSERT INTO recommendations (userUid, productUid, cardUid, createdAt)
    VALUES (${userUid}, ${product.uid}, ${cardUid}, ${now()})`
  events.publish(userUid, 'recommended', product.uid)
  events.publish(userUid, 'mailed', mailOf(product.uid))
  noteAchievements(service, userUid)
}

/** What was recommended to the caller, the newest first. It goes with its card, its album and its Timeline. */
export function recommendationsOf(context: Context): Row[] {
  const { db, user, settings } = context
  const products = new Map(offered(settings.products).map((product) => [product.uid, product]))
  return db.all`
    SELECT recommendations.*, subjects.name AS subjectName, albumCards.milestone AS card, albumCards.coverUid AS cardCover,
      albums.milestone AS album, albums.coverUid AS albumCover
    FROM recommendations JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
    JOIN subjects USING (timelineUid)
    WHERE recommendations.userUid = ${user.uid} AND albumCards.deletedAt IS NULL AND albums.deletedAt IS NULL
    ORDER BY recommendations.createdAt DESC, recommendations.rowid DESC`.flatMap((record) => {
    const product = products.get(record.productUid)
    if (!product) return []
    return {
      ...record,
      ...showProduct(context, product),
      accountUid: user.accountUid,
      // Whoever wants no recommendations has no new ones.
      isSeen: Number(record.isSeen || !user.isProductRecommendationsActivated),
      wasEverHidden: record.isHidden,
      sign: context.storage.address(context.origin, logoOf(product.brand).round),
      // Their own names: brands learn nothing that a family has written.
      albumName: milestoneName(record.album, user.lang),
      albumCardName: milestoneName(record.card, user.lang),
      albumCoverUrl: coverUrl({ milestone: record.album, coverUid: record.albumCover }, context),
      cardCoverUrl: coverUrl({ milestone: record.card, coverUid: record.cardCover }, context),
    }
  })
}

/** The id of the message about a product. */
export const mailOf = (productUid: string) => `product ${productUid}`

/** The entries of the mailbox that tell of a recommendation, unless the caller wants none. */
export function recommendationsInMailbox(context: Context): Row[] {
  if (!context.user.isProductRecommendationsActivated) return []
  return recommendationsOf(context)
    .filter(({ isHidden }) => !isHidden)
    .map((product) => ({
      activityUid: mailOf(product.uid),
      eventType: AccountEventEnum.ALBUM_ADD,
      created_at: product.createdAt,
      subjectName: product.subjectName,
      productTitle: product.title,
      productDescription: product.description,
      productName: product.brandName,
      productLink: product.ctc,
      productThumbnailUrl: product.productThumb,
      productLogoUrl: product.sign,
      brandName: product.brandName,
      visitBtn: product.ctcTitle,
      albumName: product.albumName,
      albumCardName: product.albumCardName,
      albumCoverRelatedToProductUrl: product.albumCoverUrl,
    }))
}
