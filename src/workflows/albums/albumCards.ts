import type { CardTapItem } from '@/bridge/toasts'
import {
  type AlbumCardEntry,
  type AlbumCardRecord,
  type AlbumEntry,
  type CardContentItem,
  kindOf,
  store,
} from '@/store'
import { cardItems, itemsIn } from './cardItems'

/** How many items a card holds at most. */
export const MAX_SELECTED_ASSETS_LIMIT = 10

/** Ask it before you offer to record or to write something for a card. */
export const isCardFull = (albumId: string, cardId: string) =>
  cardItems(store.getState(), albumId, cardId).length >= MAX_SELECTED_ASSETS_LIMIT

/** A card that can be shown: one that is known by its content alone has no name yet. */
export type AlbumCard = AlbumCardEntry & { metadata: AlbumCardRecord }

type Cards = AlbumEntry['albumCards']['items']

const none: AlbumCard[] = []
const ordered = new WeakMap<Cards, AlbumCard[]>()

/** The cards of an album in their order. The same list each time, as long as nothing in it has changed. */
export function cardsOf(album?: AlbumEntry): AlbumCard[] {
  const cards = album?.albumCards.items
  if (!cards) return none
  let list = ordered.get(cards)
  if (!list) {
    list = Object.values(cards)
      .filter((card): card is AlbumCard => !!card.metadata)
      .sort((one, other) => one.metadata.order - other.metadata.order)
    ordered.set(cards, list)
  }
  return list
}

interface CardCover {
  cardItems: CardContentItem[]
  firstPostForCover?: CardContentItem
  /** As the service stores it, or on this device. */
  link: string | null
}

/** What a card shows: its first item, or its own cover as long as it is empty. */
export function getCorrectCardData({ metadata, cardContent }: AlbumCard): CardCover {
  const cardItems = itemsIn(cardContent)
  const firstPostForCover = cardItems[0]
  return { cardItems, firstPostForCover, link: coverOf(metadata, firstPostForCover) }
}

function coverOf({ coverUrl }: AlbumCardRecord, item?: CardContentItem) {
  const { mediaSizes, file_path, local_path } = item?.media ?? {}
  if (mediaSizes?.length && file_path) {
    return file_path.replace('.jpg', '_squared.jpg').replace('.mp4', '_thumbnail.jpg')
  }
  return local_path || (kindOf(item?.type) === 'journal' ? null : coverUrl)
}

/** Whether the service has derived the sizes of the item that came into the card first. */
export function isProcessed({ cardContent }: AlbumCard) {
  const [first] = Object.values(cardContent)
  const kind = kindOf(first?.type)
  if (kind === 'audio' || (kind === 'journal' && !first?.media?.file_path)) return true
  return !!first?.media?.mediaSizes?.length
}

interface AlbumLooks {
  name?: string
  isPublic?: number | boolean
  color?: { colorCode?: string } | null
  collectionColor?: { colorCode?: string } | null
}

/** A card as it can be opened, copied into and spoken of, with what its album looks like. */
export const cardOfAlbum = ({ metadata }: Pick<CardTapItem, 'metadata'>, album?: AlbumLooks): CardTapItem => ({
  metadata,
  albumName: album?.name,
  colors: { albumColor: album?.color?.colorCode, cardColor: album?.collectionColor?.colorCode },
  isPublicAlbum: album?.isPublic,
})
