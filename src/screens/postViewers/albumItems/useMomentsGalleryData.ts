/*
 * Feeds a gallery with the stored items of one card. The route's wanted id and the stored list go
 * through `useItemInFocus`, and its answer is returned together with `turnTo`. Once the wanted
 * item has been followed, the request is wiped from the route and the comments may open over the
 * gallery. A card left without items sends the reader to the albums.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import type { RootParams } from '@/bridge/routes'
import { useSetParams } from '@/components/navigation/useSetParams'
import { store, useCustomSelector } from '@/store'
import { cardItems, itemById } from '@/workflows/albums/cardItems'
import { itemLikes } from '@/workflows/albums/itemLikes'
import { useItemInFocus } from '../useItemInFocus'

/** The items of a card with the one in focus, as the route asks for them and the store has them. */
export function useMomentsGalleryData({ categoryId, albumId, ...params }: RootParams['MomentsViewModeGallery']) {
  const navigation = useNavigation()
  const setParams = useSetParams<'MomentsViewModeGallery'>()
  const { idToFocus, shouldNavigateToComments } = params
  const stored = useCustomSelector((state) => cardItems(state, categoryId, albumId))

  const { items, index, item, setIndex, opening } = useItemInFocus({
    items: stored,
    wanted: idToFocus,
    onFollowed(itemId) {
      setParams({ idToFocus: undefined, shouldNavigateToComments: undefined })
      // The flag is the one this render took from the route, so clearing it just above loses
      // nothing here.
      if (shouldNavigateToComments && itemById(store.getState(), itemId)) {
        navigation.navigate('CommentsScreen', { galleryName: 'Moments', categoryId, albumId, itemId })
      }
    },
    isStored: (id) => !!itemById(store.getState(), id),
  })

  const isEmpty = !items.length
  useEffect(() => {
    if (isEmpty) navigation.navigate('Albums')
  }, [isEmpty, navigation])

  return {
    opening,
    items,
    index,
    item,
    turnTo(at: number) {
      // `item` is still the one being left, whatever `at` is; without one there is nothing to
      // send.
      if (item) itemLikes.sendNow(item.id)
      setIndex(at)
    },
  }
}
