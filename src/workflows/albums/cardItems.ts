import type { AlbumUpload, CardContentItem, RootState } from '@/store'

type Content = Record<string, CardContentItem>

/** An album of the current Timeline, of whichever kind it is. */
export function albumById({ albumsData, timelineId }: RootState, albumId: string) {
  const albums = albumsData?.[timelineId ?? '']
  return albums?.brisvale[albumId] ?? albums?.custom?.[albumId]
}

/** The Timeline that an album belongs to. */
export const timelineOfAlbum = ({ albumsData }: RootState, albumId: string) =>
  Object.keys(albumsData ?? {}).find((id) => albumsData?.[id]?.brisvale[albumId] ?? albumsData?.[id]?.custom?.[albumId])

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

/** An item where an upload names its card. */
export function itemAt(
  { albumsData }: RootState,
  id: string,
  { timelineId, albumUid, cardId }: AlbumUpload['uploadData'],
) {
  const { brisvale, custom } = albumsData?.[timelineId] ?? {}
  const album = brisvale?.[albumUid] ?? custom?.[albumUid]
  return album?.albumCards.items[cardId ?? '']?.cardContent[id]
}

/** An item of any card of the current Timeline. */
export function itemById({ albumsData, timelineId }: RootState, id: string): CardContentItem | undefined {
  const { brisvale = {}, custom = {} } = albumsData?.[timelineId ?? ''] ?? {}
  for (const album of [...Object.values(brisvale), ...Object.values(custom)]) {
    for (const card of Object.values(album.albumCards.items)) {
      const item = card.cardContent?.[id]
      if (item) return item
    }
  }
}
