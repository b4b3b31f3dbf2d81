import { type CardContentItem, type RootState, store, type TimelineAlbums } from '@/store'

type Content = Record<string, CardContentItem>

const albumIn = (albums: TimelineAlbums | undefined, albumId: string) =>
  albums?.brisvale[albumId] ?? albums?.custom?.[albumId]

/**
 * The Timeline of an album. It need not be the current one: a screen that was opened for a card stays there when a
 * notification brings another child on screen.
 */
export const timelineOfAlbum = ({ albumsData }: RootState, albumId: string) =>
  Object.keys(albumsData ?? {}).find((timelineId) => albumIn(albumsData?.[timelineId], albumId))

/** The Timeline that something new goes to: the one of its album, or else the one on screen. */
export function timelineToFill(albumId = '') {
  const state = store.getState()
  return timelineOfAlbum(state, albumId) ?? state.timelineId ?? ''
}

/** An album of any Timeline, of whichever kind it is. */
export const albumById = (state: RootState, albumId: string) =>
  albumIn(state.albumsData?.[timelineOfAlbum(state, albumId) ?? ''], albumId)

/** The albums of a Timeline, of both kinds. */
const albumsOf = ({ brisvale, custom }: TimelineAlbums) => Object.values({ ...brisvale, ...custom })

/** The album that a card of any Timeline lies in. */
export const albumOfCard = ({ albumsData }: RootState, cardId: string) =>
  Object.values(albumsData ?? {})
    .flatMap(albumsOf)
    .find(({ albumCards }) => cardId in albumCards.items)

/** The album that an item lies in. */
export const albumOfItem = ({ albumsData }: RootState, id: string) =>
  Object.values(albumsData ?? {})
    .flatMap(({ brisvale, custom }) => Object.entries({ ...brisvale, ...custom }))
    .find(([, { albumCards }]) => Object.values(albumCards.items).some(({ cardContent }) => cardContent?.[id]))?.[0]

/** What a card holds, the cover first. The same list each time, as long as nothing in it has changed. */
export const cardItems = (state: RootState, albumId: string, cardId: string): CardContentItem[] =>
  itemsIn(albumById(state, albumId)?.albumCards.items[cardId]?.cardContent)

export function itemsIn(content?: Content): CardContentItem[] {
  if (!content) return none
  let items = ordered.get(content)
  if (!items) {
    items = Object.values(content).sort((a, b) => a.mediaOrder - b.mediaOrder)
    ordered.set(content, items)
  }
  return items
}

const none: CardContentItem[] = []
const ordered = new WeakMap<Content, CardContentItem[]>()

/** Whether a post lies in a card, too. */
export const isInCard =
  (postId: string) =>
  ({ albumsData }: RootState) =>
    Object.values(albumsData ?? {}).some((albums) => indexOf(albums).postIds.has(postId))

/** An item of any card of any Timeline. It costs no more with thousands of items than with ten. */
export function itemById({ albumsData }: RootState, id: string): CardContentItem | undefined {
  for (const albums of Object.values(albumsData ?? {})) {
    const item = indexOf(albums).items.get(id)
    if (item) return item
  }
}

/** Albums are never changed in place, so that those of a Timeline need one index only. */
const indexes = new WeakMap<TimelineAlbums, ReturnType<typeof makeIndex>>()

function indexOf(albums: TimelineAlbums) {
  let index = indexes.get(albums)
  if (!index) {
    index = makeIndex(albums)
    indexes.set(albums, index)
  }
  return index
}

function makeIndex(albums: TimelineAlbums) {
  const cards = albumsOf(albums).flatMap(({ albumCards }) => Object.values(albumCards.items))
  const items = new Map(
    cards.flatMap(({ cardContent }) => Object.values(cardContent ?? {}).map((item) => [item.id, item])),
  )
  return { items, postIds: new Set([...items.values()].map(({ postId }) => postId)) }
}
