import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useMemo, useState } from 'react'
import { useStore } from 'zustand'
import type { RootParams } from '@/bridge/routes'
import { useSetParams } from '@/components/navigation/useSetParams'
import { useWhenever } from '@/components/useWhenever'
import { postById, store, type TimelinePost, useCustomSelector } from '@/store'
import { filteredIds, foundPosts } from '@/workflows/posts/foundPosts'
import { postLikes } from '@/workflows/posts/postLikes'
import { postsOf, shownTimelines, withoutDoubles } from '@/workflows/posts/shownPosts'
import { endWait } from '@/workflows/posts/waitingPosts'
import { useItemInFocus } from '../useItemInFocus'

const none: TimelinePost[] = []

/** The posts of the viewer with the one in focus, as the route asks for them and the store has them. */
export function useGalleryData() {
  const navigation = useNavigation()
  const setParams = useSetParams<'TimeLineViewModeGallery'>()
  const { params } = useRoute<RouteProp<RootParams, 'TimeLineViewModeGallery'>>()
  const { id: wanted, renderIds, shouldOpenComments, isSwipeDisabled = false } = params

  // The viewer stays with what it was opened for, whatever a notification brings on screen beneath or above it.
  const [opened, setOpened] = useState(() => ({ wanted, ...placeOf(wanted) }))
  if (opened.wanted !== wanted) setOpened({ ...opened, wanted, ...(wanted && placeOf(wanted)) })

  const posts = useCustomSelector((state) => postsOf(opened.timelines, state)) ?? none
  const { latest } = useStore(foundPosts)
  const found = useCustomSelector((state) => filteredIds(state, latest))
  const named = useMemo(() => renderIds && new Set(renderIds), [renderIds])
  const filtered = opened.isFiltered ? found : undefined
  const matching = useMemo(() => {
    if (named || !opened.isGroup) return named ?? filtered
    const shown = withoutDoubles(posts.filter(({ id }) => !filtered || filtered.has(id)))
    return new Set(shown.map(({ id }) => id))
  }, [named, filtered, posts, opened.isGroup])

  const { items, index, item, setIndex, opening } = useItemInFocus({
    items: posts,
    matching,
    wanted,
    onFollowed(postIdFromActivity) {
      setParams({ id: undefined, shouldOpenComments: undefined })
      if (shouldOpenComments && postById(postIdFromActivity)(store.getState())) {
        navigation.navigate('CommentsScreen', { postIdFromActivity })
      }
    },
    isStored: (id) => !!postById(id)(store.getState()),
    onDeletedHere: () => navigation.navigate('Timeline'),
  })

  useWhenever([item?.id], () => {
    if (item) endWait([item])
  })

  return {
    opening,
    mediaArr: items,
    focusIndex: index,
    currentPost: item,
    isSwipeDisabled,
    /** Whether the posts of several children are shown together. */
    isGroup: opened.isGroup,
    setFocusIndex(at: number) {
      if (item) postLikes.sendNow(item.id)
      setIndex(at)
    },
  }
}

/** Where to show a post: among those on screen, or else on its own Timeline. What only the filter hides ends it. */
function placeOf(id?: string) {
  const state = store.getState()
  const shown = shownTimelines(state)
  const own = postById(id)(state)?.timelineId
  const isShown = !own || shown.includes(own)
  const ids = filteredIds(state, foundPosts.getState().latest)
  return {
    timelines: isShown ? shown : [own],
    isGroup: isShown && !!state.groupsOfSubjectsId,
    isFiltered: !id || !!ids?.has(id),
  }
}
