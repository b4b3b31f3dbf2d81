import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { contentNotAvailablePopUp, WarningVariant } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { useSetParams } from '@/components/useSetParams'
import { useWhenever } from '@/components/useWhenever'
import { postLikes } from '@/workflows/posts/postLikes'
import { useShownPosts } from './useShownPosts'

/** The posts of the viewer and its focus, as the route asks for them and the store has them. */
export function useGalleryData() {
  const navigation = useNavigation()
  const setParams = useSetParams<'TimeLineViewModeGallery'>()
  const { params } = useRoute<RouteProp<RootParams, 'TimeLineViewModeGallery'>>()
  const { id, renderIds, shouldOpenComments, isSwipeDisabled = false } = params
  const { mediaArr, focusIndex, currentPost, setFocusIndex } = useShownPosts({ id, renderIds })
  const isEmpty = !mediaArr.length

  const check = useEffectEvent((opened: string) => {
    if (!mediaArr.some((post) => post.id === opened)) contentNotAvailablePopUp(WarningVariant.First)
  })
  useEffect(() => check(id), [id])

  // The request is for the post that it came with.
  useWhenever([shouldOpenComments], () => {
    if (!shouldOpenComments) return
    setParams({ shouldOpenComments: false })
    if (mediaArr.some((post) => post.id === id)) navigation.navigate('CommentsScreen', { postIdFromActivity: id })
  })

  useEffect(() => {
    if (isEmpty && navigation.canGoBack()) navigation.goBack()
  }, [isEmpty, navigation])

  return {
    mediaArr,
    focusIndex,
    currentPost,
    isSwipeDisabled,
    setFocusIndex(index: number) {
      if (currentPost) postLikes.sendNow(currentPost.id)
      setFocusIndex(index)
    },
  }
}
