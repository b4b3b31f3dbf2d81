/*
 * Holds the state of the album editor. The choices of the user are kept apart from the defaults,
 * which are worked out at each render from the album and the store, so colours and covers that
 * load late still fill in whatever was not chosen yet.
 */
import { useMemo, useState } from 'react'
import { type AlbumColor, useCustomSelector } from '@/store'
import { type CoverEntry, plusButton } from './covers'

/** What there is to edit. */
export interface EditedAlbum {
  albumId: string
  title: string
  isPublicAlbum: boolean
  colorCode?: string
  /** Its own picture, or the cover of the library. */
  coverLink?: string | null
  defaultCoverLink?: string | null
}

/** What was chosen, or else what the album has, or else the first of the library. */
export function useAlbumForm(album?: EditedAlbum) {
  const colors = useCustomSelector((state) => state.albumColors)
  const library = useCustomSelector((state) => state.albumCovers)
  // Title and privacy are taken from the album at the first render only; an album passed later
  // does not change them.
  const [title, setTitle] = useState(album?.title ?? '')
  const [isPublic, setIsPublic] = useState(album?.isPublicAlbum ?? true)
  const [chosenColor, setColor] = useState<AlbumColor>()
  const [chosenCover, setCover] = useState<CoverEntry>()
  const [changedCovers, setCovers] = useState<CoverEntry[]>()

  const presentPicture = album?.coverLink
  const covers = useMemo(() => {
    // Undefined, not an empty list, tells that the library has not come yet.
    if (!library?.length) return undefined
    const own: CoverEntry[] = presentPicture ? [{ file_path: presentPicture, customCover: true }] : []
    return [plusButton, ...own, ...library]
  }, [library, presentPicture])

  const present = presentPicture ?? album?.defaultCoverLink
  // The fallback is the first of the library and not of the covers, since that one is the plus
  // button.
  const firstCover = covers && (covers.find(({ file_path }) => file_path === present) ?? library?.[0])

  return {
    title,
    setTitle,
    isPublic,
    setIsPublic,
    colors: colors ?? [],
    color: chosenColor ?? colors?.find(({ colorCode }) => colorCode === album?.colorCode) ?? colors?.[0],
    setColor,
    covers: changedCovers ?? covers,
    setCovers,
    cover: chosenCover ?? firstCover,
    setCover,
  }
}
