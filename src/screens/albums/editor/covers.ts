import type { AlbumCover } from '@/store'

/** A cover of the library, a picture of the user's own, or one of the two buttons of the picker. */
export interface CoverEntry extends Partial<Pick<AlbumCover, 'id'>> {
  /** Tells the entries apart. */
  file_path: string
  customCover?: true
}

/** Opens the photos of the device. Whoever offers that puts it first. */
export const plusButton = { id: '0', file_path: 'PlusButton' } satisfies CoverEntry
const viewAll = { file_path: 'ViewAll' } satisfies CoverEntry

export const isViewAll = ({ file_path }: CoverEntry) => file_path === viewAll.file_path
export const isPlusButton = ({ file_path }: CoverEntry) => file_path === plusButton.file_path

const shownAtFirst = 8

export const shownCovers = (covers: readonly CoverEntry[], isExpanded: boolean): readonly CoverEntry[] =>
  isExpanded || covers.length <= shownAtFirst ? covers : [...covers.slice(0, shownAtFirst - 1), viewAll]

/** Comes right after the button that it was picked with. */
export const withOwnPicture = (covers: readonly CoverEntry[], picture: CoverEntry): CoverEntry[] => [
  ...covers.slice(0, 1),
  picture,
  ...covers.slice(1),
]
