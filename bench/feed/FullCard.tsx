/*
 * Opens the content picker for one fixed card, after the store has been given up to ten photo
 * posts as that card's content. The posts have to be in the store before `fillCard` runs, as it
 * takes them from there.
 */
import { AlbumContentPickerScreen } from '@/screens/albumCards/contentPicker/AlbumContentPickerScreen'
import { StateHelper, store } from '@/store'
import { shownPosts } from '@/workflows/posts/shownPosts'

const card = { id: 'card', albumId: 'album', title: 'Out and about', picking: false }

/** What a card is to hold when there is no room left in it. */
export function FullCard() {
  return <AlbumContentPickerScreen route={{ params: card }} />
}

export function fillCard() {
  const photos = (shownPosts(store.getState()) ?? []).filter(({ type }) => type === 'photo').slice(0, 10)
  // `picker` carries the same id as the route's params, which ties the content to this card.
  StateHelper.setIn(
    ['contentForAdding'],
    photos.map(({ id, date, media }) => ({
      ...{ picker: card.id, draftId: id, contentDate: date, postType: 'brisvale:photo', copyToTimeline: true },
      link: media[0]?.file_path ?? undefined,
    })),
  )
}
