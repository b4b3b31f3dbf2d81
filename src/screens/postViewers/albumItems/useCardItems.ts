import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { RootParams } from '@/bridge/routes'
import { useSetParams } from '@/components/useSetParams'
import { useCustomSelector } from '@/store'
import { cardItems } from '@/workflows/albums/cardItems'

/**
 * The items of a card with the one in focus. The focus belongs to an item, not to a place: others come and go. When the
 * item itself is gone, the one that takes its place comes into focus.
 */
export function useCardItems({ categoryId, albumId, ...params }: RootParams['MomentsViewModeGallery']) {
  const navigation = useNavigation()
  const setParams = useSetParams<'MomentsViewModeGallery'>()
  const { idToFocus, shouldNavigateToComments } = params
  const items = useCustomSelector((state) => cardItems(state, categoryId, albumId))
  const [focus, setFocus] = useState({ wanted: idToFocus, id: idToFocus, index: 0 })
  if (idToFocus && focus.wanted !== idToFocus) setFocus({ wanted: idToFocus, id: idToFocus, index: focus.index })

  const place = items.findIndex(({ id }) => id === focus.id)
  const index = place < 0 ? Math.max(0, Math.min(focus.index, items.length - 1)) : place
  const item = items[index]
  if (item && (item.id !== focus.id || index !== focus.index)) setFocus({ ...focus, id: item.id, index })

  const isEmpty = !items.length
  useEffect(() => {
    if (isEmpty) navigation.navigate('Albums')
  }, [isEmpty, navigation])

  const isThere = items.some(({ id }) => id === idToFocus)
  useEffect(() => {
    if (!isThere || !shouldNavigateToComments) return
    setParams({ shouldNavigateToComments: undefined })
    navigation.navigate('CommentsScreen', { galleryName: 'Moments', categoryId, albumId, itemId: idToFocus })
  }, [isThere, shouldNavigateToComments, navigation, setParams, categoryId, albumId, idToFocus])

  const setIndex = (at: number) => {
    const next = items[at]
    if (next) setFocus({ ...focus, id: next.id, index: at })
  }
  return { items, index, item, setIndex }
}
