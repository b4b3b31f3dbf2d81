import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { showFiles } from '../media/files.ts'
import { pictureOf } from '../media/pictures.ts'
import { remarksOn } from '../remarks/remarks.ts'
import { permissionsOf } from '../subjects/permissions.ts'
import { colorOf } from './colors.ts'
import { coverUrl } from './covers.ts'
import type { ItemTexts } from './create.ts'
import { milestoneName } from './milestones/index.ts'

/** What an album or a card is called, in the language of the one who asks. */
export const nameOf = ({ name, milestone }: Row, { user }: Pick<Context, 'user'>): string =>
  name ?? milestoneName(milestone, user.lang) ?? ''

/** The color of an album with that of its cards. */
export function colorsOf({ colorId }: Row) {
  const [color, collectionColor] = colorOf(colorId).childColors
  return { color, collectionColor }
}

/** Albums as the API sends them, each with those of its cards that are given. */
export function showAlbums(context: Context, albums: readonly Row[], cards: readonly Row[]): Row[] {
  const cardsOf = Map.groupBy(showCards(context, cards), (card) => card.albumUid as string)
  return albums.map((album) => ({
    ...colorsOf(album),
    uid: album.uid,
    name: nameOf(album, context),
    type: album.type,
    order: album.position,
    isPublic: album.isPublic,
    isReserved: Number(!!album.milestone),
    coverUrl: coverUrl(album, context),
    cover: album.coverUid && { uid: album.coverUid },
    customCover: pictureOf(album, null, context),
    deleted_at: album.deletedAt,
    albumCards: (cardsOf.get(album.uid) ?? []).map((card) => ({ ...card, color: colorsOf(album).color })),
  }))
}

/** Cards as the API sends them, with how many items they hold and what the first one is. */
function showCards(context: Context, cards: readonly Row[]): Row[] {
  const firsts = new Map(
    context.db.all`
      SELECT cardUid, count(*) AS count, min(position), type, mediaUid FROM albumItems
      WHERE cardUid IN (SELECT value FROM json_each(${cards.map(({ uid }) => uid)})) AND deletedAt IS NULL
      GROUP BY cardUid`.map((first) => [first.cardUid, first]),
  )
  const files = showFiles(
    context,
    [...firsts.values()].flatMap(({ mediaUid }) => mediaUid ?? []),
  )
  return cards.map((card) => {
    const first = firsts.get(card.uid)
    const cover = coverUrl(card, context)
    return {
      uid: card.uid,
      albumUid: card.albumUid,
      name: nameOf(card, context),
      order: card.position,
      isReserved: Number(!!card.milestone),
      coverUrl: cover,
      cover: { media: { file_path: cover } },
      albumCardLength: first?.count ?? 0,
      // "null" goes over the line, "undefined" does not: devices would keep the picture of a card that was emptied.
      firstMediaForCover: first
        ? { resource_type: first.type, file_path: files.get(first.mediaUid)?.file_path ?? null }
        : null,
      deleted_at: card.deletedAt,
    }
  })
}

const textsOf = ({ caption, location, journalText }: Row) =>
  ({ caption, location, journalText }) satisfies Record<keyof ItemTexts, string>

/** Items as the API sends them to a user. They come with the ids of their album and Timeline. */
export function showItems(context: Context, items: readonly Row[]): Row[] {
  const uids = items.map(({ uid }) => uid)
  const tags = Map.groupBy(
    context.db.all`SELECT tags.* FROM tags JOIN json_each(${uids}) ON about = value ORDER BY tags.rowid`,
    ({ about }) => about,
  )
  const remarksOf = remarksOn(context, items)
  const files = showFiles(
    context,
    items.flatMap(({ mediaUid }) => mediaUid ?? []),
  )

  return items.map((item) => {
    const place = { uid: item.uid, albumUid: item.albumUid, albumCardUid: item.cardUid, deleted_at: item.deletedAt }
    if (item.deletedAt) return place
    const file = files.get(item.mediaUid)
    return {
      ...place,
      type: item.type,
      date: item.date,
      created_at: item.createdAt,
      ...textsOf(item),
      duration: item.duration,
      mediaOrder: item.position,
      postId: item.postUid,
      publisherUid: item.userUid ?? '',
      ...remarksOf(item),
      albumContentTags: (tags.get(item.uid) ?? []).map(({ name }) => ({ name })),
      media: file ? { ...file, posts: item.postUid ? [{ uid: item.postUid }] : [] } : null,
    }
  })
}

/** The items that show one of the posts or files, as far as they are open to the user, with the cards they are in. */
export function itemsShowing(
  { db, user }: Pick<Context, 'db' | 'user'>,
  { posts = [], files = [] }: { posts?: readonly string[]; files?: readonly string[] },
): Row[] {
  const granted = permissionsOf(db, user.uid)
  return db.all`
    SELECT albumItems.*, albumUid, timelineUid, albumCards.name, albumCards.milestone, albumCards.coverUid, colorId,
      isPublic OR subjects.userUid = ${user.uid} AS isOpen
    FROM albumItems JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
    JOIN subjects USING (timelineUid)
    WHERE albumItems.deletedAt IS NULL AND (postUid IN (SELECT value FROM json_each(${posts}))
      OR albumItems.mediaUid IN (SELECT value FROM json_each(${files})))
    ORDER BY albumItems.createdAt`.filter(
    ({ isOpen, timelineUid }) => isOpen && granted[timelineUid]?.includes('read_album'),
  )
}

/** The card as its post names it. */
export const showCardOfPost = (item: Row, context: Context) => ({
  addedAt: item.createdAt,
  caption: item.caption,
  cardName: nameOf(item, context),
  coverUrl: coverUrl(item, context),
  cardColor: colorsOf(item).collectionColor?.colorCode,
})
