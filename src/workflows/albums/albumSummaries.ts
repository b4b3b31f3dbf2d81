import type { RootParams } from '@/bridge/routes'
import type { AlbumEntry, AlbumSummary, RootState } from '@/store'

type Albums = Record<string, AlbumEntry>

/** Nothing in the tree is changed in place: what was counted once holds for as long as the album is the same. */
const lists = new WeakMap<Albums, AlbumSummary[]>()
const summaries = new WeakMap<AlbumEntry, AlbumSummary>()
const none: AlbumSummary[] = []

/**
 * The albums of a Timeline, the current one unless another is named, in their order. Nothing while they are not loaded.
 * Whoever asks again gets the same list until one of them changes, and then the same records of the others.
 */
export const albumSummaries =
  (kind: 'brisvale' | 'custom' = 'brisvale', timelineId?: string | null) =>
  ({ albumsData, timelineId: current }: RootState): AlbumSummary[] | undefined => {
    const albums = albumsData?.[timelineId ?? current ?? '']
    return albums && listOf(albums[kind])
  }

function listOf(albums?: Albums) {
  if (!albums) return none
  let list = lists.get(albums)
  if (!list) {
    list = Object.values(albums)
      .flatMap((album) => summaryOf(album) ?? [])
      .sort((one, other) => one.order - other.order)
    lists.set(albums, list)
  }
  return list
}

/** An album without a name is only just arriving. */
function summaryOf(album: AlbumEntry) {
  const { metadata, albumCards } = album
  if (!metadata?.name) return undefined
  let summary = summaries.get(album)
  if (!summary) {
    const cards = Object.values(albumCards.items)
    summary = {
      ...metadata,
      total_album_collections: cards.length,
      filled_album_collections: cards.filter(({ cardContent }) => Object.keys(cardContent).length > 0).length,
    }
    summaries.set(album, summary)
  }
  return summary
}

/** What an album is opened with, wherever that begins. */
export const albumParams = (album: AlbumSummary): RootParams['AlbumCollections'] => ({
  id: album.id,
  title: album.name,
  counters: `${album.filled_album_collections} / ${album.total_album_collections}`,
  isPrivateAlbum: !album.isPublic,
  color: album.color?.colorCode,
  collectionColor: album.collectionColor,
  isReserved: album.isReserved,
})
