import { useMemo } from 'react'
import { useWindowWidth } from '@/platform/device/deviceSize'

/** What the albums, their cards and the card's editor agree on. */
export const SUB_HEADER_HEIGHT = 30
export const SUB_HEADER_MARGIN_T = 20
export const SUB_HEADER_MARGIN_B = 10
export const TAB_SWITCHER_HEIGHT = 48
export const LIST_ITEMS_GAP = 15
/** One row of the actions of a tile. */
export const ALBUMS_MODAL_ITEM_HEIGHT = 50
export const ALBUMS_MODAL_MIN_WIDTH = 210

/** The sizes that follow the width of the window: the same record until that changes. */
export function useAlbumsLayoutSizes(): AlbumLayoutSizes {
  const width = useWindowWidth()
  return useMemo(() => albumsLayoutSizes(width), [width])
}

export type AlbumLayoutSizes = ReturnType<typeof albumsLayoutSizes>

function albumsLayoutSizes(width: number) {
  const CARD_WIDTH = width / 2 - 22
  const CARD_HEIGHT = CARD_WIDTH + 11
  return {
    ALBUM_ITEM_SIZE: width / 2 - 20,
    /** Of a cover from the library, which lies within its album's tile. */
    ALBUM_COVER_SIZE: width / 3,
    ALBUM_CARD_COVER_SIZE: width * 0.2,
    CARD_WIDTH,
    CARD_HEIGHT,
    COVER_WIDTH: CARD_WIDTH,
    COVER_HEIGHT: (CARD_HEIGHT / 4) * 3,
  }
}
