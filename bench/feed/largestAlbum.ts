import type { AlbumEntry, RootState } from '@/store'

const cardCount = ({ albumCards }: AlbumEntry) => Object.keys(albumCards.items).length

/** The album of the current Timeline that has the most cards. */
export const largestAlbum = ({ albumsData, timelineId }: RootState): AlbumEntry | undefined =>
  Object.values(albumsData?.[timelineId ?? '']?.brisvale ?? {}).sort((a, b) => cardCount(b) - cardCount(a))[0]
