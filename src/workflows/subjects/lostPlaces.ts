import { cardOfPicker } from '@/bridge/routeRecords'
import {
  type AlbumTree,
  type RootState,
  store,
  type TimelineAlbums,
  type TimelinePost,
  unsavedWork,
  withLostPlaces,
} from '@/store'
import { isDeletedHere } from '../ownDeletions'

/*
 * Somebody can be writing for a Timeline, a card or a post that is deleted elsewhere. What they have written is kept, and
 * begins the next entry of its kind: `lostPlaces` says where.
 */

/**
 * What was written for lost Timelines, or for their cards, goes to the `next` one. What waits for one that is open again
 * goes back there.
 */
export function lostPlacesAfter(
  { albumsData, lostPlaces }: RootState,
  lost: ReadonlySet<string>,
  open: ReadonlySet<string>,
  next: string | null | undefined,
) {
  const isBack = Object.keys(lostPlaces).some((id) => open.has(id))
  const known = isBack ? Object.fromEntries(Object.entries(lostPlaces).filter(([id]) => !open.has(id))) : lostPlaces
  if (!lost.size) return known
  const ofCards = [...lost].flatMap((timelineId) => entriesFor(albumsData?.[timelineId]))
  return withLostPlaces(known, [...lost, ...ofCards], next)
}

/**
 * Whether a correction of it is not saved yet, be it in its editor or waiting for the next time that this opens. What only
 * says something about it, such as a comment, is gone with it.
 */
function isBeingCorrected(id: string) {
  const { file, ...editors } = unsavedWork(store.getState())
  return !isDeletedHere(id) && Object.values(editors).flatMap(placesOf).includes(id)
}

/** What these entries belong to: a name says it, unless the entry has lost its place or waits there for its editor. */
function placesOf(entries: object) {
  const { lostPlaces } = store.getState()
  return Object.keys(entries).flatMap((name) => [name, lostPlaces[name] ?? name])
}

/** The names of what is not saved yet for the cards of these albums, and for what they hold. */
function entriesFor(albums?: TimelineAlbums) {
  const names = new Set(Object.values(store.getState().unsavedEntries).flatMap(placesOf))
  const isHere = (name: string) =>
    Object.values(albums?.brisvale ?? {}).some(
      ({ albumCards: { items } }) =>
        cardOfPicker(name) in items ||
        (isBeingCorrected(name) && Object.values(items).some(({ cardContent }) => name in cardContent)),
    )
  return [...names].filter(isHere)
}

/** What was written for a card or an item that these albums hold no more begins the next one on its Timeline. */
export function lostPlacesWith(albumsData: AlbumTree | null) {
  const { albumsData: before, lostPlaces } = store.getState()
  return Object.entries(before ?? {}).reduce((places, [timelineId, albums]) => {
    const left = entriesFor(albumsData?.[timelineId])
    const lost = entriesFor(albums).filter((name) => !left.includes(name))
    return lost.length ? withLostPlaces(places, lost, timelineId) : places
  }, lostPlaces)
}

/** The same for the posts among these that somebody else has deleted. */
export function lostPlacesAmong(posts: readonly TimelinePost[], lostPlaces: RootState['lostPlaces']) {
  const lost = posts.filter(({ id, deletedAt }) => deletedAt && isBeingCorrected(id))
  return lost.reduce((places, { id, timelineId }) => withLostPlaces(places, [id], timelineId), lostPlaces)
}
