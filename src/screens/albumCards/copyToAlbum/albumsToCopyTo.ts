import type { AlbumRecord, RootState } from '@/store'
import { type AlbumCard, cardsOf } from '@/workflows/albums/albumCards'
import { albumSummaries } from '@/workflows/albums/albumSummaries'

export interface AlbumToCopyTo {
  album: AlbumRecord
  cards: AlbumCard[]
}

/** Every album of the current Timeline that has a card, with its cards. */
export function albumsToCopyTo(state: Pick<RootState, 'albumsData' | 'timelineId'>): AlbumToCopyTo[] {
  const albums = state.albumsData?.[state.timelineId ?? '']?.brisvale
  const summaries = albumSummaries()(state as RootState) ?? []
  return summaries
    .map((album) => ({ album, cards: cardsOf(albums?.[album.id]) }))
    .filter(({ cards }) => cards.length > 0)
}

/** Those whose cards are called so, with no other cards. */
export function cardsNamed(albums: readonly AlbumToCopyTo[], text: string): AlbumToCopyTo[] {
  const wanted = text.toLowerCase()
  return albums
    .map(({ album, cards }) => ({
      album,
      cards: cards.filter(({ metadata }) => metadata.name.toLowerCase().includes(wanted)),
    }))
    .filter(({ cards }) => cards.length > 0)
}
