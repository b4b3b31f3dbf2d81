import { useState } from 'react'
import type { AlbumToCopyTo } from './albumsToCopyTo'
import { CopyToAlbumCardRow, NewFolderRow } from './CopyToAlbumCardRow'

/** The cards of an album. A new one can be made on the spot, but not out of a search. */
export function CopyToAlbumCardList({ album, cards, isSearch }: AlbumToCopyTo & { isSearch: boolean }) {
  const [known] = useState(() => new Set(cards.map(({ metadata }) => metadata.id)))
  return (
    <>
      {!isSearch && <NewFolderRow album={album} />}
      {cards.map((card) => (
        <CopyToAlbumCardRow key={card.metadata.id} card={card} album={album} isNew={!known.has(card.metadata.id)} />
      ))}
    </>
  )
}
